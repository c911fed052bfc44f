import { useContext, useEffect, useState } from "react";
import { uniqueBy } from "../../../../lib/lists";
import type { Playback } from "../../../../source/contract/playback";
import { trackIn } from "../tracks/trackIds";
import { parseSrt } from "./parseSrt";
import { parseVtt } from "./parseVtt";
import { SideFileReaderContext } from "./SideFileReader";
import type { SubtitleCue } from "./SubtitleCue";

/** Styled subtitles repeat a line for each of its layers. */
export const parseSubtitleFile = (text: string) =>
  uniqueBy(/^\ufeff?WEBVTT/.test(text) ? parseVtt(text) : parseSrt(text), (cue) => JSON.stringify(cue));

const NO_CUES: readonly SubtitleCue[] = [];

const download = async (url: string) => {
  const reply = await fetch(url);
  if (!reply.ok) throw new Error(`Subtitles unavailable (${reply.status}).`);
  return reply.text();
};

/** The cues of a choice that comes as one file, from the server or from beside the video. Others have none here. */
export const useFileCues = (subtitleId: string, { subtitles, sideSubtitles }: Playback): readonly SubtitleCue[] => {
  const readSideFile = useContext(SideFileReaderContext);
  const [cues, setCues] = useState(NO_CUES);
  const url = subtitles.find(({ id }) => id === subtitleId)?.url;
  const uri = sideSubtitles?.find(({ id }) => id === trackIn("side", subtitleId))?.uri;

  useEffect(() => {
    if (!url && !uri) return setCues(NO_CUES);
    let current = true;
    const read = async () => parseSubtitleFile(await (url ? download(url) : readSideFile(uri ?? "")));
    // The film goes on without them.
    const orNone = () => NO_CUES;
    void read()
      .catch(orNone)
      .then((found) => current && setCues(found));
    return () => {
      current = false;
    };
  }, [url, uri, readSideFile]);

  return cues;
};
