/*
 * Shows brand accounts grouped by platform and lets them be added, edited and removed. Unsaved
 * edits live in the parent, keyed by account id, and each card's form is the stored account with
 * those edits laid over it. Saving sends a patch made from the two and then drops the edits, so
 * the card falls back to the stored values. Local state holds just the draft for the connect
 * dialog and the account whose removal is being confirmed.
 */
import { type BrandDraft, brandPatch, emptyBrandDraft } from '@core/platforms/brand-forms';
import { CONNECTABLE_PLATFORMS } from '@core/platforms/credentials';
import { useErrorText } from '@screens/base/error-text';
import { ChannelBadge } from '@screens/kit/channel-badge/channel-badge';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { Plus } from 'lucide-react';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { BrandEdits } from '../integrations';
import type { Integrations } from '../use-integrations';
import { BrandCard } from './brand-card';
import { ConnectDialog } from './connect-dialog';

/**
 * The heading row and each platform's header share this grid, which keeps their columns the same
 * width.
 */
const COLUMNS = 'grid grid-cols-[minmax(0,224px)_minmax(0,1fr)_auto] items-center gap-3 px-1';

type AccountsTabProps = {
  integrations: Integrations;
  edits: BrandEdits;
  /**
   * Takes an updater function, so a change builds on the latest edits and not on those of an older
   * render, which matters after the wait in save.
   */
  onEdits: (change: (edits: BrandEdits) => BrandEdits) => void;
};

export function AccountsTab({ integrations, edits, onEdits }: AccountsTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { accounts, isBusy, ownerOnly, changeAccount, presses } = integrations;
  // Null means closed; a draft both opens the connect dialog and holds what is typed in it.
  const [draft, setDraft] = useState<BrandDraft | null>(null);
  // Null while no removal is being asked about.
  const [removed, setRemoved] = useState<PlatformAccountDto | null>(null);

  // Copies all edits but those of this id; an id without edits changes nothing.
  const forget = (id: string) => onEdits(({ [id]: _, ...others }) => others);

  // Sends the changes of one account. If changeAccount gives a falsy result, the edits stay as
  // they are and can be sent again.
  async function save(account: PlatformAccountDto) {
    // Edits are spread last, so they win: a stored label 'A' with the edit { label: 'B' } gives
    // 'B' and keeps the stored restaurant id. An account without edits spreads undefined, which
    // adds nothing.
    const form = { ...formOf(account), ...edits[account.id] };
    if (!(await changeAccount('PATCH', `/${account.id}`, brandPatch(account, form)))) return;
    // What was typed meanwhile is still to be saved.
    const sent = edits[account.id];
    // Compares by identity: onEdit builds a new object on each change, so the same reference means
    // nothing was typed during the request and the entry can go. Otherwise current is kept whole.
    onEdits((current) => {
      const { [account.id]: typed, ...others } = current;
      return typed === sent ? others : current;
    });
    presses.showToast(t('integrations.accounts.saved'));
  }

  // Clears up only after the request has succeeded, so a failed one leaves the question open and
  // the edits in place.
  async function remove({ id }: PlatformAccountDto) {
    if (!(await changeAccount('DELETE', `/${id}`))) return;
    setRemoved(null);
    forget(id);
    presses.showToast(t('integrations.accounts.removed'));
  }

  // The list waits for accounts.data but then consists of all connectable platforms, so one
  // without a brand still gets its header and add button.
  return (
    <>
      <div className={classes(COLUMNS, 'h-7.5 text-xs text-dim')}>
        <span>{t('integrations.health.colPlatform')}</span>
        <span>{t('integrations.accounts.colBrands')}</span>
      </div>
      <ListStates
        list={accounts.data && CONNECTABLE_PLATFORMS}
        error={accounts.errorKey && errorText(accounts.errorKey)}
        empty={null}
      >
        {(platforms) =>
          platforms.map((platform) => (
            <PlatformGroup
              key={platform}
              platform={platform}
              count={accounts.data?.filter((account) => account.platform === platform).length ?? 0}
              isLocked={isBusy || ownerOnly}
              onAdd={() => setDraft(emptyBrandDraft(platform))}
            >
              {accounts.data
                ?.filter((account) => account.platform === platform)
                .map((account) => (
                  <BrandCard
                    key={account.id}
                    account={account}
                    form={{ ...formOf(account), ...edits[account.id] }}
                    integrations={integrations}
                    onEdit={(changes) =>
                      onEdits((current) => ({
                        ...current,
                        [account.id]: { ...current[account.id], ...changes },
                      }))
                    }
                    onSave={() => save(account)}
                    onRemove={() => setRemoved(account)}
                  />
                ))}
            </PlatformGroup>
          ))
        }
      </ListStates>
      {draft && (
        <ConnectDialog
          draft={draft}
          onDraft={setDraft}
          integrations={integrations}
          onClose={() => setDraft(null)}
        />
      )}
      {removed && (
        <ConfirmModal
          title={t('integrations.accounts.removeTitle', { name: removed.label })}
          message={t('integrations.accounts.removeBody')}
          confirmLabel={t('integrations.accounts.remove')}
          danger
          pending={isBusy}
          onClose={() => setRemoved(null)}
          onConfirm={() => remove(removed)}
        />
      )}
    </>
  );
}

/**
 * The form of an account before any edit. A null restaurant id becomes an empty string to suit the
 * text input, and credentials start empty, so the form carries only keys typed now.
 */
const formOf = ({ label, externalRestaurantId }: PlatformAccountDto) => ({
  label,
  externalRestaurantId: externalRestaurantId ?? '',
  credentials: {},
});

type PlatformGroupProps = {
  platform: Platform;
  /**
   * Zero dims the platform's name and leaves out both the brand count and the grid of cards.
   */
  count: number;
  isLocked: boolean;
  onAdd: () => void;
  children: ReactNode;
};

/**
 * The header stays at the top while its brands scroll by. The add button's aria-label includes the
 * platform's name, since the plain label is the same in each group.
 */
function PlatformGroup({ platform, count, isLocked, onAdd, children }: PlatformGroupProps) {
  const { t } = useTranslation();
  const name = t(`platform.${platform}`);
  return (
    <section aria-label={name} className="border-t">
      <header className={classes(COLUMNS, 'sticky top-0 z-1 h-14 bg-bg')}>
        <span className="flex items-center gap-3">
          <ChannelBadge channel={platform} />
          <h2 className={classes('truncate text-lg font-semibold', count === 0 && 'text-dim')}>{name}</h2>
        </span>
        <span className="text-dim">{count > 0 && t('integrations.accounts.brandCount', { count })}</span>
        <IconButton
          label={t('integrations.accounts.add')}
          aria-label={`${name} · ${t('integrations.accounts.add')}`}
          variant="outline"
          disabled={isLocked}
          onClick={onAdd}
        >
          <Plus />
        </IconButton>
      </header>
      {count > 0 && (
        // A brand that has no neighbour takes the place of both.
        <div className="grid items-start gap-2 pb-3 xl:grid-cols-2 xl:gap-4 xl:pb-4 xl:*:odd:last:col-span-2">
          {children}
        </div>
      )}
    </section>
  );
}
