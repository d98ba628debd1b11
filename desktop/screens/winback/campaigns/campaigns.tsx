/*
 * Shows the restaurant's campaigns as cards and carries out what staff do with them: adding,
 * editing, turning on or off, deleting and sending at once. Changes to the list go through save,
 * which applies them to the newest settings instead of the list on screen. Sending now goes to the
 * cloud directly and uses the statistics to find out whether a run began when its answer is lost.
 * All these actions share one busy key, so while one runs the controls of the others are locked.
 */
import { withCampaign, withCampaignTurned, withoutCampaign } from '@core/winback/campaign-draft';
import { apiRequest } from '@screens/base/api';
import { untilKnown, useCloudRead } from '@screens/base/cloud-read';
import { isUnanswered } from '@screens/base/cloud-send';
import { useErrorText } from '@screens/base/error-text';
import { changeRestaurantSettings } from '@screens/base/restaurant-settings';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { newId } from '@shared/domain/ids/new-id';
import {
  newWinbackCampaign,
  WINBACK_CAMPAIGNS_MAX,
  type WinbackCampaign,
  type WinbackCampaignStats,
  winbackCampaignStatsSchema,
} from '@shared/records/winback/winback-campaigns';
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useReadUntilAnswered } from '../read-until-answered';
import { CampaignCard, type CampaignResults } from './campaign-card';
import { CampaignEditor } from './campaign-editor';

/**
 * The counts on the cards and the check after a lost answer both rest on this read, so they cover
 * the same 30 days.
 */
const STATS_PATH = '/whatsapp/winback/campaigns/stats?days=30';

type WinbackCampaignsProps = { campaigns: readonly WinbackCampaign[]; showToast: ShowToast };

/**
 * The campaign as it stood when it was opened. It stays so while the list changes underneath, and
 * saving passes it on as the state before the edit.
 */
type Opened = { campaign: WinbackCampaign; isNew: boolean };

// What the cloud sends by itself, to whom and when. Each change is saved at once.
export function WinbackCampaigns({ campaigns, showToast }: WinbackCampaignsProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const tellError = (errorKey: string) => showToast(errorText(errorKey), 'err');
  const { press, send, isBusy } = useSend(tellError);
  const readUntilAnswered = useReadUntilAnswered();
  const stats = useCloudRead(STATS_PATH, winbackCampaignStatsSchema, untilKnown);
  const [opened, setOpened] = useState<Opened | null>(null);
  // The campaign whose deletion awaits confirmation. It is kept apart from opened, so the editor
  // stays in place behind the question.
  const [leaving, setLeaving] = useState<WinbackCampaign | null>(null);
  const isWorking = isBusy('campaign');

  // One change in the newest list; null: there is nothing to change any more. Answers whether it is saved.
  async function save(
    change: (newest: readonly WinbackCampaign[]) => WinbackCampaign[] | null,
    done: 'saved' | 'deleted' | 'turnedOn' | 'turnedOff',
  ) {
    // Set from inside the callback, because only there is it known whether the newest list still
    // had something to change.
    let isThere = true;
    const saved = await send('campaign', () =>
      changeRestaurantSettings(({ winbackCampaigns }) => {
        // The change is worked out from the list handed in here and not from the campaigns prop,
        // which may be older; otherwise a change made elsewhere could be overwritten.
        const changed = change(winbackCampaigns);
        isThere = changed !== null;
        // A null is passed on as it is, in place of a patch.
        return changed && { winbackCampaigns: changed };
      }),
    );
    // Without something to change no success is told, though the caller still gets saved and may
    // close its dialog.
    if (saved && isThere) showToast(t(`whatsapp.admin.winback.campaigns.${done}`));
    return saved;
  }

  // The editor closes only after a successful save. After a failed one it stays open with
  // everything that was typed.
  async function saveEdited(campaign: WinbackCampaign, before: WinbackCampaign) {
    if (await save((newest) => withCampaign(newest, campaign, before), 'saved')) setOpened(null);
  }

  // The question goes away whatever the outcome, but the editor behind it closes only if the
  // deletion went through.
  async function remove({ id }: WinbackCampaign) {
    const isGone = await save((newest) => withoutCampaign(newest, id), 'deleted');
    setLeaving(null);
    if (isGone) setOpened(null);
  }

  const sendNow = ({ id, name }: WinbackCampaign) =>
    press('campaign', async () => {
      // Shared by the two ways to learn of a start: a plain answer, or a count that has grown.
      const tellStarted = () => showToast(t('whatsapp.admin.winback.campaigns.runStarted', { name }));
      // Only what is known before tells after a lost answer whether anything was sent.
      const before = await stats.readNewest();
      // Without a count from before, a lost answer could not be judged later, so nothing is sent
      // at all.
      if (!before.ok) return tellError(before.errorKey);
      const answer = await apiRequest('POST', `/whatsapp/winback/campaigns/${encodeURIComponent(id)}/run`);
      if (answer.ok) {
        tellStarted();
        // Reads the statistics again so that the cards can show the new counts.
        stats.refresh();
        return;
      }
      tellError(answer.errorKey);
      // A refusal is final and has been told. Only a call without an answer leaves open whether
      // the run began, so only then are the statistics asked.
      if (!isUnanswered(answer)) return;
      const after = await readUntilAnswered(stats.readNewest);
      // The error has been shown by now; a higher count adds the news that the run started after
      // all. With 12 sent before and 15 after it is told, with 12 and 12 the error stands alone. A
      // campaign without a row before counts as 0, so its first message is enough.
      if (after && resultsOf(after, id).sent > resultsOf(before.data, id).sent) tellStarted();
    });

  // The tile for a new campaign disappears once the list is full. Each press on it makes a new id,
  // and since the editor is keyed by id, it begins with a fresh draft for each campaign. The
  // question about deleting cannot be closed while work is under way.
  return (
    <section className="flex flex-col gap-2">
      <h2 className="flex items-baseline gap-2 text-lg font-semibold">
        {t('whatsapp.admin.winback.campaigns.title')}
        <span className="text-sm font-normal text-dim max-xl:hidden">
          {t('whatsapp.admin.winback.campaigns.subtitle')}
        </span>
      </h2>
      <div className="grid grid-cols-3 gap-2 xl:grid-cols-4 xl:gap-3">
        {campaigns.map((campaign) => (
          <CampaignCard
            key={campaign.id}
            campaign={campaign}
            results={stats.data && resultsOf(stats.data, campaign.id)}
            isBusy={isWorking}
            onOpen={() => setOpened({ campaign, isNew: false })}
            onTurn={(enabled) =>
              save(
                (newest) => withCampaignTurned(newest, campaign.id, enabled),
                enabled ? 'turnedOn' : 'turnedOff',
              )
            }
          />
        ))}
        {campaigns.length < WINBACK_CAMPAIGNS_MAX && (
          <button
            type="button"
            onClick={() =>
              setOpened({
                campaign: newWinbackCampaign(newId(), t('whatsapp.admin.winback.campaigns.newName')),
                isNew: true,
              })
            }
            className="row-span-2 flex min-h-11 items-center justify-center gap-x-2 gap-y-1 xl:flex-col rounded-card border border-dashed border-border-strong p-3 text-center transition hover:bg-wash"
          >
            <Plus aria-hidden />
            <span className="font-semibold">{t('whatsapp.admin.winback.campaigns.new')}</span>
            <span className="text-xs text-dim max-xl:hidden">
              {t('whatsapp.admin.winback.campaigns.newHint')}
            </span>
          </button>
        )}
      </div>
      {opened && (
        <CampaignEditor
          key={opened.campaign.id}
          campaign={opened.campaign}
          isNew={opened.isNew}
          isBusy={isWorking}
          onSave={(campaign) => saveEdited(campaign, opened.campaign)}
          onDelete={() => setLeaving(opened.campaign)}
          onSendNow={() => sendNow(opened.campaign)}
          onClose={() => setOpened(null)}
        />
      )}
      {leaving && (
        <ConfirmModal
          layered
          danger
          title={t('whatsapp.admin.winback.campaigns.deleteTitle')}
          message={t('whatsapp.admin.winback.campaigns.deleteMessage', { name: leaving.name })}
          confirmLabel={t('whatsapp.admin.winback.campaigns.delete')}
          pending={isWorking}
          onClose={() => !isWorking && setLeaving(null)}
          onConfirm={() => remove(leaving)}
        />
      )}
    </section>
  );
}

/**
 * Stands in for a campaign that the statistics have no row for.
 */
const NOTHING_SENT = { sent: 0, giftsRedeemed: 0, revenueKurus: 0 };

/**
 * Answers zeros for a missing row, never null, so a card shows its dash only while the statistics
 * themselves are unknown. It also lets sendNow compare counts without checking for a row first.
 */
const resultsOf = ({ rows }: WinbackCampaignStats, id: string): CampaignResults =>
  rows.find(({ campaignId }) => campaignId === id) ?? NOTHING_SENT;
