/*
 * Draws a text as a QR code in the browser and shows it as an image; if that fails, the empty box
 * stays and a warning is logged.
 */
import { toDataURL } from 'qrcode';
import { useEffect, useState } from 'react';

type QrImageProps = { value: string; size?: number; className?: string };

// An empty box of the same size until the picture is there.
export function QrImage({ value, size = 128, className }: QrImageProps) {
  const [picture, setPicture] = useState<string>();

  useEffect(() => {
    // Belongs to one run of the effect: a slow picture of an earlier value can't replace that of a
    // newer one.
    let isWanted = true;
    // Takes the old code away at once, so nobody scans it under a new value.
    setPicture(undefined);
    toDataURL(value, { width: size, margin: 0, errorCorrectionLevel: 'M' })
      .then((url) => isWanted && setPicture(url))
      .catch((error) => console.warn('[receipt] QR preview failed', error));
    return () => {
      isWanted = false;
    };
  }, [value, size]);

  return picture ? (
    <img src={picture} alt="" width={size} height={size} className={className} />
  ) : (
    <div style={{ width: size, height: size }} className={className} />
  );
}
