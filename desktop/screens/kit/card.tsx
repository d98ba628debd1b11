/*
 * The parts of a panel: a section that stacks a header and its content, each a plain element with
 * preset classes. The caller's classes are added after the preset ones, and its other props are
 * passed on.
 */
import type { ComponentProps } from 'react';
import { classes } from './classes';

export function Card({ className, ...card }: ComponentProps<'section'>) {
  return (
    <section
      className={classes(
        'flex flex-col rounded-card border bg-panel shadow-card soft:gap-6 soft:py-6',
        className,
      )}
      {...card}
    />
  );
}

// Title and description stand left, an action right of both.
export function CardHeader({ className, ...header }: ComponentProps<'header'>) {
  // The first column may shrink below its text, so a long title gives way and the action keeps its
  // width.
  return (
    <header
      className={classes(
        'grid grid-cols-[minmax(0,1fr)_auto] items-start gap-x-4 gap-y-1 soft:px-6',
        className,
      )}
      {...header}
    />
  );
}

export function CardTitle({ className, ...title }: ComponentProps<'h2'>) {
  return <h2 className={classes('col-start-1 text-lg font-semibold', className)} {...title} />;
}

export function CardDescription({ className, ...text }: ComponentProps<'p'>) {
  return <p className={classes('col-start-1 text-sm text-dim', className)} {...text} />;
}

export function CardAction({ className, ...action }: ComponentProps<'div'>) {
  // The place in the grid is set outright, so the action stands in the first row even when it
  // comes last in the markup.
  return <div className={classes('col-start-2 row-span-2 row-start-1', className)} {...action} />;
}

export function CardContent({ className, ...content }: ComponentProps<'div'>) {
  return <div className={classes('flex flex-col soft:gap-4 soft:px-6', className)} {...content} />;
}
