/*
 * Holds the approval state of the winback template for each restaurant and decides whether the
 * cloud may send with it. The stored status is first joined with the WhatsApp connection, and the
 * decision rests on that joined view, not on the stored status alone.
 */
import {
  type WinbackTemplateDto,
  type WinbackTemplateStatus,
  winbackCloudBlock,
} from '@shared/records/winback/winback-template';
import { perRestaurant } from '../core/per-restaurant';
import type { Restaurant } from '../core/restaurant';
import { whatsApp } from '../whatsapp/account';

type Template = { status: WinbackTemplateStatus | null; rejectedReason: string | null };

// The message that Meta has approved for the cloud to send.
export const winbackTemplate = perRestaurant(
  ({ practice }): Template => ({ status: practice === 1 ? 'APPROVED' : null, rejectedReason: null }),
);

/**
 * Without a connection both status and reason read null, but the stored values stay.
 */
export function templateDto(restaurant: Restaurant): WinbackTemplateDto {
  const connected = whatsApp(restaurant).account.status === 'CONNECTED';
  const { status, rejectedReason } = winbackTemplate(restaurant);
  return {
    name: 'geri_kazan',
    language: 'tr',
    connected,
    status: connected ? status : null,
    rejectedReason: connected ? rejectedReason : null,
  };
}

export const canCloudSend = (restaurant: Restaurant) => winbackCloudBlock(templateDto(restaurant)) === null;
