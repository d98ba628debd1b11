import { classes } from '@screens/kit/classes';
import type { ComponentProps } from 'react';

// A message as it stands in the customer's chat.
export const MessageBubble = ({ className, ...bubble }: ComponentProps<'div'>) => (
  <div
    className={classes(
      'rounded-control bg-wash-strong px-3 py-2 text-sm whitespace-pre-line wrap-anywhere',
      className,
    )}
    {...bubble}
  />
);
