import './report-printing.css';

// While the page's root carries it, what is printed is the report alone, on paper's terms.
export const PRINT_CLASS = 'report-printing';

// The first frame shows the change, the second one says that it has been painted.
const nextPaint = () =>
  new Promise<void>((painted) => {
    requestAnimationFrame(() => requestAnimationFrame(() => painted()));
  });

export async function withPrintView<Result>(
  root: HTMLElement,
  work: () => Promise<Result>,
  wait = nextPaint,
): Promise<Result> {
  const theme = root.getAttribute('data-theme');
  root.setAttribute('data-theme', 'light');
  root.classList.add(PRINT_CLASS);
  try {
    await wait();
    return await work();
  } finally {
    root.classList.remove(PRINT_CLASS);
    if (theme === null) root.removeAttribute('data-theme');
    else root.setAttribute('data-theme', theme);
  }
}
