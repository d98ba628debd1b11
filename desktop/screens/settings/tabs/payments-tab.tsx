export { default as PaymentsTab } from '@screens/kit/not-built-yet';
