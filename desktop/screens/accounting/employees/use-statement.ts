/*
 * Reads an employee's statement from the cloud for a period chosen relative to the given month.
 */
import { type StatementPeriod, statementRange } from '@core/accounting/employee-statement';
import { rowsOf, useCloudRead } from '@screens/base/cloud-read';
import {
  employeeStatementDtoSchema,
  employeeStatementRowDtoSchema,
} from '@shared/records/accounting/employees';
import { useState } from 'react';

/**
 * The rows are checked through rowsOf; the other keys keep the checks of the shared schema.
 */
const statementSchema = employeeStatementDtoSchema.extend({ rows: rowsOf(employeeStatementRowDtoSchema) });

export function useStatement(employeeId: string, month: string) {
  const [period, setPeriod] = useState<StatementPeriod>('thisMonth');
  // For '2026-12', thisMonth gives 2026-12-01 to 2026-12-31. A new period changes the path and so
  // what is read.
  const { from, to } = statementRange(period, month);
  const path = `/employees/${encodeURIComponent(employeeId)}/statement?from=${from}&to=${to}`;
  const { data, errorKey, refresh } = useCloudRead(path, statementSchema, { forgets: true });
  return { period, setPeriod, data, errorKey, refresh };
}

export type Statement = ReturnType<typeof useStatement>;
