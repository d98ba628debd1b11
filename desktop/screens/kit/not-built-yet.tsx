/*
 * Fills the room it is given with one centred, translated line.
 */
import { useTranslation } from 'react-i18next';

export default function NotBuiltYet() {
  const { t } = useTranslation();
  return <main className="grid flex-1 place-items-center text-dim">{t('settingsHub.soon')}</main>;
}
