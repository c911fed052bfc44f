import { LockedByAdmin } from "../LockedByAdmin";
import type { TabProps } from "../TabProps";
import { AnimeCard } from "./AnimeCard";
import { LanguagesCard } from "./LanguagesCard";
import { PlaybackCard } from "./PlaybackCard";
import { SubtitleStyleCard } from "./SubtitleStyleCard";

/** How titles play, in which languages, and how subtitles look. */
export const PlaybackTab = ({ settings, save }: TabProps) => (
  <>
    <LockedByAdmin lock="playback">
      <PlaybackCard settings={settings} save={save} />
    </LockedByAdmin>
    <LockedByAdmin lock="subtitles">
      <LanguagesCard settings={settings} save={save} />
      <AnimeCard settings={settings} save={save} />
      <SubtitleStyleCard settings={settings} save={save} />
    </LockedByAdmin>
  </>
);
