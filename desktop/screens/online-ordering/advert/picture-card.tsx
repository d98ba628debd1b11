/*
 * Shows a picture in a frame of fixed size, with a button below that saves it. The card draws
 * nothing itself: the caller hands in a finished address, or a failure to show instead, and
 * `onSave` does its own drawing. The QR code and the posters both use it.
 */
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { Download } from 'lucide-react';
import type { ReactNode } from 'react';

export const CARD = 'gap-3 px-4 py-3 xl:px-5 xl:py-4';

type PictureCardProps = {
  title: string;
  // Null while it is being drawn.
  picture: string | null;
  alt: string;
  /**
   * The frame has this size in CSS pixels even before there is a picture, so nothing moves when
   * one arrives. The picture itself may hold more pixels.
   */
  width: number;
  height: number;
  // In the picture's place.
  failure?: ReactNode;
  button: string;
  /**
   * An outlined button instead of a filled one; it can still be pressed.
   */
  isQuiet?: boolean;
  disabled: boolean;
  onSave: () => void;
};

// The button stays in sight while a tall poster scrolls behind it.
export function PictureCard({
  title,
  picture,
  alt,
  width,
  height,
  failure,
  button,
  isQuiet = false,
  disabled,
  onSave,
}: PictureCardProps) {
  return (
    <Card className={classes(CARD, 'pb-0 xl:pb-0')}>
      <CardTitle>{title}</CardTitle>
      <div style={{ width, height }} className="grid place-items-center outline outline-border">
        {failure}
        {!failure && picture && <img src={picture} alt={alt} width={width} height={height} />}
      </div>
      <div className="sticky -bottom-2 -mx-4 -mt-2.5 grid rounded-b-card bg-panel px-4 pt-2.5 pb-3 xl:-bottom-4 xl:-mx-5 xl:px-5 xl:pb-4">
        <Button variant={isQuiet ? 'outline' : 'default'} disabled={disabled} onClick={onSave}>
          <Download />
          {button}
        </Button>
      </div>
    </Card>
  );
}
