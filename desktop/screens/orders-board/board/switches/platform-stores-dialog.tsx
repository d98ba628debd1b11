/*
 * Asks, before the restaurant opens or closes, which platform stores go with it. It only collects
 * the choice: the caller does the work in onConfirm, and reports it under way through pending.
 * Confirming with an empty list means that the restaurant alone is changed.
 */
import type { ConnectedAccount } from '@core/board/platform-accounts';
import { Button } from '@screens/kit/button';
import { classes } from '@screens/kit/classes';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Switch } from '@screens/kit/switch';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

type PlatformStoresDialogProps = {
  // The restaurant is about to be opened, or closed.
  nextOpen: boolean;
  accounts: readonly ConnectedAccount[];
  /**
   * While true, switches and buttons are locked and closing the dialog has no effect, so the
   * choice cannot change under a running request.
   */
  pending: boolean;
  opensByItself: boolean;
  onConfirm: (chosen: readonly ConnectedAccount[]) => void;
  onCancel: () => void;
};

// Which stores on the platforms open or close with the restaurant: at first all of them.
export function PlatformStoresDialog(props: PlatformStoresDialogProps) {
  const { nextOpen, accounts, pending, opensByItself, onConfirm, onCancel } = props;
  const { t } = useTranslation();
  // Holds the ones left out, not the chosen: an account that joins the list while the dialog is
  // open starts as chosen, and the id of one that has gone does no harm.
  const [leftOut, setLeftOut] = useState<ReadonlySet<string>>(new Set());
  // With accounts 1 and 2 and only 2 left out, this holds account 1, and the confirm button counts
  // 1.
  const chosen = accounts.filter(({ accountId }) => !leftOut.has(accountId));
  const texts = nextOpen ? 'open' : 'close';

  function choose({ accountId }: ConnectedAccount, isChosen: boolean) {
    // A copy, because React compares by reference: changing the old set in place would draw
    // nothing.
    const next = new Set(leftOut);
    if (isChosen) next.delete(accountId);
    else next.add(accountId);
    setLeftOut(next);
  }

  // With every store left out the counting button is disabled, and the way on is the other one,
  // which passes an empty list. The tile beside a label shows its first two characters in Turkish
  // capitals: "istanbul" gives "İS", with the dot kept.
  return (
    <Modal
      title={t(`home.platformStores.${texts}Title`)}
      opensByItself={opensByItself}
      onClose={() => !pending && onCancel()}
    >
      <p>{t(`home.platformStores.${texts}Body`)}</p>
      <ul className="divide-y">
        {accounts.map((account) => (
          <li key={account.accountId}>
            {/* biome-ignore lint/a11y/noLabelWithoutControl: it holds its switch. */}
            <label
              className={classes('flex items-center gap-3 py-2.5', !chosen.includes(account) && 'text-dim')}
            >
              <span
                aria-hidden
                className="grid size-9 place-items-center rounded-control bg-wash font-semibold"
              >
                {[...account.label].slice(0, 2).join('').toLocaleUpperCase('tr')}
              </span>
              <span className="min-w-0 flex-1">
                <span className="block truncate font-semibold">{account.label}</span>
                <span className="block text-sm text-dim">{t(`channel.${account.platform}`)}</span>
              </span>
              <Switch
                aria-label={account.label}
                checked={chosen.includes(account)}
                disabled={pending}
                onCheckedChange={(isChosen) => choose(account, isChosen)}
              />
            </label>
          </li>
        ))}
      </ul>
      <ActionRow>
        <Button variant="secondary" disabled={pending} onClick={() => onConfirm([])}>
          {t('home.platformStores.onlyOurs')}
        </Button>
        <Button
          variant={nextOpen ? 'default' : 'destructive'}
          disabled={pending || chosen.length === 0}
          onClick={() => onConfirm(chosen)}
        >
          {t(`home.platformStores.${texts}N`, { count: chosen.length })}
        </Button>
      </ActionRow>
    </Modal>
  );
}
