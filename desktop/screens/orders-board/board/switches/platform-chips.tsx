/*
 * Draws a row of small logos, one for each platform account in the health report, and one for
 * WhatsApp while its inbox is connected. platformLiveness sorts an account into live, paused or
 * off, and that one value picks the dot's tone, the words in the chip's name and whether the logo
 * is greyed.
 */
import { type Liveness, platformLiveness } from '@core/board/platform-accounts';
import type { TextKey } from '@core/translate';
import { brandLogoUrl } from '@screens/kit/channel-badge/brand-logo';
import { classes } from '@screens/kit/classes';
import { StatusDot, type Tone } from '@screens/kit/status-dot';
import { useInboxAccount } from '@screens/whatsapp/use-inbox-account';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import type { IntegrationHealthDto } from '@shared/records/integrations/integration-events';
import { useTranslation } from 'react-i18next';

type Brand = { color: string; mark: string };

/**
 * The mark stands in the chip when brandLogoUrl finds no logo for the channel; the colour lies
 * behind either.
 */
export const PLATFORM_BRAND: Readonly<Record<Platform, Brand>> = {
  TRENDYOL: { color: '#F27A1A', mark: 'ty' },
  YEMEKSEPETI: { color: '#FA0050', mark: 'ys' },
  GETIR: { color: '#5D3EBC', mark: 'G' },
  MIGROS: { color: '#FF7C00', mark: 'M' },
  TIKLA_GELSIN: { color: '#E30613', mark: 'TG' },
  FUUDY: { color: '#C9962B', mark: 'F' },
};
/**
 * Kept apart because the record above is keyed by Platform, and this chip comes from the inbox
 * account instead of the health report.
 */
const WHATSAPP: Brand = { color: '#25d366', mark: 'W' };

export const LIVENESS_TITLE_KEY: Readonly<Record<Liveness, TextKey>> = {
  live: 'home.quickbar.platformActive',
  paused: 'home.quickbar.platformPaused',
  off: 'home.quickbar.platformUnconfigured',
};
/**
 * Paused is the alarming one, since the restaurant could sell there; off is merely neutral and
 * faded.
 */
const TONES: Readonly<Record<Liveness, Tone>> = { live: 'ok', paused: 'err', off: 'neutral' };

type PlatformChipsProps = { health: IntegrationHealthDto | null; className: string };

// Where the restaurant sells, and where it does not at the moment.
export function PlatformChips({ health, className }: PlatformChipsProps) {
  // Until health is known the list is empty: the WhatsApp chip waits for it too, so it does not
  // appear alone first.
  const { t } = useTranslation();
  const { account } = useInboxAccount();
  return (
    <ul className={classes('flex min-w-0 gap-1.5 xl:gap-2.5', className)}>
      {health?.accounts.map((row) => {
        // A row may lack an accountId, and then its platform serves as the key. An empty label
        // falls back to the channel's name; a live account labelled Hesap 1 is called "Hesap 1:
        // Aktif".
        const { accountId, platform, label } = row;
        const liveness = platformLiveness(row);
        return (
          <PlatformChip
            key={accountId ?? platform}
            name={`${label || t(`channel.${platform}`)}: ${t(LIVENESS_TITLE_KEY[liveness])}`}
            channel={platform}
            brand={PLATFORM_BRAND[platform]}
            liveness={liveness}
          />
        );
      })}
      {health && account?.status === 'CONNECTED' && (
        <PlatformChip name={t('whatsapp.inbox.title')} channel="WHATSAPP" brand={WHATSAPP} liveness="live" />
      )}
    </ul>
  );
}

type PlatformChipProps = { name: string; channel: string; brand: Brand; liveness: Liveness };

/**
 * The name is both tooltip and accessible name of the picture. The img inside has an empty alt, so
 * that screen readers do not meet a second, nameless picture.
 */
function PlatformChip({ name, channel, brand, liveness }: PlatformChipProps) {
  const logo = brandLogoUrl(channel);
  return (
    <li title={name} className="flex min-w-0 flex-col items-center gap-1">
      <StatusDot tone={TONES[liveness]} className={classes('size-2', liveness === 'off' && 'opacity-50')} />
      <span
        role="img"
        aria-label={name}
        style={{ background: brand.color }}
        className={classes(
          'grid aspect-square w-7.5 max-w-full place-items-center overflow-clip rounded-[24%] text-xs font-bold text-on-fill',
          liveness === 'off' && 'opacity-50 grayscale',
        )}
      >
        {logo ? <img src={logo} alt="" /> : brand.mark}
      </span>
    </li>
  );
}
