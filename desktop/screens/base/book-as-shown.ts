import type { CloudAnswer } from './cloud-send';
import type { Refusable, Refused } from './refusable';

type ShownFigures<Now, Answer> = {
  // The newest of what the press rests on.
  read: () => Promise<CloudAnswer<Now>>;
  isAsShown: (now: Now) => boolean;
  // Puts the newest figures in place of those that staff saw.
  show: (now: Now) => void;
  book: (now: Now) => Promise<Answer>;
};

export const FIGURES_CHANGED: Refused = { ok: false, status: 409, errorKey: 'common.figuresChanged' };

// As long as the second click of a double click may take.
const UNREAD_MS = 500;

// For a press that books a difference or a remainder: the other tills go on selling and taking in. Have its figures changed
// since they were shown, nothing is booked, and staff press again on the new ones.
export async function bookAsShown<Now, Answer extends Refusable>({
  read,
  isAsShown,
  show,
  book,
}: ShownFigures<Now, Answer>): Promise<Answer | Refused> {
  const now = await read();
  if (!now.ok) return now;
  if (isAsShown(now.data)) return book(now.data);
  show(now.data);
  // Its button rests meanwhile, so that nobody books what they haven't read.
  await new Promise((resolve) => setTimeout(resolve, UNREAD_MS));
  return FIGURES_CHANGED;
}
