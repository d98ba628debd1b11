/*
 * Shows the stamp card of an order: a phone form while no customer is attached, afterwards the
 * stamps and the reward. `useOrderLoyalty` supplies the card, the actions and the key of the last
 * error to `LoyaltyRow`, which passes them down to the parts. What staff do goes back through that
 * hook, which also receives `onOrderChange`; the parts themselves hold nothing but the phone being
 * typed.
 */
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { Form, SubmitButton } from '@screens/kit/form';
import { TextInput } from '@screens/kit/text-input';
import type { OrderLoyaltyDto } from '@shared/domain/customers/loyalty';
import type { OrderDto } from '@shared/domain/orders/order';
import { Gift } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StampDots } from './stamp-dots';
import { type OrderLoyalty, useOrderLoyalty } from './use-order-loyalty';

/**
 * Counted in characters after trimming, so blanks between the digits count as well.
 */
const PHONE_MIN = 10;

type LoyaltyRowProps = {
  orderId: string;
  onOrderChange?: (order: OrderDto) => void;
  // A closed order keeps the reward that it was paid with.
  readOnlyReward?: boolean;
};

/**
 * The hooks come before the early return, because React needs them called in the same order on
 * each draw.
 */
export function LoyaltyRow({ orderId, onOrderChange, readOnlyReward = false }: LoyaltyRowProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const loyalty = useOrderLoyalty(orderId, onOrderChange);
  const { card, errorKey } = loyalty;
  // Covers both a card that is not there yet and a restaurant that has stamp cards turned off.
  if (!card?.enabled) return null;

  // Takes what follows the last dot: 'loyalty.order_closed' becomes 'order_closed' and is looked
  // up as 'loyalty.errors.order_closed'. A reason without a text of its own gets the generic one.
  // Without an error it is undefined, and no alert is drawn.
  const reason = errorKey?.split('.').at(-1);
  return (
    <section className="flex min-h-9.5 flex-wrap items-center gap-x-3 gap-y-1.5 text-sm">
      <span className="flex items-center gap-2 font-medium">
        <Gift aria-hidden className="text-dim" />
        {t('loyalty.card')}
      </span>
      {card.customerId === null ? (
        <AttachForm loyalty={loyalty} />
      ) : (
        <>
          <Stamps card={card} />
          <Reward card={card} loyalty={loyalty} isReadOnly={readOnlyReward} />
        </>
      )}
      {reason && (
        <p role="alert" className="basis-full text-err">
          {errorText(`loyalty.errors.${reason}`, 'loyalty.errors.generic')}
        </p>
      )}
    </section>
  );
}

/**
 * The field keeps the text as typed, while the trimmed one is measured and sent. The length is
 * checked on submit too, not left to the disabled button alone.
 */
function AttachForm({ loyalty: { attach } }: { loyalty: OrderLoyalty }) {
  const { t } = useTranslation();
  const [typed, setTyped] = useState('');
  const phone = typed.trim();
  const isLongEnough = phone.length >= PHONE_MIN;
  return (
    <Form onSubmit={() => isLongEnough && attach(phone)} className="flex-row items-center justify-end gap-2">
      <TextInput
        type="tel"
        size="xs"
        autoComplete="off"
        aria-label={t('loyalty.phone')}
        placeholder={t('loyalty.phonePlaceholder')}
        value={typed}
        onChange={setTyped}
        className="w-44"
      />
      <SubmitButton variant="outline" size="xs" disabled={!isLongEnough}>
        {t('loyalty.attach')}
      </SubmitButton>
    </Form>
  );
}

/**
 * `progress` counts towards the next reward, not all stamps: 13 stamps at 10 each show 3/10 and
 * one reward ready. The number stays even where there are too many dots to draw.
 */
function Stamps({ card: { customerName, progress, needed, rewardsReady } }: { card: OrderLoyaltyDto }) {
  const { t } = useTranslation();
  return (
    <>
      <span className="wrap-anywhere">{customerName}</span>
      <span className="flex items-center gap-2 text-dim">
        <StampDots progress={progress} needed={needed} />
        {progress}/{needed}
        {rewardsReady > 0 && ` · ${t('loyalty.ready', { count: rewardsReady })}`}
      </span>
    </>
  );
}

type RewardProps = { card: OrderLoyaltyDto; loyalty: OrderLoyalty; isReadOnly: boolean };

/**
 * A used reward comes before a ready one: while `redeemedKurus` is set, undoing is the one action
 * offered, even if the card has another reward ready.
 */
function Reward({ card, loyalty: { redeem, undo, isBusy }, isReadOnly }: RewardProps) {
  const { t } = useTranslation();
  const { redeemedKurus, rewardsReady, rewardValueKurus } = card;
  // Gives false when read-only, which React draws as nothing. Both actions share `isBusy`, so
  // neither can be pressed while it is set.
  const action = (label: string, onClick: () => void) =>
    !isReadOnly && (
      <Button variant="outline" size="xs" disabled={isBusy} onClick={onClick}>
        {label}
      </Button>
    );

  // Compared with null because zero is an amount too: a reward that took off 0 still counts as
  // used and can be undone.
  if (redeemedKurus !== null) {
    return (
      <span className="ml-auto flex items-center gap-2">
        <Chip tone="ok">{t('loyalty.redeemed', { amount: formatMoney(redeemedKurus) })}</Chip>
        {action(t('loyalty.undo'), undo)}
      </span>
    );
  }
  if (rewardsReady === 0) return null;
  return (
    <span className="ml-auto">
      {action(t('loyalty.redeem', { amount: formatMoney(rewardValueKurus) }), redeem)}
    </span>
  );
}
