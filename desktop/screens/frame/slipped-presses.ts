// A deliberate second press at the same place takes longer.
const DOUBLE_CLICK_MS = 350;

// Many people double-click everything. The second press is meant for what the first one met, not for what has taken
// its place meanwhile: the next order on the board, or the ground around a dialog that has just opened.
export function ignoreSlippedPresses() {
  let last: { control: Element | null; at: number } = { control: null, at: 0 };
  let isSlipped = false;

  function ignore(event: MouseEvent) {
    if (!isSlipped || event.detail < 2) return;
    event.stopImmediatePropagation();
    event.preventDefault();
  }

  function judge(event: MouseEvent) {
    const press = { control: controlOf(event), at: event.timeStamp };
    isSlipped = press.control !== last.control && press.at - last.at < DOUBLE_CLICK_MS;
    last = press;
    ignore(event);
  }

  window.addEventListener('mousedown', judge, { capture: true });
  window.addEventListener('click', ignore, { capture: true });
}

function controlOf({ target }: MouseEvent): Element | null {
  return target instanceof Element ? (target.closest('button') ?? target) : null;
}
