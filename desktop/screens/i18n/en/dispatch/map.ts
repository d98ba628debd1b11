/*
 * English texts for the dispatch map: travel times, courier states, zoom buttons and the legend.
 */
import type { map as turkish } from '../../tr/dispatch/map';

/**
 * The '~' has a meaning that etaLegend explains: 12 reads '12 min' when counted from the courier
 * and '~12 min' when estimated from the shop. routeLegend and pinLegend describe line styles,
 * colours and badges in words, so a change in how the map is drawn means rewording them too.
 */
export const map: typeof turkish = {
  addresses: 'Order addresses',
  customerNames: 'Customer names',
  etaLive: '{{count}} min',
  etaShop: '~{{count}} min',
  etaLiveTitle: '{{count}} min from the courier',
  etaLiveAgeingTitle: '{{count}} min from the courier (fix ageing)',
  etaShopTitle: '~{{count}} min from the shop (no courier position)',
  legendTitle: 'What the markers mean',
  etaLegend: 'Times are from the courier; a leading ~ is an estimate from the shop.',
  routeLegend:
    "The thick line is the courier's road: a leg in the courier's colour goes to the shop for the packages, then each leg takes the colour of the order it heads to, and grey dashes return to the shop. The thin line is the route from the shop to that order, in its colour. No line is drawn when the road is unknown.",
  courierStale: '{{name}} · position stale',
  clearIsolation: 'Show all',
  isolated: 'Only {{name}}',
  returnEta: 'Back at the shop in ~{{minutes}} min · {{time}}',
  zoomIn: 'Zoom in',
  zoomOut: 'Zoom out',
  stopTitle: 'stop {{step}} of {{total}}',
  pinLegend:
    'Each order has its own colour: a filled badge is with a courier, a hollow one is waiting; the small corner number is the visit order.',
  courierOffShift: '{{name}} · off shift',
};
