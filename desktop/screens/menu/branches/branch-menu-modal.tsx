/*
 * Walks through two screens in one dialog: the picks, then a preview of what they would change.
 * `planned` decides which one shows, and it keeps the input that was sent together with the answer
 * to it, so the copy goes out with exactly that input. Price locks stand apart from this: a switch
 * sends its change at once, and the parent's reloaded branches show the result.
 */
import { changesOf, rowsToShow } from '@core/menu/menu-copy';
import { toggleId } from '@core/toggle-id';
import { isUnanswered, sendCloud } from '@screens/base/cloud-send';
import { Button } from '@screens/kit/button';
import { CancelButton } from '@screens/kit/cancel-button';
import { Chip } from '@screens/kit/chip';
import { ActionRow, Modal } from '@screens/kit/modal';
import { SwitchRow } from '@screens/kit/switch-row';
import { ToggleChip } from '@screens/kit/toggle-chip';
import { useFormPress } from '@screens/kit/use-press';
import { type BranchSummary, branchSummarySchema } from '@shared/domain/branches/branches';
import {
  type MenuCopyInput,
  type MenuCopyPreview,
  type MenuCopyTarget,
  menuCopyPreviewSchema,
} from '@shared/domain/branches/menu-copy';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import { type ReactNode, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { FootError } from '../foot-error';
import { DiffTable, STATUS_TONE } from './diff-table';

type BranchMenuModalProps = {
  /**
   * May include the restaurant that is open now; it is left out of the lists below.
   */
  branches: readonly BranchSummary[];
  categories: readonly MenuSnapshotCategory[];
  onClose: () => void;
  // A price lock was turned.
  onBranchChanged: () => Promise<unknown>;
  /**
   * Gets the number of targets in the cloud's answer, not the number that was picked.
   */
  onApplied: (targetCount: number) => void;
};

// Copies the menu to the owner's other restaurants: first what it would change, then the copy itself.
export function BranchMenuModal({
  branches,
  categories,
  onClose,
  onBranchChanged,
  onApplied,
}: BranchMenuModalProps) {
  const { t } = useTranslation();
  const { error, refuse, send, isBusy } = useFormPress();
  // The two empty lists differ in meaning: no categories stands for all of them, while no targets
  // blocks the preview.
  const [input, setInput] = useState<MenuCopyInput>({
    targetRestaurantIds: [],
    categoryIds: [],
    copyPrices: true,
  });
  // What is copied is what was looked at, whatever was picked while the preview loaded.
  const [planned, setPlanned] = useState<{ input: MenuCopyInput; preview: MenuCopyPreview } | null>(null);
  // Preview and copy share this one key, so while either runs, the buttons for back, preview and
  // apply are all disabled.
  const isCopying = isBusy('copy');

  // Both steps take the same body and answer in the same shape, which lets a preview stand in
  // after an apply that got no answer.
  const ask = (step: 'preview' | 'apply', copy: MenuCopyInput) =>
    sendCloud('POST', `/branches/menu/${step}`, copy, menuCopyPreviewSchema);

  // `input` is the one from the render in which the button was pressed. With A picked at the press
  // and B added while it loads, `planned` gets A alone, and B waits in the form for the way back.
  async function look() {
    const looked = await send('copy', () => ask('preview', input));
    if (looked) setPlanned({ input, preview: looked.data });
  }

  async function apply(copy: MenuCopyInput) {
    // The second request runs inside the same `send`, so the buttons stay disabled until the fresh
    // preview is in too.
    const applied = await send('copy', async () => {
      const answer = await ask('apply', copy);
      // The copy may have been made all the same: the preview then says what is still missing.
      const left = isUnanswered(answer) ? await ask('preview', copy) : null;
      // The input stays the same, so another press repeats the same copy. If the first one did go
      // through, the preview has no changes left and the button is disabled.
      if (left?.ok) setPlanned({ input: copy, preview: left.data });
      // The answer to the copy itself, even when the preview after it succeeded: that one must not
      // pass for a finished copy.
      return answer;
    });
    // Without a success the dialog stays open, and the error shows beside the buttons.
    if (applied) onApplied(applied.data.targets.length);
  }

  // Each branch has its own key, so one lock under way leaves the other switches usable. The
  // switch shows `priceLocked` from the props, so it turns only once the parent has loaded the
  // branches again.
  const lock = ({ id }: BranchSummary, locked: boolean) =>
    send(
      `lock ${id}`,
      () =>
        sendCloud('PUT', `/branches/${encodeURIComponent(id)}/price-lock`, { locked }, branchSummarySchema),
      onBranchChanged,
    );

  if (planned) {
    return (
      <Modal title={t('branches.menu.title')} wide onClose={onClose}>
        <Preview preview={planned.preview} />
        <ActionRow>
          <FootError>{error}</FootError>
          <Button
            variant="ghost"
            disabled={isCopying}
            onClick={() => {
              // Both screens show the same error, so one from the copy would otherwise follow the
              // user back to the picks.
              refuse(null);
              setPlanned(null);
            }}
          >
            {t('common.back')}
          </Button>
          <Button
            disabled={isCopying || changesOf(planned.preview) === 0}
            onClick={() => apply(planned.input)}
          >
            {t('branches.menu.apply')}
          </Button>
        </ActionRow>
      </Modal>
    );
  }

  // The open restaurant is the source of the copy, so it is neither a target nor offered a lock
  // here.
  const targets = branches.filter(({ current }) => !current);
  const { targetRestaurantIds, categoryIds, copyPrices } = input;
  // Builds on the input of this render: of two calls from the same render only the second would
  // last.
  const choose = (changes: Partial<MenuCopyInput>) => setInput({ ...input, ...changes });
  return (
    <Modal title={t('branches.menu.title')} wide onClose={onClose}>
      <Choice title={t('branches.menu.targets')}>
        {targets.map(({ id, name }) => (
          <SwitchRow
            key={id}
            label={name}
            checked={targetRestaurantIds.includes(id)}
            onCheckedChange={() => choose({ targetRestaurantIds: [...toggleId(targetRestaurantIds, id)] })}
          />
        ))}
      </Choice>
      <Choice title={t('branches.menu.categories')}>
        <div className="flex flex-wrap gap-2 pt-1.5">
          <ToggleChip picked={categoryIds.length === 0} onClick={() => choose({ categoryIds: [] })}>
            {t('branches.menu.allCategories')}
          </ToggleChip>
          {categories.map(({ id, name }) => (
            <ToggleChip
              key={id}
              picked={categoryIds.includes(id)}
              onClick={() => choose({ categoryIds: [...toggleId(categoryIds, id)] })}
            >
              {name}
            </ToggleChip>
          ))}
        </div>
      </Choice>
      <SwitchRow
        label={t('branches.menu.copyPrices')}
        hint={t('branches.menu.copyPricesHint')}
        checked={copyPrices}
        onCheckedChange={(on) => choose({ copyPrices: on })}
      />
      <Choice title={t('branches.lock.title')}>
        {targets.map((branch) => (
          <SwitchRow
            key={branch.id}
            label={branch.name}
            hint={t('branches.lock.hint')}
            checked={branch.priceLocked}
            disabled={isBusy(`lock ${branch.id}`)}
            onCheckedChange={(on) => lock(branch, on)}
          />
        ))}
      </Choice>
      <ActionRow>
        <FootError>{error}</FootError>
        <CancelButton onClick={onClose} />
        <Button disabled={isCopying || targetRestaurantIds.length === 0} onClick={look}>
          {t('branches.menu.preview')}
        </Button>
      </ActionRow>
    </Modal>
  );
}

/**
 * The label gives the section a name, so screen readers can announce it as a region.
 */
const Choice = ({ title, children }: { title: string; children: ReactNode }) => (
  <section aria-label={title}>
    <h3 className="text-sm font-medium text-dim">{title}</h3>
    <div className="divide-y">{children}</div>
  </section>
);

function Preview({ preview }: { preview: MenuCopyPreview }) {
  const { t } = useTranslation();
  // Kept when a fresh preview replaces the plan after an unanswered copy, but back to false after
  // a return to the picks.
  const [showsUnchanged, setShowsUnchanged] = useState(false);
  return (
    <>
      <SwitchRow
        label={t('branches.menu.showUnchanged')}
        checked={showsUnchanged}
        onCheckedChange={setShowsUnchanged}
      />
      {preview.targets.map((target) => (
        <section key={target.restaurantId} aria-label={target.name} className="border-t pt-3">
          <header className="flex flex-wrap items-center gap-2 px-3 pb-2">
            <h3 className="mr-auto text-lg font-semibold">{target.name}</h3>
            <Counts target={target} />
          </header>
          <DiffTable rows={rowsToShow(target.rows, showsUnchanged)} />
        </section>
      ))}
    </>
  );
}

/**
 * The counts come with the answer and are not taken from the visible rows, so hiding unchanged
 * rows does not alter them.
 */
function Counts({ target: { counts } }: { target: MenuCopyTarget }) {
  const { t } = useTranslation();
  return (
    <>
      <Chip tone={STATUS_TONE.new}>{t('branches.menu.countNew', { n: counts.new })}</Chip>
      <Chip tone={STATUS_TONE.price_changed}>
        {t('branches.menu.countPrice', { n: counts.priceChanged })}
      </Chip>
      <Chip tone={STATUS_TONE.unchanged}>{t('branches.menu.countSame', { n: counts.unchanged })}</Chip>
    </>
  );
}
