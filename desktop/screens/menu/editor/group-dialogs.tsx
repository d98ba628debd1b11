/*
 * Shows the one dialog that `dialog.kind` names and carries its answer to the cloud and into the
 * local option groups. Each request comes with a function that repeats the change locally through
 * `keep` or `drop`. A form whose change would leave a group short of options does not send at
 * once: it puts its save into `question`, and a second dialog on top sends it after a yes.
 */
import {
  isLastActiveOption,
  isNeededOption,
  lacksOptions,
  type OptionGroup,
  withEntry,
} from '@core/menu/option-groups';
import { apiRequest, fieldOf } from '@screens/base/api';
import type { ModifierGroupInput } from '@shared/domain/menu/menu-inputs';
import type { MenuSnapshotModifier } from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GroupForm } from '../forms/group-form';
import { ModifierForm } from '../forms/modifier-form';
import { MenuQuestion } from './menu-question';
import { type MenuDialogProps, useDialogChanges } from './use-dialog-changes';

// Null for `row`: a new one.
export type GroupDialog =
  | { kind: 'group'; row: OptionGroup | null }
  | { kind: 'modifier'; row: MenuSnapshotModifier | null; group: OptionGroup }
  | { kind: 'deleteGroup'; row: OptionGroup }
  | { kind: 'deleteModifier' | 'turnOffNeeded'; row: MenuSnapshotModifier; group: OptionGroup };

/**
 * Takes the option first and the group later, so that `keep` can apply it to the newest version of
 * the group. It serves new and edited options alike.
 */
export const withModifier = (modifier: MenuSnapshotModifier) => (group: OptionGroup) => ({
  ...group,
  modifiers: withEntry(group.modifiers, modifier),
});

const withoutModifier = (modifierId: string) => (group: OptionGroup) => ({
  ...group,
  modifiers: group.modifiers.filter(({ id }) => id !== modifierId),
});

/**
 * `onNewGroup` hears the id that the cloud gave, and only after a successful creation.
 */
type GroupDialogsProps = MenuDialogProps<GroupDialog> & { onNewGroup: (id: string) => void };

// Everything that is asked about option groups and their options.
export function GroupDialogs(props: GroupDialogsProps) {
  const { dialog, optionGroups, change, onNewGroup, onClose } = props;
  const { t } = useTranslation();
  const { save, add, patch, remove } = useDialogChanges(change, onClose);
  const { keep, drop } = optionGroups;
  // What a form would do to products that can be ordered now.
  const [question, setQuestion] = useState<{ message: string; save: () => Promise<unknown> } | null>(null);
  // Drawn beside the form, not in its place: a no closes only the question, and what was typed is
  // still there.
  const asked = question && (
    <MenuQuestion
      layered
      message={question.message}
      onClose={() => setQuestion(null)}
      onConfirm={question.save}
    />
  );

  // Unlike a new option, a new group also has to be announced to the parent, so it reads the id
  // from the answer itself.
  const addGroup = (input: ModifierGroupInput) =>
    save(async () => {
      const answer = await apiRequest('POST', '/menu/modifier-groups', input);
      // False for a refused answer. Only a string gets past the next check, so no group without an
      // id is kept.
      const id = answer.ok && fieldOf(answer.body, 'id');
      if (typeof id === 'string') {
        const made = { id, ...input, modifiers: [] };
        // Kept before it is announced, so the group is already there when the parent looks up the
        // id.
        keep(made, () => made);
        onNewGroup(id);
      }
      return answer;
    });

  const lackWarning = ({ name, minSelect }: OptionGroup) =>
    t('menu.neededModifierWarning', { group: name, min: minSelect });
  // Both callers have asked `isNeededOption` first, so this only picks the wording: the last
  // active option, or too few for the minimum.
  const warning = (group: OptionGroup, option: MenuSnapshotModifier) =>
    isLastActiveOption(group, option)
      ? t('menu.lastModifierWarning', { group: group.name })
      : lackWarning(group);

  switch (dialog.kind) {
    case 'group': {
      const { row } = dialog;
      return (
        <>
          <GroupForm
            onClose={onClose}
            row={row}
            onSave={(input, changed) => {
              if (!row) return addGroup(input);
              // Merges the changed fields into the newest group rather than into `row`, so options
              // that changed while the form was open are not put back.
              const keepChanges = () => keep(row, (newest) => ({ ...newest, ...changed }));
              // Hides the `save` of the hook within this callback. It is a function because it may
              // have to wait for the answer to the question.
              const save = () => patch(`/menu/modifier-groups/${row.id}`, changed, keepChanges);
              // The group as it would be, for the check and for the minimum named in the warning.
              const next = { ...row, ...changed };
              // Only the step from enough options to too few is asked about. A group that was
              // short already, or that still has enough, is saved at once.
              if (lacksOptions(row) || !lacksOptions(next)) return save();
              setQuestion({ message: lackWarning(next), save });
            }}
          />
          {asked}
        </>
      );
    }
    case 'modifier': {
      const { row, group } = dialog;
      return (
        <>
          <ModifierForm
            onClose={onClose}
            row={row}
            onSave={(input, changed) => {
              // Puts the option into its group, since options are stored nowhere but inside one.
              const keepAs = (modifier: MenuSnapshotModifier) => keep(group, withModifier(modifier));
              if (!row) {
                // The local copy is made only when the id is known, as later edits address the
                // option by it.
                return add({ kind: 'modifiers', parentId: group.id, input }, (id) =>
                  keepAs({ id, ...input }),
                );
              }
              const save = () =>
                patch(`/menu/modifiers/${row.id}`, changed, () => keepAs({ ...row, ...changed }));
              // An option that stays on takes nothing away, so only switching off a needed one
              // leads to the question.
              if (input.active || !isNeededOption(group, row)) return save();
              setQuestion({ message: warning(group, row), save });
            }}
          />
          {asked}
        </>
      );
    }
    case 'deleteGroup': {
      const { id, name } = dialog.row;
      return (
        <MenuQuestion
          onClose={onClose}
          message={t('menu.deleteConfirm', { name })}
          onConfirm={() => remove(`/menu/modifier-groups/${id}`, () => drop(id))}
        />
      );
    }
    case 'deleteModifier':
    // Shares everything with the deletion but the last step. Deleting an option that is not needed
    // gets the plain question instead of the warning.
    case 'turnOffNeeded': {
      const { kind, row, group } = dialog;
      const path = `/menu/modifiers/${row.id}`;
      // Used for the request and for the local copy, so the two cannot differ.
      const off = { active: false };
      return (
        <MenuQuestion
          onClose={onClose}
          message={
            isNeededOption(group, row) ? warning(group, row) : t('menu.deleteConfirm', { name: row.name })
          }
          onConfirm={() =>
            kind === 'turnOffNeeded'
              ? patch(path, off, () => keep(group, withModifier({ ...row, ...off })))
              : remove(path, () => keep(group, withoutModifier(row.id)))
          }
        />
      );
    }
  }
}
