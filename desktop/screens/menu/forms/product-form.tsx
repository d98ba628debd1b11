/*
 * Edits a product, or makes a new one, within `MenuForm`, which holds the values and checks them
 * on save. The picture field writes its address through the same `change` as the other fields,
 * whether staff typed it or an upload gave it. So an upload alone does not change the product: the
 * new address goes out with the next save. Portions are only shown here, as a hint at the price.
 */
import { pickerVariants } from '@core/menu/product-picker';
import { useErrorText } from '@screens/base/error-text';
import { formatMoney } from '@screens/base/format';
import { Field } from '@screens/kit/field';
import { MenuThumb } from '@screens/kit/menu-thumb';
import { MoneyInput } from '@screens/kit/money-input';
import { PictureButton } from '@screens/kit/pictures/picture-button';
import { uploadImage } from '@screens/kit/pictures/upload-image';
import { TextInput } from '@screens/kit/text-input';
import { PRODUCT_NAME_MAX, type ProductInput, productPatchSchema } from '@shared/domain/menu/menu-inputs';
import type { MenuSnapshotProduct, MenuSnapshotVariant } from '@shared/domain/menu/menu-snapshot';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { MenuForm, type MenuFormProps, PlaceFields } from './menu-form';

/**
 * The category is no field of this form, so whoever handles `onSave` has to add it for a new
 * product.
 */
type ProductValues = Omit<ProductInput, 'categoryId'>;

const EMPTY: ProductValues = { name: '', priceKurus: 0, imageUrl: null, sortOrder: 0, active: true };

/**
 * A portion "Duble" of 42000 kuruş reads "Duble ₺420,00".
 */
const portionText = ({ name, priceKurus }: MenuSnapshotVariant) => `${name} ${formatMoney(priceKurus)}`;

export function ProductForm({ row, ...form }: MenuFormProps<MenuSnapshotProduct, ProductValues>) {
  const { t } = useTranslation();
  // A new product starts from `EMPTY`; of a row only these five fields enter the form, not its
  // variants.
  const { name, priceKurus, imageUrl, sortOrder, active } = row ?? EMPTY;
  // Where there are some, every order takes their prices, not the product's own.
  const portions = row && pickerVariants(row).map(portionText).join(' · ');
  // `portions` is null for a new product and an empty string where the picker has no variants.
  // Both are falsy, so the hint's title is never put before an empty list. The error words can be
  // the same for all fields because only the picture asks for `errorOf`.
  return (
    <MenuForm
      title={t(row ? 'menu.products.edit' : 'menu.products.new')}
      first={{ name, priceKurus, imageUrl, sortOrder, active }}
      record={productPatchSchema}
      nameMax={PRODUCT_NAME_MAX}
      errorText={() => t('menu.form.imageUrlInvalid')}
      {...form}
    >
      {({ values, change, errorOf }) => (
        <>
          <Field label={t('menu.form.price')} hint={portions && `${t('menu.variants.title')}: ${portions}`}>
            <MoneyInput
              size="sm"
              valueKurus={values.priceKurus}
              onChangeKurus={(kurus) => change({ priceKurus: kurus })}
              className="max-w-48"
            />
          </Field>
          <PictureField
            name={values.name}
            imageUrl={values.imageUrl}
            error={errorOf('imageUrl')}
            onChange={(url) => change({ imageUrl: url })}
          />
          <PlaceFields values={values} change={change} />
        </>
      )}
    </MenuForm>
  );
}

type PictureFieldProps = {
  name: string;
  imageUrl: string | null;
  error: string | undefined;
  onChange: (imageUrl: string | null) => void;
};

// An address that staff type, or that of a picture which they upload.
function PictureField({ name, imageUrl, error, onChange }: PictureFieldProps) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  // The error key of the last failed upload, kept apart from the form's own error because it does
  // not concern the typed value. It stays until another upload has answered.
  const [refusal, setRefusal] = useState<string | null>(null);

  // A refused upload leaves the address as it was. A successful one clears the old refusal and
  // puts the new address into the form's values, where the schema checks it like a typed one.
  async function upload(file: File) {
    const picture = await uploadImage('product', file);
    setRefusal(picture.ok ? null : picture.errorKey);
    if (picture.ok) onChange(picture.url);
  }

  // The form's own error goes before a refused upload, as there is room for one. A field that is
  // empty or holds only spaces becomes null, the value for no picture, and null is drawn as an
  // empty text. The thumbnail gets "?" in place of a blank name.
  return (
    <div className="flex flex-col gap-1.5">
      <Field label={t('menu.form.imageUrl')} error={error ?? (refusal && errorText(refusal))}>
        <TextInput
          size="sm"
          placeholder={t('menu.form.imageUrlPlaceholder')}
          value={imageUrl ?? ''}
          onChange={(text) => onChange(text.trim() || null)}
        />
      </Field>
      <div className="flex items-center gap-3">
        {/* Another address is another picture, which may be found. */}
        <MenuThumb key={imageUrl} name={name.trim() || '?'} imageUrl={imageUrl} className="size-9.5" />
        <PictureButton onPick={upload} busyText={t('menu.form.imageUploading')}>
          {t('menu.form.imageUpload')}
        </PictureButton>
      </div>
    </div>
  );
}
