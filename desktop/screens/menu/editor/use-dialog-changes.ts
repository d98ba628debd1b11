import { type ApiResult, apiRequest, fieldOf } from '@screens/base/api';
import { createsOneRow } from '@screens/base/creates-one-row';
import type { Refusable } from '@screens/base/refusable';
import { useId, useState } from 'react';
import { type MenuRow, newMenuRow } from './menu-requests';
import type { ChangeMenu } from './use-menu-changes';
import type { OptionGroups } from './use-option-groups';

export type MenuDialogProps<Dialog> = {
  dialog: Dialog;
  optionGroups: OptionGroups;
  change: ChangeMenu;
  onClose: () => void;
};

// What is gone already, by another till or by a press whose answer was lost, is deleted.
async function deleteRow(path: string): Promise<ApiResult> {
  const answer = await apiRequest('DELETE', path);
  const isGone = !answer.ok && answer.errorKey === 'menu.not_found';
  return isGone ? { ok: true, status: answer.status, body: null } : answer;
}

// What one dialog changes, from its opening to its end: it closes when that is done.
export function useDialogChanges(change: ChangeMenu, onClose: () => void) {
  const [create] = useState(createsOneRow<{ id: string }, unknown>);
  const key = useId();

  // The menu has it by then: what is pressed next goes to the right place.
  async function save(send: () => Promise<Refusable>, onDone?: () => void) {
    if (await change({ key, send, onDone })) onClose();
  }

  return {
    save,

    // `onMade` is called once the menu on screen has it.
    async add(row: MenuRow, onMade?: (id: string) => void) {
      let id: unknown;
      await save(async () => {
        const answer = await create(newMenuRow(row));
        if (answer.ok) id = fieldOf(answer.data, 'id');
        return answer;
      });
      if (typeof id === 'string') onMade?.(id);
    },

    // A form in which nothing was changed has nothing to send.
    async patch(path: string, changed: object, onDone?: () => void) {
      if (Object.keys(changed).length === 0) return onClose();
      await save(() => apiRequest('PATCH', path, changed), onDone);
    },

    remove: (path: string, onDone?: () => void) => save(() => deleteRow(path), onDone),
  };
}
