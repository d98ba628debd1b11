import { formatKurus } from '@shared/domain/money/kurus';
import { brandHeader } from './brand-header';
import { CODEPAGE_CP857_SLOT } from './code-page';
import { EscPosBuilder } from './escpos-builder';
import { formatTimestamp } from './printed-values';

const CODEPAGE_TEST_SLOTS = Array.from({ length: 64 }, (_, slot) => slot);
const CODEPAGE_SAMPLE = 'ĞÜŞİÖÇ ğüşıöç';

type TestPrint = { cols: number; printedAt: Date };

export function renderTestReceipt({ cols, codepage, printedAt }: TestPrint & { codepage: number }) {
  const paper = new EscPosBuilder({ cols, codepage }).initialize().selectCodepage();
  brandHeader(paper);
  return paper
    .align('center')
    .bold(true)
    .size(2, 2)
    .line('TARLEMO POS TEST')
    .size()
    .bold(false)
    .line(formatTimestamp(printedAt))
    .align('left')
    .hr()
    .line('ĞğŞşİıÖöÜüÇç TL 0,50')
    .hr()
    .padLine('1x Adana Dürüm', formatKurus(18_500))
    .padLine('2x Ayran (Büyük)', formatKurus(7000))
    .padLine('1x Künefe', formatKurus(12_050))
    .hr()
    .bold(true)
    .padLine('TOPLAM', formatKurus(37_550))
    .bold(false)
    .feed(4)
    .cutPartial()
    .build();
}

// The same letters under every number: the line that reads right names the printer's code page 857. What
// explains it has no Turkish letters, so that it reads under any.
export function renderCodepageTest({ cols, printedAt }: TestPrint) {
  const paper = new EscPosBuilder({ cols })
    .initialize()
    .selectCodepage()
    .align('center')
    .bold(true)
    .line('KOD SAYFASI TESTI')
    .bold(false)
    .line(formatTimestamp(printedAt))
    .align('left')
    .hr()
    .wrapped('Dogru gorunen satirin numarasini Ayarlar > Fis / Yazici > Kod Sayfasi Yuvasi alanina yazin.')
    .hr();
  for (const slot of CODEPAGE_TEST_SLOTS) {
    // A printer ignores a number that it doesn't have: without the 0 that line would read like the one before.
    paper
      .selectCodepage(0)
      .selectCodepage(slot)
      .line(`${String(slot).padStart(2)}: ${CODEPAGE_SAMPLE}`);
  }
  return paper.selectCodepage(CODEPAGE_CP857_SLOT).hr().feed(4).cutPartial().build();
}
