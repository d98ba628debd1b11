/*
 * Lists the platform items that have no counterpart on the menu yet and opens the mapping dialog
 * for the one that is pressed. The rows come from integrations.unmapped, the table hands a pressed
 * row up through onMap, and the tab keeps it in its state. The dialog is mounted as long as that
 * state holds an item, and gets the same integrations object to save with.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatDayTime } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Card, CardDescription, CardHeader, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ListStates } from '@screens/kit/list-states';
import { Table } from '@screens/kit/table';
import type { UnmappedItemDto } from '@shared/records/integrations/item-mappings';
import { Link } from 'lucide-react';
import { memo, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Integrations } from '../use-integrations';
import { MappingDialog } from './mapping-dialog';

// What platforms sell that the menu knows nothing of.
export function MappingTab({ integrations }: { integrations: Integrations }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // Carries both the rows and an error key. The key is turned into text only if there is one,
  // otherwise it goes on to ListStates as it is.
  const { unmapped } = integrations;
  // Null means that no dialog is open. The setter itself is passed as onMap because React keeps
  // its identity between renders; an arrow function written in its place would be new each time
  // and make the memoised table render again whenever a dialog opens or closes.
  const [item, setItem] = useState<UnmappedItemDto | null>(null);
  return (
    <Card className="gap-0 pt-4 pb-0">
      <CardHeader className="px-3">
        <CardTitle>{t('integrations.map.title')}</CardTitle>
        <CardDescription>{t('integrations.map.subtitle')}</CardDescription>
      </CardHeader>
      <ListStates
        list={unmapped.data}
        error={unmapped.errorKey && errorText(unmapped.errorKey)}
        empty={t('integrations.map.empty')}
      >
        {(rows) => <UnmappedItems items={rows} onMap={setItem} />}
      </ListStates>
      {item && (
        <MappingDialog
          item={item}
          integrations={integrations}
          // By the time that this one is saved staff may have gone on to the next.
          onClose={() => setItem((open) => (open === item ? null : open))}
        />
      )}
    </Card>
  );
}

/**
 * Memo compares both props by identity, so the table stands still only while the same array and
 * the same function come in.
 */
type UnmappedItemsProps = { items: readonly UnmappedItemDto[]; onMap: (item: UnmappedItemDto) => void };

// A new platform brings hundreds of them, which stand still while a dialog opens.
const UnmappedItems = memo(function UnmappedItems({ items, onMap }: UnmappedItemsProps) {
  // A row's key joins account, kind and external id, with the name in place of a missing id. A row
  // without an external id is listed, but its button is disabled, since the dialog saves the
  // mapping under that id.
  const { t, i18n } = useTranslation();
  return (
    <Table className="mt-2 [&_td]:h-13">
      <thead>
        <tr className="text-left">
          <th>{t('integrations.map.externalName')}</th>
          <th>{t('integrations.map.brand')}</th>
          <th>{t('integrations.map.kindLabel')}</th>
          <th className="text-right">{t('integrations.map.seen')}</th>
          <th>{t('integrations.map.last')}</th>
          <th />
        </tr>
      </thead>
      <tbody>
        {items.map((row) => (
          <tr key={`${row.platformAccountId} ${row.kind} ${row.externalId ?? row.externalName}`}>
            <td>
              <strong className="block text-base font-semibold">{row.externalName}</strong>
              {row.externalId === null && (
                <span className="text-xs text-dim">{t('integrations.map.noExternalId')}</span>
              )}
            </td>
            <td>
              <Chip>{row.brand}</Chip>
              <span className="block text-xs text-dim">{t(`platform.${row.platform}`)}</span>
            </td>
            <td>{t(`integrations.map.kind.${row.kind}`)}</td>
            <td className="text-right">{row.count}</td>
            <td className="whitespace-nowrap">{formatDayTime(row.lastSeenAt, i18n.language)}</td>
            <td className="text-right">
              <Button
                variant="outline"
                size="xs"
                disabled={row.externalId === null}
                onClick={() => onMap(row)}
              >
                <Link />
                {t('integrations.map.action')}
              </Button>
            </td>
          </tr>
        ))}
      </tbody>
    </Table>
  );
});
