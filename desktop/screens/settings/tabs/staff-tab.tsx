export { default as StaffTab } from '@screens/kit/not-built-yet';
