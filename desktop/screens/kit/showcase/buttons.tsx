/*
 * Sets out the buttons side by side to compare their looks: each variant in three sizes, then
 * disabled, then icon buttons with and without their word, and last a wide one. None has a
 * handler, so a press does nothing.
 */
import { Button } from '@screens/kit/button';
import { IconButton } from '@screens/kit/icon-button';
import { Toolbar } from '@screens/kit/toolbar';
import { Bike, Plus, Printer, RefreshCw, Trash2 } from 'lucide-react';

/**
 * `as const` keeps the exact names, which the `variant` prop needs; a plain array would only give
 * strings. The order here is the order in each row.
 */
const VARIANTS = ['default', 'outline', 'ghost', 'ghost-err', 'destructive', 'link'] as const;

export function Buttons() {
  // Three sizes of six variants make 18 buttons, and the disabled row adds six. A name added to
  // the list appears in all four rows.
  return (
    <>
      {(['default', 'sm', 'xs'] as const).map((size) => (
        <Toolbar key={size}>
          {VARIANTS.map((variant) => (
            <Button key={variant} variant={variant} size={size}>
              <Printer />
              Yazdır
            </Button>
          ))}
        </Toolbar>
      ))}
      <Toolbar>
        {VARIANTS.map((variant) => (
          <Button key={variant} variant={variant} size="sm" disabled>
            Kapalı
          </Button>
        ))}
      </Toolbar>
      <Toolbar>
        <IconButton label="Yenile" size="icon">
          <RefreshCw />
        </IconButton>
        <IconButton label="Kurye" variant="outline">
          <Bike />
        </IconButton>
        <IconButton label="Sil" size="icon-xs" variant="destructive">
          <Trash2 />
        </IconButton>
        <IconButton label="Yeni Sipariş" withWord variant="default">
          <Plus />
        </IconButton>
        <IconButton label="Yazdırma Kuyruğu" withWord>
          <Printer />
        </IconButton>
      </Toolbar>
      <Button className="h-13 w-full text-lg">Siparişi Onayla · ₺867,00</Button>
    </>
  );
}
