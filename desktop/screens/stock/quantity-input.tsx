/*
 * Draws a field for a stock quantity in thousandths of the unit, reading the typed text into a
 * number and writing it back, with 0 shown as an empty field.
 */
import { Affix } from '@screens/kit/affix';
import { TypedInput } from '@screens/kit/typed-input';
import {
  FIXED_DECIMAL_UNITS,
  parseStockQuantityText,
  type StockUnit,
  stockQuantityToText,
} from '@shared/records/stock/stock-quantity';

type QuantityInputProps = {
  valueMilli: number;
  onChangeMilli: (milli: number) => void;
  unit: StockUnit;
  onInput?: () => void;
  disabled?: boolean;
  autoFocus?: boolean;
  size?: 'sm';
  'aria-label'?: string;
};

// "1.000" pieces may be a thousand or one. Scales show kilograms and litres so.
const isAmbiguous = (text: string, unit: StockUnit) =>
  !FIXED_DECIMAL_UNITS.includes(unit) && /^\d+\.\d{3}$/.test(text.trim());

/**
 * Undefined means that the text is no quantity, which is not the same as 0. For a unit outside the
 * fixed decimal ones "12.500" is refused, while "12.50" goes on to the parser, since only three
 * digits after the point look like thousands.
 */
function readQuantity(text: string, unit: StockUnit): number | undefined {
  if (!text.trim()) return 0;
  return isAmbiguous(text, unit) ? undefined : (parseStockQuantityText(text) ?? undefined);
}

// In thousandths of the unit. An empty field is 0.
export const QuantityInput = ({ valueMilli, onChangeMilli, unit, ...input }: QuantityInputProps) => (
  <Affix end sign={unit}>
    <TypedInput
      inputMode="decimal"
      placeholder="0"
      value={valueMilli}
      onChange={onChangeMilli}
      example={FIXED_DECIMAL_UNITS.includes(unit) ? '2,5' : '1000'}
      read={(text) => readQuantity(text, unit)}
      write={(milli) => (milli === 0 ? '' : stockQuantityToText(milli))}
      className="text-right font-semibold"
      {...input}
    />
  </Affix>
);
