/*
 * Lists the price rules and lets staff add, edit and delete them. `usePriceRules` reads the list
 * and does the work in the cloud, while this component keeps which rule is open in the form and
 * which one waits for a confirmed deletion. A save or deletion goes through `change`, and its
 * dialog closes only if that reports success. As an answer can come late, each dialog is closed
 * only if it is still the one that the work began from.
 */
import { NEW_RULE, type RuleDraft, ruleDraft } from '@core/menu/rule-draft';
import { createsOneRow } from '@screens/base/creates-one-row';
import { useErrorText } from '@screens/base/error-text';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { ConfirmModal } from '@screens/kit/confirm-modal';
import { ListStates } from '@screens/kit/list-states';
import { Table } from '@screens/kit/table';
import type { usePress } from '@screens/kit/use-press';
import type { MenuSnapshotCategory } from '@shared/domain/menu/menu-snapshot';
import type { PriceRuleDto, PriceRuleInput } from '@shared/domain/pricing/price-rules';
import { Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { RowActions } from '../editor/row-actions';
import { RuleForm } from './rule-form';
import { ruleTexts } from './rule-texts';
import { usePriceRules } from './use-price-rules';

type PriceRulesTabProps = {
  categories: readonly MenuSnapshotCategory[];
  /**
   * Comes from the parent, so its busy states and errors are shared with whatever else uses the
   * same presses.
   */
  presses: ReturnType<typeof usePress>;
};

/**
 * One opening of the form. The object itself serves as its identity in `save`. `draft` keeps the
 * rule as it stood at the opening, which `update` needs in order to tell what staff changed, and
 * `create` lives as long as the opening, so that a second try to save a new rule goes through the
 * same one.
 */
type Opened = {
  rule: PriceRuleDto | null;
  draft: RuleDraft;
  create: ReturnType<typeof createsOneRow<PriceRuleDto>>;
};

// Prices that hold at certain hours.
export function PriceRulesTab({ categories, presses }: PriceRulesTabProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { rules, errorKey, change, newRule, update, remove } = usePriceRules(presses);
  const [opened, setOpened] = useState<Opened | null>(null);
  // The rule whose deletion waits for a yes; null while nothing is asked.
  const [leaving, setLeaving] = useState<PriceRuleDto | null>(null);
  // Must be the key under which `change` in `usePriceRules` sends its work, or the dialogs would
  // not show that they are busy.
  const isBusy = presses.isBusy('rule');

  // Makes a new object each time, even for the same rule, so that a late answer to an earlier
  // opening cannot close a later one.
  const open = (rule: PriceRuleDto | null) =>
    setOpened({ rule, draft: rule ? ruleDraft(rule) : NEW_RULE, create: createsOneRow<PriceRuleDto>() });

  // By the time that the cloud answers, staff may have gone on to another rule.
  async function save(form: Opened, input: PriceRuleInput, edited: RuleDraft) {
    const { rule, draft, create } = form;
    // A new rule is made from `input`. An existing one is not: `update` gets the drafts from
    // before and after the edit and builds its own input from them and the newest state in the
    // cloud.
    const isSaved = await change(() => (rule ? update(rule, draft, edited) : create(newRule(input))));
    // If rule A is saved, its form closed and rule B opened before the answer, `current` is B's
    // opening and stays. After a failure the form stays as well, with all that was typed.
    if (isSaved) setOpened((current) => (current === form ? null : current));
  }

  async function removeRule(rule: PriceRuleDto) {
    // The same guard as in `save`: a question about another rule, asked in the meantime, stays
    // open.
    if (await change(() => remove(rule))) setLeaving((current) => (current === rule ? null : current));
  }

  // The header stands outside the list's states, so a new rule can be started while the list is
  // empty or could not be read. Both dialogs are drawn only while their state is set, so closing
  // the form drops its edits and the next opening begins from its own draft.
  return (
    <Card className="gap-0 overflow-clip py-0">
      <header className="flex min-h-14 items-center justify-between gap-4 border-b px-3 py-2 xl:px-4">
        <p className="text-sm text-dim">{t('menu.pricing.hint')}</p>
        <Button size="sm" onClick={() => open(null)}>
          <Plus />
          {t('menu.pricing.new')}
        </Button>
      </header>
      <ListStates list={rules} error={errorKey && errorText(errorKey)} empty={t('menu.pricing.empty')}>
        {(list) => (
          <Table className={TABLE}>
            <thead>
              <tr className="text-left">
                <th>{t('menu.pricing.name')}</th>
                <th>{t('menu.pricing.window')}</th>
                <th>{t('menu.pricing.scope')}</th>
                <th>{t('menu.pricing.channels')}</th>
                <th className="text-right">{t('menu.pricing.price')}</th>
                <th className="w-20" />
              </tr>
            </thead>
            <tbody>
              {list.map((rule) => (
                <RuleRow
                  key={rule.id}
                  rule={rule}
                  categories={categories}
                  onEdit={() => open(rule)}
                  onDelete={() => setLeaving(rule)}
                />
              ))}
            </tbody>
          </Table>
        )}
      </ListStates>
      {opened && (
        <RuleForm
          title={t(opened.rule ? 'menu.pricing.edit' : 'menu.pricing.new')}
          first={opened.draft}
          categories={categories}
          isSaving={isBusy}
          onSave={(input, edited) => save(opened, input, edited)}
          onClose={() => setOpened(null)}
        />
      )}
      {leaving && (
        <ConfirmModal
          title={t('menu.pricing.delete')}
          message={t('menu.pricing.deleteConfirm', { name: leaving.name })}
          confirmLabel={t('common.delete')}
          danger
          pending={isBusy}
          onClose={() => setLeaving(null)}
          onConfirm={() => removeRule(leaving)}
        />
      )}
    </Card>
  );
}

/**
 * Reaches the cells from the table by selectors, so the rows need not repeat these classes. The
 * outer cells get their own padding on both sides of the `xl` width.
 */
const TABLE = classes(
  '[&_td]:h-14 [&_td]:py-1.5 max-xl:[&_td,&_th]:px-2',
  'max-xl:[&_tr>:first-child]:pl-3 max-xl:[&_tr>:last-child]:pr-1.5 xl:[&_tr>:first-child]:pl-4 xl:[&_tr>:last-child]:pr-3',
);

type RuleRowProps = {
  rule: PriceRuleDto;
  categories: readonly MenuSnapshotCategory[];
  onEdit: () => void;
  onDelete: () => void;
};

/**
 * An inactive rule stays in the list, dimmed and with a chip, so that it can still be edited or
 * deleted.
 */
function RuleRow({ rule, categories, onEdit, onDelete }: RuleRowProps) {
  const { t } = useTranslation();
  // The scope can be a long list of names: it is cut after two lines, and the `title` holds all of
  // it.
  const { window, scope, channels, price } = ruleTexts(t, rule, categories);
  return (
    <tr className={classes(!rule.active && 'text-dim')}>
      <td className="min-w-40 xl:min-w-72">
        <span className="flex flex-wrap items-center gap-x-2">
          <b className="text-lg font-semibold">{rule.name}</b>
          {!rule.active && <Chip className="h-5 px-2">{t('menu.inactive')}</Chip>}
        </span>
      </td>
      <td className="whitespace-nowrap xl:min-w-72">{window}</td>
      <td className="w-full">
        <span title={scope} className="line-clamp-2">
          {scope}
        </span>
      </td>
      <td className="whitespace-nowrap xl:min-w-44">{channels}</td>
      <td className="text-right text-lg font-semibold whitespace-nowrap">{price}</td>
      <td>
        <RowActions onEdit={onEdit} onDelete={onDelete} />
      </td>
    </tr>
  );
}
