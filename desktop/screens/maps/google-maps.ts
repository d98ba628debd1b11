import type { MapPoint } from '@shared/domain/delivery/distance';
import { noteMapLoad } from './map-load';

// What our maps use of Google's library, which comes from its own server at run time.

export type GoogleMap = GooglePressed & {
  // `idle`: what it was told last can be read from it. Before, it answers the old zoom.
  addListener(event: 'idle' | 'zoom_changed', tell: () => void): { remove(): void };
  getZoom(): number | undefined;
  setZoom(zoom: number): void;
  setCenter(center: MapPoint): void;
  panTo(center: MapPoint): void;
  moveCamera(camera: Partial<Pick<GoogleMapOptions, 'center' | 'zoom'>>): void;
  setOptions(options: Partial<GoogleMapOptions>): void;
  fitBounds(
    bounds: GoogleBounds,
    padding: number | { top: number; right: number; bottom: number; left: number },
  ): void;
};

export type GoogleMapOptions = {
  center: MapPoint;
  zoom: number;
  styles: readonly GoogleStyleRule[];
  disableDefaultUI: true;
  gestureHandling: 'greedy' | 'none';
};

type GooglePressed = {
  addListener(
    event: 'click' | 'dragend',
    tell: (event: { latLng: { lat(): number; lng(): number } }) => void,
  ): { remove(): void };
};

export type GoogleStyleRule = {
  featureType?: string;
  elementType?: string;
  stylers: readonly { color?: string; visibility?: 'off' }[];
};

type GoogleBounds = { extend(point: MapPoint): void };

// A marker, a line or a circle. Null takes it off its map.
export type GoogleShape<Options = never> = {
  setMap(map: GoogleMap | null): void;
  setOptions(options: Options): void;
};

export type GoogleLine = {
  path: readonly MapPoint[];
  strokeColor: string;
  strokeOpacity: number;
  strokeWeight: number;
  // Marks along the line.
  icons?: readonly { icon: GoogleSymbol; offset: string; repeat: string }[];
  clickable: false;
  zIndex: number;
};

type GoogleSymbol = { path: string; strokeColor: string; strokeOpacity: number; scale: number };

// In metres, so that it grows with the map.
export type GoogleCircle = {
  center: MapPoint;
  radius: number;
  strokeColor: string;
  strokeOpacity: number;
  strokeWeight: number;
  fillColor: string;
  fillOpacity: number;
  clickable: false;
  zIndex: number;
};

// In pixels, whatever the zoom.
export type GoogleDot = {
  path: number;
  scale: number;
  fillColor?: string;
  fillOpacity?: number;
  strokeColor?: string;
  strokeWeight?: number;
  // Where the label stands, in units of the dot.
  labelOrigin?: object;
};

export type GoogleMarker = {
  position: MapPoint;
  icon: { url: string; scaledSize: object; anchor: object } | GoogleDot;
  label?: { text: string; color: string; fontSize: string; fontWeight: string };
  title?: string;
  opacity?: number;
  clickable?: boolean;
  draggable?: boolean;
  zIndex: number;
};

// Page elements of our own on a map. Its owner fills in the first three.
type GoogleOverlay = {
  onAdd: () => void;
  draw: () => void;
  onRemove: () => void;
  getPanes(): { floatPane: HTMLElement } | null;
  // Missing until the overlay is on its map.
  getProjection(): { fromLatLngToDivPixel(place: object): { x: number; y: number } | null } | undefined;
  setMap(map: GoogleMap | null): void;
};

export type GoogleMaps = {
  importLibrary(name: string): Promise<unknown>;
  Map: new (frame: HTMLElement, options: GoogleMapOptions) => GoogleMap;
  Marker: new (
    options: GoogleMarker & { map: GoogleMap },
  ) => GoogleShape<Partial<GoogleMarker>> & GooglePressed;
  Circle: new (options: GoogleCircle & { map: GoogleMap }) => GoogleShape<GoogleCircle>;
  Polyline: new (options: GoogleLine & { map: GoogleMap }) => GoogleShape<GoogleLine>;
  OverlayView: new () => GoogleOverlay;
  LatLng: new (lat: number, lng: number) => object;
  LatLngBounds: new () => GoogleBounds;
  Size: new (width: number, height: number) => object;
  Point: new (x: number, y: number) => object;
  SymbolPath: { CIRCLE: number };
  geometry: { encoding: { decodePath(encoded: string): readonly MapPoint[] } };
};

declare global {
  var google: { maps?: GoogleMaps } | undefined;
  var gm_authFailure: () => void;
}

export const BOOTSTRAP_TIMEOUT_MS = 10_000;
const BOOTSTRAP_CHECK_MS = 50;
const LIBRARIES = ['maps', 'marker', 'geometry'];

const SCRIPT_FAILED = 'maps.script_failed';

export const hasImportLibrary = () => typeof globalThis.google?.maps?.importLibrary === 'function';

export function injectScript(apiKey: string): Promise<void> {
  const query = new URLSearchParams({
    key: apiKey,
    v: 'weekly',
    language: 'tr',
    region: 'TR',
    loading: 'async',
  });
  const script = document.createElement('script');
  script.async = true;
  script.src = `https://maps.googleapis.com/maps/api/js?${query}`;
  return new Promise((resolve, reject) => {
    script.onload = () => resolve();
    script.onerror = () => reject(new Error(SCRIPT_FAILED));
    document.head.append(script);
  });
}

// The script is there some time before what it sets up.
export async function awaitBootstrap(): Promise<void> {
  const giveUpAt = Date.now() + BOOTSTRAP_TIMEOUT_MS;
  while (!hasImportLibrary()) {
    if (Date.now() > giveUpAt) throw new Error(SCRIPT_FAILED);
    await new Promise((resolve) => setTimeout(resolve, BOOTSTRAP_CHECK_MS));
  }
}

async function load(apiKey: string): Promise<GoogleMaps> {
  if (!hasImportLibrary()) {
    await injectScript(apiKey);
    await awaitBootstrap();
    noteMapLoad();
  }
  const maps = globalThis.google!.maps!;
  for (const library of LIBRARIES) await maps.importLibrary(library);
  return maps;
}

let loader: Promise<GoogleMaps> | null = null;

// Once for the whole window: a new key counts after the next start. After a failure the next map tries again, unless Google
// has refused the key.
export function loadGoogleMaps(apiKey: string): Promise<GoogleMaps> {
  loader ??= load(apiKey).catch((error) => {
    loader = null;
    throw error instanceof Error ? error : new Error(SCRIPT_FAILED);
  });
  return loader;
}

const openMaps = new Set<(error: Error) => void>();

// `tell` hears that Google has refused the key. Answers how to stop.
export function onKeyRefused(tell: (error: Error) => void): () => void {
  openMaps.add(tell);
  return () => void openMaps.delete(tell);
}

// Google refuses a key only once a map is open, which it covers with a grey box. It calls this by its name.
globalThis.gm_authFailure = () => {
  const refusal = new Error(SCRIPT_FAILED);
  loader = Promise.reject(refusal);
  loader.catch(() => {});
  for (const tell of openMaps) tell(refusal);
};
