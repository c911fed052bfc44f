import { type RefObject, useEffect, useEffectEvent, useRef, useState } from "react";
import { EMBED_ORIGIN } from "../../lib/outsideLinks";

const PLAYING = 1;
const ENDED = 0;

const CLEAN_MS = 3600;
const QUICK_MS = 2500;
const LEAST_MS = 500;
const VOLUME = 60;

type PlayerMessage = { event?: string; info?: number | { playerState?: number } | null };

const readMessage = (data: unknown): PlayerMessage => {
  try {
    return (typeof data === "string" && (JSON.parse(data) as PlayerMessage | null)) || {};
  } catch {
    return {};
  }
};

const stateIn = ({ event, info }: PlayerMessage) =>
  event === "onStateChange" ? info : typeof info === "object" ? info?.playerState : undefined;

type Player = {
  frame: RefObject<HTMLIFrameElement | null>;
  muted: boolean;
  /** When the hover began: a trailer that starts quickly still leaves time to look at the art. */
  hoverAt: number;
  /** Waits until the embed's own controls have faded away. */
  clean: boolean;
  onError: () => void;
};

/** Speaks with the video service's player in a frame, and tells when there is a picture worth showing. */
export const useEmbeddedPlayer = ({ frame, muted, hoverAt, clean, onError }: Player) => {
  const [revealed, setRevealed] = useState(false);
  const reveal = useRef<ReturnType<typeof setTimeout>>(undefined);

  const post = (message: object) => frame.current?.contentWindow?.postMessage(JSON.stringify(message), EMBED_ORIGIN);

  const hear = useEffectEvent(({ source, origin, data }: MessageEvent) => {
    if (!source || source !== frame.current?.contentWindow || origin !== EMBED_ORIGIN) return;
    const message = readMessage(data);
    const state = stateIn(message);
    if (message.event === "onError") onError();
    else if (state === ENDED) setRevealed(false);
    else if (state === PLAYING && !reveal.current) {
      const wait = clean ? CLEAN_MS : Math.max(LEAST_MS, hoverAt + QUICK_MS - Date.now());
      reveal.current = setTimeout(() => setRevealed(true), wait);
    }
  });

  useEffect(() => {
    const onMessage = (event: MessageEvent) => hear(event);
    window.addEventListener("message", onMessage);
    return () => {
      window.removeEventListener("message", onMessage);
      clearTimeout(reveal.current);
    };
  }, []);

  const setSound = useEffectEvent(() => {
    const command = (func: string, ...args: number[]) => post({ event: "command", func, args });
    if (muted) return command("mute");
    command("unMute");
    command("setVolume", VOLUME);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: a change of the sound is what there is to tell
  useEffect(() => {
    if (revealed) setSound();
  }, [revealed, muted]);

  return { revealed, listen: (id: string) => post({ event: "listening", id }) };
};
