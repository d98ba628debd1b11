/*
 * Leaves out empty payment rows and puts the rest in order of takings; filter makes a new array,
 * so sorting it leaves the caller's rows alone.
 */
import type { ChannelPayment, PaymentReportRow } from '@shared/records/reports/sales-reports';

/**
 * Only exact zeros in both fields drop a row, so a negative total stays and sinks to the end.
 */
export const rankedPayments = (rows: readonly PaymentReportRow[]) =>
  rows
    .filter(({ totalKurus, orderCount }) => totalKurus !== 0 || orderCount !== 0)
    .sort((a, b) => b.totalKurus - a.totalKurus || b.orderCount - a.orderCount);

export const nonEmptyTenders = (rows: readonly ChannelPayment[]) =>
  rows.filter(({ totalKurus }) => totalKurus !== 0).sort((a, b) => b.totalKurus - a.totalKurus);
