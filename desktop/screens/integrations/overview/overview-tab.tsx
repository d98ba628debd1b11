/*
 * Shows a table of platform accounts with their state, their waiting and failed events and two
 * switches. The rows come from integrations.health; HealthRow works out the state once and hands
 * it to both the chip and the note below it, while Counts gets its numbers from the same row.
 * Nothing is kept locally: a switch shows what the row says and sends a press through
 * changeAccount, so it turns only when new health data arrives.
 */
import { integrationCounts, integrationState, STATE_TONE } from '@core/platforms/account-health';
import { useErrorText } from '@screens/base/error-text';
import { formatDayTime } from '@screens/base/format';
import { Card } from '@screens/kit/card';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { Chip } from '@screens/kit/chip';
import { ListStates } from '@screens/kit/list-states';
import { Switch } from '@screens/kit/switch';
import { Table } from '@screens/kit/table';
import type { AccountHealth } from '@shared/records/integrations/integration-events';
import { useTranslation } from 'react-i18next';
import type { Integrations } from '../use-integrations';

// How each storefront is doing.
export function OverviewTab({ integrations }: { integrations: Integrations }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Until data is there the list is null, which is different from an empty array of accounts. A
  // row without an account id is keyed by its platform instead.
  const { data, errorKey } = integrations.health;
  return (
    <Card className="gap-0 py-0">
      <ListStates
        list={data?.accounts ?? null}
        error={errorKey && errorText(errorKey)}
        empty={t('integrations.health.empty')}
      >
        {(rows) => (
          <Table>
            <thead>
              <tr className="text-left">
                <th>{t('integrations.health.colPlatform')}</th>
                <th>{t('integrations.health.colState')}</th>
                <th>{t('integrations.health.colEvents')}</th>
                <th>{t('integrations.accounts.active')}</th>
                <th>{t('integrations.health.autoAccept')}</th>
              </tr>
            </thead>
            <tbody className="[&_td]:h-15">
              {rows.map((row) => (
                <HealthRow key={row.accountId ?? row.platform} row={row} integrations={integrations} />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
    </Card>
  );
}

function HealthRow({ row, integrations }: { row: AccountHealth; integrations: Integrations }) {
  const { t } = useTranslation();
  const { accounts, ownerOnly, isBusy, changeAccount } = integrations;
  const platformName = t(`platform.${row.platform}`);
  // An empty label counts as none here, so the platform's name takes its place. The small line
  // with the platform is then left out, as it would repeat the name.
  const name = row.label || platformName;
  const state = integrationState(row);
  // False as long as the accounts haven't been read, and for a row whose id is not among them.
  // Such a row gets dashes for switches, because there is no account that a change could go to.
  const isKnown = accounts.data?.some(({ id }) => id === row.accountId) ?? false;

  // Sends just the one field that was pressed: turning on active for account a1 makes a PATCH to
  // /a1 with active true and leaves autoAccept unmentioned. The label begins with the row's name,
  // so that a screen reader can tell the same switch in different rows apart.
  const control = (field: 'active' | 'autoAccept', label: string) =>
    isKnown ? (
      <Switch
        aria-label={`${name} · ${label}`}
        checked={row[field]}
        disabled={isBusy || ownerOnly}
        onCheckedChange={(isOn) => changeAccount('PATCH', `/${row.accountId}`, { [field]: isOn })}
      />
    ) : (
      <span className="text-dim">—</span>
    );

  return (
    <tr>
      <td>
        <span className="flex items-center gap-3">
          <ChannelBadge channel={row.platform} />
          <span className="min-w-0">
            <strong className="block w-max max-w-70 text-base font-semibold wrap-break-word">{name}</strong>
            {row.label && <span className="text-xs text-dim">{platformName}</span>}
          </span>
        </span>
      </td>
      <td>
        <Chip tone={STATE_TONE[state]}>{t(`integrations.health.state.${state}`)}</Chip>
        <span className="mt-0.5 block text-xs text-dim">
          <StateNote row={row} state={state} />
        </span>
      </td>
      <td>
        <Counts row={row} />
      </td>
      <td>{control('active', t('integrations.accounts.active'))}</td>
      <td>{control('autoAccept', t('integrations.health.autoAccept'))}</td>
    </tr>
  );
}

/**
 * The first match wins, and the two hints about setting up come before anything on syncing.
 */
function StateNote({ row, state }: { row: AccountHealth; state: ReturnType<typeof integrationState> }) {
  const { t, i18n } = useTranslation();
  if (state === 'notConfigured') return t('integrations.health.setupHint');
  if (state === 'noKey') return t('integrations.health.keyHint');
  // An error without a text of its own falls through to the time of the last sync, so the note is
  // not left blank.
  if (state === 'error' && row.lastError) return row.lastError;
  return row.lastSyncAt
    ? t('integrations.health.syncedAt', { at: formatDayTime(row.lastSyncAt, i18n.language) })
    : t('integrations.health.neverSynced');
}

function Counts({ row }: { row: AccountHealth }) {
  const { t } = useTranslation();
  const { waiting, failed } = integrationCounts(row);
  // The dash stands only when both are zero. With 3 waiting and 0 failed there is one line, for
  // the waiting ones.
  if (waiting + failed === 0) return <span className="text-dim">—</span>;
  return (
    <span className="flex flex-col">
      {waiting > 0 && <span>{t('integrations.health.waiting', { count: waiting })}</span>}
      {failed > 0 && (
        <span className="text-err">{t('integrations.health.failedCount', { count: failed })}</span>
      )}
    </span>
  );
}
