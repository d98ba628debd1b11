import { Affix } from '@screens/kit/affix';
import { TypedInput } from '@screens/kit/typed-input';
import {
  parseStockQuantityText,
  type StockUnit,
  stockQuantityToText,
} from '@shared/records/stock/stock-quantity';

type QuantityInputProps = {
  valueMilli: number;
  onChangeMilli: (milli: number) => void;
  unit: StockUnit;
  disabled?: boolean;
  autoFocus?: boolean;
  size?: 'sm';
  'aria-label'?: string;
};

// In thousandths of the unit. An empty field is 0.
export const QuantityInput = ({ valueMilli, onChangeMilli, unit, ...input }: QuantityInputProps) => (
  <Affix end sign={unit}>
    <TypedInput
      inputMode="decimal"
      placeholder="0"
      value={valueMilli}
      onChange={onChangeMilli}
      example="2,5"
      read={(text) => (text.trim() ? (parseStockQuantityText(text) ?? undefined) : 0)}
      write={(milli) => (milli === 0 ? '' : stockQuantityToText(milli))}
      className="text-right font-semibold"
      {...input}
    />
  </Affix>
);
