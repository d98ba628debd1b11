import { Info } from 'lucide-react';
import { Popover, PopoverContent, PopoverTrigger } from './popover';

// Explains what stands before it: to a mouse that rests on it, and to whoever presses it.
export const InfoMark = ({ text }: { text: string }) => (
  <Popover>
    <PopoverTrigger
      title={text}
      aria-label={text}
      className="relative ml-1 rounded-full align-[-3px] after:absolute after:-inset-3"
    >
      <Info className="size-4" />
    </PopoverTrigger>
    <PopoverContent aria-label={text} className="max-w-80 px-3 py-2 text-sm">
      {text}
    </PopoverContent>
  </Popover>
);
