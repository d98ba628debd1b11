export { default as ChannelReport } from '@screens/kit/not-built-yet';
