/*
 * Dresses the Radix tabs in two variants, a rail of pills and a row of underlined words. The
 * variant is given once, to the list, and reaches the triggers through a context; Radix links
 * triggers and panels by their `value`. Wheel turns over the list go to `wheelSideways`.
 */
import { Tabs as TabsPrimitive } from 'radix-ui';
import { type ComponentProps, createContext, useContext } from 'react';
import { classes } from './classes';
import { PILL, RAIL } from './pill-rail';
import { wheelSideways } from './wheel-sideways';

const LISTS = {
  default: `${RAIL} vertical:h-auto vertical:border-0 vertical:p-0`,
  line: 'flex gap-1',
};

/**
 * Needs the same keys as `LISTS`, since one variant picks from both. The line under a chosen tab
 * is its `after` box; in a vertical list that box moves to the left edge and runs the full height.
 */
const TRIGGERS = {
  default: `${PILL} vertical:h-9.5 vertical:flex-none vertical:justify-start vertical:after:hidden`,
  line: [
    'relative flex h-9.5 items-center gap-2 px-3 text-sm font-medium whitespace-nowrap text-dim transition',
    'hover:text-ink disabled:pointer-events-none disabled:opacity-50 aria-selected:text-ink',
    'after:absolute after:inset-x-0 after:bottom-0 after:h-0.5 after:rounded-full aria-selected:after:bg-accent',
    'vertical:after:inset-y-0 vertical:after:right-auto vertical:after:h-auto vertical:after:w-0.5',
  ].join(' '),
};

type TabsVariant = keyof typeof LISTS;

/**
 * A trigger outside any `TabsList` gets "default".
 */
const Variant = createContext<TabsVariant>('default');

export function Tabs({ className, ...root }: ComponentProps<typeof TabsPrimitive.Root>) {
  return (
    <TabsPrimitive.Root
      className={classes('flex min-h-0 soft:flex-col soft:gap-4 soft:vertical:flex-row', className)}
      {...root}
    />
  );
}

type TabsListProps = ComponentProps<typeof TabsPrimitive.List> & { variant?: TabsVariant };

/**
 * The caller's props are spread last, so an `onWheel` or `onMouseDown` passed in replaces the one
 * set here.
 */
export function TabsList({ variant = 'default', className, ...list }: TabsListProps) {
  return (
    <Variant value={variant}>
      <TabsPrimitive.List
        className={classes('shrink-0 vertical:flex-col', LISTS[variant], className)}
        onWheel={wheelSideways}
        // A press focuses its tab by itself. Otherwise the next Tab key would stop at the list around it.
        onMouseDown={(event) => event.preventDefault()}
        {...list}
      />
    </Variant>
  );
}

export function TabsTrigger({ className, ...trigger }: ComponentProps<typeof TabsPrimitive.Trigger>) {
  return <TabsPrimitive.Trigger className={classes(TRIGGERS[useContext(Variant)], className)} {...trigger} />;
}

/**
 * Radix makes its panel a tab stop. Passing `undefined` outright takes that away, where leaving
 * the prop out would keep it.
 */
export function TabsContent({ className, ...content }: ComponentProps<typeof TabsPrimitive.Content>) {
  return (
    <TabsPrimitive.Content
      className={classes('min-h-0 min-w-0 flex-1 outline-none', className)}
      // What stands in it can be reached; the panel itself would be a stop that nobody sees.
      tabIndex={undefined}
      {...content}
    />
  );
}
