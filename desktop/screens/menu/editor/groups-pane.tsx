/*
 * Shows the option groups in a rail and the chosen group's options in a table beside it. Rows and
 * buttons don't change anything themselves: they call `ask` with a `GroupDialog` value, and
 * `GroupDialogs` is drawn as long as that state is not null. The switch of an option goes by
 * `turn` instead, which sends its request directly unless the option is needed. The chosen id
 * belongs to the parent, while the groups come from `optionGroups`, which is told of a finished
 * change with `keep`.
 */
import { isNeededOption, type OptionGroup } from '@core/menu/option-groups';
import { apiRequest } from '@screens/base/api';
import { formatMoney } from '@screens/base/format';
import { Button } from '@screens/kit/button';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { Table, TableNote } from '@screens/kit/table';
import type { MenuSnapshotModifier } from '@shared/domain/menu/menu-snapshot';
import { Pencil, Plus, Trash2 } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { ActiveSwitch } from './active-switch';
import { type GroupDialog, GroupDialogs, withModifier } from './group-dialogs';
import { Pane, PaneHead, Rail, RailRow, SCROLL } from './pane';
import { RowActions } from './row-actions';
import type { ChangeMenu } from './use-menu-changes';
import type { OptionGroups } from './use-option-groups';

/**
 * `chosenId` may be null or name a group that is no longer listed; the pane then shows the first
 * one.
 */
type GroupsPaneProps = {
  optionGroups: OptionGroups;
  chosenId: string | null;
  change: ChangeMenu;
  onChoose: (id: string) => void;
};

// The choices that products share.
export function GroupsPane({ optionGroups, chosenId, change, onChoose }: GroupsPaneProps) {
  const { t } = useTranslation();
  const [dialog, setDialog] = useState<GroupDialog | null>(null);
  // Made by the last dialog.
  const [newId, setNewId] = useState<string | null>(null);
  const { groups, keep } = optionGroups;
  // Undefined only when there are no groups at all, since a missing or unknown id falls back to
  // the first.
  const group = groups.find(({ id }) => id === chosenId) ?? groups[0];

  // `newId` is cleared first. Otherwise the row of a group made earlier would take the focus again
  // when this dialog closes, because `takesFocus` turns true as soon as `dialog` is null and the
  // ids match.
  function ask(next: GroupDialog) {
    setNewId(null);
    setDialog(next);
  }

  // An option that the group needs goes off only when staff know what that does.
  async function turn(row: MenuSnapshotModifier) {
    // Narrows the type for the lines below; switches are drawn only where there is a group.
    if (!group) return;
    if (isNeededOption(group, row)) return ask({ kind: 'turnOffNeeded', row, group });
    // A copy, so the row in the list stays as it is until the request is done. The same object
    // feeds both sides: an option that is on sends `{ active: false }` and is then kept with
    // `active: false`.
    const turned = { ...row, active: !row.active };
    // The key carries the option's id, so the switches of two options are told apart. The list is
    // changed in `onDone` and not before.
    await change({
      key: `turn ${row.id}`,
      send: () => apiRequest('PATCH', `/menu/modifiers/${row.id}`, { active: turned.active }),
      onDone: () => keep(group, withModifier(turned)),
    });
  }

  // `each === group` compares objects, which works because `group` is taken from the same array.
  // With no id chosen, the first row is therefore marked as chosen, in line with the pane beside
  // it.
  return (
    <div className="grid min-h-0 flex-1 grid-cols-[244px_minmax(0,1fr)] gap-2 xl:grid-cols-[304px_minmax(0,1fr)] xl:gap-4">
      <Rail
        title={t('menu.groups.title')}
        newLabel={t('menu.groups.new')}
        empty={t('menu.groups.empty')}
        count={groups.length}
        onNew={() => ask({ kind: 'group', row: null })}
      >
        {groups.map((each) => (
          <RailRow
            key={each.id}
            isChosen={each === group}
            takesFocus={each.id === newId && !dialog}
            count={each.modifiers.length}
            onChoose={() => onChoose(each.id)}
          >
            <span className="min-w-0 flex-1 py-0.5">
              <span className="block font-medium wrap-anywhere">{each.name}</span>
              <span className="block text-sm text-dim">
                {t('menu.groups.rule', { min: each.minSelect, max: each.maxSelect })}
              </span>
            </span>
          </RailRow>
        ))}
      </Rail>
      {group ? (
        <GroupPane group={group} onAsk={ask} onTurn={turn} />
      ) : (
        <Pane className="place-content-center text-center text-sm text-dim">{t('menu.groups.pick')}</Pane>
      )}
      {dialog && (
        <GroupDialogs
          dialog={dialog}
          optionGroups={optionGroups}
          change={change}
          onNewGroup={(id) => {
            // The new group is chosen as well as remembered: choosing shows its pane, and `newId`
            // gives its row the focus, though not before the dialog has gone.
            onChoose(id);
            setNewId(id);
          }}
          // Another dialog may have opened by the time that this one's answer comes.
          onClose={() => setDialog((open) => (open === dialog ? null : open))}
        />
      )}
    </div>
  );
}

/**
 * Shared by `GroupPane` and `OptionsTable`. `onTurn` returns its promise, which the table passes
 * on to `ActiveSwitch`.
 */
type GroupPaneProps = {
  group: OptionGroup;
  onAsk: (dialog: GroupDialog) => void;
  onTurn: (modifier: MenuSnapshotModifier) => Promise<unknown>;
};

/**
 * The head's buttons act on the group itself, the table's on single options. A new option is asked
 * for with `row: null`, and the group goes along because an option is made inside one.
 */
function GroupPane({ group, onAsk, onTurn }: GroupPaneProps) {
  const { t } = useTranslation();
  return (
    <Pane aria-label={group.name}>
      <PaneHead>
        <h2 className="truncate text-lg font-semibold">{group.name}</h2>
        <Chip>{t('menu.groups.rule', { min: group.minSelect, max: group.maxSelect })}</Chip>
        <span className="flex-1" />
        <IconButton
          label={t('menu.groups.edit')}
          size="icon-xs"
          onClick={() => onAsk({ kind: 'group', row: group })}
        >
          <Pencil />
        </IconButton>
        <IconButton
          label={t('menu.groups.delete')}
          size="icon-xs"
          onClick={() => onAsk({ kind: 'deleteGroup', row: group })}
          className="[&_.lucide]:text-err"
        >
          <Trash2 />
        </IconButton>
        <Button size="sm" onClick={() => onAsk({ kind: 'modifier', row: null, group })}>
          <Plus />
          {t('menu.modifiers.new')}
        </Button>
      </PaneHead>
      <div className={SCROLL}>
        <OptionsTable group={group} onAsk={onAsk} onTurn={onTurn} />
      </div>
    </Pane>
  );
}

/**
 * Only a surcharge gets a plus: 500 becomes "+" and `formatMoney(500)`, while 0 and -500 go to
 * `formatMoney` unchanged.
 */
const signedMoney = (kurus: number) => (kurus > 0 ? `+${formatMoney(kurus)}` : formatMoney(kurus));

/**
 * Options that are off stay in the table, dimmed, so that they can be turned on again. An empty
 * group gets a note in place of rows; its `columns` must match the number of head cells, four.
 */
function OptionsTable({ group, onAsk, onTurn }: GroupPaneProps) {
  const { t } = useTranslation();
  return (
    <Table className="[&_td]:h-13 xl:[&_tr>:first-child]:pl-4">
      <thead>
        <tr>
          <th className="w-full text-left">{t('menu.col.modifier')}</th>
          <th className="text-right">{t('menu.col.delta')}</th>
          <th>{t('menu.col.active')}</th>
          <th />
        </tr>
      </thead>
      <tbody>
        {group.modifiers.length === 0 && <TableNote columns={4}>{t('menu.modifiers.empty')}</TableNote>}
        {group.modifiers.map((modifier) => (
          <tr key={modifier.id} className={classes(!modifier.active && 'text-dim')}>
            <td className="text-lg font-semibold">{modifier.name}</td>
            <td className="text-right text-base font-semibold whitespace-nowrap">
              {signedMoney(modifier.priceDeltaKurus)}
            </td>
            <td className="text-center">
              <ActiveSwitch
                label={t('menu.activeFor', { name: modifier.name })}
                active={modifier.active}
                onTurn={() => onTurn(modifier)}
              />
            </td>
            <td>
              <RowActions
                onEdit={() => onAsk({ kind: 'modifier', row: modifier, group })}
                onDelete={() => onAsk({ kind: 'deleteModifier', row: modifier, group })}
              />
            </td>
          </tr>
        ))}
      </tbody>
    </Table>
  );
}
