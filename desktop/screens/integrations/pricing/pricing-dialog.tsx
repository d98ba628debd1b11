/*
 * Lets someone edit an account's pricing rule, see at once what each dish would cost, store the
 * rule and send the prices to the platform. The state lives in usePricing: the fields call edit,
 * the rows are calculated anew from the draft, and the table shows them. Saving is the form's
 * submit, while a push first asks for confirmation. A push needs a stored rule without unsaved
 * edits, so after a change saving comes first.
 */
import { Button, type ButtonProps } from '@screens/kit/button';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ErrorBox } from '@screens/kit/error-box';
import { Form, InvalidFieldsContext, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { ActionRow, Modal } from '@screens/kit/modal';
import type { PlatformAccountDto } from '@shared/records/integrations/platform-accounts';
import { useContext, useDeferredValue, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Presses } from '../store/use-store';
import { CommissionSources } from './commission-sources';
import { PriceTable } from './price-table';
import { PushResult } from './push-result';
import { RuleFields } from './rule-fields';
import { usePricing } from './use-pricing';

type PricingDialogProps = {
  account: PlatformAccountDto;
  presses: Presses;
  disabled: boolean;
  onClose: () => void;
};

export function PricingDialog({ account, presses, disabled, onClose }: PricingDialogProps) {
  const { t } = useTranslation();
  const { platform, label } = account;
  // Failures while saving or pushing come as toasts from this hook. Its error is shown only as
  // long as there is no view, in place of the form.
  const pricing = usePricing(account, presses);
  const [isAsking, setIsAsking] = useState(false);
  // Once there is a view, missing rows mean that the draft can't be calculated with, and an empty
  // array means that there are no products. The deferred copy below can lag behind and still be
  // null when rows has come back, hence the fallback to rows in the table.
  const { view, error, rows, pushed, isBusy } = pricing;
  // Holds for the fields, both buttons and the open question alike, so that nothing is changed or
  // sent twice while a request runs.
  const isLocked = disabled || isBusy;
  // Typing doesn't wait for a menu of a thousand dishes.
  const shownRows = useDeferredValue(rows);

  // True comes back after a push that went through, and also when the figures had changed, so that
  // the question makes way for the new prices. After other failures it stays open for another try.
  async function push() {
    if (await pricing.push()) setIsAsking(false);
  }

  return (
    <Modal title={t('integrations.pricing.title', { name: label })} onClose={onClose} fixed className="w-260">
      {!view &&
        (error ? (
          <ErrorBox>{error}</ErrorBox>
        ) : (
          <p className="text-dim">{t('integrations.pricing.loading')}</p>
        ))}
      {view && (
        <Form onSubmit={pricing.save}>
          <RuleFields pricing={pricing} platform={platform} isLocked={isLocked} />
          <CommissionSources platform={platform} />
          {view.pricePush && pricing.needsChainMenu && <Hint>{t('integrations.pricing.noChainMenu')}</Hint>}
          {!rows && <ErrorBox>{t('integrations.pricing.invalid')}</ErrorBox>}
          {rows?.length === 0 && <p className="text-dim">{t('integrations.pricing.noProducts')}</p>}
          {rows && rows.length > 0 && <PriceTable rows={shownRows ?? rows} />}
          {pushed && <PushResult items={pushed} />}
          <ActionRow>
            {view.pricePush && (
              <PushButton disabled={isLocked || !pricing.canPush} onClick={() => setIsAsking(true)} />
            )}
            <SubmitButton disabled={isLocked || !pricing.canSave}>
              {t('integrations.pricing.save')}
            </SubmitButton>
          </ActionRow>
        </Form>
      )}
      {isAsking && (
        <ConfirmModal
          layered
          title={t('integrations.pricing.confirmTitle', { name: label })}
          message={t('integrations.pricing.confirmBody', { count: rows?.length ?? 0 })}
          confirmLabel={t('integrations.pricing.push')}
          pending={isLocked}
          onConfirm={push}
          onClose={() => setIsAsking(false)}
        />
      )}
    </Modal>
  );
}

// Whoever is still typing means other prices than the stored ones.
function PushButton({ disabled, onClick }: Pick<ButtonProps, 'disabled' | 'onClick'>) {
  const { t } = useTranslation();
  // The context has to be read below Form, which is why this button is a component of its own. A
  // text that can't be read yet may leave the draft untouched, and then canPush alone wouldn't
  // notice that somebody is typing.
  const { count: unreadable } = useContext(InvalidFieldsContext);
  return (
    <Button variant="outline" disabled={disabled || unreadable > 0} onClick={onClick}>
      {t('integrations.pricing.push')}
    </Button>
  );
}
