import type { Program } from '../../practice/program';

// The name of what to press, "Field=text" to type, or anything else that staff, a caller or the cloud do.
export type Step = string | ((program: Program) => unknown);

// How each is reached from the launcher. The names begin with the area's own.
export type Scenes = Readonly<Record<string, readonly Step[]>>;

// Scrolls whatever is long to its end, and again in each size of the window.
export const toTheEnd: Step = ({ page }) =>
  page.evaluate(`
    const scroll = () => {
      for (const pane of document.querySelectorAll('.overflow-y-auto')) pane.scrollTop = 1e6;
    };
    scroll();
    addEventListener('resize', () => setTimeout(scroll, 100));
  `);

// From here on the cloud refuses these calls.
export const failing =
  (...calls: string[]): Step =>
  ({ cloud }) => {
    for (const call of calls) cloud.faults.set(call, { fail: { status: 503, message: '' } });
  };
