import { brandLogoUrl } from '@screens/kit/channel-badge/brand-logo';
import { toCanvas } from 'qrcode';

const QUIET_ZONE_MODULES = 4;
const LOGO_SHARE = 0.22;
const LOGO_PLATE = 1.2;
const PLATE_RADIUS = 0.18;

function loadImage(address: string): Promise<HTMLImageElement> {
  return new Promise((resolve, reject) => {
    const image = new Image();
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('image load failed'));
    image.src = address;
  });
}

// A square of `size` px, with the logo of WhatsApp in its middle where there is one.
export async function drawQr(payload: string, size: number): Promise<HTMLCanvasElement> {
  const logoUrl = brandLogoUrl('WHATSAPP');
  const canvas = document.createElement('canvas');
  // A code that carries a logo must be readable without what lies below it.
  const errorCorrectionLevel = logoUrl ? 'H' : 'M';
  await toCanvas(canvas, payload, { width: size, margin: QUIET_ZONE_MODULES, errorCorrectionLevel });
  const pen = canvas.getContext('2d');
  const logo = logoUrl && pen ? await loadImage(logoUrl).catch(() => null) : null;
  if (!pen || !logo) return canvas;

  const logoSize = canvas.width * LOGO_SHARE;
  const plate = logoSize * LOGO_PLATE;
  const middle = canvas.width / 2;
  pen.fillStyle = '#ffffff';
  pen.beginPath();
  pen.roundRect(middle - plate / 2, middle - plate / 2, plate, plate, plate * PLATE_RADIUS);
  pen.fill();
  pen.drawImage(logo, middle - logoSize / 2, middle - logoSize / 2, logoSize, logoSize);
  return canvas;
}
