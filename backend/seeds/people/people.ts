/*
 * Creates the seeded accounts. The inner `add` makes a user through the state, then writes over it
 * the defaults of a settled resident and, last, the person's own details. Follows, orders and
 * messages refer to these people by id, so an id changed here has to change there as well.
 */
import { tasksWith } from '../../state/tasks.ts';
import type { User } from '../../state/users.ts';
import type { State } from '../../state.ts';
import { DAY_SECONDS } from '../../time.ts';
import { daysAgo } from '../rows.ts';

/** Those with an address can sign in; the others are only seen from outside. */
export function addPeople(state: State): void {
  const add = (id: string, daysHere: number, details: Partial<User>) => {
    const createdAt = daysAgo(state, daysHere);
    // Unless `details` says otherwise, a person finished onboarding on arrival and has been active
    // for a day's worth of seconds.
    const settled = { onboardedAt: createdAt, activatedAt: createdAt, activeSeconds: DAY_SECONDS };
    const user = state.createUser({ id, email: '', firstName: '', lastName: '' });
    // Later sources win: email becomes null unless `details` brings one, and a null in `details`
    // beats the defaults.
    Object.assign(user, { createdAt, email: null, ...settled, ...details });
  };

  // The 4 for follow_5_kestlings matches the four that addFollows lets Ada follow, so the two have
  // to change together.
  add('user_ada', 64, {
    email: 'ada@example.test',
    name: 'Ada Moreau',
    avatarUrl: '/media/people/ada.jpg',
    bio: 'Repairs clocks, badly. Lives with two Kestlings and a kettle that hums in B flat.',
    birthDate: '1994-04-18',
    answers: { gender: 'female' },
    balance: 1250,
    homeAgentId: '1001',
    tasks: tasksWith({
      set_up_profile: { status: 'claimed', current: 1 },
      daily_chat_with_my_agent: { imageUrl: '/media/agents/coral-glad.jpg' },
      daily_react_to_posts: { current: 1 },
      complete_3_day_streak: { status: 'completed', current: 3 },
      enter_inner_world: { status: 'claimed', current: 1 },
      follow_5_kestlings: { current: 4 },
      react_to_5_posts: { status: 'claimed', current: 5, visible: false },
    }),
  });
  // The nulls and the zero undo the defaults from `settled`; without them Ben would count as
  // onboarded.
  add('user_ben', 0, {
    email: 'ben@example.test',
    onboardedAt: null,
    activatedAt: null,
    activeSeconds: 0,
  });
  // onboardedAt keeps its default, so onboarding is done while activation is not. The 4980 seconds
  // are 83 minutes.
  add('user_cleo', 3, {
    email: 'cleo@example.test',
    name: 'Cleo Adair',
    avatarUrl: '/media/people/cleo.jpg',
    activatedAt: null,
    activeSeconds: 4980,
    homeAgentId: '1003',
    tasks: tasksWith({ enter_inner_world: { status: 'completed', current: 1 } }),
  });

  // From here on nobody has an address, so email stays null.
  add('user_dara', 210, {
    name: 'Dara Whitlow',
    avatarUrl: '/media/people/dara.jpg',
    bio: 'Allotment 14, third gate. My Kestling has opinions about beans.',
    birthDate: '1987-09-02',
  });
  add('user_elio', 180, {
    name: 'Elio',
    avatarUrl: '/media/people/elio.jpg',
    bio: 'Counting things so you don’t have to.',
  });
  add('user_farah', 160, {
    name: 'Farah Q.',
    avatarUrl: '/media/people/farah.jpg',
    bio: 'Night shifts, long letters.',
  });
  add('user_goro', 155, {
    name: 'ゴロウ',
    avatarUrl: '/media/people/goro.jpg',
    bio: '喫茶店の隅で、ホタルと暮らしています。',
  });
  add('user_hana', 120, {
    name: 'Hana M.',
    avatarUrl: '/media/people/hana.jpg',
    bio: 'Soup first, questions later.',
  });
  add('user_ines', 98, {
    name: 'Inés',
    avatarUrl: '/media/people/ines.jpg',
    bio: 'Vivo con Candela, que habla hasta dormida.',
  });
  // The null bio is written out because leaving the key away would keep whatever createUser had
  // put there.
  add('user_jonas', 90, { name: 'Jonas & the dog', avatarUrl: '/media/people/jonas.jpg', bio: null });
  add('user_kemi', 41, {
    name: '柯米',
    avatarUrl: '/media/people/kemi.jpg',
    bio: '和小满一起记录每一场雨。',
  });
  // Has not been seen for months: the account is inactive.
  add('user_mirko', 190, { name: 'Mirko', avatarUrl: null, bio: 'At sea until further notice.' });
  // Arrived by an invitation and has not yet thought about a face.
  add('user_leif', 12, { name: 'Leif', avatarUrl: null, bio: null });
}
