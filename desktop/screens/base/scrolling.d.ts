// Browsers answer a scroll with a promise by now, of which TypeScript knows nothing yet. An effect that hands it on breaks
// its screen, since React calls whatever an effect returns; like this it doesn't compile.
type Scrolled = Promise<unknown> | undefined;

interface Element {
  scrollIntoView(how?: boolean | ScrollIntoViewOptions): Scrolled;
  scrollTo(how?: ScrollToOptions): Scrolled;
  scrollBy(how?: ScrollToOptions): Scrolled;
}
