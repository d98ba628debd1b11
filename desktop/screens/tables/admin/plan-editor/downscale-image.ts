export const PLAN_IMAGE_MAX_PX = 1600;
const JPEG_QUALITY = 0.82;

// As a data address that is small enough to be stored. What was transparent becomes white.
export async function downscaleImageFile(file: Blob, longestPx = PLAN_IMAGE_MAX_PX): Promise<string> {
  const picture = await createImageBitmap(file);
  try {
    const { width, height } = scaledSize(picture, longestPx);
    const surface = document.createElement('canvas');
    Object.assign(surface, { width, height });
    const pen = surface.getContext('2d');
    if (!pen) throw new Error('There is nothing to draw on.');
    pen.fillStyle = '#ffffff';
    pen.fillRect(0, 0, width, height);
    pen.drawImage(picture, 0, 0, width, height);
    return surface.toDataURL('image/jpeg', JPEG_QUALITY);
  } finally {
    picture.close();
  }
}

// Never larger than it was.
export function scaledSize({ width, height }: { width: number; height: number }, longestPx: number) {
  const scale = Math.min(1, longestPx / Math.max(width, height));
  const scaled = (px: number) => Math.max(1, Math.round(px * scale));
  return { width: scaled(width), height: scaled(height) };
}
