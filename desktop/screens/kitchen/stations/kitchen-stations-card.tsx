/*
 * Lists the kitchen stations and opens the dialogs that add, edit and delete them. One dialog
 * state decides which is open, so there is never more than one. Saving happens inside
 * StationModal, which reports back through finish; deleting is done here by remove. Both are given
 * refresh, so that the list can be read again after a change. With ownerOnly set, the add button
 * and the row buttons are not rendered, which leaves no way into a dialog.
 */
import { apiRequest } from '@screens/base/api';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useMenu } from '@screens/base/menu';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardAction, CardContent, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { type KitchenStationDto, kitchenStationsDtoSchema } from '@shared/device/kitchen-stations';
import { Pencil, Plus, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StationModal } from './station-modal';
import { NO_STATIONS, STATIONS_PATH } from './station-requests';

type KitchenStationsCardProps = {
  // Everybody sees the stations; only the owner changes them.
  ownerOnly: boolean;
  onError: (message: string) => void;
  onSaved: (message: string) => void;
};

/**
 * Edit and delete carry the station as it was when its button was pressed. A later refresh doesn't
 * replace it, and StationModal needs that older state to tell which fields were changed in the
 * form.
 */
type OpenDialog = { kind: 'edit' | 'delete'; station: KitchenStationDto } | { kind: 'create' };

export function KitchenStationsCard({ ownerOnly, onError, onSaved }: KitchenStationsCardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send, isBusy } = useSend((errorKey) => onError(errorText(errorKey)));
  const { data, errorKey, refresh } = useCloudRead(STATIONS_PATH, kitchenStationsDtoSchema, {
    none: NO_STATIONS,
  });
  // Read here and not in the modal, which may open while this is still null.
  const menu = useMenu();
  const [dialog, setDialog] = useState<OpenDialog | null>(null);
  // Null means unknown, an empty list means there are none. While it is null the add button is
  // disabled and the edit form is not rendered, because a new station is told from the others by
  // comparing with this list.
  const stations = data?.stations ?? null;
  // Goes into the box above the list only when there is a list to keep showing; without one,
  // ListStates alone gets it.
  const readError = errorKey && errorText(errorKey);

  // Closes the form before telling, and is reached only after a successful save.
  function finish(message: string) {
    setDialog(null);
    onSaved(message);
  }

  // The id is encoded so that it stays a single path segment. After the wait the dialog state is
  // looked at afresh, not taken from the time of the press: if s1 is being deleted and the user
  // has meanwhile opened s2 for editing, that form stays open. The question about s1 itself closes
  // even when deleting failed.
  async function remove({ id }: KitchenStationDto) {
    const deleted = await send(
      'delete',
      () => apiRequest('DELETE', `${STATIONS_PATH}/${encodeURIComponent(id)}`),
      refresh,
    );
    // By now staff may be filling in another station.
    setDialog((current) => (current?.kind === 'delete' && current.station.id === id ? null : current));
    // A failure has already been reported through the onError given to useSend.
    if (deleted) onSaved(t('kitchen.stationDeleted'));
  }

  return (
    <Card className="gap-1 px-4 py-2.5 xl:px-5 xl:py-3">
      <CardHeader className="px-0 xl:pt-2.5">
        <CardTitle>{t('kitchen.stationsTitle')}</CardTitle>
        <CardDescription>{t('kitchen.stationsDesc')}</CardDescription>
        {!ownerOnly && (
          <CardAction>
            <Button
              variant="outline"
              size="sm"
              disabled={!stations}
              onClick={() => setDialog({ kind: 'create' })}
            >
              <Plus />
              {t('kitchen.addStation')}
            </Button>
          </CardAction>
        )}
      </CardHeader>
      <CardContent className="gap-2 px-0">
        {stations && <ErrorBox>{readError}</ErrorBox>}
        <ListStates list={stations} error={readError} empty={t('kitchen.noStations')}>
          {(all) => (
            <ul>
              {all.map((station) => (
                <StationRow
                  key={station.id}
                  station={station}
                  onOpen={ownerOnly ? null : (kind) => setDialog({ kind, station })}
                />
              ))}
            </ul>
          )}
        </ListStates>
      </CardContent>
      {dialog?.kind === 'delete' && (
        <ConfirmModal
          title={t('kitchen.deleteStationTitle', { name: dialog.station.name })}
          message={t('kitchen.deleteStationMessage')}
          confirmLabel={t('common.delete')}
          danger
          pending={isBusy('delete')}
          onClose={() => setDialog(null)}
          onConfirm={() => remove(dialog.station)}
        />
      )}
      {stations && (dialog?.kind === 'edit' || dialog?.kind === 'create') && (
        <StationModal
          edited={dialog.kind === 'edit' ? dialog.station : null}
          stations={stations}
          menu={menu}
          onClose={() => setDialog(null)}
          onSaved={refresh}
          onDone={finish}
        />
      )}
    </Card>
  );
}

type StationRowProps = {
  station: KitchenStationDto;
  // Null: for reading only.
  onOpen: ((kind: 'edit' | 'delete') => void) | null;
};

function StationRow({ station, onOpen }: StationRowProps) {
  const { t } = useTranslation();
  const { name, printer, categoryIds, productIds } = station;
  const target = printer.transport === 'network' ? `${printer.host}:${printer.port}` : printer.queueName;
  // Counts only, for example one category and no products.
  const scope = t('kitchen.stationScope', { categories: categoryIds.length, products: productIds.length });
  return (
    <li className="flex min-h-14 items-center gap-1 border-t py-2 first:border-t-0">
      <div className="min-w-0 flex-1">
        <div className="truncate text-lg font-semibold">{name}</div>
        <div className="truncate text-sm text-dim">
          {target} · {scope}
        </div>
      </div>
      {onOpen && (
        <>
          <IconButton
            label={t('kitchen.editStation', { name })}
            title={t('common.edit')}
            onClick={() => onOpen('edit')}
          >
            <Pencil />
          </IconButton>
          <IconButton
            label={t('kitchen.deleteStation', { name })}
            title={t('common.delete')}
            onClick={() => onOpen('delete')}
          >
            <Trash2 />
          </IconButton>
        </>
      )}
    </li>
  );
}
