import { type ComponentType, type ReactNode, useEffect, useState } from "react";
import { idle } from "../../platform/idle";
import { AudioContext } from "../../source/audio/useAudio";
import { useSource } from "../../source/SourceProvider";
import { audio } from "./instances";

type AudioProviderProps = {
  /** The engine, drawn from when it is needed. */
  Host: ComponentType;
  children: ReactNode;
};

/** Gives everything within it the app's one player. */
export const AudioProvider = ({ Host, children }: AudioProviderProps) => {
  const source = useSource();
  const [isWanted, setWanted] = useState(false);

  useEffect(() => audio.onWanted(() => setWanted(true)), []);
  useEffect(
    () =>
      // A Jam may begin before anything was played; whoever has music will soon want the rest.
      source.subscribe((topics) => {
        if (topics.includes("jam")) setWanted(true);
      }),
    [source],
  );
  useEffect(() => {
    if (!isWanted) return idle(() => source.features.music && setWanted(true));
  }, [isWanted, source]);

  return (
    <AudioContext value={audio.store}>
      {children}
      {isWanted && <Host />}
    </AudioContext>
  );
};
