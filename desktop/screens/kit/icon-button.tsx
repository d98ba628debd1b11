/*
 * Draws a `Button` around an icon, whose label is its tooltip and accessible name and can also
 * stand beside it.
 */
import { Button, type ButtonProps } from './button';
import { classes } from './classes';

type IconButtonProps = ButtonProps & {
  label: string;
  // The label stands beside the icon where the window is wide enough.
  withWord?: boolean;
};

/**
 * The caller's props are spread last, so a `variant` or `title` given there wins.
 */
export function IconButton({ label, withWord = false, className, children, ...button }: IconButtonProps) {
  return (
    <Button
      variant={withWord ? 'outline' : 'ghost'}
      size={withWord ? 'sm' : 'icon-sm'}
      title={label}
      aria-label={label}
      className={classes(withWord && 'max-xl:px-2.25', className)}
      {...button}
    >
      {children}
      {withWord && <span className="max-xl:hidden">{label}</span>}
    </Button>
  );
}
