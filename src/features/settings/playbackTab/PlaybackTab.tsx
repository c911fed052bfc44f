import { Lockable } from "../../../ui/forms/Lockable";
import type { TabProps } from "../TabProps";
import { AnimeCard } from "./AnimeCard";
import { LanguagesCard } from "./LanguagesCard";
import { PlaybackCard } from "./PlaybackCard";
import { SubtitleStyleCard } from "./SubtitleStyleCard";

/** How titles play, in which languages, and how subtitles look. */
export const PlaybackTab = ({ settings, save, locks }: TabProps) => (
  <>
    <Lockable locked={locks?.playback}>
      <PlaybackCard settings={settings} save={save} locks={locks} />
    </Lockable>
    <Lockable locked={locks?.subtitles}>
      <LanguagesCard settings={settings} save={save} />
      <AnimeCard settings={settings} save={save} />
      <SubtitleStyleCard settings={settings} save={save} />
    </Lockable>
  </>
);
