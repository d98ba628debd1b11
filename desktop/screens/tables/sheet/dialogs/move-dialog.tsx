import { freeTables } from '@core/tables/board-tables';
import { Modal } from '@screens/kit/modal';
import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';
import type { TableService } from '../../service/table-service';
import { TableChoice } from './table-choice';

export function MoveDialog({ service }: { service: TableService }) {
  const { t } = useTranslation();
  const { board, isPending } = useStore(service.store);
  return (
    <Modal title={t('tables.moveTitle')} onClose={service.closeDialog}>
      <TableChoice
        board={board}
        tables={freeTables(board)}
        none={t('tables.noEmptyTables')}
        disabled={isPending}
        onPick={service.moveTo}
      />
    </Modal>
  );
}
