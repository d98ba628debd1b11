import { apiRequest } from '@screens/base/api';

// The cloud counts the maps that a provider charges for. A failure only makes its count a little too low.
export const noteMapLoad = () => void apiRequest('POST', '/maps/usage/map-load');
