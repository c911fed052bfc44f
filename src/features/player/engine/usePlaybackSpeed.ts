/*
 * Keeps a chosen speed in step between the session, which gives the next video its first value,
 * the state that is drawn, and the video element.
 */
import { useState } from "react";
import { useToast } from "../controls/useToast";
import type { PlaybackSpeed, VideoRef } from "./PlayerState";
import { getSessionSpeed, setSessionSpeed } from "./sessionSpeed";
import { speedLabel } from "./speeds";

const TOAST_MS = 1400;

export const usePlaybackSpeed = (videoRef: VideoRef): PlaybackSpeed => {
  const [speed, showSpeed] = useState(getSessionSpeed);
  const [speedToast, showToast] = useToast(TOAST_MS);

  const setSpeed = (chosen: number) => {
    setSessionSpeed(chosen);
    showSpeed(chosen);
    // Before the element is there, the choice is still kept in the session.
    if (videoRef.current) videoRef.current.playbackRate = chosen;
    showToast(speedLabel(chosen));
  };
  return { speed, setSpeed, speedToast };
};
