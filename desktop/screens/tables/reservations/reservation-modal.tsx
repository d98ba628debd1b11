/*
 * Lets staff enter a new reservation or change a saved one in a single form. What is typed lives
 * in local state, and every render turns it into an input that is either ready to send or missing.
 * Submitting wraps the fitting request, a change or a new booking, in a function and hands that to
 * the parent, which decides when it runs and when the dialog closes. The parent's isBusy comes
 * back to hold off a second submit.
 */
import {
  durationChoices,
  newReservationForm,
  type ReservationForm,
  reservationForm,
  reservationInput,
} from '@core/reservations/reservation-form';
import { comingDay } from '@core/typed-day';
import { createsOneRow } from '@screens/base/creates-one-row';
import { DateInput } from '@screens/kit/date-input';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { ActionRow, Modal } from '@screens/kit/modal';
import { NumberInput } from '@screens/kit/number-input';
import { Options } from '@screens/kit/options';
import { TimeSelect } from '@screens/kit/period/time-select';
import { Select } from '@screens/kit/select';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import {
  RESERVATION_NAME_MAX,
  RESERVATION_NOTE_MAX,
  RESERVATION_PARTY_MAX,
  type ReservationDto,
} from '@shared/domain/reservations/reservation';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { GuestPhone } from './guest-phone';
import { PlaceFields, type PlaceFieldsProps } from './place-fields';
import { changeReservation, newReservation, type SavedReservation } from './reservation-requests';

/**
 * The place props go on to PlaceFields as they are. A null reservation means a new one, and that
 * choice runs through the title, the first form, the focus and the request.
 */
export type ReservationModalProps = Pick<PlaceFieldsProps, 'areas' | 'areasError' | 'reservation'> & {
  // The day on show, for a new one.
  day: string;
  /**
   * Compared with day as text, which follows the calendar for year-month-day dates. With day
   * 2026-12-24 and today 2026-12-25, a new form starts on 2026-12-25.
   */
  today: string;
  isBusy: boolean;
  /**
   * Takes the work as a function, not as a running promise, so nothing is sent until the parent
   * calls it. The work gives null when a saved reservation has no changes to send.
   */
  onSave: (save: () => Promise<SavedReservation | null>) => Promise<unknown>;
  onClose: () => void;
};

// Nobody books for a day that is over: the screen may have stayed open overnight.
const firstForm = (reservation: ReservationDto | null, day: string, today: string) =>
  reservation
    ? reservationForm(reservation)
    : newReservationForm(day < today ? today : day, today, new Date());

export function ReservationModal(props: ReservationModalProps) {
  const { reservation, day, today, areas, areasError, isBusy, onSave, onClose } = props;
  const { t } = useTranslation();
  // Filled once: neither midnight nor another till's change takes away what staff have typed.
  const [form, setForm] = useState(() => firstForm(reservation, day, today));
  // React calls createsOneRow once, on the first render, and keeps what it returns. Every attempt
  // from this dialog thus goes through the same book, which can look for a booking whose answer
  // was lost before sending it again. Made anew on each render, it would forget the earlier
  // attempt and could book the guests twice.
  const [book] = useState(createsOneRow<ReservationDto>);
  // Worked out from the form on each render. While it is missing, the submit button is disabled
  // and save does nothing.
  const input = reservationInput(form);
  // Merges into the latest form and not the one of this render, so two changes in a row both stay.
  // It takes several fields at once, as when PlaceFields sends an area together with a null table.
  const change = (changed: Partial<ReservationForm>) => setForm((current) => ({ ...current, ...changed }));

  // Checks input and isBusy itself and doesn't rely on the disabled button alone. The function it
  // passes on keeps the input of this render, so typing while the request is under way doesn't
  // alter what is sent.
  const save = () =>
    input &&
    !isBusy &&
    onSave(() => (reservation ? changeReservation(reservation, input) : book(newReservation(input))));

  // Some fields filter what they pass on. An emptied date is ignored and the last one stays. A
  // party above RESERVATION_PARTY_MAX is cut to that maximum, while an empty or zero party goes
  // into the form as it is. The duration select works with text, so its value is turned into a
  // string and back into a number. Only a new reservation puts the focus on the phone field.
  return (
    <Modal
      title={t(reservation ? 'reservations.editTitle' : 'reservations.add')}
      onClose={onClose}
      className="max-xl:max-h-[calc(100dvh-1rem)]"
    >
      <Form onSubmit={save} className="gap-3 max-xl:gap-2">
        <Field label={t('reservations.field.phone')}>
          <GuestPhone
            autoFocus={!reservation}
            value={form.phone}
            onChange={(phone) => change({ phone })}
            onPick={change}
          />
        </Field>
        <Field label={t('reservations.field.name')}>
          <TextInput
            size="sm"
            maxLength={RESERVATION_NAME_MAX}
            value={form.name}
            onChange={(name) => change({ name })}
          />
        </Field>
        <div className="grid grid-cols-2 gap-3 max-xl:gap-y-2">
          <Field label={t('reservations.field.date')}>
            <DateInput
              size="sm"
              className="w-full"
              value={form.date}
              meant={comingDay}
              onChange={(date) => date && change({ date })}
            />
          </Field>
          <Field label={t('reservations.field.time')} className="[&_span]:grow">
            <TimeSelect
              label={t('reservations.field.time')}
              value={form.time}
              onChange={(time) => change({ time })}
            />
          </Field>
          <Field label={t('reservations.field.party')}>
            <NumberInput
              size="sm"
              value={form.partySize}
              onChange={(guests) => change({ partySize: guests && Math.min(guests, RESERVATION_PARTY_MAX) })}
            />
          </Field>
          <Field label={t('reservations.field.duration')}>
            <Select
              size="sm"
              value={String(form.durationMinutes)}
              onChange={(minutes) => change({ durationMinutes: Number(minutes) })}
            >
              <Options
                values={durationChoices(form.durationMinutes)}
                text={(count) => t('reservations.durationOption', { count })}
              />
            </Select>
          </Field>
          <PlaceFields
            areas={areas}
            areasError={areasError}
            reservation={reservation}
            place={form}
            onChange={change}
          />
        </div>
        <Field label={t('reservations.field.note')}>
          <TextArea
            rows={2}
            maxLength={RESERVATION_NOTE_MAX}
            value={form.note}
            onChange={(note) => change({ note })}
            className="max-xl:py-1"
          />
        </Field>
        <ActionRow className="max-xl:py-2">
          <SubmitButton size="sm" disabled={!input || isBusy}>
            {t('common.save')}
          </SubmitButton>
        </ActionRow>
      </Form>
    </Modal>
  );
}
