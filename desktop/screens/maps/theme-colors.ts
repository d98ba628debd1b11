// Maps don't know CSS variables: they take the theme's colours as texts, at the moment something is drawn.
export const cssToken = (name: string) =>
  getComputedStyle(document.documentElement).getPropertyValue(name).trim();

// The coolest first.
export const heatRampColors = () => [1, 2, 3, 4, 5].map((step) => cssToken(`--heat-${step}`));

// Near enough to see the streets of a zone.
export const HEAT_FOCUS_ZOOM = 15;
