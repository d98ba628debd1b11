/*
 * Lists the users of the restaurant and opens the dialog for adding or editing one. The list comes
 * from the cloud, and its refresh function goes down to the dialog, so a save that finishes after
 * the dialog was closed still brings the list up to date. The restaurants of the signed-in account
 * decide whether places are shown and can be switched, and the session supplies the restaurant a
 * new user starts in. Until both are known, adding and editing stay disabled.
 */
import { firstLetter } from '@core/name-initials';
import { useAccountRestaurants } from '@screens/base/account-restaurants';
import { useCloudRead } from '@screens/base/cloud-read';
import { useErrorText } from '@screens/base/error-text';
import { useSessionUser } from '@screens/base/session';
import { Button } from '@screens/kit/button';
import { Card, CardAction, CardHeader, CardTitle } from '@screens/kit/card';
import { Chip } from '@screens/kit/chip';
import { classes } from '@screens/kit/classes';
import { IconButton } from '@screens/kit/icon-button';
import { ListStates } from '@screens/kit/list-states';
import { Row, Rows } from '@screens/kit/rows';
import type { StaffUserDto } from '@shared/records/accounts/staff-users';
import { Pencil, UserPlus } from 'lucide-react';
import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { UserModal } from './user-modal';
import { staffUsers, USERS } from './user-requests';

// Who may sign in to the restaurant.
export function UsersCard({ onSaved }: { onSaved: (message: string) => void }) {
  const { t } = useTranslation();
  const errorText = useErrorText();
  const { restaurants } = useAccountRestaurants();
  const { data, errorKey, refresh } = useCloudRead(USERS, staffUsers);
  // 'new' opens an empty form, a user opens his own, null keeps the dialog closed. The user is
  // kept as he was when his row was pressed, and the dialog works out the changes against that
  // state, even if the list has been read again since.
  const [edited, setEdited] = useState<StaffUserDto | 'new' | null>(null);
  // Restaurants where the account is not an owner are left out, as this list becomes the switches
  // in the dialog. It is empty while they are loading.
  const owned = restaurants?.filter(({ role }) => role === 'OWNER') ?? [];
  const restaurantId = useSessionUser()?.restaurantId;
  // The dialog needs the restaurant id, and without the restaurants it couldn't tell whether to
  // offer the switches. An empty list of restaurants does not lock anything.
  const isLocked = !restaurants || !restaurantId;

  return (
    <Card className="gap-0 py-0">
      <CardHeader className="px-4 py-2 xl:px-5">
        <CardTitle className="row-span-2 self-center">{t('users.title')}</CardTitle>
        <CardAction>
          <Button variant="outline" size="sm" disabled={isLocked} onClick={() => setEdited('new')}>
            <UserPlus />
            {t('users.add')}
          </Button>
        </CardAction>
      </CardHeader>
      <ListStates list={data} error={errorKey && errorText(errorKey)} empty={null}>
        {(users) => (
          <Rows label={t('users.title')} columns="grid-cols-[40px_minmax(0,1fr)_80px_64px_38px]">
            {users.map((user) => (
              <UserRow
                key={user.id}
                user={user}
                showsRestaurants={owned.length > 1}
                isLocked={isLocked}
                onEdit={() => setEdited(user)}
              />
            ))}
          </Rows>
        )}
      </ListStates>
      {edited && restaurantId && (
        <UserModal
          user={edited === 'new' ? null : edited}
          owned={owned}
          currentRestaurantId={restaurantId}
          onClose={() => setEdited(null)}
          onReread={refresh}
          onDone={(message) => {
            // Closed here and not by the dialog, which reports its success just once.
            setEdited(null);
            onSaved(message);
          }}
        />
      )}
    </Card>
  );
}

type UserRowProps = { user: StaffUserDto; showsRestaurants: boolean; isLocked: boolean; onEdit: () => void };

function UserRow({ user, showsRestaurants, isLocked, onEdit }: UserRowProps) {
  const { t } = useTranslation();
  const { name, username, role, isSelf, restaurants } = user;
  // Either flag being off is enough to dim the row and mark the user as inactive.
  const isInactive = !user.active || !user.accountActive;
  // An owner of several restaurants reads "ece · Kadıköy, Moda". With one restaurant this is
  // empty, and the filter below drops it together with its dot, leaving "ece".
  const places = showsRestaurants ? restaurants.map((restaurant) => restaurant.name).join(', ') : '';
  return (
    <Row className={classes('h-14 px-4 xl:h-14 xl:px-5', isInactive && 'text-dim')}>
      <span className="grid size-9 place-items-center rounded-full bg-wash-strong font-semibold">
        {firstLetter(name)}
      </span>
      <div>
        <p className="flex items-center gap-2 text-lg font-semibold">
          <span className="truncate">{name}</span>
          {isSelf && <Chip className="h-5.5 text-ink">{t('users.you')}</Chip>}
        </p>
        <p className="truncate text-sm text-dim">{[username, places].filter(Boolean).join(' · ')}</p>
      </div>
      <Chip>{t(`users.role.${role}`)}</Chip>
      <span>{isInactive && <Chip>{t('users.inactive')}</Chip>}</span>
      <IconButton
        label={t('users.edit')}
        aria-label={t('users.editNamed', { name })}
        disabled={isLocked}
        onClick={onEdit}
      >
        <Pencil />
      </IconButton>
    </Row>
  );
}
