const numbersOf = (version: string) =>
  (/(\d+)\.(\d+)\.(\d+)/.exec(version) ?? [0, 0, 0, 0]).slice(1).map(Number);

// The offered version is the running one or an older one.
export function isInstalled(offered: string, running: string): boolean {
  const installed = numbersOf(running);
  const difference = numbersOf(offered)
    .map((number, index) => number - installed[index]!)
    .find((difference) => difference !== 0);
  return difference === undefined || difference < 0;
}
