/*
 * Draws home from what `useHome` reads and ties side effects to it. The loaded home and its first
 * hero decide what is queued for warming, and the number of heroes drives the rotation, which is
 * told whether the focus is in the rows. The first time there are rows, the native side is told.
 * What the screen doesn't need itself passes on to `HomePage` as it came.
 */
import { useEffect, useEffectEvent, useState } from "react";
import { NativeModules } from "react-native";
import { useHeroRotation } from "../../../cards/hero/useHeroRotation";
import { useCountScreen } from "../../../navigation/usage/count";
import type { Home } from "../../../source/contract/home";
import type { Title } from "../../../source/contract/titles";
import { versionWarming } from "../../../source/warming/instances";
import { homeWarmTargets } from "../../../source/warming/warmTargets";
import { useStartFocus } from "../../../ui/focus/useStartFocus";
import { HomePage } from "./HomePage";
import { useHome } from "./useHome";

/**
 * Kept outside the component, so that leaving home and coming back doesn't report a second time.
 */
let reported = false;

/** Tells the Android app, once, that it has started: home shows its first titles. */
const reportHomeShown = () => {
  if (reported) return;
  reported = true;
  NativeModules.VelmoriaStartup?.reportHomeShown?.();
};

/** Readies what a press on Play would start from the top of home. */
const useWarmVersions = (home: Home | undefined, heroId: string | undefined) => {
  const targets = home ? homeWarmTargets(home, heroId) : [];
  // `targets` is a new array at each render, so the effect goes by this text: title "a" with
  // episode "b" gives "a/b", without one "a/". An empty text queues nothing.
  const pairs = targets.map(({ titleId, episodeId }) => `${titleId}/${episodeId ?? ""}`).join(",");
  const warm = useEffectEvent(() => versionWarming.queue(targets));
  useEffect(() => {
    if (pairs) warm();
  }, [pairs]);
};

/**
 * One shared array, so that the default for missing heroes stays the same object between renders.
 */
const NONE: readonly Title[] = [];

/** Where a signed-in user lands. */
export const HomeScreen = () => {
  useCountScreen("home.open");
  const { home, heroes = NONE, ...content } = useHome();
  useWarmVersions(home, heroes[0]?.id);

  const [inRows, setInRows] = useState(false);
  const rotation = useHeroRotation(heroes.length, inRows);

  const hasRows = content.rows !== undefined && content.rows.length > 0;
  // Heroes come before rows, and null stands for nothing to focus yet.
  const startFocus = useStartFocus(heroes.length > 0 ? "hero" : hasRows ? "rows" : null);
  useEffect(() => {
    if (hasRows) reportHomeShown();
  }, [hasRows]);

  return <HomePage {...content} {...rotation} heroes={heroes} startFocus={startFocus} onRowsFocused={setInRows} />;
};
