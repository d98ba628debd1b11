import { Button, type ButtonProps } from './button';
import { classes } from './classes';

type IconButtonProps = ButtonProps & {
  label: string;
  // The label stands beside the icon where the window is wide enough.
  withWord?: boolean;
};

export function IconButton({
  label,
  withWord = false,
  size,
  className,
  children,
  ...button
}: IconButtonProps) {
  if (!withWord) {
    return (
      <Button
        variant="ghost"
        size={size ?? 'icon-sm'}
        title={label}
        aria-label={label}
        className={className}
        {...button}
      >
        {children}
      </Button>
    );
  }
  return (
    <Button
      variant="outline"
      size={size ?? 'sm'}
      title={label}
      className={classes('max-xl:px-2.25', className)}
      {...button}
    >
      {children}
      <span className="max-xl:sr-only">{label}</span>
    </Button>
  );
}
