import { useContext, useEffect, useState } from "react";
import { isUnanswered } from "../../../../lib/isUnanswered";
import { uniqueBy } from "../../../../lib/lists";
import { refused } from "../../../../lib/refused";
import { tryAgain } from "../../../../lib/tryAgain";
import type { Playback } from "../../../../source/contract/playback";
import { parseAss } from "../../../../source/playbackRules/cues/parseAss";
import { trackIn } from "../tracks/trackIds";
import { parseSrt } from "./parseSrt";
import { parseVtt } from "./parseVtt";
import { SideFileReaderContext } from "./SideFileReader";
import type { SubtitleCue } from "./SubtitleCue";

const parse = (text: string): SubtitleCue[] => {
  if (/^\ufeff?WEBVTT/.test(text)) return parseVtt(text);
  if (/^\[Events\]/im.test(text)) return parseAss(text).map(({ s, e, t }) => ({ start: s, end: e, text: t }));
  return parseSrt(text);
};

/** Styled subtitles repeat a line for each of its layers. */
export const parseSubtitleFile = (text: string) => uniqueBy(parse(text), (cue) => JSON.stringify(cue));

/** The server reads all of a large film first. Proxies give up after a minute, while it reads on. */
const PAUSES_MS = [2000, 5000, 10_000, 20_000, 30_000, 30_000, 30_000, 30_000];

const NO_CUES: readonly SubtitleCue[] = [];

const download = async (url: string) => {
  const reply = await fetch(url);
  if (!reply.ok) throw refused(`Subtitles unavailable (${reply.status}).`, reply.status);
  return reply.text();
};

type FileCues = {
  cues: readonly SubtitleCue[];
  status: "idle" | "loading" | "ready" | "error";
};

const NONE: FileCues = { cues: NO_CUES, status: "idle" };

/** The cues of a choice that comes as one file, from the server or from beside the video. Others have none here. */
export const useFileCues = (subtitleId: string, { subtitles, sideSubtitles }: Playback): FileCues => {
  const readSideFile = useContext(SideFileReaderContext);
  const [found, setFound] = useState(NONE);
  const url = subtitles.find(({ id }) => id === subtitleId)?.url;
  const uri = sideSubtitles?.find(({ id }) => id === trackIn("side", subtitleId))?.uri;

  useEffect(() => {
    if (!url && !uri) return setFound(NONE);
    let current = true;
    const show = (changes: Partial<FileCues>) => current && setFound((last) => ({ ...last, ...changes }));
    const read = async () => {
      try {
        show({ cues: parseSubtitleFile(await (url ? download(url) : readSideFile(uri ?? ""))), status: "ready" });
      } catch (error) {
        // The film goes on without them.
        show({ cues: NO_CUES });
        throw error;
      }
    };
    show({ status: "loading" });
    const mayPass = (error: unknown) => current && isUnanswered(error);
    tryAgain(read, { pausesMs: PAUSES_MS, mayPass }).catch(() => show({ status: "error" }));
    return () => {
      current = false;
    };
  }, [url, uri, readSideFile]);

  return found;
};
