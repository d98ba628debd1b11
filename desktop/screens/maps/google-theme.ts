/*
 * Picks the style rules of a Google map by theme and hands them to an open map whenever the map or
 * the theme changes. Both themes hide points of interest and transit; the light one otherwise
 * keeps Google's own colours.
 */
import { useEffectiveTheme } from '@screens/theme/theme';
import type { Theme } from '@screens/theme/theme-controller';
import { useEffect } from 'react';
import type { GoogleMap, GoogleStyleRule } from './google-maps';

const ground = (featureType: string, color: string): GoogleStyleRule => ({
  featureType,
  elementType: 'geometry',
  stylers: [{ color }],
});

const WITHOUT_SHOPS_AND_STOPS: readonly GoogleStyleRule[] = [
  { featureType: 'poi', stylers: [{ visibility: 'off' }] },
  { featureType: 'transit', stylers: [{ visibility: 'off' }] },
];

/**
 * Where several rules match, the later one wins, so the general colours stand before those of
 * roads and water.
 */
const DARK: readonly GoogleStyleRule[] = [
  { elementType: 'geometry', stylers: [{ color: '#1c1f26' }] },
  { elementType: 'labels.text.fill', stylers: [{ color: '#9aa3b2' }] },
  { elementType: 'labels.text.stroke', stylers: [{ color: '#1c1f26' }] },
  ground('road', '#2b303b'),
  ground('road.arterial', '#343a47'),
  ground('road.highway', '#3f4656'),
  ground('water', '#0f2233'),
  ...WITHOUT_SHOPS_AND_STOPS,
];

export const mapStylesFor = (theme: Theme) => (theme === 'light' ? WITHOUT_SHOPS_AND_STOPS : DARK);

// Keeps an open map in step with the light or dark theme.
export function useGoogleMapTheme(map: GoogleMap | null) {
  const theme = useEffectiveTheme();
  // Without `void` the effect could return something that React would take for a cleanup.
  useEffect(() => void map?.setOptions({ styles: mapStylesFor(theme) }), [map, theme]);
}
