import { useCallback, useEffect, useRef, useState } from "react";
import { AppState } from "react-native";
import { onPlayback } from "../../platform/playbackNotices";
import { holdScreenOn } from "../../platform/screen/holdScreenOn";
import { addRemoteListener } from "../../ui/press/remoteKeys";
import { useRouter } from "../Router";
import { createIdleTimer, type IdlePhase } from "./createIdleTimer";
import { setIdleScreenUp } from "./idleScreenUp";

/** Follows a television's playback and remote, and tells when the idle screen shows. */
export const useIdleTimer = () => {
  const { route } = useRouter();
  const [phase, setPhase] = useState<IdlePhase>("off");
  const timer = useRef<ReturnType<typeof createIdleTimer>>(undefined);
  const wake = useCallback(() => timer.current?.key(), []);

  useEffect(() => {
    const idle = createIdleTimer({
      hold: (on) => holdScreenOn("idle", on),
      onPhase(next) {
        setIdleScreenUp(next === "showing");
        setPhase(next);
      },
    });
    timer.current = idle;
    const stopNotices = onPlayback((notice) =>
      notice === "started" ? idle.playbackStarted() : idle.playbackStopped(),
    );
    const remote = addRemoteListener(({ eventType }) => {
      if (eventType === "focus" || eventType === "blur") return;
      // Whatever else hears this key must still find the idle screen up.
      if (idle.phase === "showing") setTimeout(idle.key);
      else idle.key();
    });
    const app = AppState.addEventListener("change", (state) => state !== "active" && idle.leftApp());
    return () => {
      stopNotices();
      remote.remove();
      app.remove();
      idle.dispose();
    };
  }, []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: wherever the app goes, somebody has sent it there
  useEffect(wake, [route]);

  return { showing: phase === "showing", wake };
};
