import { Info, TriangleAlert } from 'lucide-react';
import { classes } from './classes';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

type InfoMarkProps = { text: string; isWarning?: boolean };

// Explains what stands before it: to a mouse that rests on it, and to whoever presses it.
export const InfoMark = ({ text, isWarning = false }: InfoMarkProps) => (
  <Popover>
    <PopoverTrigger
      title={text}
      aria-label={text}
      className={classes(
        'relative ml-1 rounded-full align-[-3px] after:absolute after:-inset-3',
        isWarning && 'text-warn',
      )}
    >
      {isWarning ? <TriangleAlert className="size-4" /> : <Info className="size-4" />}
    </PopoverTrigger>
    <PopoverContent aria-label={text} className="max-w-80 px-3 py-2 text-sm">
      {text}
    </PopoverContent>
  </Popover>
);
