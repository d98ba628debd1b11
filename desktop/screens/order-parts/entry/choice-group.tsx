import { type ReactNode, useId } from 'react';

// A headed group of rows, two abreast.
export function ChoiceGroup({
  title,
  rule,
  children,
}: {
  title: string;
  rule?: ReactNode;
  children: ReactNode;
}) {
  const titleId = useId();
  return (
    // biome-ignore lint/a11y/useSemanticElements: a fieldset's legend can't stand in one line with the rule.
    <div role="group" aria-labelledby={titleId} className="flex flex-col gap-1">
      <div className="flex items-center gap-2">
        <h3 id={titleId} className="text-sm font-semibold">
          {title}
        </h3>
        {rule}
      </div>
      {children}
    </div>
  );
}

export const ChoiceRows = ({ children }: { children: ReactNode }) => (
  <div className="-mx-3 grid grid-cols-2 gap-x-2 gap-y-0.5">{children}</div>
);
