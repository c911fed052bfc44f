import { useEffect, useRef } from "react";
import { useRouter } from "../../navigation/Router";
import { PLAYBACK_ROUTES } from "../../navigation/routes/playbackRoutes";
import { constrainedConnection } from "../../platform/constrainedConnection";
import type { Source } from "../../source/contract/Source";
import { useFeatures } from "../../source/hooks/useFeatures";
import { useSession } from "../../source/hooks/useSession";
import { useSource } from "../../source/SourceProvider";
import { untracked } from "../../source/trackedSource";
import { versionWarming } from "../../source/warming/instances";
import { runWarmUp } from "./runWarmUp";
import { trace } from "./trace";

const RUN_EVERY_MS = 300_000;

/** Loads something that the user is likely to open next. */
export type WarmTask = (source: Source) => Promise<unknown>;

/** Loads the main pages ahead of time, while nothing plays and no screen waits. `tasks` is the same list each time. */
export const usePrefetchPages = (tasks: readonly WarmTask[]) => {
  const source = useSource();
  const userId = useSession()?.userId;
  const features = useFeatures();
  const { route, background } = useRouter();
  const playing = PLAYBACK_ROUTES.includes(route.name);
  const page = background.name;
  const startedAt = useRef(Number.NEGATIVE_INFINITY);

  useEffect(() => versionWarming.setPlaybackActive(playing), [playing]);
  useEffect(() => versionWarming.startSession(userId ? source : null), [source, userId]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: what the server offers decides what there is to load
  useEffect(() => {
    startedAt.current = Number.NEGATIVE_INFINITY;
  }, [features]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new page has data of its own to load first
  useEffect(() => {
    if (!userId || playing || Date.now() - startedAt.current < RUN_EVERY_MS) return;
    if (constrainedConnection()) return trace("skipped: data saver or slow connection");
    return runWarmUp({
      // No screen waits for these.
      tasks: tasks.map((task) => () => task(untracked(source))),
      onStart: () => {
        startedAt.current = Date.now();
      },
      onInterrupt: () => {
        startedAt.current = Number.NEGATIVE_INFINITY;
      },
    });
  }, [source, userId, playing, page, features, tasks]);
};
