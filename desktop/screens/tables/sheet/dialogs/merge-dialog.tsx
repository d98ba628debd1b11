import { fullTableName, otherBills } from '@core/tables/board-tables';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { BoardTable } from '@shared/records/tables/tables-board';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { SheetDialog, TableService } from '../../service/table-service';
import { TableChoice } from './table-choice';

type MergeDialogProps = {
  service: TableService;
  dialog: Extract<SheetDialog, { kind: 'merge' }>;
  table: BoardTable;
};

export function MergeDialog({ service, dialog, table }: MergeDialogProps) {
  const { t } = useTranslation();
  const { board, isPending } = useStore(service.store);
  const others = otherBills(board, table.id);
  const target = others.find(({ id }) => id === dialog.targetId);
  const choose = (targetId: string | null) => service.changeDialog('merge', { targetId });
  const total = formatMoney(
    (table.openOrder?.grandTotalKurus ?? 0) + (target?.openOrder?.grandTotalKurus ?? 0),
  );
  return (
    <Modal title={t('tables.mergeTitle')} onClose={service.closeDialog}>
      {target ? (
        <>
          <p>
            {t('tables.mergeInto', {
              source: fullTableName(board, table),
              target: fullTableName(board, target),
            })}
          </p>
          <p className="flex items-baseline justify-between">
            {t('tables.mergeCombined')}
            <span className="text-xl font-semibold">{total}</span>
          </p>
          <ActionRow>
            <CancelButton onClick={() => choose(null)} />
            <Button disabled={isPending} onClick={service.merge}>
              {t('tables.mergeConfirm', { total })}
            </Button>
          </ActionRow>
        </>
      ) : (
        <TableChoice
          board={board}
          tables={others}
          none={t('tables.noMergeTables')}
          disabled={isPending}
          onPick={choose}
        />
      )}
    </Modal>
  );
}
