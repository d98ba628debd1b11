/*
 * Shows the kit's input controls side by side with sample values and no server behind them. Fields
 * keeps the main form's values in local state and hands each control its value together with a
 * setter. TypedFields is rendered inside the same Form but has its own state, so nothing typed
 * there reaches the submit handler. Controls given a constant value and an empty onChange are
 * fixed samples: the parent never feeds them a new value. Submitting only raises a counter, which
 * the error box turns into its message.
 */
import { Affix } from '@screens/kit/affix';
import { Button } from '@screens/kit/button';
import { CheckBox } from '@screens/kit/check-box';
import { CopyButton } from '@screens/kit/copy-button';
import { DateInput } from '@screens/kit/date-input';
import { ErrorBox } from '@screens/kit/error-box';
import { Field } from '@screens/kit/field';
import { Form, SubmitButton } from '@screens/kit/form';
import { MoneyInput, OptionalMoneyInput } from '@screens/kit/money-input';
import { NumberInput, PercentInput } from '@screens/kit/number-input';
import { PasswordInput } from '@screens/kit/password-input';
import { RemovableChip } from '@screens/kit/removable-chip';
import { Select } from '@screens/kit/select';
import { Slider } from '@screens/kit/slider';
import { SuggestInput } from '@screens/kit/suggest-input';
import { Switch } from '@screens/kit/switch';
import { TextArea } from '@screens/kit/text-area';
import { TextInput } from '@screens/kit/text-input';
import { Toolbar } from '@screens/kit/toolbar';
import { useState } from 'react';
import { NamedOptions } from '../options';
import { SearchInput } from '../search-input';

/**
 * The id is what the station state stores and the name is the text for people. An id that is
 * renamed here has to be renamed in the initial state of Fields too, or the select starts on a
 * value that no row has.
 */
const STATIONS = [
  { id: 'grill', name: 'Izgara' },
  { id: 'oven', name: 'Fırın' },
];

/**
 * Controls appear here in two ways. Those bound to state follow the user, while the row of bare
 * switches gets only defaultChecked or nothing, so this component neither knows nor resets their
 * position.
 */
export function Fields() {
  const [name, setName] = useState('Zeynep Kaya');
  // Money is held as a whole number of kurus, a hundredth of a lira, so 28_600 stands for 286
  // lira. Integers avoid the rounding errors of fractional lira.
  const [priceKurus, setPriceKurus] = useState(28_600);
  const [station, setStation] = useState('grill');
  // Kept as a year-month-day string and not as a Date object, so no time zone can shift the day.
  const [day, setDay] = useState('2026-03-05');
  const [isOpen, setIsOpen] = useState(true);
  // Counts submits. At 0 the expression inside ErrorBox is false, which React renders as nothing.
  // The first submit makes it 1 and the text becomes "Kaydedilemedi (1)", so the error can be seen
  // on demand, and the changing number shows that a repeated submit got through.
  const [saved, setSaved] = useState(0);
  return (
    <Form onSubmit={() => setSaved(saved + 1)}>
      <div className="grid grid-cols-2 gap-4">
        <Field label="İsim" hint="Fişte böyle yazar">
          <TextInput value={name} onChange={setName} />
        </Field>
        <Field label="Telefon" error="Bu numara kayıtlı">
          <TextInput value="" onChange={() => {}} placeholder="05xx xxx xx xx" />
        </Field>
        <Field label="Fiyat">
          <MoneyInput valueKurus={priceKurus} onChangeKurus={setPriceKurus} />
        </Field>
        <Field label="İstasyon">
          <Select value={station} onChange={setStation}>
            <NamedOptions rows={STATIONS} />
          </Select>
        </Field>
        <Field label="Tarih">
          <DateInput value={day} onChange={setDay} />
        </Field>
        <Field label="Kapalı alan">
          <TextInput value="Değiştirilemez" onChange={() => {}} disabled />
        </Field>
      </div>
      <div className="flex gap-2">
        <TextInput size="sm" aria-label="Ara" value="" onChange={() => {}} placeholder="Ara…" />
        <Select size="sm" aria-label="Durum" value="all" onChange={() => {}} className="w-36">
          <option value="all">Tümü</option>
        </Select>
        <MoneyInput size="xs" aria-label="İndirim" valueKurus={0} onChangeKurus={() => {}} className="w-24" />
      </div>
      <Field label="Not">
        <TextArea value="Kapıda para üstü ister, acı sevmez." onChange={() => {}} />
      </Field>
      <Field label="Restoran açık" hint="Kapalıyken sipariş alınmaz" inline>
        <Switch checked={isOpen} onCheckedChange={setIsOpen} />
      </Field>
      <div className="flex items-center gap-4">
        <Switch aria-label="Açık" defaultChecked />
        <Switch aria-label="Kapalı" />
        <Switch aria-label="Kilitli" defaultChecked disabled />
        <Switch size="sm" aria-label="Küçük, açık" defaultChecked />
        <Switch size="sm" aria-label="Küçük, kapalı" />
        <label className="flex items-center gap-2">
          <input type="radio" defaultChecked /> Ev
        </label>
      </div>
      <TypedFields />
      <ErrorBox>{saved > 0 && `Kaydedilemedi (${saved})`}</ErrorBox>
      <div className="flex justify-end gap-2.5">
        <Button variant="ghost">Vazgeç</Button>
        <SubmitButton>Kaydet</SubmitButton>
      </div>
    </Form>
  );
}

/**
 * Matched by a case-sensitive includes in TypedFields: "Cad" finds three of the four, "moda" finds
 * none. Each street is also its own key through String, so the entries must stay distinct.
 */
const STREETS = ['Moda Caddesi', 'Mühürdar Caddesi', 'Bahariye Caddesi', 'Çiçek Sokak'];

/**
 * Covers controls whose value can be missing or is picked from a list. It returns a fragment so
 * that its blocks sit directly in the surrounding Form as siblings of the other fields.
 */
function TypedFields() {
  // Two checkboxes share this one flag in opposite senses. The last one shows !isPicked and writes
  // back !isOn, so ticking it stores false and unticks "Hepsi", and the other way round.
  const [isPicked, setPicked] = useState(true);
  // Null means that no number is entered, which is different from 0. The type has to keep both,
  // since the same setter receives whatever the input reports.
  const [seats, setSeats] = useState<number | null>(4);
  const [percent, setPercent] = useState<number | null>(10);
  // Null means not counted yet and makes the hint say that the count is awaited. A counted 0 is
  // not null, so it must be told apart with === null and not by truthiness.
  const [countedKurus, setCountedKurus] = useState<number | null>(null);
  // Text of the last onLeave call, with the kurus it was given. It is displayed as the hint only
  // once countedKurus is no longer null, so leaving the field without a count does not replace the
  // waiting text.
  const [left, setLeft] = useState('');
  // The name serves as React key and as the identity for removal, so names must be unique: the
  // filter would drop two equal ones together. Removing "Lahmacun" leaves the two others in their
  // order.
  const [products, setProducts] = useState(['Adana Dürüm', 'Tavuk Dürüm', 'Lahmacun']);
  // Printed beside the slider so that each reported change can be read as a number. The start of
  // 40 is a multiple of the step of 5.
  const [volume, setVolume] = useState(40);
  // Both typing and picking write here, and the suggestions are filtered from it on each render.
  // The check on street comes first because every string includes the empty string, so without it
  // an empty box would list all the streets.
  const [street, setStreet] = useState('');
  return (
    <>
      <div className="grid grid-cols-3 gap-4">
        <Field label="Kişi">
          <NumberInput value={seats} onChange={setSeats} />
        </Field>
        <Field label="Servis payı">
          <PercentInput value={percent} onChange={setPercent} />
        </Field>
        <Field label="Sayılan" hint={countedKurus === null ? 'Sayım bekleniyor' : left}>
          <OptionalMoneyInput
            valueKurus={countedKurus}
            onChangeKurus={setCountedKurus}
            onLeave={(kurus) => setLeft(`Bırakıldı: ${kurus}`)}
          />
        </Field>
        <Field label="Mesafe">
          <Affix end sign="km'ye kadar">
            <NumberInput
              size="sm"
              decimals={1}
              value={2.5}
              onChange={() => {}}
              className="text-right font-semibold"
            />
          </Affix>
        </Field>
        <Field label="Ücret" error="En az 1 ₺">
          <Affix sign="₺">
            <MoneyInput size="sm" valueKurus={0} onChangeKurus={() => {}} />
          </Affix>
        </Field>
        <Field label="Kapalı">
          <Affix sign="₺">
            <MoneyInput size="sm" valueKurus={4000} onChangeKurus={() => {}} disabled />
          </Affix>
        </Field>
      </div>
      <div className="grid grid-cols-2 gap-4">
        <SearchInput label="Ürün ara" clearLabel="Temizle" value="ayran" onChange={() => {}} />
        <PasswordInput size="sm" aria-label="Şifre" value="gizli" onChange={() => {}} />
        <SuggestInput
          aria-label="Sokak"
          placeholder="Sokak ara"
          listLabel="Sokaklar"
          value={street}
          onChange={setStreet}
          suggestions={STREETS.filter((name) => street && name.includes(street))}
          keyOf={String}
          onPick={setStreet}
        >
          {(name) => name}
        </SuggestInput>
      </div>
      <Toolbar>
        {products.map((name) => (
          <RemovableChip
            key={name}
            removeLabel={`${name} çıkar`}
            onRemove={() => setProducts(products.filter((other) => other !== name))}
          >
            {name}
          </RemovableChip>
        ))}
        <Slider aria-label="Ses seviyesi" value={volume} onChange={setVolume} step={5} className="w-40" />
        {volume}
        <CopyButton text="https://siparis.example.com/k/7f3a" />
        <CopyButton text="https://siparis.example.com" label="Bağlantıyı kopyala" />
      </Toolbar>
      <div className="flex items-center gap-4">
        <CheckBox label="Hepsi" checked={isPicked} onChange={setPicked} />
        <CheckBox label="Kapalı" checked disabled onChange={() => {}} />
        <CheckBox aria-label="Satırı seç" checked={!isPicked} onChange={(isOn) => setPicked(!isOn)} />
      </div>
    </>
  );
}
