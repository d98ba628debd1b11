// However often it is asked for while it runs, the task runs once more afterwards. The answer ends with the last run and
// never fails.
export function coalesce(task: () => Promise<unknown>, onError: (error: unknown) => void) {
  let running: Promise<void> | null = null;
  let isWanted = false;

  async function run() {
    while (isWanted) {
      isWanted = false;
      await task().catch(onError);
    }
    running = null;
  }

  return (): Promise<void> => {
    isWanted = true;
    running ??= run();
    return running;
  };
}
