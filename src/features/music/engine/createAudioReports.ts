import { steadyNow } from "../../../lib/steadyNow";
import type { AudioElement, AudioEventName } from "../../../platform/audio/types";
import { listenToPage } from "../../../platform/page";
import type { AudioQueueItem } from "../../../source/audio/AudioEngine";
import type { MusicOperations } from "../../../source/contract/music";
import { JUMP_SEC, PROGRESS_MS } from "../../../source/playbackRules/reportTimes";

/** Tells the server what is listened to. Each entry has its own beginning and end, also when it is the same song. */
export const createAudioReports = (
  element: AudioElement,
  { position, reportAudio }: { position: () => number; reportAudio: MusicOperations["reportAudio"] },
) => {
  let itemId: string | undefined;
  let followed: AudioQueueItem | null = null;
  let started = false;
  let reportedAt = 0;
  let lastSec = 0;

  const report = (kind: "start" | "progress" | "stop") => {
    if (!itemId) return;
    const positionSec = position();
    reportedAt = steadyNow();
    lastSec = positionSec;
    const { paused, volume, muted } = element;
    const { keepPlace, durationSec = 0 } = followed ?? {};
    const keepsPlace = keepPlace !== undefined;
    const told = reportAudio(itemId, kind, { positionSec, paused, volume, muted, ...(keepsPlace && { keepsPlace }) });
    const listening = kind === "progress";
    // An end takes no place along, and can be told beside it: the page may be closing.
    if (kind !== "start" && positionSec >= 1)
      keepPlace?.({ positionSec, durationSec, listening }, listening ? told : undefined);
  };
  const stop = () => {
    if (started) report("stop");
    started = false;
  };

  const listeners: [AudioEventName, () => void][] = [
    [
      "play",
      () => {
        if (!itemId) return;
        report(started ? "progress" : "start");
        started = true;
      },
    ],
    // The server ends a pause by itself after a while, and then puts an idea of its own in the place of a book's.
    ["pause", () => (followed?.keepPlace ? stop() : started && report("progress"))],
    ["volumechange", () => started && report("progress")],
    ["ended", stop],
    // Timers rest in a locked phone, and the song itself goes on.
    [
      "timeupdate",
      () => {
        const hasJumped = Math.abs(position() - lastSec) > JUMP_SEC;
        lastSec = position();
        if (started && (hasJumped || steadyNow() - reportedAt >= PROGRESS_MS)) report("progress");
      },
    ],
  ];
  for (const [name, listener] of listeners) element.addEventListener(name, listener);
  const stopListening = listenToPage("pagehide", stop);

  const end = () => {
    stop();
    itemId = undefined;
  };

  return {
    /** Called before the element gets the entry's sound. */
    follow(item: AudioQueueItem | null) {
      end();
      if (!item) return;
      followed = item;
      itemId = item.trackId ?? item.id;
    },
    dispose() {
      end();
      stopListening();
      for (const [name, listener] of listeners) element.removeEventListener(name, listener);
    },
  };
};
