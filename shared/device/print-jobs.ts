/**
 * Describes print work twice over: as queued jobs with their attempts and last error, and as
 * phases of a staff phone's request.
 */
export type PrintDocType = 'test' | 'receipt' | 'kitchen' | 'report';
export type PrintJobStatus = 'pending' | 'printing' | 'done' | 'failed';

export type PrintJob = {
  id: string;
  docType: PrintDocType;
  status: PrintJobStatus;
  attempts: number;
  lastError: string | null;
  orderId: string | null;
  createdAt: string;
  updatedAt: string;
};

/**
 * Each status needs a number, so one without jobs is 0, not left out.
 */
export type PrintQueueSummary = Record<PrintJobStatus, number>;

// One phase of a print request that came from a staff phone.
export type StationJob = {
  requestId: string;
  orderId: string;
  dailyNumber: number | null;
  tableName: string | null;
  requestedByName: string;
  phase: 'printing' | 'printed' | 'failed';
  errorKey?: string;
};
