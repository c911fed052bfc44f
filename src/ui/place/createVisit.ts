/** How the user left a screen, for when they go back to it. */
export type Place = {
  /** How far things were scrolled, what was chosen, what had been loaded: each under a name of its own. */
  kept: Map<string, unknown>;
  /** The control that had the focus, when that could be seen. */
  focus?: string;
};

/** One showing of a screen. It begins as the last one ended. */
export const createVisit = (place: Place, isReturn: boolean) => {
  /** The control that is to have the focus again, until it has. */
  let awaited = isReturn ? place.focus : undefined;
  let returnedTo: string | undefined;

  return {
    isReturn,
    kept: place.kept,
    awaits: (control: string) => control === awaited,
    awaitsIn: (part: string) => awaited?.startsWith(`${part}/`) === true,

    /** Ends the wait. A native television focuses only what has been laid out, hence the frame. */
    giveFocus(give: () => void) {
      returnedTo = awaited;
      awaited = undefined;
      requestAnimationFrame(give);
    },

    /** Whether the focus rests where the user had left it. Nothing that is shown now takes it from there. */
    hasFocusBack: () => returnedTo !== undefined && returnedTo === place.focus,

    /** The focus has moved; without a name it is where it can't be seen. */
    noteFocus(control?: string) {
      place.focus = control;
      awaited = undefined;
    },
  };
};

export type Visit = ReturnType<typeof createVisit>;
