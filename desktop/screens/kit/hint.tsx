/*
 * Renders small text in a paragraph, passing on whatever a `p` takes.
 */
import type { ComponentProps } from 'react';
import { classes } from './classes';

export function Hint({ className, ...hint }: ComponentProps<'p'>) {
  return <p className={classes('text-xs soft:text-dim', className)} {...hint} />;
}
