import { createSignal } from "../../lib/createSignal";

/** From this distance on, letting go refreshes. */
export const PULL_TRIGGER = 72;
/** A refresh shows as running for no longer than this. */
export const REFRESH_LIMIT_MS = 10_000;

const PULL_RATIO = 0.5;
const LONGEST_PULL = 120;

export type Finger = { x: number; y: number };

export type PullState = { distance: number; refreshing: boolean };

const RESTING: PullState = { distance: 0, refreshing: false };

/** Follows a finger that pulls a page down from its top, and runs one refresh at a time. */
export const createPull = (action: () => unknown) => {
  const changes = createSignal();
  let state = RESTING;
  let atTop = true;
  let from: Finger | undefined;
  let limit: ReturnType<typeof setTimeout> | undefined;

  const show = (next: PullState) => {
    if (next.distance === state.distance && next.refreshing === state.refreshing) return;
    state = next;
    changes.tell();
  };

  const refresh = () => {
    if (state.refreshing) return;
    const finish = () => {
      // A refresh that the limit has ended may answer while the next one runs.
      if (limit !== ownLimit) return;
      clearTimeout(limit);
      limit = undefined;
      show(RESTING);
    };
    const ownLimit = setTimeout(finish, REFRESH_LIMIT_MS);
    limit = ownLimit;
    show({ ...state, refreshing: true });
    const run = async () => action();
    setTimeout(() => run().then(finish, finish));
  };

  const letGo = () => {
    from = undefined;
    if (!state.refreshing) show(RESTING);
  };

  return {
    state: () => state,
    subscribe: changes.listen,
    refresh,

    scrolledTo(offset: number) {
      atTop = offset <= 0;
    },

    start(finger: Finger) {
      from = atTop && !state.refreshing ? finger : undefined;
    },

    move({ x, y }: Finger) {
      if (!from) return;
      const down = y - from.y;
      // Rows at the top are swiped sideways, and no finger keeps a straight line.
      const pulls = down > Math.abs(x - from.x);
      show({ ...state, distance: pulls ? Math.min(LONGEST_PULL, down * PULL_RATIO) : 0 });
    },

    end() {
      const armed = from !== undefined && state.distance >= PULL_TRIGGER;
      from = undefined;
      if (!armed) return letGo();
      show({ ...state, distance: PULL_TRIGGER });
      refresh();
    },

    cancel: letGo,

    dispose() {
      clearTimeout(limit);
    },
  };
};

export type Pull = ReturnType<typeof createPull>;
