import type { ComponentProps } from 'react';
import { classes } from './classes';

// What takes `ml-auto` stands at the end of the row.
export function Toolbar({ className, ...toolbar }: ComponentProps<'div'>) {
  return <div className={classes('flex flex-wrap items-center gap-2', className)} {...toolbar} />;
}
