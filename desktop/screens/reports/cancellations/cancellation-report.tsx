export { default as CancellationReport } from '@screens/kit/not-built-yet';
