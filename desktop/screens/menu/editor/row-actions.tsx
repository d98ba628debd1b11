/*
 * Draws the edit and delete buttons at the end of a row and leaves what they do to the caller.
 */
import { IconButton } from '@screens/kit/icon-button';
import { Pencil, Trash2 } from 'lucide-react';
import { useTranslation } from 'react-i18next';

type RowActionsProps = { onEdit: () => void; onDelete: () => void };

// A bin is coral only under the hand and in the chosen row.
export function RowActions({ onEdit, onDelete }: RowActionsProps) {
  const { t } = useTranslation();
  // `relative` keeps both buttons above a name button that stretches over its whole row, as in the
  // product table.
  return (
    <span className="relative flex">
      <IconButton label={t('common.edit')} size="icon-xs" onClick={onEdit}>
        <Pencil />
      </IconButton>
      <IconButton
        label={t('common.delete')}
        size="icon-xs"
        onClick={onDelete}
        className="group-aria-[current=true]:[&_.lucide]:text-err hover:[&_.lucide]:text-err"
      >
        <Trash2 />
      </IconButton>
    </span>
  );
}
