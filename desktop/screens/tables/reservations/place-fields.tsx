/*
 * Draws the area and table selects of a reservation form and holds no state of its own. The parent
 * passes the current place in, and each choice goes back through onChange as a full pair of ids.
 * Picking an area sends a null table along, so a table of the former area isn't kept. The saved
 * reservation only lends its names, for a held area or table that the board doesn't list.
 */
import type { ReservationForm } from '@core/reservations/reservation-form';
import { Field } from '@screens/kit/field';
import { NamedOptions } from '@screens/kit/options';
import { Select } from '@screens/kit/select';
import type { ReservationDto } from '@shared/domain/reservations/reservation';
import type { BoardArea } from '@shared/records/tables/tables-board';
import { useTranslation } from 'react-i18next';

type Place = Pick<ReservationForm, 'areaId' | 'tableId'>;

export type PlaceFieldsProps = {
  // Null: not read yet, or not readable.
  areas: readonly BoardArea[] | null;
  areasError: string | null;
  // The one that is changed: its place is offered whatever has become of it.
  reservation: ReservationDto | null;
  place: Place;
  onChange: (place: Place) => void;
};

export function PlaceFields({ areas, areasError, reservation, place, onChange }: PlaceFieldsProps) {
  const { t } = useTranslation();
  const { areaId, tableId } = place;
  // A board that was read and has no areas leaves nothing to choose. Null is another case: both
  // selects are drawn but disabled.
  if (areas?.length === 0) return null;

  const tables = areas?.find(({ id }) => id === areaId)?.tables ?? [];
  const areaChoices = withOwn(areas ?? [], areaId, reservation?.areaName);
  // An inactive table stays only while it is the chosen one; once another is picked it drops out.
  const tableChoices = withOwn(
    tables.filter(({ id, active }) => active || id === tableId),
    tableId,
    reservation?.tableName,
  );
  return (
    <>
      <Field label={t('reservations.field.area')} error={areas ? null : areasError}>
        <Select
          size="sm"
          disabled={!areas}
          value={areaId ?? ''}
          onChange={(id) => onChange({ areaId: id || null, tableId: null })}
        >
          <option value="">{t('reservations.anyArea')}</option>
          <NamedOptions rows={areaChoices} />
        </Select>
      </Field>
      <Field label={t('reservations.field.table')}>
        <Select
          size="sm"
          disabled={!areas || !areaId}
          value={tableId ?? ''}
          onChange={(id) => onChange({ areaId, tableId: id || null })}
        >
          <option value="">{t('reservations.noTable')}</option>
          <NamedOptions rows={tableChoices} />
        </Select>
      </Field>
    </>
  );
}

type Choice = { id: string; name: string };

/**
 * Puts the held id in front when the choices lack it, so that the select has an option for its
 * value. Choices a and b with a held c named "Masa 3" give c, a, b. Without an id or a name the
 * choices come back as they are.
 */
const withOwn = (choices: readonly Choice[], id: string | null, name: string | null = null) =>
  id && name && !choices.some((choice) => choice.id === id) ? [{ id, name }, ...choices] : choices;
