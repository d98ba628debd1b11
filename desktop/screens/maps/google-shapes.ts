import type { GoogleMap, GoogleShape } from './google-maps';
import { keyedShapes } from './keyed-shapes';

// One kind of shape on a Google map, drawn again and again: googleShapes<GoogleCircle>(map, google.Circle)
export const googleShapes = <Options extends object>(
  map: GoogleMap,
  Shape: new (options: Options & { map: GoogleMap }) => GoogleShape<Options>,
) =>
  keyedShapes<Options, GoogleShape<Options>>({
    make: (options) => new Shape({ ...options, map }),
    change: (shape, options) => shape.setOptions(options),
    remove: (shape) => shape.setMap(null),
  });
