import type { EmployeeDto } from '@shared/records/accounting/employees';

export type Payee = { id: string; name: string };

export type Payees = {
  list: readonly Payee[];
  // Whoever was chosen, by the card that they may have got since; empty when they are on the list no more.
  idOf: (chosen: string) => string;
};

export function payeesOf(employees: readonly EmployeeDto[], cardIds: ReadonlyMap<string, string>): Payees {
  const list = employees.filter(({ active }) => active).map(({ id, name }) => ({ id, name }));
  return {
    list,
    idOf: (chosen) => [chosen, cardIds.get(chosen)].find((id) => list.some((payee) => payee.id === id)) ?? '',
  };
}

// A correction keeps whom the expense was for, also when they have left since.
export function withFormerPayee({ list, idOf }: Payees, former: Payee | null): Payees {
  if (!former || idOf(former.id)) return { list, idOf };
  return { list: [...list, former], idOf: (chosen) => (chosen === former.id ? chosen : idOf(chosen)) };
}
