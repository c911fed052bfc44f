/** How the user left a screen, for when they go back to it. */
export type ScreenState = {
  /** How far things were scrolled, what was chosen, what had been loaded: each under a name of its own. */
  kept: Map<string, unknown>;
  /** The control that had the focus, when that could be seen. */
  focus?: string;
};

/** One showing of a screen. It begins as the last one ended. */
export const createVisit = (state: ScreenState, isReturn: boolean) => {
  /** The control that is to have the focus again, until it has. */
  let awaited = isReturn ? state.focus : undefined;

  return {
    isReturn,
    kept: state.kept,
    awaits: (control: string) => control === awaited,
    awaitsIn: (part: string) => awaited?.startsWith(`${part}/`) === true,

    /** Ends the wait. */
    found() {
      awaited = undefined;
    },

    /** The control that has the focus goes, and is to have it again once it is back. */
    letGo() {
      awaited = state.focus;
    },

    /** The focus has moved; without a name it is where it can't be seen. */
    noteFocus(control?: string) {
      state.focus = control;
    },
  };
};

export type Visit = ReturnType<typeof createVisit>;
