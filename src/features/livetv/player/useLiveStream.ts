import { useCallback, useEffect, useRef, useState } from "react";
import { AppState } from "react-native";
import { listenToPage } from "../../../platform/page";
import type { LiveStream } from "../../../source/contract/livetv";
import { useSource } from "../../../source/SourceProvider";
import { onTV } from "../../../ui/metrics/platform";

/** Channels that follow each other within this time are flicked through. */
export const FLICK_MS = 1000;
/** Whoever does so lands on one of them: the others needn't be opened. */
const SETTLE_MS = 400;
/** An address that is refused at once, again and again, isn't worth another. */
const RENEW_EVERY_MS = 5000;
/** A provider may count the connection that it has cut for a while, and refuse another. */
const MOST_REFUSALS = 3;

let openedAt = 0;

type Asked = {
  /** The channel was turned on so many times. */
  tries: number;
  /** Its stream had to be asked for anew so many times. */
  renewals: number;
  /** The device couldn't decode it as it is sent. */
  convert: boolean;
};

/** Whether the user is at this app. Elsewhere than on televisions, a channel is heard beside others. */
const useWatched = () => {
  const [watched, setWatched] = useState(true);
  useEffect(() => {
    if (!onTV()) return;
    const changes = AppState.addEventListener("change", (state) => {
      if (state !== "inactive") setWatched(state === "active");
    });
    return () => changes.remove();
  }, []);
  return watched;
};

/** The stream of a channel, which is open for as long as somebody watches. */
export const useLiveStream = (channelId: string) => {
  const source = useSource();
  const [asked, setAsked] = useState<Asked>({ tries: 0, renewals: 0, convert: false });
  const [answer, setAnswer] = useState<{ stream?: LiveStream; error?: unknown }>({});

  const watched = useWatched();
  const opened = useRef<LiveStream>(undefined);
  const close = useCallback(() => {
    if (opened.current) void source.closeLiveStream(opened.current);
    opened.current = undefined;
  }, [source]);

  const renewal = useRef<ReturnType<typeof setTimeout>>(undefined);
  const renew = useCallback((undecodable = false) => {
    const again = () =>
      setAsked((last) => ({ ...last, renewals: last.renewals + 1, convert: last.convert || undecodable }));
    clearTimeout(renewal.current);
    renewal.current = setTimeout(again, Math.max(0, openedAt + RENEW_EVERY_MS - Date.now()));
  }, []);

  const refusals = useRef(0);
  useEffect(() => {
    if (!watched) return setAnswer({});
    let left = false;
    const open = async () => {
      try {
        const stream = await source.getLiveStream(channelId, { convert: asked.convert });
        if (left) return source.closeLiveStream(stream);
        opened.current = stream;
        refusals.current = 0;
        setAnswer({ stream });
      } catch (error) {
        if (left) return;
        refusals.current += 1;
        if (asked.renewals > 0 && refusals.current < MOST_REFUSALS) return renew();
        setAnswer((before) => ({ ...before, error }));
      }
    };
    const leave = () => {
      clearTimeout(settling);
      left = true;
      close();
    };

    const flicks = Date.now() - openedAt < FLICK_MS;
    openedAt = Date.now();
    const settling = setTimeout(open, flicks ? SETTLE_MS : 0);
    const stopListening = listenToPage("pagehide", leave);
    return () => {
      stopListening();
      leave();
    };
  }, [source, channelId, asked, renew, close, watched]);

  const retry = useCallback(() => {
    openedAt = 0;
    clearTimeout(renewal.current);
    setAnswer({});
    setAsked(({ tries, convert }) => ({ tries: tries + 1, renewals: 0, convert }));
  }, []);

  // The browser kept the page while it was left, but not its channel.
  useEffect(() => listenToPage("pageshow", ({ persisted }) => persisted && renew()), [renew]);

  return { ...answer, tries: asked.tries, retry, renew };
};
