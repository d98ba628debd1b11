/*
 * Renders a button that opens a menu with one item for each export kind, and hands the picked kind
 * to its owner. It exports nothing itself: the owner runs the work and can rest the button through
 * `disabled` meanwhile. The arrow keys are heard once, on the box around the items, and move the
 * focus from the item that has it.
 */
import { ChevronDown, Download, FileSpreadsheet, FileText, Sheet } from 'lucide-react';
import { type KeyboardEvent, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Button } from '../button';
import { Popover, PopoverContent, PopoverTrigger } from '../popover';
import { REPORT_EXPORT_KINDS, type ReportExportKind } from './use-report-export';

/**
 * Needs an entry for each kind in `REPORT_EXPORT_KINDS`, since the items look their icon up here.
 */
const ICONS = { csv: Sheet, xlsx: FileSpreadsheet, pdf: FileText };

type ReportExportMenuProps = {
  label?: string;
  disabled?: boolean;
  onPick: (kind: ReportExportKind) => void;
  className?: string;
};

export function ReportExportMenu({ label, disabled, onPick, className }: ReportExportMenuProps) {
  const { t } = useTranslation();
  const [isOpen, setIsOpen] = useState(false);

  // The popover is controlled by `isOpen`, so a pick has to close it here.
  function pick(kind: ReportExportKind) {
    setIsOpen(false);
    onPick(kind);
  }

  return (
    <Popover open={isOpen} onOpenChange={setIsOpen}>
      <PopoverTrigger asChild>
        <Button variant="outline" size="sm" aria-haspopup="menu" disabled={disabled} className={className}>
          <Download />
          {label ?? t('reports.export.button')}
          <ChevronDown />
        </Button>
      </PopoverTrigger>
      <PopoverContent align="start" aria-label={t('reports.export.menu')}>
        <div
          role="menu"
          aria-label={t('reports.export.menu')}
          onKeyDown={moveFocus}
          className="flex flex-col"
        >
          {REPORT_EXPORT_KINDS.map((kind) => {
            const Icon = ICONS[kind];
            return (
              <Button
                key={kind}
                role="menuitem"
                variant="ghost"
                size="sm"
                onClick={() => pick(kind)}
                className="justify-start text-ink"
              >
                <Icon className="text-dim" />
                {t(`reports.export.kind.${kind}`)}
              </Button>
            );
          })}
        </div>
      </PopoverContent>
    </Popover>
  );
}

const NEIGHBOURS: Record<string, 'previousElementSibling' | 'nextElementSibling'> = {
  ArrowUp: 'previousElementSibling',
  ArrowDown: 'nextElementSibling',
};

/**
 * The key bubbles up from the focused item, which is `target`: ArrowDown on the first item focuses
 * the second. At either end there is no sibling, so the focus stays instead of going round.
 */
function moveFocus({ key, target }: KeyboardEvent) {
  const neighbour = NEIGHBOURS[key] && (target as Element)[NEIGHBOURS[key]];
  if (neighbour instanceof HTMLElement) neighbour.focus();
}
