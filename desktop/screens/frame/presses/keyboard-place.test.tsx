import { act, cleanup, render, screen } from '@testing-library/react';
import { afterEach, beforeAll, expect, test } from 'vitest';
import { keepKeyboardPlace } from './keyboard-place';

beforeAll(keepKeyboardPlace);
afterEach(cleanup);

type Expense = { id: string; isPaid: boolean };

const Expenses = ({ expenses }: { expenses: readonly Expense[] }) => (
  <main>
    <section aria-label="Giderler">
      {expenses.length > 0 && (
        <table>
          <tbody>
            {expenses.map(({ id, isPaid }) => (
              <tr key={id} aria-label={id}>
                <td>
                  {!isPaid && <button type="button">{id} ödendi</button>}
                  <button type="button">{id} sil</button>
                </td>
              </tr>
            ))}
          </tbody>
        </table>
      )}
    </section>
  </main>
);

const expense = (id: string, isPaid = false) => ({ id, isPaid });
const rent = expense('Kira');
const bread = expense('Ekmek');

test.each([
  {
    name: 'a button that has done its work',
    pressed: 'Kira ödendi',
    left: [expense('Kira', true), bread],
    next: 'Kira',
  },
  { name: 'a row', pressed: 'Kira sil', left: [bread], next: 'Ekmek' },
  { name: 'the last row', pressed: 'Ekmek sil', left: [rent], next: 'Kira' },
  { name: 'all rows, for others', pressed: 'Kira sil', left: [expense('Gaz')], next: 'Gaz' },
  { name: 'the whole list', pressed: 'Kira sil', left: [], next: 'Giderler' },
])('the keyboard keeps its place when $name goes', async ({ pressed, left, next }) => {
  const { rerender } = render(<Expenses expenses={[rent, bread]} />);
  screen.getByRole('button', { name: pressed }).focus();
  await act(async () => rerender(<Expenses expenses={left} />));
  expect(document.activeElement?.getAttribute('aria-label')).toBe(next);
});

test('who has read an announcement stays with the others', async () => {
  const panel = (titles: readonly string[]) => (
    <div role="dialog" aria-label="Duyurular">
      {titles.map((title) => (
        <button key={title} type="button">
          {title}
        </button>
      ))}
    </div>
  );
  const { rerender } = render(panel(['Bakım', 'Yeni sürüm']));
  screen.getByRole('button', { name: 'Bakım' }).focus();
  await act(async () => rerender(panel(['Yeni sürüm'])));
  expect(document.activeElement).toBe(screen.getByRole('dialog', { name: 'Duyurular' }));
});

test('an amount that staff have left does not take the keyboard back when it has been saved', async () => {
  const field = (isSaving: boolean) => <input aria-label="Tutar" disabled={isSaving} />;
  const { rerender } = render(field(false));
  const amount = screen.getByRole('textbox');
  amount.focus();
  await act(async () => amount.blur());
  await act(async () => rerender(field(true)));
  await act(async () => rerender(field(false)));
  expect(document.activeElement).toBe(document.body);
});
