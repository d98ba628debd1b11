/**
 * Turns a list into the option elements of a select, from plain values with a text function or
 * from named rows. Values and ids double as React keys, so they must not repeat within a list.
 */
type OptionsProps<Value> = { values: readonly Value[]; text: (value: Value) => string };

// What a `Select` offers.
export const Options = <Value extends string | number>({ values, text }: OptionsProps<Value>) =>
  values.map((value) => (
    <option key={value} value={value}>
      {text(value)}
    </option>
  ));

type NamedOptionsProps = { rows: readonly { id: string; name: string }[] };

export const NamedOptions = ({ rows }: NamedOptionsProps) =>
  rows.map(({ id, name }) => (
    <option key={id} value={id}>
      {name}
    </option>
  ));
