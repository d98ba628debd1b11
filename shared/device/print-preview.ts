export type PreviewRow = {
  text: string;
  align: 'left' | 'center' | 'right';
  bold: boolean;
  widthMult: number;
  heightMult: number;
  indent?: number;
  qr?: string;
  image?: { width: number; height: number };
};

// What a printer would make of a document's bytes.
export type PrintPreview = { rows: PreviewRow[]; lines: string[]; commands: string[]; cols: number };
