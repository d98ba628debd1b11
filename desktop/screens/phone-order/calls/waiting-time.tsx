import { useTranslation } from 'react-i18next';

// Read out with the words around it, but not anew every second.
export function WaitingTime({ seconds }: { seconds: number }) {
  const { t } = useTranslation();
  return <span aria-live="off">{t('callPopup.waitingFor', { seconds })}</span>;
}
