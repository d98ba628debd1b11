import { writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { openOutside } from './outside';

const INSTALL_ONE = `Tarlemo Pos'un penceresi için bir tarayıcı gerekiyor.
Bunlardan birini kurup Tarlemo Pos'u yeniden açın:

Google Chrome: https://www.google.com/chrome
Microsoft Edge: https://www.microsoft.com/edge
Chromium (Linux): bilgisayarınızın yazılım merkezi
`;

// There is no window to say it in, and whoever opened the program with a double click sees no terminal. So it stands in a
// text, which every computer can show.
export function tellNoBrowser(folder: string) {
  const { TARLEMO_BROWSER: named } = process.env;
  const text = named ? `TARLEMO_BROWSER ile belirtilen tarayıcı bulunamadı: ${named}\n` : INSTALL_ONE;
  console.error(text);
  const file = join(folder, 'Tarlemo Pos açılamadı.txt');
  // Some editors read Turkish letters only after this mark.
  writeFileSync(file, `\ufeff${text}`);
  // The terminal has it already, and nobody waits until it was read.
  openOutside(file).catch(() => {});
}
