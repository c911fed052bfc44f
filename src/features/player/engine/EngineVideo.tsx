/*
 * Draws the video of one engine: the view fills the engine's ref and feeds its events, and the
 * engine's `ended` notice goes to the owner.
 */
import { useEffect, useEffectEvent } from "react";
import type { VideoViewProps } from "../../../platform/video/types";
import { VideoView } from "../../../platform/video/VideoView";
import type { VideoEngine } from "./createVideoEngine";

type EngineVideoProps = Omit<VideoViewProps, "ref" | "events"> & { engine: VideoEngine; onEnded(): void };

/** The picture of what an engine plays. */
export const EngineVideo = ({ engine, onEnded, ...view }: EngineVideoProps) => {
  // Calls the latest `onEnded`, so a new callback alone doesn't subscribe anew.
  const end = useEffectEvent(onEnded);
  useEffect(() => engine.onNotice(({ type }) => type === "ended" && end()), [engine]);
  return <VideoView {...view} ref={engine.videoRef} events={engine.events} />;
};
