/*
 * Lets an owner pair the fiscal device, choose its section and unpair it. The three actions share
 * `write`, which sends the request, settles whether it was done and hands the new state to the
 * parent through `onChanged`. The card keeps no copy of the device: what it shows follows from the
 * `state` prop, and only the typed code is its own.
 */
import type { HttpMethod } from '@bridge/contract';
import { useCloudRead } from '@screens/base/cloud-read';
import { sendCloud } from '@screens/base/cloud-send';
import { orDoneAnyway } from '@screens/base/done-anyway';
import { useErrorText } from '@screens/base/error-text';
import type { ShowToast } from '@screens/base/show-toast';
import { useSend } from '@screens/base/use-send';
import { Button } from '@screens/kit/button';
import { Card, CardTitle } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { Hint } from '@screens/kit/hint';
import { Select } from '@screens/kit/select';
import { TextInput } from '@screens/kit/text-input';
import {
  type FiscalStateDto,
  fiscalSectionSchema,
  fiscalStateDtoSchema,
} from '@shared/records/fiscal/fiscal-register';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import * as z from 'zod';
import { sectionText } from './device-facts';

type PairingProps = {
  state: FiscalStateDto;
  onChanged: (state: FiscalStateDto) => void;
  showToast: ShowToast;
};

const sectionsSchema = z.array(fiscalSectionSchema);

export function Pairing({ state: { available, device }, onChanged, showToast }: PairingProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // A failed write ends up here as an error toast, so the callers of `write` only have to deal
  // with success.
  const { send, isBusy } = useSend((errorKey) =>
    showToast(errorText(errorKey, 'fiscal.errors.generic'), 'err'),
  );
  const [code, setCode] = useState('');
  // Pairing, choosing a section and unpairing run under the same key, so one of them in progress
  // disables the controls of all three.
  const isWriting = isBusy('write');
  // Without a device the path is null and there are no sections to ask for.
  const sections = useCloudRead(device && '/fiscal/sections', sectionsSchema, { forgets: true });

  // When the answer is lost, the device itself tells whether it was done.
  const write = (
    method: HttpMethod,
    path: string,
    isDone: (now: FiscalStateDto['device']) => boolean,
    body?: object,
  ) =>
    send('write', async () => {
      const sent = await sendCloud(method, path, body, fiscalStateDtoSchema);
      // `isDone` judges the state read from the settings, not the answer to the write, so each
      // caller has to describe the outcome it wants in terms of the device.
      const answer = await orDoneAnyway(sent, '/fiscal/settings', fiscalStateDtoSchema, (now) =>
        isDone(now.device),
      );
      // Another device has other sections: they come before it is shown.
      if (answer.ok && device && answer.data.device) await sections.refresh();
      if (answer.ok) onChanged(answer.data);
      return answer;
    });

  async function pair() {
    // The pairing time tells a new pairing from the old one, even when the same terminal is paired
    // again. With no device before, `device?.pairedAt` is undefined, so whatever device is found
    // counts as paired.
    const isPaired = (now: FiscalStateDto['device']) => now !== null && now.pairedAt !== device?.pairedAt;
    // A failed write leaves here, before the field is cleared, so the code can be sent again
    // without retyping.
    if (!(await write('POST', '/fiscal/pair', isPaired, { code: code.trim() }))) return;
    setCode('');
    showToast(t('fiscal.paired'), 'ok');
  }

  // The list shows the section of `device`, so a pick appears only after the write has succeeded
  // and the parent has passed down the new state; after a failure the former section is still
  // selected.
  const pickSection = (sectionNo: number) =>
    write('PATCH', '/fiscal/section', (now) => now?.sectionNo === sectionNo, { sectionNo });

  return (
    <Card className="w-full max-w-190 gap-4 self-center p-4 xl:p-5">
      <CardTitle>{t(device ? 'fiscal.repairTitle' : 'fiscal.pairTitle')}</CardTitle>
      {!available && <Hint>{t('fiscal.pendingHint')}</Hint>}
      <Form onSubmit={pair} className="flex-row items-end gap-2">
        <Field label={t('fiscal.code')} className="flex-1">
          <TextInput
            value={code}
            onChange={setCode}
            autoComplete="off"
            placeholder="12345_67_AV0000000001"
            disabled={isWriting || !available}
          />
        </Field>
        <SubmitButton disabled={isWriting || !available || !code.trim()}>{t('fiscal.pair')}</SubmitButton>
      </Form>
      {device && (
        <div className="flex items-end gap-2 border-t pt-4">
          {!sections.errorKey && sections.data && sections.data.length > 0 && (
            <Field label={t('fiscal.section')} className="flex-1">
              <Select
                actsAtOnce
                value={String(device.sectionNo)}
                onChange={(picked) => pickSection(Number(picked))}
                disabled={isWriting}
              >
                {/* The device has lost the section that was chosen: none of the others is. */}
                {sections.data.every(({ sectionNo }) => sectionNo !== device.sectionNo) && (
                  <option value={String(device.sectionNo)}>—</option>
                )}
                {sections.data.map((section) => (
                  <option key={section.sectionNo} value={String(section.sectionNo)}>
                    {sectionText(section)}
                  </option>
                ))}
              </Select>
            </Field>
          )}
          <Button
            variant="outline"
            disabled={isWriting}
            onClick={() => write('DELETE', '/fiscal/pair', (now) => now === null)}
          >
            {t('fiscal.unpair')}
          </Button>
        </div>
      )}
    </Card>
  );
}
