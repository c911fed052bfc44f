import { useRef, useState } from "react";
import type { PlayerChrome, PlayerChromeInput, PlayerPanel } from "../contract/PlayerChrome";

/** When the controls show, and which panel is open. */
export const usePlayerChrome = ({ togglePlay }: PlayerChromeInput): PlayerChrome => {
  const [panel, setPanel] = useState<PlayerPanel>("none");
  const volume = useRef(null);
  const subtitles = useRef(null);
  const audio = useRef(null);
  const episodes = useRef(null);
  const settings = useRef(null);
  return {
    shown: true,
    panel,
    setPanel,
    choose: (handler) => handler,
    anchor: null,
    keyRefs: { volume, subtitles, audio, episodes, settings },
    reveal: () => {},
    onSurfacePress: () => (panel === "none" ? togglePlay() : setPanel("none")),
    pointerHandlers: { onPointerMove: () => {}, onPointerDown: () => {} },
  };
};
