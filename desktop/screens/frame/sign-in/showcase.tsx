/*
 * Shows a poster whose slides fade into one another in turn, above a row of dots. A single index,
 * moved on by a timer, drives both: it picks the slide that is opaque and the dot that is wide and
 * coloured. Slides and dots are drawn from the same list, so they can't differ in number or
 * accent.
 */
import { classes } from '@screens/kit/classes';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';

const SLIDE_EVERY_MS = 5000;

/**
 * The number is part of the text keys, auth.slides.0 to auth.slides.2. It also has to equal the
 * position in the list, because useSlide counts positions and the poster compares the two.
 */
const SLIDES = [
  { slide: 0, accent: '#f27a1a' },
  { slide: 1, accent: '#3f8cff' },
  { slide: 2, accent: '#37b26c' },
] as const;

// A poster beside the form, for the eye only.
export function Showcase() {
  const active = useSlide();
  return (
    <div
      aria-hidden
      className="relative flex flex-1 flex-col justify-end overflow-clip rounded-dialog bg-poster-bg p-12 text-poster-text max-lg:hidden"
    >
      <Tiles />
      <div className="relative grid">
        {SLIDES.map(({ slide, accent }) => (
          <Slide key={slide} slide={slide} accent={accent} isActive={slide === active} />
        ))}
      </div>
      <div className="relative mt-8 flex gap-2">
        {SLIDES.map(({ slide, accent }) => (
          <span
            key={slide}
            className={classes(
              'h-1.5 rounded-full transition-all duration-(--open)',
              slide === active ? 'w-6' : 'w-1.5 bg-poster-text-dim/40',
            )}
            style={slide === active ? { background: accent } : undefined}
          />
        ))}
      </div>
    </div>
  );
}

// The wall of an old kitchen: stars, and the crosses between them. It ends a pixel inside the poster, so that its rim
// doesn't shine through where it has faded out.
function Tiles() {
  // Fill and stroke are set on the svg and reach the path by inheritance; the rect overrides both
  // with attributes of its own. It finds the pattern by its id, which has to stay unique in the
  // page.
  return (
    <>
      <div className="absolute inset-px overflow-clip rounded-[inherit]">
        <svg aria-hidden className="size-full fill-poster-accent/12 stroke-poster-accent">
          <pattern id="tiles" width="96" height="96" patternUnits="userSpaceOnUse">
            <path d="M48 0l14 14h20v20l14 14-14 14v20H62L48 96 34 82H14V62L0 48l14-14V14h20z" />
          </pattern>
          <rect width="100%" height="100%" fill="url(#tiles)" stroke="none" />
        </svg>
      </div>
      {/* A mask would fade them out as well, but the first picture would wait for it. */}
      <div className="absolute inset-0 bg-linear-[200deg,transparent,var(--poster-bg)_62%]" />
    </>
  );
}

/**
 * Counts 0, 1, 2 and begins again, since (2 + 1) % 3 is 0.
 */
function useSlide() {
  const [active, setActive] = useState(0);
  useEffect(() => {
    // Whoever asks the system for less motion keeps the first slide. This is read on mount only.
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    // The effect runs once, so it would see active as 0 for good; the updater gets the current
    // slide instead.
    const timer = setInterval(() => setActive((slide) => (slide + 1) % SLIDES.length), SLIDE_EVERY_MS);
    // Without this, the timer would go on after the poster is gone.
    return () => clearInterval(timer);
  }, []);
  return active;
}

type SlideProps = { slide: 0 | 1 | 2; accent: string; isActive: boolean };

/**
 * All slides share one grid cell and stay mounted, so the cell is as tall as the longest text and
 * nothing jumps when they change.
 */
function Slide({ slide, accent, isActive }: SlideProps) {
  const { t } = useTranslation();
  const text = (part: 'label' | 'title' | 'body' | 'foot') => t(`auth.slides.${slide}.${part}`);
  return (
    <div
      className={classes(
        'col-start-1 row-start-1 flex max-w-140 flex-col justify-end gap-4 transition-opacity duration-(--open)',
        !isActive && 'opacity-0',
      )}
    >
      <p className="flex items-center gap-2.5 text-sm font-semibold">
        <span className="size-2.5 rounded-full" style={{ background: accent }} />
        {text('label')}
      </p>
      <p className="text-2xl font-semibold text-balance">{text('title')}</p>
      <p className="text-lg text-poster-text-dim">{text('body')}</p>
      <p className="text-sm">{text('foot')}</p>
    </div>
  );
}
