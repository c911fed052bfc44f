/** What asks for the focus, from what yields to every other to what comes before them all. */
const KINDS = [
  /** What led here, as long as there is nothing else. */
  "meanwhile",
  /** What stands first, where nothing is named. */
  "first",
  /** The control that a screen names. */
  "named",
  /** The row that the page was opened for. */
  "opened",
  /** The row of a card that has gone. */
  "row",
  /** The control that the user had left the page from. */
  "returned",
] as const;

const FIRST = KINDS.indexOf("first");

type Made = { rank: number; order: number };

/** Something that has opened, such as a page or a dialog. */
export type FocusScope = {
  /** How many keys the user had pressed by then. */
  readonly keys: number;
  /** The claim that the focus was given to. */
  granted?: Made;
};

export type FocusClaim = {
  kind: (typeof KINDS)[number];
  /** What it belongs to, and dates from. Without it the claim answers what happens now. */
  scope?: FocusScope;
  /** Moves the focus. It answers false where that can't be, and the next claim has its turn. */
  take: () => unknown;
};

type UserFocus = {
  /** Calls back at each key of the user that may move the focus or choose something. */
  listenToKeys: (onKey: () => void) => void;
  /** Whether a control that is still there has the focus. */
  hasFocus: () => boolean;
};

/** Above 0 when one comes before the other: the first of all, but the last that was named, which knows the place better. */
const compare = (one: Made, other: Made) =>
  one.rank - other.rank || (one.rank <= FIRST ? other.order - one.order : one.order - other.order);

/**
 * The one place that gives the focus to what asks for it. The highest claim of a frame gets it, a later one only if it
 * is higher still, and none once the user has pressed a key: whoever has moved on stays there.
 */
export const createFocusGrants = ({ listenToKeys, hasFocus }: UserFocus) => {
  /** Each with the number of keys pressed when it was made, and when what it belongs to opened. */
  const claims = new Set<FocusClaim & Made & { madeAt: number; keys: number }>();
  const layers: FocusScope[] = [];
  let keys = 0;
  let made = 0;

  let isListening = false;
  const listen = () => {
    if (!isListening) listenToKeys(() => keys++);
    isListening = true;
  };

  const isCovered = ({ scope }: FocusClaim) =>
    scope !== undefined && layers.length > 0 && layers[layers.length - 1] !== scope;

  const grant = () => {
    const isStale = ({ madeAt }: { madeAt: number }) => Number(madeAt < keys);
    const asking = [...claims]
      .filter((claim) => !isCovered(claim))
      .sort((one, other) => isStale(one) - isStale(other) || compare(other, one));
    for (const claim of asking) claims.delete(claim);
    asking.some((claim) => {
      const { scope, take } = claim;
      const isLate = claim.keys < keys || (scope?.granted && compare(claim, scope.granted) < 0);
      if ((isLate && hasFocus()) || take() === false) return false;
      if (scope) scope.granted = claim;
      return true;
    });
  };

  return {
    /** To be called when something opens. */
    open(): FocusScope {
      listen();
      return { keys };
    },

    /** Whether the user has pressed no key since then. */
    isOpening: (scope: FocusScope | undefined) => scope?.keys === keys,

    /** Holds back what lies below a layer until the answered function is called. */
    cover(layer: FocusScope) {
      layers.push(layer);
      return () => {
        layers.splice(layers.indexOf(layer), 1);
        if (claims.size) requestAnimationFrame(grant);
      };
    },

    /** Asks for the focus, from the next frame on. Answers the function that takes the claim back. */
    claim(asked: FocusClaim) {
      listen();
      const claim = {
        ...asked,
        rank: KINDS.indexOf(asked.kind),
        order: ++made,
        madeAt: keys,
        keys: asked.scope?.keys ?? keys,
      };
      claims.add(claim);
      requestAnimationFrame(grant);
      return () => void claims.delete(claim);
    },
  };
};
