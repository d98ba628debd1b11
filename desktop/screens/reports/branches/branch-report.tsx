export { default as BranchReport } from '@screens/kit/not-built-yet';
