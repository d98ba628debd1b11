/*
 * Lets staff arrange the tables of one area on its plan, set their shape and choose the picture
 * beneath. Rows and picture belong to the parent: each edit goes out through `onChange` or
 * `onDraw` and comes back as props. The only state here is the key of the selected table. The rows
 * are split into placed ones, drawn by `TablePlan`, and unplaced ones, listed beside it with a
 * button that puts them on the plan.
 */
import { placeRow, type Rows, rowsOfArea, type SheetRow, updateRow } from '@core/tables/floor-sheet';
import { nextFreeSpot } from '@core/tables/free-spot';
import { isPlaced } from '@core/tables/plan-geometry';
import { formatMoney } from '@screens/base/format';
import { Badge } from '@screens/kit/badge';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { classes } from '@screens/kit/classes';
import { downscaleImageFile } from '@screens/kit/pictures/downscale-image-file';
import { PictureButton } from '@screens/kit/pictures/picture-button';
import { Segmented } from '@screens/kit/segmented';
import { TABLE_SHAPES } from '@shared/records/tables/table-areas';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { type ReactNode, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { usePlanImage } from '../../plan/plan-image';
import type { PlanTile } from '../../plan/plan-tile';
import { TablePlan } from '../../plan/table-plan';
import type { Bills } from '../tables-sheet';

/**
 * 26,214,400 bytes, measured on the chosen file and not on the smaller picture made from it.
 */
const MAX_UPLOAD_BYTES = 25 * 1024 * 1024;
const RESERVED_PX = 230;

type PlanEditorProps = {
  area: BoardArea;
  /**
   * The rows of all areas; those of this one are picked out below.
   */
  rows: Rows;
  /**
   * Looked up by table id, for the amount on an occupied tile.
   */
  bills: Bills;
  // The picture that was chosen here and isn't saved yet; null: taken away, undefined: none was.
  drawnImage: string | null | undefined;
  /**
   * Turns off moving, placing and the buttons; a tap on a tile can still select it.
   */
  isBusy: boolean;
  /**
   * Takes a step from rows to rows and not a finished list, so the receiver can apply it to its
   * newest rows. The step gets the rows of every area and must return them all.
   */
  onChange: (next: (rows: Rows) => Rows) => void;
  onDraw: (image: string | null) => void;
  /**
   * Takes a translation key, not a text.
   */
  onError: (errorKey: string) => void;
};

/**
 * A row whose name is empty or blank still needs something to show on its tile and in the list.
 */
const nameOf = ({ name }: SheetRow) => name.trim() || '…';

export function PlanEditor({
  area,
  rows,
  bills,
  drawnImage,
  isBusy,
  onChange,
  onDraw,
  onError,
}: PlanEditorProps) {
  const { t } = useTranslation();
  const box = useRef<HTMLDivElement>(null);
  // The row's key and not its id, since a table that isn't saved yet has no id. The plan gets the
  // key as the tile's id for the same reason.
  const [selectedKey, setSelectedKey] = useState<string | null>(null);
  const storedImage = usePlanImage(area.id, area.planVersion);
  // Only undefined falls back on the stored picture. With `??` a picture that was just taken away
  // would show again, because null means exactly that.
  const image = drawnImage === undefined ? storedImage : drawnImage;

  const own = rowsOfArea(rows, area.id);
  const placed = own.filter(isPlaced);
  const unplaced = own.filter((row) => !isPlaced(row));
  // Looked up anew on each render, so the panel shows the row's latest values. If the key isn't
  // among this area's rows, as after a change of area, nothing is selected.
  const selected = own.find(({ key }) => key === selectedKey) ?? null;

  // Gives a tile its state and its second line.
  function look({ id, active }: SheetRow): Pick<PlanTile, 'state' | 'line'> {
    const bill = bills.get(id ?? '');
    // Comes before the bill: an inactive table shows as closed even if a bill is found for it.
    if (!active) return { state: 'closed', line: t('tables.closedTile') };
    if (bill) return { state: 'open', line: formatMoney(bill.grandTotalKurus) };
    return { state: 'free', line: t('tables.emptyTile') };
  }

  // Puts an unplaced table on a spot that `nextFreeSpot` picks from the tables already placed and
  // the size of the plan.
  function place(key: string) {
    // Measured at the press, so the present size of the plan counts; without a mounted box both
    // sides are 0.
    const { width = 0, height = 0 } = box.current?.getBoundingClientRect() ?? {};
    const spot = nextFreeSpot(
      placed.map(({ planX, planY }) => ({ x: planX, y: planY })),
      { width, height },
    );
    onChange((all) => placeRow(all, key, spot));
    // Selects the table at once, so its shape can be set without another tap.
    setSelectedKey(key);
  }

  // Turns the chosen file into a smaller picture and hands it to the draft; on failure the picture
  // stays as it was.
  async function take(chosen: File) {
    // Checked before the file is decoded, which is the costly part for a large picture.
    if (chosen.size > MAX_UPLOAD_BYTES) return onError('tablesAdmin.plan.imageTooBig');
    try {
      onDraw(await downscaleImageFile(chosen));
    } catch {
      onError('tablesAdmin.plan.imageFailed');
    }
  }

  return (
    <div className="flex items-stretch gap-2 xl:gap-4">
      <Card aria-label={t('tablesAdmin.plan.view')} className="min-w-0 flex-1 p-2 xl:p-4">
        <TablePlan
          ariaLabel={t('tablesAdmin.plan.canvasFor', { area: area.name })}
          tables={placed.map((row) => ({ ...row, id: row.key, name: nameOf(row), ...look(row) }))}
          image={image}
          editable={!isBusy}
          selectedId={selected?.key}
          reservedPx={RESERVED_PX}
          boxRef={box}
          onMove={(key, point) => onChange((all) => placeRow(all, key, point))}
          onTap={(key) => setSelectedKey((current) => (current === key ? null : key))}
        />
      </Card>
      <Card className="w-75 shrink-0 gap-0 py-0">
        <Section title={t('tablesAdmin.plan.unplaced')} value={<Badge>{unplaced.length}</Badge>}>
          {unplaced.length === 0 && <p className="text-sm">{t('tablesAdmin.plan.allPlaced')}</p>}
          <ul className="-mx-2 flex max-h-66 flex-col overflow-y-auto">
            {unplaced.map((row) => (
              <li key={row.key}>
                <button
                  type="button"
                  disabled={isBusy}
                  onClick={() => place(row.key)}
                  className="flex h-11 w-full items-center justify-between gap-2 rounded-control px-2 hover:bg-wash disabled:opacity-50"
                >
                  <span className="truncate text-lg font-semibold">{nameOf(row)}</span>
                  <span className="text-sm font-semibold text-accent">{t('tablesAdmin.plan.place')}</span>
                </button>
              </li>
            ))}
          </ul>
        </Section>
        <Section
          title={t('tablesAdmin.plan.selected')}
          value={<b className="truncate text-lg font-semibold text-ink">{selected?.name}</b>}
        >
          {selected ? (
            <>
              <Segmented
                label={t('tablesAdmin.plan.shape')}
                options={TABLE_SHAPES.map((value) => ({
                  value,
                  label: t(`tablesAdmin.plan.shapes.${value}`),
                }))}
                value={selected.shape}
                disabled={isBusy}
                onChange={(shape) => onChange((all) => updateRow(all, selected.key, { shape }))}
              />
              <Button
                variant="outline"
                size="sm"
                disabled={isBusy}
                onClick={() => {
                  // Null in place of a spot takes the table off the plan; the row itself is kept.
                  onChange((all) => placeRow(all, selected.key, null));
                  // Needed because `selected` is searched among all rows of the area, so an
                  // unplaced table would otherwise stay selected.
                  setSelectedKey(null);
                }}
              >
                {t('tablesAdmin.plan.unplace')}
              </Button>
            </>
          ) : (
            <p className="text-sm">{t('tablesAdmin.plan.none')}</p>
          )}
        </Section>
        <Section title={t('tablesAdmin.plan.image')} className="mt-auto">
          <PictureButton busyText={t('common.loading')} disabled={isBusy} onPick={take}>
            {image ? t('tablesAdmin.plan.replace') : t('tablesAdmin.plan.upload')}
          </PictureButton>
          {image && (
            <Button variant="ghost" size="sm" disabled={isBusy} onClick={() => onDraw(null)}>
              {t('tablesAdmin.plan.remove')}
            </Button>
          )}
        </Section>
      </Card>
    </div>
  );
}

type SectionProps = { title: string; value?: ReactNode; className?: string; children: ReactNode };

/**
 * One block of the side panel, with a line above it unless it comes first; `value` stands at the
 * right of the title.
 */
const Section = ({ title, value, className, children }: SectionProps) => (
  <section className={classes('flex flex-col gap-2 border-t p-4 first:border-0', className)}>
    <h2 className="flex items-center justify-between gap-2 text-sm font-medium text-dim">
      {title} {value}
    </h2>
    {children}
  </section>
);
