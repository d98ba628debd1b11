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

// Makes shapes on a Google map, one after the other; what it answers takes them off again. Where one can't be made, none
// stays: the next screen gets the same map.
export function putShapes(shapes: Iterable<Pick<GoogleShape, 'setMap'>>): () => void {
  const put: Pick<GoogleShape, 'setMap'>[] = [];
  function wipe() {
    for (const shape of put) shape.setMap(null);
  }
  try {
    for (const shape of shapes) put.push(shape);
  } catch (error) {
    wipe();
    throw error;
  }
  return wipe;
}
