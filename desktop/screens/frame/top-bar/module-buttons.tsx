/*
 * A row of buttons that lead home and to the modules. Home and orders are there for everybody; the
 * others depend on staff access, on the role of owner or on a restaurant setting. The row keeps no
 * state of its own: module tells which button is the current one, and each press goes to nav.
 * WhatsApp has a wrapper that adds the unread count; apart from the logo, all are drawn by
 * ModuleButton.
 */
import { unreadBadgeLabel } from '@screens/base/format';
import { useRestaurantSettings } from '@screens/base/restaurant-settings';
import { useIsOwner } from '@screens/base/session';
import { useStaffAccess } from '@screens/base/staff-access/use-staff-access';
import type { Nav } from '@screens/base/views/screen-props';
import type { BarModule } from '@screens/base/views/view';
import { useWhatsAppUnread } from '@screens/base/whatsapp/live-store';
import { BrandMark } from '@screens/brand/brand-logo';
import { classes } from '@screens/kit/classes';
import { CornerCount } from '@screens/kit/corner-count';
import { IconButton } from '@screens/kit/icon-button';
import { useInboxAccount } from '@screens/whatsapp/use-inbox-account';
import {
  ChefHat,
  Contact,
  House,
  type LucideIcon,
  MessageCircle,
  ReceiptText,
  UtensilsCrossed,
  Wallet,
} from 'lucide-react';
import { useTranslation } from 'react-i18next';

type ModuleButtonsProps = { module: BarModule; nav: Nav };

// The way home, and to every module that is open to whoever is signed in.
export function ModuleButtons({ module, nav }: ModuleButtonsProps) {
  const { t } = useTranslation();
  const { canOpen } = useStaffAccess();
  const isOwner = useIsOwner();
  // Settings that haven't arrived count as no kitchen screen, so the button comes late rather than
  // showing and vanishing.
  const hasKitchenScreen = useRestaurantSettings()?.kitchenScreen === true;
  const { account } = useInboxAccount();
  // Both are needed: an account with the status ERROR, or none yet, hides the button even from an
  // owner.
  const hasWhatsApp = account?.status === 'CONNECTED' && canOpen('whatsapp');
  return (
    <div className="flex shrink-0 items-center">
      <IconButton label={t('launcher.home')} onClick={nav.onOpenLauncher} className="mr-1.5">
        <BrandMark className="size-8.5" />
      </IconButton>
      {/* Where room is scarce, the logo beside it says the same. */}
      <ModuleButton
        icon={House}
        label={t('launcher.home')}
        onClick={nav.onOpenLauncher}
        className="max-[1365px]:hidden"
      />
      <ModuleButton
        icon={ReceiptText}
        label={t('launcher.onlineOrders')}
        isOpen={module === 'orders'}
        onClick={() => nav.onNavigate('orderScreen')}
      />
      {canOpen('tables') && (
        <ModuleButton
          icon={UtensilsCrossed}
          label={t('tables.title')}
          isOpen={module === 'tables'}
          onClick={() => nav.onNavigate('tables')}
        />
      )}
      {hasKitchenScreen && (
        <ModuleButton icon={ChefHat} label={t('kitchen.title')} onClick={nav.onOpenKitchen} />
      )}
      {canOpen('customers') && (
        <ModuleButton
          icon={Contact}
          label={t('customers.title')}
          isOpen={module === 'customers'}
          onClick={nav.onOpenCustomers}
        />
      )}
      {hasWhatsApp && <WhatsAppButton isOpen={module === 'whatsapp'} onClick={nav.onOpenWhatsApp} />}
      {isOwner && (
        <ModuleButton
          icon={Wallet}
          label={t('home.nav.accounting')}
          isOpen={module === 'accounting'}
          onClick={() => nav.onNavigate('accounting')}
        />
      )}
    </div>
  );
}

type ModuleButtonProps = {
  icon: LucideIcon;
  label: string;
  /**
   * Left out for home and the kitchen, which are therefore never marked as current.
   */
  isOpen?: boolean;
  /**
   * A finished label such as 99+, not a number; null shows no badge.
   */
  count?: string | null;
  // Says the count too.
  name?: string;
  className?: string;
  onClick: () => void;
};

/**
 * The name falls back to the label, so only a button with a count has to give both. A closed
 * module gets no aria-current at all, and the ink colour hangs on that same attribute, so what is
 * seen and what is announced can't drift apart.
 */
const ModuleButton = ({
  icon: Icon,
  label,
  isOpen = false,
  count,
  name = label,
  className,
  onClick,
}: ModuleButtonProps) => (
  <IconButton
    label={label}
    aria-label={name}
    aria-current={isOpen || undefined}
    onClick={onClick}
    className={classes('relative aria-[current=true]:text-ink max-xl:w-8.5', className)}
  >
    <Icon />
    {count && <CornerCount>{count}</CornerCount>}
  </IconButton>
);

/**
 * Reads the unread count in a component of its own, so that a new message renders this button and
 * not the whole row.
 */
function WhatsAppButton(button: Pick<ModuleButtonProps, 'isOpen' | 'onClick'>) {
  const { t } = useTranslation();
  // With 150 unread this is 99+, which goes into the badge and into the spoken name; without a
  // count the name is the plain title.
  const count = unreadBadgeLabel(useWhatsAppUnread());
  const label = t('whatsapp.inbox.title');
  return (
    <ModuleButton
      icon={MessageCircle}
      label={label}
      count={count}
      name={count ? t('whatsapp.inbox.titleUnread', { count }) : label}
      {...button}
    />
  );
}
