import { Button } from '@screens/kit/button';
import { Field } from '@screens/kit/field';
import { Select } from '@screens/kit/select';
import { SettingsCard } from '@screens/kit/settings-card';
import { SettingsRow } from '@screens/kit/settings-row';
import { SwitchRow } from '@screens/kit/switch-row';
import { TextInput } from '@screens/kit/text-input';

// As wide as on the settings' screen.
export const Settings = () => (
  <div className="flex flex-col gap-3">
    <SettingsCard title="Ana Ekran">
      <SwitchRow label="Stok" defaultChecked />
      <SwitchRow label="Personel Mesai" defaultChecked />
      <SwitchRow label="Rezervasyon" hint="Rezervasyon ekranını açar" />
    </SettingsCard>
    <SettingsCard title="Mutfak Ekranı">
      <SwitchRow label="Mutfak ekranını kullan" />
      <SettingsRow label="Uyarı süresi">
        <Select size="sm" value="15" onChange={() => {}}>
          <option value="15">15 dk</option>
        </Select>
      </SettingsRow>
    </SettingsCard>
    <SettingsCard title="Gün Sonu E-postası" description="Yalnızca restoran sahibi değiştirebilir.">
      <SwitchRow label="Z raporunu her gün e-postayla gönder" disabled />
      <div className="flex gap-3 py-2.5">
        <Field label="Alıcılar" className="flex-1">
          <TextInput size="sm" value="muhasebe@koz.example" onChange={() => {}} />
        </Field>
        <Field label="Gönderim saati">
          <Select size="sm" value="23:00" onChange={() => {}} className="w-28">
            <option>23:00</option>
          </Select>
        </Field>
      </div>
      <Button variant="outline" size="sm" className="self-end">
        Kaydet
      </Button>
    </SettingsCard>
  </div>
);
