import { Affix } from './affix';
import { TypedInput, type TypedInputProps } from './typed-input';

type NumberInputProps = Omit<TypedInputProps<number | null>, 'read' | 'write' | 'example' | 'inputMode'> & {
  // At most so many places after the comma.
  decimals?: number;
};

// Null while the field is empty: what that means, and which numbers will do, is for the form to say.
export function NumberInput({ decimals = 0, ...input }: NumberInputProps) {
  return (
    <TypedInput
      inputMode={decimals > 0 ? 'decimal' : 'numeric'}
      example={decimals > 0 ? '12,5' : '12'}
      read={(text) => readNumber(text, decimals)}
      write={(value) => String(value ?? '').replace('.', ',')}
      {...input}
    />
  );
}

export const PercentInput = ({ className, ...input }: NumberInputProps) => (
  <Affix end sign="%" className={className}>
    <NumberInput className="text-right font-semibold" {...input} />
  </Affix>
);

function readNumber(text: string, decimals: number): number | null | undefined {
  if (!text.trim()) return null;
  const [, whole, places = ''] = /^(\d{1,15})(?:[.,](\d+))?$/.exec(text.trim()) ?? [];
  return whole && places.length <= decimals ? Number(`${whole}.${places}`) : undefined;
}
