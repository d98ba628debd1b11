import { type ComponentType, useEffect, useReducer, useState } from 'react';

type Load<Props> = () => Promise<{ default: ComponentType<Props> }>;

// A screen in a file of its own. React's `lazy` would hold it back for 300 ms after its file has come.
export function lazyScreen<Props extends object>(load: Load<Props>) {
  let Screen: ComponentType<Props> | null = null;

  async function fetchScreen() {
    Screen ??= (await load()).default;
  }

  function LazyScreen(props: Props) {
    const [, drawAgain] = useReducer((count: number) => count + 1, 0);
    const [failure, setFailure] = useState<unknown>(null);
    // The file may come between this drawing and its effect.
    const isDrawn = Screen !== null;
    useEffect(() => {
      if (!isDrawn) fetchScreen().then(drawAgain, setFailure);
    }, [isDrawn]);

    // Left to the guard around every screen.
    if (failure) throw failure;
    return Screen && <Screen {...props} />;
  }

  return Object.assign(LazyScreen, { fetchScreen });
}
