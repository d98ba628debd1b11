export class PrintError extends Error {
  override readonly name = 'PrintError';
  // The same document can still come out later, without anybody changing the settings.
  readonly retriable: boolean;

  constructor(message: string, { retriable = false, cause }: { retriable?: boolean; cause?: unknown } = {}) {
    super(message, { cause });
    this.retriable = retriable;
  }
}
