import type { Refusable } from '@screens/base/refusable';
import type { ShowToast } from '@screens/base/show-toast';

// One change at a time: tells a refusal, and reads the directory again when something may have changed. The customer
// `writtenId` is read before the others, since whoever has just written them down goes on with them.
export type ChangeCustomers = <Answer extends Refusable & { writtenId?: string }>(
  work: () => Promise<Answer>,
  onDone: (answer: Extract<Answer, { ok: true }>) => void,
) => Promise<unknown>;

// What each dialog of a customer is given.
export type CustomerDialogTools = {
  isBusy: boolean;
  change: ChangeCustomers;
  showToast: ShowToast;
  showError: (errorKey: string) => void;
  onClose: () => void;
};
