/*
 * Fills the place of a view that the role or its access does not open, with a lock and a message.
 */
import { Lock } from 'lucide-react';
import { useTranslation } from 'react-i18next';

export function StaffBlocked() {
  const { t } = useTranslation();
  return (
    <main className="flex flex-1 flex-col items-center justify-center gap-3 text-dim">
      <Lock aria-hidden size={28} />
      {t('staffAccess.blocked')}
    </main>
  );
}
