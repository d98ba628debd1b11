/*
 * Two text fields for amounts in kurus, one that always holds an amount and one that may hold
 * none. Both give a shared typed field the functions that turn text into kurus and back, and pass
 * their remaining props through to it.
 */
import { kurusToText, readLiraField } from '@core/money/lira-text';
import { classes } from './classes';
import { TypedInput, type TypedInputProps } from './typed-input';

/**
 * Leaves out what the two fields set themselves: their spread comes last, so a caller's own `read`
 * or `example` would win.
 */
type AmountProps<Kurus> = Omit<
  TypedInputProps<Kurus>,
  'value' | 'onChange' | 'onLeave' | 'read' | 'write' | 'example' | 'inputMode'
> & {
  valueKurus: Kurus;
  onChangeKurus: (kurus: Kurus) => void;
  onLeave?: (kurus: Kurus) => void;
};

type MoneyInputProps = AmountProps<number> & { allowNegative?: boolean };

const LOOK = 'text-right font-semibold';

/**
 * The parser's null becomes undefined, which stands for unreadable text; null itself is a value in
 * the optional field.
 */
export function MoneyInput({
  valueKurus,
  onChangeKurus,
  allowNegative = false,
  className,
  ...input
}: MoneyInputProps) {
  return (
    <TypedInput
      inputMode="decimal"
      example="1250,50"
      value={valueKurus}
      onChange={onChangeKurus}
      read={(text) => readLiraField(text, allowNegative) ?? undefined}
      write={kurusToText}
      className={classes(LOOK, className)}
      {...input}
    />
  );
}

// Null: nobody has entered an amount yet, or it was emptied again. A typed 0 is an amount.
export function OptionalMoneyInput({
  valueKurus,
  onChangeKurus,
  className,
  ...input
}: AmountProps<number | null>) {
  // Blank text becomes null before the parser is asked, so "" gives null and "0" gives 0.
  return (
    <TypedInput
      inputMode="decimal"
      example="1250,50"
      placeholder={kurusToText(0)}
      value={valueKurus}
      onChange={onChangeKurus}
      read={(text) => (text.trim() ? (readLiraField(text, false) ?? undefined) : null)}
      write={(kurus) => (kurus === null ? '' : kurusToText(kurus))}
      className={classes(LOOK, 'placeholder:font-normal', className)}
      {...input}
    />
  );
}
