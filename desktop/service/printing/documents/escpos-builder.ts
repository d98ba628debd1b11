import iconv from 'iconv-lite';
import { CODEPAGE_CP857_SLOT } from './code-page';
import { plainLetters } from './plain-letters';
import { mapForPrinter, wrapToWidth } from './printer-text';

const ESC = 27;
const FS = 28;
const GS = 29;
const LF = 10;
const BLANK = 32;

export const ALIGNMENT_BYTE = { left: 0, center: 1, right: 2 } as const;
export type Alignment = keyof typeof ALIGNMENT_BYTE;

export const QR_FN = { model: 65, size: 67, ec: 69, store: 80, print: 81 } as const;
const QR_EC_LEVEL = { L: 48, M: 49, Q: 50, H: 51 } as const;

export type Rule = '-' | '=';

type BuilderOptions = { cols?: number; codepage?: number; encoding?: string };
type QrOptions = { size?: number; ec?: keyof typeof QR_EC_LEVEL };

const clamp = (value: number, min: number, max: number) => Math.min(Math.max(value, min), max);
const littleEndian = (value: number) => [value & 255, value >> 8];

// One printed document, from its first command to the cut. Widths count letters as they reach the printer.
export class EscPosBuilder {
  readonly cols: number;
  private readonly codepage: number;
  private readonly encoding: string;
  private readonly plainLetters: Uint8Array;
  private bytes = Buffer.allocUnsafe(2048);
  private length = 0;

  constructor({ cols = 32, codepage = CODEPAGE_CP857_SLOT, encoding = 'cp857' }: BuilderOptions = {}) {
    this.cols = cols;
    this.codepage = codepage;
    this.encoding = encoding;
    this.plainLetters = plainLetters(encoding);
  }

  raw(bytes: Uint8Array | readonly number[]): this {
    this.makeRoom(bytes.length);
    for (let i = 0; i < bytes.length; i++) this.bytes[this.length++] = bytes[i]!;
    return this;
  }

  // Many printers start in Chinese, where a Turkish letter and the next one make a sign: FS . ends that.
  initialize(): this {
    return this.raw([ESC, 64, FS, 46]);
  }

  selectCodepage(slot = this.codepage): this {
    return this.raw([ESC, 116, clamp(slot, 0, 255)]);
  }

  text(text: string): this {
    return this.writePlain(text) ? this : this.raw(this.encodeText(text));
  }

  line(text = ''): this {
    return this.text(text).raw([LF]);
  }

  bold(isOn: boolean): this {
    return this.raw([ESC, 69, isOn ? 1 : 0]);
  }

  // Pictures and QR codes follow it too.
  align(alignment: Alignment): this {
    return this.raw([ESC, 97, ALIGNMENT_BYTE[alignment]]);
  }

  size(width = 1, height = 1): this {
    return this.raw([GS, 33, (clamp(width, 1, 8) - 1) * 16 + clamp(height, 1, 8) - 1]);
  }

  // Later lines keep the indent of the first.
  wrapped(text: string, budget = this.cols): this {
    const mapped = mapForPrinter(text);
    const rest = mapped.trimStart();
    const indent = mapped.slice(0, mapped.length - rest.length);
    for (const line of wrapToWidth(rest, budget - indent.length)) this.text(indent).line(line);
    return this;
  }

  // Amounts stand on the right, so a long left side gives way.
  padLine(left: string, right: string): this {
    const end = mapForPrinter(right).slice(0, this.cols);
    const room = this.cols - end.length;
    const mapped = mapForPrinter(left);
    const start = mapped.length <= room ? mapped : mapped.slice(0, Math.max(0, room - 1));
    return this.text(start)
      .repeat(BLANK, room - start.length)
      .line(end);
  }

  hr(character: Rule = '-'): this {
    return this.repeat(character.charCodeAt(0), this.cols).line();
  }

  feed(lines = 1): this {
    return this.raw([ESC, 100, clamp(lines, 0, 255)]);
  }

  // Feeds up to the blade first.
  cutPartial(): this {
    return this.raw([GS, 86, 66, 0]);
  }

  // Rows from top to bottom, the highest bit of a byte leftmost, 1 for a black dot.
  raster(width: number, height: number, bits: Uint8Array): this {
    const bytesPerRow = Math.ceil(width / 8);
    const expected = bytesPerRow * height;
    if (bits.length !== expected) {
      throw new RangeError(`raster: ${expected} bayt bekleniyor, ${bits.length} verildi`);
    }
    return this.raw([GS, 118, 48, 0, ...littleEndian(bytesPerRow), ...littleEndian(height)]).raw(bits);
  }

  // The printer draws the code itself.
  qr(data: string, { size = 6, ec = 'M' }: QrOptions = {}): this {
    return this.qrCommand(QR_FN.model, [50, 0])
      .qrCommand(QR_FN.size, [clamp(size, 1, 16)])
      .qrCommand(QR_FN.ec, [QR_EC_LEVEL[ec]])
      .qrCommand(QR_FN.store, [48, ...Buffer.from(data)])
      .qrCommand(QR_FN.print, [48]);
  }

  build(): Buffer {
    return this.bytes.subarray(0, this.length);
  }

  // Control characters become blanks, so that no text can break a line or send a command.
  encodeText(text: string): Uint8Array {
    return iconv.encode(mapForPrinter(text.replace(/\p{Cc}/gu, ' ')), this.encoding);
  }

  // False, with nothing written, when a letter has to be replaced first.
  private writePlain(text: string): boolean {
    this.makeRoom(text.length);
    let end = this.length;
    for (let i = 0; i < text.length; i++) {
      const byte = this.plainLetters[text.charCodeAt(i)]!;
      if (byte === 0) return false;
      this.bytes[end++] = byte;
    }
    this.length = end;
    return true;
  }

  // Faster than printing a text that was put together first.
  private repeat(byte: number, count: number): this {
    this.makeRoom(count);
    for (let i = 0; i < count; i++) this.bytes[this.length++] = byte;
    return this;
  }

  private qrCommand(fn: number, parameters: readonly number[]): this {
    return this.raw([GS, 40, 107, ...littleEndian(parameters.length + 2), 49, fn, ...parameters]);
  }

  private makeRoom(count: number) {
    if (this.length + count <= this.bytes.length) return;
    const larger = Buffer.allocUnsafe((this.length + count) * 2);
    this.bytes.copy(larger);
    this.bytes = larger;
  }
}
