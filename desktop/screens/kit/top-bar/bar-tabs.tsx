import { classes } from '../classes';
import { PILL, RAIL } from '../pill-rail';
import { wheelSideways } from '../wheel-sideways';
import { TopBarPortal } from './top-bar-portal';

type TabStripProps<Value> = {
  tabs: readonly { value: Value; label: string }[];
  value: Value | null;
  onChange: (value: Value) => void;
};

// A screen's own sections, in the top bar.
export const BarTabs = <Value extends string>(strip: TabStripProps<Value>) => (
  <TopBarPortal slot="tabs">
    <TabStrip {...strip} />
  </TopBarPortal>
);

// Scrolls where the buttons beside it leave too little room.
export const TabStrip = <Value extends string>({ tabs, value: open, onChange }: TabStripProps<Value>) => (
  <div onWheel={wheelSideways} className={classes(RAIL, 'min-w-0 overflow-x-auto [scrollbar-width:none]')}>
    {tabs.map(({ value, label }) => (
      <button
        key={value}
        type="button"
        aria-current={value === open ? 'page' : undefined}
        onClick={() => value !== open && onChange(value)}
        // What reached beyond the rail would scroll it.
        className={classes(PILL, 'after:-inset-y-0.75! max-xl:px-2! max-xl:text-2xs!')}
      >
        {label}
      </button>
    ))}
  </div>
);
