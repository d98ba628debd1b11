/*
 * Compares finished messages letter for letter, with emphasis on missing names, the opt-out line
 * and odd placeholders. The expected texts are written out, so a change to the default template
 * must be made here too.
 */
import { expect, test } from 'vitest';
import { DEFAULT_WINBACK_TEMPLATE, renderWinbackMessage } from './winback-message';

const optOut = { code: 'K7MP2Q', url: 'https://pos.example/iptal?kod=K7MP2Q' };
const link = 'https://pos.example/s/abc';
const optOutLine = `Mesaj almak istemiyorsanız: ${optOut.url} (Kod: K7MP2Q)`;

// A blank name counts as missing, and the line it leaves empty is trimmed from the start. {İptal}
// with a dotted capital stays as typed, whereas {IPTAL} is filled. A name such as "{link} $&" must
// come out unchanged, neither filled in again nor read as a replacement pattern.
test.each([
  {
    name: 'the first text of a restaurant',
    template: DEFAULT_WINBACK_TEMPLATE,
    customer: ' Ayşe \n Yılmaz ',
    text: `Merhaba Ayşe Yılmaz, sizi özledik! Menümüzden dilediğinizi buradan sipariş verebilirsiniz: ${link}\n\n${optOutLine}`,
  },
  {
    name: 'a customer without a name',
    template: DEFAULT_WINBACK_TEMPLATE,
    customer: null,
    text: `Merhaba, sizi özledik! Menümüzden dilediğinizi buradan sipariş verebilirsiniz: ${link}\n\n${optOutLine}`,
  },
  {
    name: 'a missing name at the start of lines',
    template: '{ad}\n{AD} , sizi özledik\n  {ad}: {iptal}',
    customer: ' ',
    text: `sizi özledik\n${optOut.url}`,
  },
  {
    name: 'a code alone is no way out',
    template: 'Kod {kod}  \n',
    customer: 'Ayşe',
    text: `Kod K7MP2Q\n\n${optOutLine}`,
  },
  {
    name: 'capital placeholders, and a name that looks like one',
    template: '{AD}: {Link} {İptal} {IPTAL}',
    customer: "{link} $& $'",
    text: `{link} $& $': ${link} {İptal} ${optOut.url}`,
  },
])('$name', ({ template, customer, text }) => {
  expect(renderWinbackMessage(template, { name: customer, link, optOut })).toBe(text);
});
