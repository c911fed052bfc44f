import { useEffect, useState } from "react";
import type { PlaybackSpeed, VideoRef } from "../contract/PlayerState";
import { getSessionSpeed, setSessionSpeed } from "./sessionSpeed";
import { speedLabel } from "./speeds";

const TOAST_MS = 1400;

export const usePlaybackSpeed = (videoRef: VideoRef): PlaybackSpeed => {
  const [speed, showSpeed] = useState(getSessionSpeed);
  // A record, so that choosing the same speed again starts the time anew.
  const [toast, setToast] = useState<{ text: string }>();

  useEffect(() => {
    if (!toast) return;
    const timer = setTimeout(() => setToast(undefined), TOAST_MS);
    return () => clearTimeout(timer);
  }, [toast]);

  const setSpeed = (chosen: number) => {
    setSessionSpeed(chosen);
    showSpeed(chosen);
    if (videoRef.current) videoRef.current.playbackRate = chosen;
    setToast({ text: speedLabel(chosen) });
  };
  return { speed, setSpeed, speedToast: toast?.text };
};
