import { classes } from './classes';

// Stands where a text will be.
export const Placeholder = ({ className }: { className: string }) => (
  <span aria-hidden className={classes('block rounded-full bg-wash-strong', className)} />
);
