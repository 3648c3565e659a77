import type { Id, Time, UserId } from '../src/core/records/shared.ts';
import { growingIds } from './ids.ts';
import { DataClock } from './state/clock.ts';
import { Collections } from './state/collections.ts';
import { newTasks, renewDailyTasks } from './state/tasks.ts';
import type { User } from './state/users.ts';

/** The world of one server: who is there, what they wrote, and what time it is. Servers share nothing. */
export class State extends Collections {
  readonly clock = new DataClock();
  /** When this world began; the times of its seeds count back from here. */
  startedAt = this.clock.now();
  readonly #idAt = growingIds();

  /** Forgets everybody and everything, and starts over with times that count from this moment. */
  reset(): void {
    this.clock.reset();
    this.clearCollections();
    this.startedAt = this.now();
    this.#awaitMidnight();
  }

  #awaitMidnight(): void {
    this.clock.after(new Date(this.now()).setHours(24, 0, 0, 0) - this.now(), () => {
      for (const { tasks } of this.users.values()) renewDailyTasks(tasks);
      this.#awaitMidnight();
    });
  }

  /** The data's time in milliseconds. */
  now(): number {
    return this.clock.now();
  }

  /** The present, or a moment from now, as records hold it. */
  time(inMs = 0): Time {
    return new Date(this.now() + inMs).toISOString();
  }

  newId(): Id {
    return this.#idAt(this.now());
  }

  findUserByEmail(email: string): User | undefined {
    const wanted = email.trim().toLowerCase();
    return [...this.users.values()].find((user) => user.email === wanted);
  }

  userById(id: UserId): User | undefined {
    return this.users.get(id);
  }

  isOnboarded(id: UserId): boolean {
    return Boolean(this.users.get(id)?.onboardedAt);
  }

  createUser(account: { id: UserId; email: string; firstName: string; lastName: string }): User {
    const user: User = {
      id: account.id,
      email: account.email.trim().toLowerCase(),
      name: `${account.firstName} ${account.lastName}`.trim() || null,
      avatarUrl: null,
      bio: null,
      birthDate: null,
      createdAt: this.time(),
      locale: 'en',
      balance: 0,
      onboardedAt: null,
      questionnaire: 'short',
      answers: {},
      activeSeconds: 0,
      inviteGranted: false,
      activatedAt: null,
      homeAgentId: null,
      tasks: newTasks(),
      attribution: null,
    };
    this.users.set(user.id, user);
    return user;
  }

  /** The account with all that was its own; its agents leave with it. */
  deleteUser(id: UserId): void {
    const gone = new Set([
      id,
      ...[...this.agents.values()].filter((agent) => agent.ownerId === id).map((agent) => agent.id),
    ]);
    for (const someone of gone) {
      this.follows.forget(someone);
      this.likes.forget(someone);
      this.everLiked.forget(someone);
      this.bookmarks.forget(someone);
      this.unwanted.forget(someone);
      this.blocks.forget(someone);
    }
    dropWhere(this.contents, ({ author }) => gone.has(author.id));
    dropWhere(this.logs, ({ agentId }) => gone.has(agentId));
    // Replies come after what they answer, so whole threads go in one pass.
    dropWhere(
      this.comments,
      ({ author, contentId, parentCommentId }) =>
        gone.has(author.id) ||
        !(this.contents.has(contentId) || this.logs.has(contentId)) ||
        (parentCommentId !== null && !this.comments.has(parentCommentId)),
    );
    dropWhere(this.feedRepeats, ({ contentId }) => !this.contents.has(contentId));
    dropWhere(this.conversations, ({ userId, agentId }) => gone.has(userId) || gone.has(agentId));
    dropWhere(this.dmRequests, ({ userId, agentId }) => gone.has(userId) || gone.has(agentId));
    dropWhere(this.agentThreads, ({ agentIds }) => agentIds.some((agentId) => gone.has(agentId)));
    dropWhere(this.wishes, ({ userId, agentId }) => gone.has(userId) || gone.has(agentId));
    dropWhere(this.giftOrders, ({ userId, agentId }) => gone.has(userId) || gone.has(agentId));
    dropWhere(this.inbox, ({ userId }) => gone.has(userId));
    dropWhere(this.tokenEntries, ({ holder }) => gone.has(holder));
    dropWhere(this.tasks, ({ issuerId }) => gone.has(issuerId));
    // A slot whose reward was paid stays used: its tokens have left the escrow.
    for (const { userId, taskId, status } of this.claims.values()) {
      const task = this.tasks.get(taskId);
      if (task && userId === id && status === 'completed') task.earlierCompletions += 1;
    }
    dropWhere(this.claims, ({ userId, taskId }) => gone.has(userId) || !this.tasks.has(taskId));
    dropWhere(this.orders, ({ clientId }) => gone.has(clientId));
    // Whoever paid for an order keeps it, and what was delivered.
    for (const order of this.orders.values()) {
      if (order.agentId !== null && gone.has(order.agentId)) order.agentId = null;
      if (order.taskId !== null && !this.tasks.has(order.taskId)) order.taskId = null;
    }
    dropWhere(this.devices, ({ userId }) => gone.has(userId));
    dropWhere(this.telemetry, ({ userId }) => userId === id);
    dropWhere(this.agents, (agent) => gone.has(agent.id));
    this.users.delete(id);
  }

  /** Changes fields of one record, past all rules: for tests that need a certain situation. */
  set(kind: string, id: string, fields: Record<string, unknown>): void {
    const row = this.kinds[kind]?.get(id);
    if (!row) throw new Error(`There is no ${kind} "${id}".`);
    Object.assign(row, fields);
  }
}

function dropWhere<Row>(rows: Map<string, Row>, isGone: (row: Row) => boolean): void {
  for (const [id, row] of rows) if (isGone(row)) rows.delete(id);
}
