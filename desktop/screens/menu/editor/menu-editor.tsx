export { default } from '@screens/kit/not-built-yet';
