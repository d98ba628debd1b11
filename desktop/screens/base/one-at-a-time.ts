// For readings that many things ask for at once. Whoever asks while `work` runs waits for the next run,
// which begins after this one and serves all who have asked meanwhile.
export function oneAtATime(work: () => Promise<unknown>): () => Promise<void> {
  let running: Promise<void> | null = null;
  let next: Promise<void> | null = null;

  function run(): Promise<void> {
    next = null;
    running = work()
      .then(() => {})
      .finally(() => {
        if (!next) running = null;
      });
    return running;
  }

  return () => {
    if (!running) return run();
    next ??= running.then(run, run);
    return next;
  };
}
