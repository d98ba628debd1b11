/*
 * Draws one winback campaign as a card: whom it addresses, its gift, a preview of its message,
 * when it goes out and what it has brought. The upper part is a button that opens the campaign,
 * and the foot holds the switch that turns it on or off. The card keeps no state of its own;
 * presses go to the parent through callbacks, and the card changes when new props arrive.
 */
import { campaignPreview, draftFromCampaign } from '@core/winback/campaign-draft';
import { hourLabel } from '@core/winback/settings-draft';
import { formatMoney } from '@screens/base/format';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { Switch } from '@screens/kit/switch';
import {
  type WinbackCampaign,
  type WinbackCampaignStatsRow,
  winbackGiftLabelTr,
} from '@shared/records/winback/winback-campaigns';
import { useTranslation } from 'react-i18next';
import { MessageBubble } from '../message-bubble';

export type CampaignResults = Pick<WinbackCampaignStatsRow, 'sent' | 'giftsRedeemed' | 'revenueKurus'>;

type CampaignCardProps = {
  campaign: WinbackCampaign;
  // Null: not known.
  results: CampaignResults | null;
  /**
   * Locks the switch alone; the card can still be opened meanwhile.
   */
  isBusy: boolean;
  onOpen: () => void;
  /**
   * Gets the wanted state. The switch goes on showing campaign.enabled until the parent passes a
   * changed campaign.
   */
  onTurn: (enabled: boolean) => void;
};

export function CampaignCard({ campaign, results, isBusy, onOpen, onTurn }: CampaignCardProps) {
  const { t } = useTranslation();
  const { name, enabled, segment, minOrders, gift } = campaign;
  const schedule = useSchedule(campaign);
  // Unknown results show a single dash, while known ones show their counts even at 0. Revenue is
  // left out when it is 0, so a campaign without sales shows two texts instead of three. These
  // texts get no-break blanks further down, so a line wraps between them and not inside one.
  const resultTexts = results
    ? [
        t('whatsapp.admin.winback.campaigns.sent', { count: results.sent }),
        t('whatsapp.admin.winback.campaigns.returned', { count: results.giftsRedeemed }),
        ...(results.revenueKurus ? [formatMoney(results.revenueKurus)] : []),
      ]
    : ['—'];
  // The article takes two rows of the parent's grid, one for the button and one for the footer. It
  // needs a grid parent, and a third child would need a third row in the span.
  return (
    <article
      className={classes(
        // The feet of cards that stand side by side begin at one height.
        'row-span-2 grid min-w-0 grid-rows-subgrid gap-y-0 overflow-clip rounded-card border',
        enabled ? 'bg-panel shadow-card' : 'text-dim',
      )}
    >
      <button
        type="button"
        aria-label={t('whatsapp.admin.winback.campaigns.editTitle', { name })}
        onClick={onOpen}
        className="flex flex-col gap-2 p-3 text-left -outline-offset-2 transition hover:bg-wash"
      >
        <span className="flex flex-wrap gap-1.5">
          <Chip>{t(`whatsapp.admin.winback.campaigns.segment.${segment}`)}</Chip>
          {minOrders > 1 && (
            <Chip>{t('whatsapp.admin.winback.campaigns.ordersPlus', { count: minOrders })}</Chip>
          )}
          {gift.enabled && (
            <Chip>
              {winbackGiftLabelTr(gift)} ·{' '}
              {t('whatsapp.admin.winback.campaigns.daysValid', { count: gift.validDays })}
            </Chip>
          )}
        </span>
        <MessageBubble className={classes('max-xl:hidden', !enabled && 'border bg-transparent')}>
          <span className="line-clamp-2">{campaignPreview(draftFromCampaign(campaign))}</span>
        </MessageBubble>
      </button>
      <footer className="flex items-start justify-between gap-2 border-t px-3 py-2">
        <div className="min-w-0">
          <h3 className="truncate font-semibold">{name}</h3>
          {/* Its height is the same before the results come. */}
          <p className="min-h-[2lh] text-xs text-dim">
            {[schedule, ...resultTexts.map(unbroken)].join('\u00a0· ')}
          </p>
        </div>
        <Switch
          size="sm"
          aria-label={`${t('whatsapp.admin.winback.campaigns.enabled')} · ${name}`}
          checked={enabled}
          disabled={isBusy}
          onCheckedChange={onTurn}
        />
      </footer>
    </article>
  );
}

// "3" and "döndü" stay on one line.
const unbroken = (text: string) => text.replaceAll(' ', '\u00a0');

/**
 * No weekdays means every day, not never. Otherwise the days are named in the order they are
 * stored, followed by the hour: [1, 3] gives the names of days 1 and 3, a comma between them, then
 * the hour.
 */
function useSchedule({ weekdays, sendHour }: WinbackCampaign): string {
  const { t } = useTranslation();
  const hour = hourLabel(sendHour);
  if (weekdays.length === 0) return t('whatsapp.admin.winback.campaigns.everyDayAt', { hour });
  const days = weekdays.map((day) => t(`whatsapp.admin.winback.campaigns.day.${day as Weekday}`));
  return `${days.join(', ')} ${hour}`;
}

/**
 * The day numbers that have a translation. The cast above only satisfies the typed key and checks
 * nothing at run time.
 */
type Weekday = 1 | 2 | 3 | 4 | 5 | 6 | 7;
