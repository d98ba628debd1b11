import type { Restaurant } from './restaurant';

type Happening = (restaurant: Restaurant) => void;

// What makes the practice restaurant lively when staff try the program; most tests do without it.
export function openEvening() {
  const scenes: Happening[] = [];
  const happenings: Happening[] = [];
  return {
    // What is under way when the evening is opened.
    begins: (scene: Happening) => void scenes.push(scene),
    // What may happen by itself every few minutes.
    mayBring: (happening: Happening) => void happenings.push(happening),
    scenes: scenes as readonly Happening[],
    happenings: happenings as readonly Happening[],
  };
}
