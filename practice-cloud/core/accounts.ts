/*
 * Keeps who may sign in and where, and answers the routes for it. The state is one array of
 * accounts and one map of restaurant names, both made anew for each cloud and returned, so that
 * holders of them see a sign-up at once. Login, sign-up, refresh and switch all end in `signIn`,
 * which has `sessions` issue the tokens. For later calls, `callerOf` turns the session back into a
 * user at one restaurant, and membership is tested again each time.
 */
import type { SessionUser } from '@shared/device/session';
import { newId } from '@shared/domain/ids/new-id';
import { restaurantSwitchInputSchema } from '@shared/records/accounts/account-restaurants';
import {
  refreshInputSchema,
  type SignupInput,
  signupInputSchema,
  staffLoginInputSchema,
} from '@shared/records/accounts/sign-up';
import type { FastifyRequest } from 'fastify';
import { CloudError } from './cloud-error';
import type { CloudServer } from './cloud-server';

/**
 * `restaurantId` is left out because an account can have several restaurants. The one in question
 * is added when a `SessionUser` is built from the account.
 */
type Account = Omit<SessionUser, 'restaurantId'> & {
  username: string;
  password: string;
  // The first one is entered at sign-in.
  restaurantIds: [string, ...string[]];
  // Those of them whose owner has shut him out for now.
  leftIds?: Set<string>;
};

/**
 * Being listed isn't enough. With restaurants A and B and `leftIds` holding A, this is false for A
 * and true for B. Without `leftIds` the list alone decides.
 */
const worksAt = ({ restaurantIds, leftIds }: Account, restaurantId: string) =>
  restaurantIds.includes(restaurantId) && !leftIds?.has(restaurantId);

export const PRACTICE_RESTAURANT = { id: '019b3f60-0000-7000-8000-000000000001', name: 'Çınar Kebap' };
export const PRACTICE_BRANCH = { id: '019b3f60-0000-7000-8000-000000000002', name: 'Çınar Kebap Moda' };
export const PRACTICE_USER = { username: 'deneme@example.com', password: 'deneme-2026' };
export const PRACTICE_STAFF = { username: 'kasa@example.com', password: 'kasa-2026' };

// Everybody who works at the practice restaurant, besides its owner.
export const PRACTICE_TEAM = [
  { id: '019b3f60-0000-7000-8000-000000000012', name: 'Ece Aydın', ...PRACTICE_STAFF },
  {
    id: '019b3f60-0000-7000-8000-000000000013',
    name: 'Emre Polat',
    username: 'garson',
    password: 'garson-2026',
  },
  {
    id: '019b3f60-0000-7000-8000-000000000014',
    name: 'Zehra Koç',
    username: 'mutfak',
    password: 'mutfak-2026',
  },
] as const;

export function openAccounts({ app, sessions }: CloudServer) {
  const restaurantNames = new Map([PRACTICE_RESTAURANT, PRACTICE_BRANCH].map(({ id, name }) => [id, name]));
  const accounts: Account[] = [
    {
      ...PRACTICE_USER,
      id: '019b3f60-0000-7000-8000-000000000011',
      name: 'Deniz Çınar',
      role: 'OWNER',
      restaurantIds: [PRACTICE_RESTAURANT.id, PRACTICE_BRANCH.id],
    },
    ...PRACTICE_TEAM.map(
      (member): Account => ({
        ...member,
        role: 'STAFF',
        restaurantIds: [PRACTICE_RESTAURANT.id],
      }),
    ),
  ];

  // The membership test comes before `issue`, so that a refused sign-in creates no tokens.
  function signIn(account: Account, restaurantId: string) {
    if (!worksAt(account, restaurantId)) throw new CloudError(403, 'auth.not_member');
    const { id, name, role } = account;
    // Built field by field, so that the username, password and list of restaurants don't go out
    // with the answer.
    const user: SessionUser = { id, name, role, restaurantId };
    return { ...sessions.issue({ userId: id, restaurantId }), user };
  }

  // A session can name a user whom the array doesn't hold. That is answered with 401, like a
  // missing sign-in, and not with 404.
  function accountOf(userId: string): Account {
    const account = accounts.find(({ id }) => id === userId);
    if (!account) throw new CloudError(401, 'auth.unauthorized');
    return account;
  }

  // Who asks, and about which restaurant: the session's own, or another one of the account that the call names.
  function callerOf(request: FastifyRequest): SessionUser {
    const session = sessions.of(request);
    const account = accountOf(session.userId);
    // The header wins over the session, which lets an owner ask about his other branch without
    // switching. Since membership is tested for every call, an entry in `leftIds` takes effect at
    // once, also for sessions issued earlier.
    const restaurantId = String(request.headers['x-restaurant-id'] ?? session.restaurantId);
    if (!worksAt(account, restaurantId)) throw new CloudError(403, 'auth.not_member');
    const { id, name, role } = account;
    return { id, name, role, restaurantId };
  }

  // The email becomes the username, so it must be unique among all usernames, those of staff
  // included. The new owner gets exactly one restaurant, which the sign-up route then enters.
  function signUp({ restaurantName, ownerName, email, password }: SignupInput): Account {
    if (accounts.some(({ username }) => username === email)) throw new CloudError(409, 'email_taken');
    const restaurantId = newId();
    restaurantNames.set(restaurantId, restaurantName);
    const account: Account = {
      id: newId(),
      name: ownerName,
      role: 'OWNER',
      username: email,
      password,
      restaurantIds: [restaurantId],
    };
    accounts.push(account);
    return account;
  }

  app.post('/auth/staff/login', async (request) => {
    const { username, password } = staffLoginInputSchema.parse(request.body);
    const account = accounts.find((each) => each.username === username && each.password === password);
    // Takes the first restaurant where the person isn't shut out: with A and B listed and A in
    // `leftIds`, the login enters B. If none is left, the answer is the same 401 as for a wrong
    // password.
    const restaurantId = account?.restaurantIds.find((id) => worksAt(account, id));
    if (!account || !restaurantId) throw new CloudError(401, 'auth.invalid_credentials');
    return signIn(account, restaurantId);
  });

  app.post('/auth/signup', async (request) => {
    const account = signUp(signupInputSchema.parse(request.body));
    return signIn(account, account.restaurantIds[0]);
  });

  app.post('/auth/refresh', async (request) => {
    const { refreshToken } = refreshInputSchema.parse(request.body);
    // The restaurant comes from the redeemed token, so a refresh stays where the session was.
    // `signIn` still refuses it if the person has been shut out meanwhile.
    const { userId, restaurantId } = sessions.redeem(refreshToken);
    return signIn(accountOf(userId), restaurantId);
  });

  app.post('/auth/switch', async (request) => {
    const { userId } = sessions.of(request);
    const { restaurantId, refreshToken } = restaurantSwitchInputSchema.parse(request.body);
    const account = accountOf(userId);
    // `signIn` tests this too, but only after the refresh token has been redeemed. Testing it here
    // first means that a refused switch doesn't touch the token.
    if (!worksAt(account, restaurantId)) throw new CloudError(403, 'auth.not_member');
    sessions.redeem(refreshToken);
    return signIn(account, restaurantId);
  });

  app.post('/auth/logout', async (request, reply) => {
    sessions.redeem(refreshInputSchema.parse(request.body).refreshToken);
    return reply.code(204).send();
  });

  return { accounts, restaurantNames, accountOf, callerOf };
}

export type Accounts = ReturnType<typeof openAccounts>;
