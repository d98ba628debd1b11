/*
 * Builds a button's classes from a variant and a size, and a button element that wears them. The
 * class builder is exported by itself, so that another element can take the same look. Without
 * arguments it gives the default variant in the default size.
 */
import type { ComponentProps } from 'react';
import { classes } from './classes';

const OUTLINE = 'border soft:bg-wash hover:bg-wash-strong';

const VARIANTS = {
  default: 'bg-accent-fill text-on-fill hover:bg-accent-fill-hover',
  destructive:
    'border border-err/45 text-err hover:border-err-fill hover:bg-err-fill hover:text-on-fill active:bg-err-fill active:text-on-fill',
  outline: OUTLINE,
  secondary: OUTLINE,
  ghost: 'soft:text-dim hover:bg-wash soft:hover:text-ink',
  // Deletes for good.
  'ghost-err': 'text-err hover:bg-err-wash',
  link: 'soft:text-dim underline-offset-4 hover:text-ink hover:underline',
};

const LARGE = 'soft:h-11 soft:px-4.5 soft:text-base';

/**
 * The icon sizes set width and height in every case. The others set their height and padding only
 * under the soft variant, and default and lg are the same.
 */
const SIZES = {
  default: LARGE,
  lg: LARGE,
  sm: 'soft:h-9.5 soft:px-3.5 soft:text-sm',
  xs: 'soft:h-8.5 soft:gap-1.5 soft:px-2.75 soft:text-xs soft:[&_.lucide]:size-4.5',
  icon: 'size-11',
  'icon-lg': 'size-11',
  'icon-sm': 'size-9.5',
  'icon-xs': 'size-8.5 soft:[&_.lucide]:size-4.5',
};

type ButtonLook = { variant?: keyof typeof VARIANTS; size?: keyof typeof SIZES };

export const buttonVariants = ({ variant = 'default', size = 'default' }: ButtonLook = {}) =>
  classes(
    'inline-flex shrink-0 items-center soft:justify-center soft:gap-2 soft:rounded-control font-semibold whitespace-nowrap transition active:scale-97 disabled:pointer-events-none disabled:opacity-50',
    VARIANTS[variant],
    SIZES[size],
  );

export type ButtonProps = ComponentProps<'button'> & ButtonLook;

export function Button({ variant, size, className, type = 'button', ...button }: ButtonProps) {
  // The type falls back to "button", since the browser's own default would send the form around
  // it. A button that sends must say so.
  return <button type={type} className={classes(buttonVariants({ variant, size }), className)} {...button} />;
}
