/*
 * Reads the delivery areas of a store, lists them as rows and sends each change a row reports. A
 * change goes out through store.send under one lock for the whole list, so all rows are locked
 * together while it runs. After a success the sent field is merged into the list on screen,
 * without reading it again. If the check had to read the list, that newer list is the one merged
 * into.
 */
import { etaLabel, liraText } from '@core/platforms/delivery-areas';
import { readCloudOrNull } from '@screens/base/cloud-read';
import { Hint } from '@screens/kit/hint';
import { Modal } from '@screens/kit/modal';
import {
  type PlatformDeliveryArea,
  type PlatformDeliveryAreas,
  platformDeliveryAreasSchema,
} from '@shared/records/integrations/store-details';
import { useTranslation } from 'react-i18next';
import { StoreList } from '../store-list';
import { useStoreReading } from '../store-reading';
import type { StoreDialogProps } from '../use-store';
import { type AreaChange, AreaRow } from './area-row';

/**
 * Serves as the address to read, the start of the address to write and the name of the lock. The
 * lock has to be the same text in send and in isBusy, or the rows would stay free during a write.
 */
const PATH = '/delivery-areas';

type DeliveryAreasDialogProps = StoreDialogProps & { canToggle: boolean };

// Where the platform delivers from this store.
export function DeliveryAreasDialog({ store, label, canToggle, onClose }: DeliveryAreasDialogProps) {
  const { t } = useTranslation();
  const { data, replace } = useStoreReading(store, PATH, platformDeliveryAreasSchema, onClose);

  // Known is the reading on screen when the row was pressed. The id is encoded because it becomes
  // one segment of the path: a slash in it would otherwise split the segment. The status has an
  // address of its own, so { active: false } goes to /delivery-areas/<id>/status and the other two
  // changes to /delivery-areas/<id>.
  async function change({ id, name }: PlatformDeliveryArea, sent: AreaChange, known: PlatformDeliveryAreas) {
    const isStatus = 'active' in sent;
    const has = (area: PlatformDeliveryArea) =>
      area.id === id && Object.entries(sent).every(([field, value]) => Reflect.get(area, field) === value);
    // What the cloud told last.
    let { areas } = known;
    const changed = await store.send({
      method: 'PUT',
      path: `${PATH}/${encodeURIComponent(id)}${isStatus ? '/status' : ''}`,
      lock: PATH,
      body: sent,
      done: doneText(name, sent),
      // Tells from a new reading whether the change has arrived. A failed reading proves nothing
      // and counts as no. A good one is shown in either case, and is kept in areas for the merge
      // below.
      check: async () => {
        const now = await readCloudOrNull(store.base + PATH, platformDeliveryAreasSchema);
        if (!now) return false;
        areas = now.areas;
        replace(now);
        return areas.some(has);
      },
    });
    if (changed) {
      replace({ ...known, areas: areas.map((area) => (area.id === id ? { ...area, ...sent } : area)) });
    }
  }

  // The order of the tests narrows the type: once eta and minBasket are ruled out, only the status
  // change is left.
  function doneText(name: string, sent: AreaChange): string {
    if ('eta' in sent) return t('integrations.store.areaSet', { name, eta: etaLabel(sent.eta) });
    if ('minBasket' in sent) {
      return t('integrations.store.areaBasketSet', { name, amount: liraText(sent.minBasket) });
    }
    return t(`integrations.store.${sent.active ? 'areaOnDone' : 'areaOffDone'}`, { name });
  }

  const readOnlyText = canToggle ? 'areasToggleOnly' : 'areasReadOnly';
  return (
    <Modal title={t('integrations.store.areasTitle', { name: label })} onClose={onClose} wide>
      {data && data.areas.length > 0 && (
        <Hint>{t(`integrations.store.${data.editable ? 'areasEditable' : readOnlyText}`)}</Hint>
      )}
      <StoreList list={data?.areas} empty={t('integrations.store.areasEmpty')}>
        {(areas) => (
          <ul>
            {areas.map((area) => (
              <AreaRow
                key={area.id}
                area={area}
                etaOptions={data?.editable ? data.etaOptions : null}
                canToggle={canToggle}
                isLocked={store.isBusy(PATH)}
                onChange={(sent) => data && change(area, sent, data)}
              />
            ))}
          </ul>
        )}
      </StoreList>
    </Modal>
  );
}
