// An order that the cloud refused for good; it waits for an operator's retry or discard.
export type SyncFailure = {
  outboxId: string;
  orderId: string;
  provisionalNumber: number | null;
  errorKey: string;
};

export type SyncStatus = {
  online: boolean;
  pendingCount: number;
  failedCount: number;
  lastSyncAt: string | null;
  lastError: string | null;
  failed: SyncFailure[];
};
