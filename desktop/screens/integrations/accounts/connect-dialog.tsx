/*
 * Asks for a new brand account and creates it. The draft lives in the parent, so each change goes
 * out as a new draft and returns as a prop, while local state holds the last refusal and whether
 * help is shown. On submit the draft is checked against the known accounts, sent only if no
 * problem was found, and the dialog closes after success.
 */
import { type BrandDraft, type BrandProblem, brandInput, brandProblems } from '@core/platforms/brand-forms';
import { CONNECTABLE_PLATFORMS } from '@core/platforms/credentials';
import { bridge } from '@screens/base/bridge';
import { CancelButton } from '@screens/kit/cancel-button';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { IconButton } from '@screens/kit/icon-button';
import { ActionRow, Modal } from '@screens/kit/modal';
import { Options } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { Platform } from '@shared/domain/vocabulary/enumerations';
import { Info, Plus } from 'lucide-react';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { Integrations } from '../use-integrations';
import { BrandFields } from './brand-fields';

type ConnectDialogProps = {
  draft: BrandDraft;
  /**
   * Gets the complete draft, unlike the partial changes from BrandFields, so the old draft is
   * spread in first.
   */
  onDraft: (draft: BrandDraft) => void;
  integrations: Integrations;
  onClose: () => void;
};

/**
 * Changing the platform keeps the name and restaurant id already typed. During a request the
 * submit button is locked and the modal's own close does nothing.
 */
export function ConnectDialog({ draft, onDraft, integrations, onClose }: ConnectDialogProps) {
  const { t } = useTranslation();
  const { accounts, isBusy, changeAccount, presses } = integrations;
  // count grows with each submit and is the key of the error box, so a second refusal with the
  // same problems still mounts a new box.
  const [{ problems, count }, setRefusal] = useState({ problems: [] as readonly BrandProblem[], count: 0 });
  const [showsHelp, setShowsHelp] = useState(false);
  const name = t(`platform.${draft.platform}`);

  // Runs on each submit: check, send, then report and close.
  async function connect() {
    // Accounts that have not loaded yet count as an empty list.
    const found = brandProblems(draft, accounts.data ?? []);
    // Set even when nothing was found, which takes away the box of an earlier refusal.
    setRefusal({ problems: found, count: count + 1 });
    // The order matters: || stops at the first true part, so a draft with problems is not sent. A
    // failed request returns here too and leaves the dialog open with its draft.
    if (found.length > 0 || !(await changeAccount('POST', '', brandInput(draft)))) return;
    presses.showToast(t('integrations.accounts.added'));
    onClose();
  }

  return (
    <Modal title={t('integrations.accounts.addTitle')} onClose={() => !isBusy && onClose()}>
      <Form onSubmit={connect}>
        <Field label={t('integrations.map.platform')}>
          <span className="flex gap-2">
            <Select
              value={draft.platform}
              // Keys belong to their platform.
              onChange={(platform) => onDraft({ ...draft, platform, credentials: {} })}
              className="flex-1"
            >
              <Options values={CONNECTABLE_PLATFORMS} text={(platform) => t(`platform.${platform}`)} />
            </Select>
            <IconButton
              label={t('integrations.help.title', { platform: name })}
              aria-pressed={showsHelp}
              variant="outline"
              onClick={() => setShowsHelp(!showsHelp)}
            >
              <Info />
            </IconButton>
          </span>
        </Field>
        {showsHelp && <Help platform={draft.platform} name={name} />}
        <BrandFields
          platform={draft.platform}
          form={draft}
          onEdit={(changes) => onDraft({ ...draft, ...changes })}
          isNew
        />
        {problems.length > 0 && (
          // Each refusal comes into sight by itself.
          <ErrorBox key={count}>
            <strong>{t('integrations.accounts.addBlocked')}</strong>
            <ul>
              {problems.map((problem) => (
                <li key={problem}>{t(`integrations.accounts.error.${problem}`)}</li>
              ))}
            </ul>
          </ErrorBox>
        )}
        <ActionRow>
          <CancelButton onClick={onClose} />
          <SubmitButton disabled={isBusy}>
            <Plus />
            {t('integrations.accounts.addAction')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}

/**
 * Lists the translated set-up steps of a platform. It is mounted only while help is shown, so the
 * settings are read anew at each opening.
 */
function Help({ platform, name }: { platform: Platform; name: string }) {
  const { t } = useTranslation();
  // Empty until the settings arrive, so the first render has a url that is only a path. Trailing
  // slashes are cut below, so 'x//' and 'x' give the same url.
  const [serverUrl, setServerUrl] = useState('');
  // void makes the effect return undefined; React expects a clean-up function or nothing, not a
  // promise.
  useEffect(() => void bridge.settings.get().then((settings) => setServerUrl(settings.serverUrl)), []);
  // Where this platform reports its orders.
  const url = `${serverUrl.replace(/\/+$/, '')}/webhooks/yemeksepeti/orders`;
  // returnObjects lets the translation be an array. A missing key gives a string instead, so the
  // type stays unknown and the steps are drawn only after Array.isArray.
  const steps: unknown = t(`integrations.help.steps.${platform}`, { returnObjects: true, url });
  return (
    <section className="rounded-control bg-wash px-4 py-3 text-sm select-text">
      <h3 className="font-semibold">{t('integrations.help.title', { platform: name })}</h3>
      <ol className="mt-1 list-decimal pl-5">
        {Array.isArray(steps) && steps.map((step) => <li key={String(step)}>{String(step)}</li>)}
      </ol>
    </section>
  );
}
