/*
 * Lists the tiles of the settings hub in order, each with a text key, an icon and the view it
 * opens. The key and the target are separate names: 'phone' opens 'callerId' and 'register' opens
 * 'fiscal'. The const assertion keeps the literal values, while satisfies checks each entry
 * against HubTile.
 */
import type { HubTarget } from '@screens/base/views/view';
import {
  Bike,
  Calculator,
  LayoutGrid,
  type LucideIcon,
  MessageCircle,
  PhoneCall,
  ScrollText,
  Settings,
  Smartphone,
  Truck,
  UtensilsCrossed,
} from 'lucide-react';

type HubTile = {
  // Names its texts.
  key: string;
  icon: LucideIcon;
  // Null: not there yet.
  target: HubTarget | null;
};

export const SETTINGS_HUB_TILES = [
  { key: 'general', icon: Settings, target: 'general' },
  { key: 'menu', icon: UtensilsCrossed, target: 'menu' },
  { key: 'online', icon: Smartphone, target: 'integrations' },
  { key: 'tables', icon: LayoutGrid, target: 'tablesAdmin' },
  { key: 'whatsapp', icon: MessageCircle, target: 'whatsapp' },
  { key: 'couriers', icon: Bike, target: 'couriers' },
  { key: 'phone', icon: PhoneCall, target: 'callerId' },
  { key: 'log', icon: ScrollText, target: 'auditLog' },
  { key: 'register', icon: Calculator, target: 'fiscal' },
  { key: 'courierFirms', icon: Truck, target: null },
] as const satisfies readonly HubTile[];
