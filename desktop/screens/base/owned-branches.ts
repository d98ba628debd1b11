import { type BranchSummary, branchListSchema } from '@shared/domain/branches/branches';
import { useCloudRead } from './cloud-read';

const NONE: readonly BranchSummary[] = [];

// The restaurants of the signed-in owner. Null: not known yet; none for staff, and while they can't be read.
export function useOwnedBranches() {
  const { data, errorKey, refresh } = useCloudRead('/branches', branchListSchema);
  return { branches: data?.branches ?? (errorKey ? NONE : null), reload: refresh };
}
