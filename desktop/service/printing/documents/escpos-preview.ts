import type { PreviewRow, PrintPreview } from '@shared/device/print-preview';
import iconv from 'iconv-lite';
import { QR_FN } from './escpos-builder';

const LF = 10;
const ESC = 27;
const FS = 28;
const GS = 29;
const BLANK = 32;
const FIRST_PRINTABLE_BYTE = 32;
const UNKNOWN_SEQUENCE_LENGTH = 2;

const ALIGNMENT_NAME = ['left', 'center', 'right'] as const;
const ALIGNMENT_LABEL = { left: 'sol', center: 'orta', right: 'sağ' } as const;

// Reads a document back as a printer would. It knows the commands of our own builder, no others.
export function previewEscPos(bytes: Uint8Array, cols = 32, encoding = 'cp857'): PrintPreview {
  const reader = new PaperReader(encoding);
  for (let at = 0; at < bytes.length; ) at += reader.read(bytes.subarray(at));
  reader.flush();
  const { rows, commands } = reader;
  return { rows, lines: rows.map((row) => row.text), commands, cols };
}

class PaperReader {
  readonly rows: PreviewRow[] = [];
  readonly commands: string[] = [];
  private readonly encoding: string;
  private style: Pick<PreviewRow, 'align' | 'bold' | 'widthMult' | 'heightMult'> = {
    align: 'left',
    bold: false,
    widthMult: 1,
    heightMult: 1,
  };
  private pending: number[] = [];
  private indent = 0;
  private qrData = '';

  constructor(encoding: string) {
    this.encoding = encoding;
  }

  // Takes in the first command or letter and answers how many bytes it was.
  read(bytes: Uint8Array): number {
    const byte = bytes[0]!;
    if (byte === ESC) return this.readEsc(String.fromCharCode(bytes[1] ?? 0), bytes[2] ?? 0);
    if (byte === GS) return this.readGs(bytes);
    if (byte === FS) return UNKNOWN_SEQUENCE_LENGTH;
    if (byte === LF) this.closeRow();
    else if (byte >= FIRST_PRINTABLE_BYTE) this.pending.push(byte);
    return 1;
  }

  flush() {
    if (this.pending.length > 0) this.closeRow();
  }

  private closeRow() {
    const text = iconv.decode(Buffer.from(this.pending), this.encoding);
    this.rows.push({ text, ...this.style, ...(this.indent > 0 && { indent: this.indent }) });
    this.pending = [];
    this.indent = 0;
  }

  private readEsc(command: string, value: number): number {
    switch (command) {
      case '@':
        this.commands.push('ESC @ — yazıcıyı sıfırla');
        return 2;
      case 't':
        this.commands.push(`ESC t ${value} — kod sayfası ${value}`);
        return 3;
      case 'a': {
        const align = ALIGNMENT_NAME[value] ?? 'left';
        this.style.align = align;
        this.commands.push(`ESC a ${value} — hiza: ${ALIGNMENT_LABEL[align]}`);
        return 3;
      }
      case 'E':
        this.style.bold = value === 1;
        this.commands.push(`ESC E ${value} — kalın ${value === 1 ? 'açık' : 'kapalı'}`);
        return 3;
      case 'd':
        this.commands.push(`ESC d ${value} — ${value} satır besle`);
        return 3;
      default:
        return UNKNOWN_SEQUENCE_LENGTH;
    }
  }

  private readGs(bytes: Uint8Array): number {
    const command = String.fromCharCode(bytes[1] ?? 0);
    const argument = bytes[2] ?? 0;
    if (command === '(' && argument === 107) return this.readQr(bytes);
    if (command === 'v' && argument === 48) return this.readRaster(bytes);
    if (command === '!') return this.readSize(argument);
    if (command !== 'V') return UNKNOWN_SEQUENCE_LENGTH;
    this.commands.push('GS V — kağıdı kes');
    return 4;
  }

  private readSize(value: number): number {
    // Blanks in front of larger letters were printed at their own size.
    if (this.pending.every((byte) => byte === BLANK)) {
      this.indent += this.pending.length * this.style.widthMult;
      this.pending = [];
    }
    const [widthMult, heightMult] = [(value >> 4) + 1, (value & 15) + 1];
    this.style = { ...this.style, widthMult, heightMult };
    this.commands.push(`GS ! ${value} — yazı boyu ${widthMult}x genişlik, ${heightMult}x yükseklik`);
    return 3;
  }

  private readRaster(bytes: Uint8Array): number {
    const bytesPerRow = littleEndian(bytes, 4);
    const [width, height] = [bytesPerRow * 8, littleEndian(bytes, 6)];
    this.flush();
    this.rows.push({ text: '', ...this.style, image: { width, height } });
    this.commands.push(`GS v 0 — raster görüntü ${width}×${height}`);
    return 8 + bytesPerRow * height;
  }

  private readQr(bytes: Uint8Array): number {
    const length = 5 + littleEndian(bytes, 3);
    const parameters = bytes.subarray(7, length);
    switch (bytes[6]) {
      case QR_FN.model:
        this.commands.push('GS ( k 65 — QR modeli 2');
        break;
      case QR_FN.size:
        this.commands.push(`GS ( k 67 — QR modül boyu ${parameters[0] ?? '?'}`);
        break;
      case QR_FN.ec:
        this.commands.push('GS ( k 69 — QR hata düzeltme');
        break;
      case QR_FN.store:
        this.qrData = Buffer.from(parameters.subarray(1)).toString('latin1');
        this.commands.push(`GS ( k 80 — QR verisi: ${this.qrData}`);
        break;
      case QR_FN.print:
        this.flush();
        this.rows.push({ text: '', ...this.style, qr: this.qrData });
        this.commands.push('GS ( k 81 — QR kodu bas');
        break;
    }
    return length;
  }
}

const littleEndian = (bytes: Uint8Array, at: number) => (bytes[at] ?? 0) + (bytes[at + 1] ?? 0) * 256;
