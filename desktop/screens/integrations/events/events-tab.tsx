/*
 * Shows integration events in a table, where each can be retried or have its raw content opened in
 * a dialog. The events, the retry and the busy flag come from the integrations object in the
 * props; the one local state is the event being shown. ListStates gets the list with its error and
 * empty texts, and the rows reach the table through its child function.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatDayTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ListStates } from '@screens/kit/list-states';
import { Modal } from '@screens/kit/modal';
import { Table } from '@screens/kit/table';
import type { IntegrationEventDto } from '@shared/records/integrations/integration-events';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Integrations } from '../use-integrations';

// What platforms reported and the cloud could not make use of.
export function EventsTab({ integrations }: { integrations: Integrations }) {
  // The language in use is passed to formatDayTime for the time an event was received.
  const { t, i18n } = useTranslation();
  // Called only when there is an error key; without one, ListStates gets the falsy key itself.
  const errorText = useErrorText();
  // isBusy is the same flag that locks the account buttons, so it disables retry in all rows at
  // once and not just in the one pressed. Opening the raw content stays possible meanwhile.
  const { events, isBusy, retryEvent } = integrations;
  // Holds the event itself and not its id, so the dialog keeps its content even if the list is
  // reloaded without that event. Null means closed.
  const [shown, setShown] = useState<IntegrationEventDto | null>(null);

  // An event without a brand shows the unrouted text, and one without an error shows a dash. The
  // ?? operator steps in only for null or undefined, so an empty string would appear as it is. The
  // error column takes the spare width and may break anywhere, so a long unbroken message wraps
  // within it. The dialog prints raw as JSON indented by two spaces, and its wrapping keeps those
  // indents.
  return (
    <Card className="gap-0 pt-4 pb-0">
      <CardHeader className="px-3">
        <CardTitle>{t('integrations.events.title')}</CardTitle>
        <CardDescription>{t('integrations.events.subtitle')}</CardDescription>
      </CardHeader>
      <ListStates
        list={events.data}
        error={events.errorKey && errorText(events.errorKey)}
        empty={t('integrations.events.empty')}
      >
        {(rows) => (
          <Table className="mt-2 [&_td]:h-13">
            <thead>
              <tr className="text-left">
                <th>{t('integrations.events.type')}</th>
                <th>{t('integrations.map.brand')}</th>
                <th>{t('integrations.events.receivedAt')}</th>
                <th>{t('integrations.events.error')}</th>
                <th />
              </tr>
            </thead>
            <tbody>
              {rows.map((event) => (
                <tr key={event.id}>
                  <td className="font-mono">{event.type}</td>
                  <td>
                    <Chip className="max-w-56">
                      <span className="truncate">{event.brand ?? t('integrations.events.unrouted')}</span>
                    </Chip>
                    <span className="block text-xs text-dim">{t(`platform.${event.platform}`)}</span>
                  </td>
                  <td className="whitespace-nowrap">{formatDayTime(event.receivedAt, i18n.language)}</td>
                  <td className="w-full min-w-36 py-1.5 wrap-anywhere text-err">{event.error ?? '—'}</td>
                  <td>
                    <span className="flex gap-2">
                      <Button variant="outline" size="xs" onClick={() => setShown(event)}>
                        {t('integrations.events.raw')}
                      </Button>
                      <Button
                        variant="outline"
                        size="xs"
                        disabled={isBusy}
                        onClick={() => retryEvent(event.id)}
                      >
                        {t('integrations.events.retry')}
                      </Button>
                    </span>
                  </td>
                </tr>
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
      {shown && (
        <Modal
          wide
          title={t('integrations.events.rawTitle', { type: shown.type })}
          onClose={() => setShown(null)}
        >
          <pre className="text-xs wrap-anywhere whitespace-pre-wrap select-text">
            {JSON.stringify(shown.raw, null, 2)}
          </pre>
        </Modal>
      )}
    </Card>
  );
}
