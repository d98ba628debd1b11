/*
 * Shows a restaurant's WhatsApp account with its state, facts and webhook address, and lets it be
 * connected, simulated or disconnected. The tab holds the account through useInboxAccount and
 * passes it down; the card sends the changes and hands the account from each answer back up
 * through onChanged, so the screen changes without another read. Buttons depend on readOnly and on
 * flags worked out from the account's mode and status. Where the account allows developer tools, a
 * simulator card stands beside it.
 */
import { connectionChip } from '@core/whatsapp/connection-chip';
import { useErrorText } from '@screens/base/error-text';
import { displayPhone, formatDayTime, formatInstant } from '@screens/base/format';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { CopyButton } from '@screens/kit/copy-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Hint } from '@screens/kit/hint';
import { digitsOf } from '@shared/domain/text/digits-of';
import { WHATSAPP_STATUS_REASONS, type WhatsAppAccountDto } from '@shared/records/whatsapp/account';
import type { ReactNode } from 'react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { useInboxAccount } from '../use-inbox-account';
import { whatsAppApi } from '../whatsapp-api';
import { ManualConnectModal } from './manual-connect-modal';
import { SimulatorCard } from './simulator-card';

type ConnectionTabProps = {
  readOnly: boolean;
  showToast: ShowToast;
  onOpenInbox: (conversationId?: string) => void;
};

// The restaurant's WhatsApp number and how it is connected.
export function ConnectionTab({ readOnly, showToast, onOpenInbox }: ConnectionTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { account, errorKey, reload, replace } = useInboxAccount();
  // The error takes the screen only while there is no account to show; with one at hand, a failed
  // read leaves the cards standing.
  if (!account) {
    return errorKey ? (
      <ErrorBox>{errorText(errorKey)}</ErrorBox>
    ) : (
      <p className="text-dim">{t('common.loading')}</p>
    );
  }
  return (
    <div className="grid items-start gap-2 min-[900px]:grid-cols-2 xl:max-w-300 xl:gap-3">
      <AccountCard
        account={account}
        readOnly={readOnly}
        showToast={showToast}
        onReread={reload}
        onChanged={replace}
      />
      {account.devToolsEnabled && (
        <SimulatorCard account={account} readOnly={readOnly} onOpenInbox={onOpenInbox} />
      )}
    </div>
  );
}

type AccountCardProps = {
  account: WhatsAppAccountDto;
  readOnly: boolean;
  showToast: ShowToast;
  /**
   * Handed on as the last argument of send, both here and in the manual dialog, to read the
   * account again.
   */
  onReread: () => Promise<unknown>;
  onChanged: (account: WhatsAppAccountDto) => void;
};

/**
 * The buttons open a dialog through asked or call change directly. Both kinds of change end in
 * onChanged with the new account, and the props that come back redraw the card.
 */
function AccountCard({ account, readOnly, showToast, onReread, onChanged }: AccountCardProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { send, isBusy } = useSend((errorKey) => showToast(errorText(errorKey), 'err'));
  // One value for both dialogs, so they can't be open together.
  const [asked, setAsked] = useState<'manual' | 'disconnect' | null>(null);
  const isSimulated = account.mode === 'SIMULATED';
  // Only a real connection is renewed. A connected simulation still offers to connect manually,
  // though isConnected is true for it too.
  const isReal = account.exists && account.status === 'CONNECTED' && !isSimulated;
  const isConnected = account.exists && account.status === 'CONNECTED';
  // Offered when there is no account, or when a simulated one has lost its connection. A real
  // account that exists rules it out, even while disconnected, so a simulation can't take its
  // place from here.
  const canSimulate = account.devToolsEnabled && (!account.exists || (isSimulated && !isConnected));
  const chip = connectionChip(account);
  // Shared by both actions of change, so one under way disables all the card's buttons.
  const isChanging = isBusy('account');

  async function change(action: 'createSimulated' | 'disconnect') {
    // The action names double as method names of whatsAppApi, so a new action needs a method of
    // the same name there.
    const changed = await send('account', whatsAppApi[action], onReread);
    // Closes the confirmation after a refusal too; the reason then stands in the error toast from
    // useSend.
    setAsked(null);
    if (!changed) return;
    // The answer holds the account as it is after the change. Taking it over directly keeps the
    // screen right even when the line drops before the next read.
    onChanged(changed.data);
    showToast(t(`whatsapp.connection.${action === 'disconnect' ? 'disconnected' : 'simulatedCreated'}`));
  }

  return (
    <Card className="gap-2 px-4 py-3 xl:px-5">
      <div className="flex items-center justify-between gap-3">
        <CardTitle>{t('whatsapp.connection.title')}</CardTitle>
        <Chip tone={chip.tone}>{t(chip.labelKey)}</Chip>
      </div>
      {account.exists && <Facts account={account} />}
      <StatusReason reason={account.statusReason} />
      {account.webhookUrl && !isSimulated && <Webhook url={account.webhookUrl} showToast={showToast} />}
      {!account.webhookConfigured && !isSimulated && (
        <Hint>{t('whatsapp.connection.webhookNotConfigured')}</Hint>
      )}
      {readOnly ? (
        <Hint>{t('whatsapp.admin.ownerOnly')}</Hint>
      ) : (
        <div className="flex flex-wrap gap-2 pt-1">
          <Button
            size="sm"
            variant={isConnected ? 'outline' : 'default'}
            disabled={isChanging}
            onClick={() => setAsked('manual')}
          >
            {t(`whatsapp.connection.${isReal ? 'renew' : 'connectManual'}`)}
          </Button>
          {canSimulate && (
            <Button
              size="sm"
              variant="outline"
              disabled={isChanging}
              onClick={() => change('createSimulated')}
            >
              {t('whatsapp.connection.createSimulated')}
            </Button>
          )}
          {account.exists && account.status !== 'DISCONNECTED' && (
            <Button
              size="sm"
              variant="ghost-err"
              disabled={isChanging}
              onClick={() => setAsked('disconnect')}
            >
              {t('whatsapp.connection.disconnect')}
            </Button>
          )}
        </div>
      )}
      {asked === 'manual' && (
        <ManualConnectModal
          account={account}
          onClose={() => setAsked(null)}
          onReread={onReread}
          onConnected={(connected) => {
            // The dialog doesn't close itself on success; it goes away because asked is cleared
            // here.
            setAsked(null);
            onChanged(connected);
            showToast(t('whatsapp.connection.connected'));
          }}
        />
      )}
      {asked === 'disconnect' && (
        <ConfirmModal
          title={t('whatsapp.connection.disconnectTitle')}
          message={t('whatsapp.connection.disconnectBody')}
          confirmLabel={t('whatsapp.connection.disconnect')}
          danger
          pending={isChanging}
          onClose={() => setAsked(null)}
          onConfirm={() => change('disconnect')}
        />
      )}
    </Card>
  );
}

/**
 * Rendered only for an account that exists, though each of its fields can still be empty: those
 * show a dash, or a text of their own for the last webhook.
 */
function Facts({ account }: { account: WhatsAppAccountDto }) {
  const { t, i18n } = useTranslation();
  const nothing = <span className="text-dim">—</span>;
  const { displayPhoneNumber, verifiedName, mode, isOnBizApp, onboardedAt, lastWebhookAt } = account;
  // A missing date passes through the && unformatted, and a null then becomes the dash below.
  const since = onboardedAt && formatInstant(onboardedAt, i18n.language, { dateStyle: 'long' });
  return (
    <dl className="divide-y">
      <Fact label={t('whatsapp.connection.number')}>
        {displayPhoneNumber ? displayPhone(`+${digitsOf(displayPhoneNumber)}`) : nothing}
      </Fact>
      <Fact label={t('whatsapp.connection.verifiedName')}>{verifiedName ?? nothing}</Fact>
      <Fact label={t('whatsapp.connection.modeLabel')}>
        {mode ? t(`whatsapp.connection.mode.${mode}`) : nothing}
        {isOnBizApp && <Chip>{t('whatsapp.connection.onBizApp')}</Chip>}
      </Fact>
      <Fact label={t('whatsapp.connection.since')}>{since ?? nothing}</Fact>
      <Fact label={t('whatsapp.connection.lastWebhook')}>
        {lastWebhookAt ? (
          formatDayTime(lastWebhookAt, i18n.language)
        ) : (
          <span className="text-dim">{t('whatsapp.connection.noWebhookYet')}</span>
        )}
      </Fact>
    </dl>
  );
}

/**
 * The div around each pair is allowed inside a dl and lets the list draw its dividers between
 * rows.
 */
const Fact = ({ label, children }: { label: string; children: ReactNode }) => (
  <div className="flex min-h-10 items-center gap-3 py-1.5">
    <dt className="w-36 shrink-0 text-sm text-dim">{label}</dt>
    <dd className="flex min-w-0 flex-wrap items-center gap-2 font-medium">{children}</dd>
  </div>
);

function StatusReason({ reason }: { reason: string | null }) {
  const { t } = useTranslation();
  // A reason of nothing but spaces counts as none, so no empty hint appears.
  if (!reason?.trim()) return null;
  // Searching the list gives back one of its own literals, which the typed translation key needs.
  // A reason that isn't listed gives undefined and is shown as it came, inside a general sentence.
  const known = WHATSAPP_STATUS_REASONS.find((each) => each === reason);
  return (
    <Hint className="text-warn">
      {known ? t(`whatsapp.statusReason.${known}`) : t('whatsapp.statusReason.other', { reason })}
    </Hint>
  );
}

function Webhook({ url, showToast }: { url: string; showToast: ShowToast }) {
  const { t } = useTranslation();
  // Speaks up only when copying failed; the || stops at true.
  const tell = (isCopied: boolean) => isCopied || showToast(t('whatsapp.admin.link.copyFailed'), 'err');
  return (
    <div className="flex flex-col gap-1">
      <span className="text-sm text-dim">{t('whatsapp.connection.webhookUrl')}</span>
      <div className="flex items-center gap-2 rounded-control bg-wash py-1 pr-1 pl-3">
        <code className="min-w-0 flex-1 truncate text-sm select-all">{url}</code>
        <CopyButton text={url} onEnd={tell} />
      </div>
    </div>
  );
}
