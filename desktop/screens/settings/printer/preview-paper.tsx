import { BrandLogo } from '@screens/brand/brand-logo';
import { QrImage } from '@screens/kit/qr-image';
import type { PreviewRow, PrintPreview } from '@shared/device/print-preview';

const LINE_EM = 1.45;
const WIDE_PAPER_COLS = 48;

// The same rows that the printer would make of its bytes, on paper as wide as its columns.
export function PreviewPaper({ preview: { rows, cols } }: { preview: PrintPreview }) {
  const qrSize = cols >= WIDE_PAPER_COLS ? 152 : 128;
  return (
    <div className="mx-auto rounded-control border bg-on-fill p-5 text-on-warn">
      <div
        style={{ width: `${cols}ch`, lineHeight: LINE_EM }}
        className="overflow-hidden font-mono text-xs whitespace-pre"
      >
        {rows.map((row, index) => (
          <PaperRow key={index} row={row} qrSize={qrSize} />
        ))}
      </div>
    </div>
  );
}

function PaperRow({ row, qrSize }: { row: PreviewRow; qrSize: number }) {
  if (row.image) return <PaperLogo image={row.image} />;
  if (row.qr) return <QrImage value={row.qr} size={qrSize} className="mx-auto my-2" />;
  return <PaperLine row={row} />;
}

const PaperLogo = ({ image: { width, height } }: { image: { width: number; height: number } }) => (
  <div
    style={{ width: Math.round(width / 2), height: Math.round(height / 2) }}
    className="mx-auto [font-family:var(--font-ui)] contrast-600 grayscale [&>svg]:size-full"
  >
    <BrandLogo />
  </div>
);

// Printers stretch letters across and down by themselves, so the line is drawn once and stretched as a whole.
function PaperLine({ row }: { row: PreviewRow }) {
  const { text, align, bold, widthMult, heightMult, indent = 0 } = row;
  return (
    <div style={{ height: `${heightMult * LINE_EM}em` }}>
      <div
        style={{
          textAlign: align,
          fontWeight: bold ? 700 : 400,
          paddingLeft: `${indent / widthMult}ch`,
          transform: `scale(${widthMult}, ${heightMult})`,
          transformOrigin: `top ${align}`,
        }}
      >
        {text || '\u00a0'}
      </div>
    </div>
  );
}
