/*
 * Lays out the playback settings in two groups that the administrator can lock, one for playback
 * and one for languages and subtitles. Languages left to the user are drawn between the two,
 * outside the subtitles lock that would otherwise cover them.
 */
import { LockedByAdmin, useLocks } from "../LockedByAdmin";
import type { TabProps } from "../TabProps";
import { AnimeCard } from "./AnimeCard";
import { LanguagesCard, OwnLanguagesCard } from "./LanguagesCard";
import { PlaybackCard } from "./PlaybackCard";
import { SubtitleStyleCard } from "./SubtitleStyleCard";

/** How titles play, in which languages, and how subtitles look. */
export const PlaybackTab = ({ settings, save }: TabProps) => {
  // Without locks the list is empty, so OwnLanguagesCard draws nothing and LanguagesCard keeps
  // both selects.
  const own = useLocks()?.ownLanguages ?? [];
  return (
    <>
      <LockedByAdmin lock="playback">
        <PlaybackCard settings={settings} save={save} />
      </LockedByAdmin>
      <OwnLanguagesCard own={own} settings={settings} save={save} />
      <LockedByAdmin lock="subtitles">
        <LanguagesCard own={own} settings={settings} save={save} />
        <AnimeCard settings={settings} save={save} />
        <SubtitleStyleCard settings={settings} save={save} />
      </LockedByAdmin>
    </>
  );
};
