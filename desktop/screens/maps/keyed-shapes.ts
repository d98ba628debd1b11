type ShapeKind<Look, Shape> = {
  make: (look: Look) => Shape;
  change: (shape: Shape, look: Look) => void;
  remove: (shape: Shape) => void;
};

// Brings what a map shows up to date, key by key: a shape is made once and then only changed, so that nothing flickers.
export function keyedShapes<Look, Shape>({ make, change, remove }: ShapeKind<Look, Shape>) {
  const shown = new Map<string, Shape>();
  return (wanted: ReadonlyMap<string, Look>) => {
    for (const [key, shape] of shown) {
      if (wanted.has(key)) continue;
      remove(shape);
      shown.delete(key);
    }
    for (const [key, look] of wanted) {
      const shape = shown.get(key);
      if (shape) change(shape, look);
      else shown.set(key, make(look));
    }
  };
}
