import type { SideSubtitle } from "../../../source/contract/playback";
import { describeLanguage } from "../../../source/playbackRules/describeLanguage";
import { compareNames } from "../names/byName";
import { withoutExtension } from "../names/fileNames";

type SideFile = { name: string; uri: string };

/** What follows the video's own name, as in "Film.en.forced.srt". */
const REST = /^(?:([a-z-]+)\.)?(?:([a-z]+)\.)?(srt|vtt)$/i;
const LANGUAGE = /^[a-z]{2,3}(-[a-z]{2,4})?$/i;
const FLAGS = ["forced", "sdh", "cc", "hi", "default"];
/** Those that can stand without a language: "hi" alone is Hindi. */
const LONE_FLAG = /^(forced|sdh|cc)$/i;

const stemOf = (videoName: string) => `${withoutExtension(videoName)}.`.toLowerCase();

const readSideFile = ({ name, uri }: SideFile, stem: string): SideSubtitle[] => {
  if (!name.toLowerCase().startsWith(stem)) return [];
  const [match, first, second, extension = ""] = REST.exec(name.slice(stem.length)) ?? [];
  if (!match) return [];
  const isFlag = !second && first !== undefined && LONE_FLAG.test(first);
  const [language, flag] = isFlag ? [undefined, first] : [first, second];
  if ((language && !LANGUAGE.test(language)) || (flag && !FLAGS.includes(flag.toLowerCase()))) return [];
  return [
    {
      id: name,
      label: language ? describeLanguage(language) : name,
      ...(language && { language }),
      detail: [extension, flag].filter(Boolean).join(" · ").toUpperCase(),
      ...(flag?.toLowerCase() === "forced" && { forced: true }),
      uri,
    },
  ];
};

/** The subtitle files that belong to a video, among the other files of its folder. */
export const sideSubtitlesFor = (videoName: string, others: readonly SideFile[]): SideSubtitle[] =>
  others.flatMap((file) => readSideFile(file, stemOf(videoName))).sort((one, other) => compareNames(one.id, other.id));

/** The stems of all videos that a subtitle file could belong to. */
const stemsFor = (name: string) => {
  const pieces = name.toLowerCase().split(".");
  return [1, 2, 3].filter((end) => end < pieces.length).map((end) => `${pieces.slice(0, -end).join(".")}.`);
};

/** The same for every video of a folder, at the cost of one look at each file. */
export const subtitlesAmong = (files: readonly SideFile[]) => {
  const byStem = new Map<string, SideFile[]>();
  for (const file of files) {
    if (!/\.(srt|vtt)$/i.test(file.name)) continue;
    for (const stem of stemsFor(file.name)) byStem.set(stem, [...(byStem.get(stem) ?? []), file]);
  }
  return (videoName: string) => sideSubtitlesFor(videoName, byStem.get(stemOf(videoName)) ?? []);
};
