import { useMemo } from "react";
import { createSignal } from "../../lib/createSignal";
import type { Router } from "../Router";
import { addressOf } from "../routes/addressOf";

const shownAgain = createSignal<void>();

/** Hears when somebody asks for the page that is on screen. */
export const onShownAgain = shownAgain.listen;

/** Asking for the page on screen shows its top, and puts no second one into the history, to be left one by one. */
export const useShowAgain = (latest: Router["latest"], navigate: Router["navigate"]) =>
  useMemo<Router["navigate"]>(
    () => (next, options) => {
      if (addressOf(next) === addressOf(latest()) && !options?.replace) shownAgain.tell();
      else navigate(next, options);
    },
    [latest, navigate],
  );
