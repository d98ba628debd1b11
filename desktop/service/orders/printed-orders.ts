import type { LocalDb } from '@service/local-db';

const PRINTED_KEY = 'orders.autoPrinted';
const REMEMBERED_ORDERS = 500;

// Another restaurant's sign-in clears the orders of the first. Which of them have printed by themselves outlasts that, or
// they would all print again when the first comes back. An order that has moved on is never accepted again.
export function rememberPrintedOrders(db: LocalDb): void {
  db.prepare(
    `INSERT OR REPLACE INTO settings (key, value_json)
    SELECT @key, json_group_object(id, printed_at) FROM (
      SELECT id, auto_printed_at AS printed_at FROM orders_local
      WHERE status = 'ACCEPTED' AND auto_printed_at IS NOT NULL
      UNION SELECT known.key, known.value FROM settings, json_each(value_json) AS known WHERE settings.key = @key
      ORDER BY printed_at DESC LIMIT @limit
    )`,
  ).run({ key: PRINTED_KEY, limit: REMEMBERED_ORDERS });
}

// Part of a statement that names an `@id`: when that order printed by itself before its restaurant was left, else null.
export const REMEMBERED_PRINTING = `(
  SELECT known.value FROM settings, json_each(value_json) AS known
  WHERE settings.key = '${PRINTED_KEY}' AND known.key = @id)`;
