/**
 * Explains in Turkish why a change to members or restaurants was refused, keyed by snake-case
 * codes such as `last_owner`. The keys must equal the codes used for the lookup; the wording is
 * free to change.
 */
export const accounts = {
  already_member: 'Bu kullanıcı bu restoranda zaten var.',
  cannot_change_self: 'Kendi hesabınızı pasifleştiremez ya da yetkinizi düşüremezsiniz.',
  last_owner: 'Restoranın son sahibi düşürülemez.',
  name_password_required: 'Ad ve şifre gerekli.',
  not_owner: 'Yalnızca sahibi olduğunuz restoranlara üye ekleyebilirsiniz.',
  owner_only: 'Bunu yalnızca restoranın sahibi yapabilir.',
  shared_account: 'Bu hesap başka bir sahibin restoranına da üye; adı ve şifresi buradan değiştirilemez.',
  too_many_restaurants: 'Restoran sınırına ulaştınız.',
  user_not_found: 'Kullanıcı bulunamadı.',
  username_taken: 'Bu kullanıcı adı alınmış.',
};
