/*
 * Asks staff to confirm accepting or rejecting a claim, and for which of its waiting items. Ticks,
 * reason and note are kept here until the confirm button builds a ClaimDecision from them and
 * hands it to onDecide; the sending happens in the parent, which reports back through isSending.
 * While that is true, inputs and buttons are disabled and the modal doesn't close.
 */
import { claimReasonText, waitingItems } from '@core/platforms/claims';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { CheckBox } from '@screens/kit/check-box';
import { Field } from '@screens/kit/field';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Select } from '@screens/kit/select';
import { TextArea } from '@screens/kit/text-area';
import { lowerTr } from '@shared/domain/text/lower-tr';
import {
  PLATFORM_CLAIM_NOTE_MAX,
  type PlatformClaim,
  type PlatformClaimAcceptInput,
  type PlatformClaimRejectInput,
  TRENDYOL_CLAIM_REJECT_REASONS,
} from '@shared/records/integrations/platform-claims';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * The action decides the shape of the body, so a rejection can't be built without the fields its
 * input type demands.
 */
export type ClaimDecision =
  { action: 'accept'; body: PlatformClaimAcceptInput } | { action: 'reject'; body: PlatformClaimRejectInput };

type DecisionDialogProps = {
  claim: PlatformClaim;
  action: ClaimDecision['action'];
  isSending: boolean;
  onDecide: (decision: ClaimDecision) => void;
  onClose: () => void;
};

// What is decided here can't be taken back.
export function DecisionDialog({ claim, action, isSending, onDecide, onClose }: DecisionDialogProps) {
  const { t } = useTranslation();
  // Keeps the unticked ids instead of the ticked ones, so everything starts out picked and an item
  // that appears later is picked too.
  const [leftOut, setLeftOut] = useState<readonly string[]>([]);
  // The select works with strings, and '' means nothing chosen yet. The confirm button stays
  // disabled until then, otherwise Number('') would send 0 as the reason.
  const [reason, setReason] = useState('');
  const [note, setNote] = useState('');
  const { refundType } = claim;
  const isAccepted = action === 'accept';
  const waiting = waitingItems(claim);
  // Derived from the items waiting now, so an item that stopped waiting drops out by itself. With
  // items a, b and c and b unticked, a and c are sent; with none left the button is disabled.
  const claimItemIds = waiting.map(({ id }) => id).filter((id) => !leftOut.includes(id));

  // Picks the sentence that tells what will happen. A rejection has one fixed text; an acceptance
  // names the kind of refund, or uses the plain text when the claim has none.
  function consequence(): string {
    if (!isAccepted) return t('integrations.store.claims.rejectBody');
    if (!refundType) return t('integrations.store.claims.acceptBodyPlain');
    const refund = lowerTr(t(`integrations.store.claims.refundType.${refundType}`));
    return t('integrations.store.claims.acceptBody', { refund });
  }

  // The note is trimmed, and a blank one leaves the key out altogether: spreading the empty string
  // that && returns adds nothing to the body.
  const decide = () =>
    onDecide(
      isAccepted
        ? { action, body: { claimItemIds } }
        : {
            action,
            body: { claimItemIds, reasonId: Number(reason), ...(note.trim() && { note: note.trim() }) },
          },
    );

  return (
    <Modal
      title={t(`integrations.store.claims.${isAccepted ? 'acceptTitle' : 'rejectTitle'}`, {
        number: claim.orderNumber ?? '–',
      })}
      onClose={() => !isSending && onClose()}
      layered
    >
      <p>{consequence()}</p>
      <fieldset disabled={isSending}>
        <legend className="text-sm font-medium text-dim">{t('integrations.store.claims.itemsLabel')}</legend>
        {waiting.map((item) => (
          <CheckBox
            key={item.id}
            label={[claimReasonText(item, t), item.priceKurus !== null && formatMoney(item.priceKurus)]
              .filter(Boolean)
              .join(' · ')}
            checked={!leftOut.includes(item.id)}
            onChange={(isPicked) =>
              setLeftOut(isPicked ? leftOut.filter((id) => id !== item.id) : [...leftOut, item.id])
            }
          />
        ))}
      </fieldset>
      {!isAccepted && (
        <>
          <Field label={t('integrations.store.claims.reasonLabel')}>
            <Select value={reason} disabled={isSending} onChange={setReason}>
              <option value="">{t('integrations.store.claims.reasonPlaceholder')}</option>
              {TRENDYOL_CLAIM_REJECT_REASONS.map(({ id, label }) => (
                <option key={id} value={id}>
                  {label}
                </option>
              ))}
            </Select>
          </Field>
          <Field label={t('integrations.store.claims.noteLabel')}>
            <TextArea
              maxLength={PLATFORM_CLAIM_NOTE_MAX}
              disabled={isSending}
              value={note}
              onChange={setNote}
            />
          </Field>
        </>
      )}
      <ActionRow>
        <CancelButton disabled={isSending} onClick={onClose} />
        <Button
          variant={isAccepted ? 'default' : 'destructive'}
          disabled={isSending || claimItemIds.length === 0 || (!isAccepted && !reason)}
          onClick={decide}
        >
          {t(`integrations.store.claims.${isAccepted ? 'acceptConfirm' : 'rejectConfirm'}`)}
        </Button>
      </ActionRow>
    </Modal>
  );
}
