/*
 * Asks for confirmation for as long as the root store holds an askedOrder, and draws nothing
 * otherwise. Closing passes null to askToReplace, while confirming is left to replaceEdit.
 */
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { useTranslation } from 'react-i18next';
import { askToReplace } from './navigation';
import { replaceEdit } from './order-desk';
import { go, useRoot } from './root';

export function ReplaceQuestion() {
  const { t } = useTranslation();
  if (!useRoot().askedOrder) return null;
  return (
    <ConfirmModal
      layered
      danger
      title={t('order.title')}
      message={t('order.replaceConfirm')}
      confirmLabel={t('common.confirm')}
      onClose={() => go(askToReplace, null)}
      onConfirm={replaceEdit}
    />
  );
}
