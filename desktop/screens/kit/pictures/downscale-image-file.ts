const LONGEST_SIDE_PX = 1600;
const JPEG_QUALITY = 0.82;

export function scaledSize(width: number, height: number, longestPx: number) {
  const scale = Math.min(1, longestPx / Math.max(width, height));
  const scaled = (px: number) => Math.max(1, Math.round(px * scale));
  return { width: scaled(width), height: scaled(height) };
}

// A large photo as the data address of a JPEG that is small enough to be sent. Fails when the file is no picture.
export async function downscaleImageFile(file: File, longestPx = LONGEST_SIDE_PX): Promise<string> {
  const picture = await createImageBitmap(file);
  try {
    const canvas = document.createElement('canvas');
    Object.assign(canvas, scaledSize(picture.width, picture.height, longestPx));
    const surface = canvas.getContext('2d');
    if (!surface) throw new Error('This computer draws no pictures.');
    // A JPEG knows nothing transparent, and would make it black.
    surface.fillStyle = '#ffffff';
    surface.fillRect(0, 0, canvas.width, canvas.height);
    surface.drawImage(picture, 0, 0, canvas.width, canvas.height);
    return canvas.toDataURL('image/jpeg', JPEG_QUALITY);
  } finally {
    picture.close();
  }
}
