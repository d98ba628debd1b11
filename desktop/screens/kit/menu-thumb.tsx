/*
 * Shows a product's picture, and falls back to the first letter of its name when there is no
 * address or the picture fails to load.
 */
import { firstLetter } from '@core/name-initials';
import { useState } from 'react';
import { classes } from './classes';

type MenuThumbProps = { name: string; imageUrl: string | null | undefined; className?: string };

// A product's picture, or its first letter.
export function MenuThumb({ name, imageUrl, className }: MenuThumbProps) {
  const [isBroken, setIsBroken] = useState(false);
  // An address of nothing but spaces trims to an empty string and gets the letter too, without a
  // failed request first.
  const address = imageUrl?.trim();
  if (!address || isBroken) {
    return (
      <span
        aria-hidden
        className={classes(
          'flex shrink-0 items-center justify-center rounded-control bg-wash font-semibold text-dim soft:size-9',
          className,
        )}
      >
        {firstLetter(name)}
      </span>
    );
  }
  return (
    <img
      src={address}
      alt=""
      loading="lazy"
      draggable={false}
      onError={() => setIsBroken(true)}
      className={classes('shrink-0 rounded-control object-cover soft:size-9', className)}
    />
  );
}
