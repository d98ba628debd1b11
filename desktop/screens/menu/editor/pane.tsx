/*
 * Holds the building blocks of the editor's panes: a framed section with a head, a rail with its
 * rows, and a name that shows when it is off. `Rail` is made of `Pane` and `PaneHead` and takes
 * its rows as children, so the choice and the data stay with whoever draws it.
 */
import { Badge } from '@screens/kit/badge';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { catchLostFocus } from '@screens/kit/focus';
import { IconButton } from '@screens/kit/icon-button';
import { Plus } from 'lucide-react';
import { type ComponentProps, type ReactNode, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';

/**
 * `min-h-0` lets the element become smaller than its content inside a flex column. Without it the
 * element would grow with the list instead of scrolling.
 */
export const SCROLL = 'min-h-0 flex-1 overflow-y-auto';

/**
 * A `className` given here is joined with the pane's own classes, and other props go to the
 * section as they are.
 */
export const Pane = ({ className, ...pane }: ComponentProps<'section'>) => (
  <section
    className={classes(
      '@container flex min-h-0 flex-col overflow-clip rounded-card border bg-panel shadow-card',
      className,
    )}
    {...pane}
  />
);

/**
 * Unlike in `Pane`, the props are spread last, so a `className` given here replaces the head's
 * classes.
 */
export const PaneHead = (head: ComponentProps<'header'>) => (
  <header className="flex h-14 shrink-0 items-center gap-2 border-b px-3 xl:px-4" {...head} />
);

type RailProps = {
  title: string;
  newLabel: string;
  empty: string;
  /**
   * Decides between the list and the `empty` text. The children are not counted, so a 0 hides them
   * even if there are some.
   */
  count: number;
  onNew: () => void;
  children: ReactNode;
};

// The list from which the pane beside it is chosen.
export const Rail = ({ title, newLabel, empty, count, onNew, children }: RailProps) => (
  <Pane aria-label={title}>
    <PaneHead>
      <h2 className="truncate text-lg font-semibold">{title}</h2>
      <Badge>{count}</Badge>
      <IconButton label={newLabel} size="icon-xs" className="-mr-1.5 ml-auto" onClick={onNew}>
        <Plus />
      </IconButton>
    </PaneHead>
    {count === 0 ? (
      <p className="px-4 py-8 text-center text-sm text-dim">{empty}</p>
    ) : (
      <ul className={classes(SCROLL, 'py-1.5')}>{children}</ul>
    )}
  </Pane>
);

type RailRowProps = {
  isChosen: boolean;
  // Staff go on here, now that their dialog has closed.
  takesFocus?: boolean;
  count: number;
  onChoose: () => void;
  children: ReactNode;
  // Buttons at the row's end.
  end?: ReactNode;
};

/**
 * `takesFocus` works on the change and not on the state: the effect runs when the row first
 * appears and when the value turns, and focuses only if it is then true. While it stays true,
 * later renders leave the focus where staff have moved it.
 */
export function RailRow({ isChosen, takesFocus = false, count, onChoose, children, end }: RailRowProps) {
  const button = useRef<HTMLButtonElement>(null);
  useEffect(() => {
    if (takesFocus) button.current?.focus();
  }, [takesFocus]);
  // `end` is placed beside the button and not within it, since a button may not contain other
  // buttons. With something at the end, the count gives up its place on narrower screens.
  return (
    <li
      ref={catchLostFocus}
      tabIndex={-1}
      className="flex items-center pr-1.5 outline-none hover:bg-wash has-aria-[current=true]:bg-accent-wash"
    >
      <button
        ref={button}
        type="button"
        aria-current={isChosen}
        onClick={onChoose}
        className="flex min-h-11 min-w-0 flex-1 items-center gap-2 border-l-4 border-transparent py-1 pr-1.5 pl-2 text-left -outline-offset-2 aria-[current=true]:border-accent xl:pl-3"
      >
        {children}
        <span className={classes('text-sm text-dim', end ? 'max-xl:hidden' : undefined)}>{count}</span>
      </button>
      {end}
    </li>
  );
}

/**
 * `className` styles the name alone and not the chip that follows when `active` is false.
 */
type NameProps = { name: string; active: boolean; className?: string };

// What is off is dim and says so.
export function Name({ name, active, className }: NameProps) {
  const { t } = useTranslation();
  return (
    <span className="flex min-w-0 flex-1 flex-wrap items-center gap-x-2 wrap-anywhere">
      <span className={classes(!active && 'text-dim', className)}>{name}</span>
      {!active && <Chip className="h-5 px-2">{t('menu.inactive')}</Chip>}
    </span>
  );
}
