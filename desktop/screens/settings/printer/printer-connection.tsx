/*
 * Edits how the printer is reached: over the network by host and port, or through the bridge by
 * queue name and path. The transport in the form decides which pair of fields is shown. Switching
 * changes the transport alone, so what was typed for the other way stays in the form and is there
 * again after switching back.
 */
import { Field } from '@screens/kit/field';
import { NumberInput } from '@screens/kit/number-input';
import { Segmented } from '@screens/kit/segmented';
import { TextInput } from '@screens/kit/text-input';
import { useTranslation } from 'react-i18next';
import { isMac } from './is-mac';
import type { PrinterFormProps } from './printer-card';

/**
 * Takes over when the port field is emptied or holds 0, as both are falsy.
 */
const DEFAULT_PORT = 9100;

export function PrinterConnection({ printer, onChange }: PrinterFormProps) {
  const { t } = useTranslation();
  // The const assertion keeps the value a literal, so the switch hands onChange a known transport
  // rather than just a string.
  const network = { value: 'network', label: t('settings.printer.transportNetwork') } as const;
  // Only an option of the switch, not the bridge object that other screens call.
  const bridge = { value: 'bridge', label: t('settings.printer.transportBridge') } as const;
  // A host made of spaces counts as missing and shows the error, though the text is passed on as
  // typed.
  return (
    <>
      <Field label={t('settings.printer.transport')}>
        <Segmented
          options={isMac() ? [network] : [bridge, network]}
          value={printer.transport}
          onChange={(transport) => onChange({ transport })}
        />
      </Field>
      {printer.transport === 'network' ? (
        <div className="grid grid-cols-[1fr_140px] gap-3">
          {/* The service keeps no address outside the restaurant's own network: the field comes back empty. */}
          <Field
            label={t('settings.printer.host')}
            error={!printer.host.trim() && t('kitchen.printerTargetRequired')}
          >
            <TextInput
              size="sm"
              placeholder="192.168.1.50"
              value={printer.host}
              onChange={(host) => onChange({ host })}
            />
          </Field>
          <Field label={t('settings.printer.port')}>
            <NumberInput
              size="sm"
              value={printer.port}
              onChange={(port) => onChange({ port: port || DEFAULT_PORT })}
            />
          </Field>
        </div>
      ) : (
        <div className="grid grid-cols-2 gap-3">
          <Field label={t('settings.printer.queueName')}>
            <TextInput
              size="sm"
              placeholder={t('settings.printer.queueNamePlaceholder')}
              value={printer.queueName}
              onChange={(queueName) => onChange({ queueName })}
            />
          </Field>
          <Field label={t('settings.printer.bridgePath')} hint={t('settings.printer.bridgePathHint')}>
            <TextInput
              size="sm"
              value={printer.bridgePath}
              onChange={(bridgePath) => onChange({ bridgePath })}
            />
          </Field>
        </div>
      )}
    </>
  );
}
