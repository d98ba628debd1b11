/*
 * Shows the lines and the total of one guest order in a modal and asks for a decision. It sends
 * nothing and does not close itself: the choice goes to onDecide and closing to onClose, so the
 * parent removes it by no longer rendering it.
 */
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { TableRequestDto } from '@shared/records/table-qr/table-requests';
import { useTranslation } from 'react-i18next';

/**
 * The two buttons at the bottom pass exactly these values.
 */
export type Decision = 'confirm' | 'reject';

type ReviewRequestProps = {
  request: TableRequestDto;
  /**
   * Disables both buttons, so a second decision cannot be tapped while the first is under way;
   * closing stays possible.
   */
  isDeciding: boolean;
  onDecide: (decision: Decision) => void;
  onClose: () => void;
};

// What guests have ordered from their table, before the kitchen gets it.
export function ReviewRequest({ request, isDeciding, onDecide, onClose }: ReviewRequestProps) {
  const { t } = useTranslation();
  // The lines are keyed by index, which is enough because they hold no state of their own. Option
  // text and note take up no space when empty.
  return (
    <Modal title={t('tableQr.reviewTitle', { table: request.tableName })} onClose={onClose}>
      <ul className="divide-y">
        {request.lines.map((line, index) => (
          <li key={index} className="flex gap-2 py-2">
            <span className="w-9 shrink-0 font-semibold">{line.qty}×</span>
            <span className="min-w-0 flex-1">
              <span className="font-semibold">{line.name}</span>
              {line.optionText && <span className="block text-sm text-dim">{line.optionText}</span>}
              {line.note && <span className="block text-sm text-warn">! {line.note}</span>}
            </span>
            <span className="font-semibold">{formatMoney(line.lineTotalKurus)}</span>
          </li>
        ))}
      </ul>
      <p className="flex items-baseline justify-between border-t pt-3">
        {t('tableQr.total')}
        <span className="text-xl font-semibold">{formatMoney(request.totalKurus)}</span>
      </p>
      <ActionRow>
        <Button variant="ghost" disabled={isDeciding} onClick={() => onDecide('reject')}>
          {t('tableQr.reject')}
        </Button>
        <Button disabled={isDeciding} onClick={() => onDecide('confirm')}>
          {t('tableQr.confirm')}
        </Button>
      </ActionRow>
    </Modal>
  );
}
