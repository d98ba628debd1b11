/*
 * Shows the couriers of one restaurant and lets its owner manage them, here or in another branch.
 * The branch looked at decides which restaurant `useCourierAdmin` works for, and its lists,
 * `change` and `isBusy` are handed on to table and dialogs. The table reports a question, which
 * picks a dialog, and the courier it is about is looked up in the working list at each render. A
 * dialog thus closes by itself once its courier is gone.
 */
import { ownedRestaurants } from '@core/board/branches';
import { useAccountRestaurants } from '@screens/base/account-restaurants';
import { useErrorText } from '@screens/base/error-text';
import { useIsOwner } from '@screens/base/session';
import type { ScreenProps } from '@screens/base/views/screen-props';
import { BarRefreshButton } from '@screens/kit/bar-refresh-button';
import { Button } from '@screens/kit/button';
import { Card } from '@screens/kit/card';
import { Field } from '@screens/kit/field';
import { catchLostFocus } from '@screens/kit/focus';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { ScrollingMain } from '@screens/kit/scrolling-main';
import { Segmented } from '@screens/kit/segmented';
import { Switch } from '@screens/kit/switch';
import { Toast } from '@screens/kit/toast';
import { Toolbar } from '@screens/kit/toolbar';
import { TopBarPortal } from '@screens/kit/top-bar/top-bar-portal';
import { ArrowLeft, Plus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AddCourier, NO_COURIER } from './add-courier';
import { type CourierQuestion, CourierTable } from './courier-table';
import { DeleteCourier } from './delete-courier';
import { MoveCourier } from './move-courier';
import { NewPassword } from './new-password';
import { PolicyCard } from './policy-card';
import { useCourierAdmin } from './use-courier-admin';

/**
 * Keyed by what a question is about. All three are rendered with the same props, so a new kind of
 * question needs an entry here and those props.
 */
const DIALOGS = { move: MoveCourier, password: NewPassword, delete: DeleteCourier };

// Who rides for the restaurant, how they sign in on their phones, and what they may do there.
export default function Couriers({ onBack }: ScreenProps['couriers']) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const isOwner = useIsOwner();
  // Empty until the restaurants are known. `viewed` is then undefined, and the screen works for
  // the current restaurant.
  const restaurants = useAccountRestaurants().restaurants ?? [];
  const owned = ownedRestaurants(restaurants);
  // This one comes first, also for whoever is staff here and owns others.
  const branches = [
    ...restaurants.filter(({ current }) => current),
    ...owned.filter(({ current }) => !current),
  ];
  const [branchId, setBranchId] = useState<string | null>(null);
  // Before a choice, or when the chosen branch is no longer listed, the first one is shown.
  const viewed = branches.find(({ id }) => id === branchId) ?? branches[0];
  // Null stands for the current restaurant. With Kadıköy current and Moda owned, choosing Moda
  // gives Moda's id and choosing Kadıköy gives null again.
  const restaurantId = viewed && !viewed.current ? viewed.id : null;
  const { working, deleted, onDuty, readAgain, change, isBusy, toast, showToast } =
    useCourierAdmin(restaurantId);

  const [showsDeleted, setShowsDeleted] = useState(false);
  const [isAdding, setIsAdding] = useState(false);
  // Lives here and not in the dialog, which is unmounted on closing and would lose what was typed.
  const [newCourier, setNewCourier] = useState(NO_COURIER);
  const [question, setQuestion] = useState<CourierQuestion | null>(null);
  const Dialog = question && DIALOGS[question.about];
  // Whoever has left the list meanwhile is not asked about any more.
  const courier = working.data?.find(({ id }) => id === question?.courierId);
  // Waits for the list, since a courier can't be called gone before it has been read. Setting
  // state while rendering is fine here because the condition no longer holds once the question is
  // null.
  if (question && working.data && !courier) setQuestion(null);

  // Switches only what is listed. Questions still go by the working list, so one about a deleted
  // courier would be dropped.
  const { data, errorKey } = showsDeleted ? deleted : working;
  // Branches can be chosen, and couriers moved, only with more than one owned restaurant, and the
  // branch looked at is never offered as a target. The policy card appears for the current
  // restaurant alone, as it is given no branch to work on. The dialog for a new courier gets the
  // ids known now, to tell a new entry from an old one.
  return (
    <ScrollingMain>
      <TopBarPortal slot="actions">
        <IconButton withWord label={t('common.back')} onClick={onBack}>
          <ArrowLeft />
        </IconButton>
        <BarRefreshButton onRefresh={readAgain} />
      </TopBarPortal>
      <Toolbar className="gap-x-4">
        <Field
          inline
          label={`${t('couriers.showDeleted')} (${deleted.data?.length ?? '…'})`}
          className="gap-x-2.5"
        >
          <Switch checked={showsDeleted} onCheckedChange={setShowsDeleted} />
        </Field>
        {viewed && owned.length > 1 && (
          <Segmented
            label={t('couriers.branch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={viewed.id}
            onChange={setBranchId}
            className="min-w-0 overflow-x-auto [scrollbar-width:none]"
          />
        )}
        {isOwner && (
          <Button size="sm" className="ml-auto" onClick={() => setIsAdding(true)}>
            <Plus />
            {t('couriers.add')}
          </Button>
        )}
      </Toolbar>
      {!isOwner && <p className="text-sm text-dim">{t('couriers.ownerOnly')}</p>}
      <ListStates
        list={data}
        error={errorKey && errorText(errorKey)}
        empty={t(showsDeleted ? 'couriers.noDeleted' : 'couriers.empty')}
      >
        {(couriers) => (
          <Card ref={catchLostFocus} tabIndex={-1} className="shrink-0 gap-0 py-0 pt-1 outline-none">
            <CourierTable
              couriers={couriers}
              onDuty={onDuty}
              showsDeleted={showsDeleted}
              isOwner={isOwner}
              isBusy={isBusy}
              canMove={owned.length > 1}
              change={change}
              onAsk={setQuestion}
            />
          </Card>
        )}
      </ListStates>
      {restaurantId === null && (
        <PolicyCard ownerOnly={!isOwner} onError={(text) => showToast(text, 'err')} />
      )}
      {isAdding && (
        <AddCourier
          knownIds={new Set(working.data?.map(({ id }) => id))}
          courier={newCourier}
          onChange={setNewCourier}
          isBusy={isBusy}
          change={change}
          onClose={() => setIsAdding(false)}
        />
      )}
      {Dialog && courier && (
        <Dialog
          courier={courier}
          targets={owned.filter(({ id }) => id !== viewed?.id)}
          isBusy={isBusy}
          change={change}
          onClose={() => setQuestion(null)}
        />
      )}
      <Toast toast={toast} />
    </ScrollingMain>
  );
}
