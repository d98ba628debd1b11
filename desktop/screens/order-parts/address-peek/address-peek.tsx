/*
 * Wraps a cell's shortened address in a button that opens a card with the whole of it. AddressPeek
 * looks at the trimmed text to decide whether there is a button at all; without an address the
 * children stand alone. PeekTrigger takes the open state and two sets of handlers from usePeek,
 * one for the button and one for the card. The card's words are worked out when PeekCard is drawn,
 * so closed cells do none of that work.
 */
import { classes } from '@screens/kit/classes';
import { Popover, PopoverAnchor, PopoverContent } from '@screens/kit/popover';
import { type ComponentProps, type ReactNode, type RefObject, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { addressPeekContent, type PeekAddress, type PeekContent } from './peek-content';
import { usePeek } from './use-peek';

type AddressPeekProps = {
  source: PeekAddress;
  children: ReactNode;
  // Stands beside what opens the card.
  end?: ReactNode;
  className?: string;
  triggerClassName?: string;
  side?: 'top' | 'right' | 'bottom' | 'left';
};

// A cell that shows an address cut short, and the whole of it in a card when staff rest on it or press it.
export function AddressPeek({ source, children, end, className, ...card }: AddressPeekProps) {
  // The card is anchored to the whole cell, `end` included, and not to the button, so its place
  // doesn't shift with the width of the button's text.
  const cell = useRef<HTMLDivElement>(null);
  return (
    <div ref={cell} className={className}>
      {source.addressText?.trim() ? (
        <PeekTrigger source={source} cell={cell} {...card}>
          {children}
        </PeekTrigger>
      ) : (
        children
      )}
      {end}
    </div>
  );
}

type PeekTriggerProps = Omit<AddressPeekProps, 'end' | 'className'> & {
  cell: RefObject<HTMLDivElement | null>;
};

// The board has hundreds of these: all but the button is there only while a card is open.
function PeekTrigger({ source, cell, children, triggerClassName, side = 'right' }: PeekTriggerProps) {
  const { open, onOpenChange, triggerProps, contentProps } = usePeek();
  return (
    <>
      <button
        type="button"
        aria-haspopup="dialog"
        aria-expanded={open}
        className={classes('text-left', triggerClassName)}
        {...triggerProps}
      >
        {children}
      </button>
      {open && (
        <Popover open onOpenChange={onOpenChange}>
          <PopoverAnchor virtualRef={cell as RefObject<HTMLDivElement>} />
          <PeekCard source={source} side={side} {...contentProps} />
        </Popover>
      )}
    </>
  );
}

type PeekCardProps = ComponentProps<typeof PopoverContent> & { source: PeekAddress };

/**
 * What the caller passes is spread after the defaults, so a className given here would replace the
 * width and padding, not add to them.
 */
function PeekCard({ source, ...card }: PeekCardProps) {
  const { t, i18n } = useTranslation();
  const content = addressPeekContent(source, t, i18n.language);
  return (
    content && (
      <PopoverContent
        align="start"
        hideWhenDetached
        aria-label={t('addressPeek.label')}
        className="w-80 p-4"
        {...card}
      >
        <PeekText {...content} />
      </PopoverContent>
    )
  );
}

/**
 * Each kind comes at most once in `meta`, which is why it can serve as the key of its row.
 */
function PeekText({ address, details, meta }: PeekContent) {
  const { t } = useTranslation();
  return (
    <>
      <p className="text-lg font-semibold wrap-anywhere">{address}</p>
      {details && <p className="mt-1 text-sm">{details}</p>}
      {meta.length > 0 && (
        <dl className="mt-3 flex flex-col gap-2 border-t pt-3">
          {meta.map(({ kind, value }) => (
            <div key={kind}>
              <dt className="text-xs text-dim">{t(`addressPeek.${kind}`)}</dt>
              <dd className="text-sm wrap-anywhere">{value}</dd>
            </div>
          ))}
        </dl>
      )}
    </>
  );
}
