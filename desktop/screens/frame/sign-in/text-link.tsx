import type { ComponentProps } from 'react';

// Leads on from a line of text.
export const TextLink = (link: ComponentProps<'button'>) => (
  <button type="button" className="font-medium text-accent underline-offset-4 hover:underline" {...link} />
);
