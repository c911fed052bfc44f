/*
 * Answers the player's calls with one built-in film, or with a showcase's media where it has some
 * for the title. getPlayback first settles the episode and the version, then asks filmOf for the
 * file and its tracks, and adds a session that says what is playing. That session is what the
 * player's reports are later judged by. Trailers take a shorter path with a file of their own.
 */
import { nextEpisode } from "../../cards/titleRules";
import { isAnimeItem } from "../../source/anime/isAnimeItem";
import type { Playback, PlaybackOperations, PlaybackSubtitle, SkipSegment } from "../../source/contract/playback";
import type { Title } from "../../source/contract/titles";
import { resolveStreamingQuality } from "../../source/playbackRules/quality";
import type { DemoFrame } from "../frame/DemoFrame";
import { ATTRIBUTION, FILM, FILM_SECONDS, subtitleFile, TRAILER } from "./mediaFiles";

const STEREO = "AAC 2.0";

const INTRO: SkipSegment = { kind: "intro", startSec: 3, endSec: 18 };
/**
 * The credits run to the end of the film, from 690 to 734 seconds.
 */
const CREDITS: SkipSegment = { kind: "credits", startSec: 690, endSec: FILM_SECONDS };
const HAS_CREDITS = "emberline-s1e5";

/** Every title plays the same film. */
export const createMockPlayback = ({
  showcase,
  respond,
  media,
  settings,
  title,
}: DemoFrame): Omit<PlaybackOperations, "reportPlayback" | "getOfflineSubtitleCues"> => {
  // The two languages stay the same; the details beside them are chosen by the caller.
  const subtitles = (englishDetail: string, spanishDetail: string): PlaybackSubtitle[] => {
    const track = (language: string, label: string, detail: string) => ({
      id: language,
      label,
      language,
      detail,
      isForced: false,
      isDefault: false,
      url: media(subtitleFile(language)),
    });
    return [track("en", "English", englishDetail), track("es", "Spanish", spanishDetail)];
  };

  // An unknown trailer id still plays, with the title's backdrop as its poster. The trailer mark
  // in the session keeps reports from moving the title's place.
  const trailerPlayback = ({ id, trailers, backdrop }: Title, trailerId: string): Playback => ({
    url: media(TRAILER),
    poster: trailers.find((trailer) => trailer.id === trailerId)?.image ?? backdrop,
    subtitles: [],
    audioTracks: [{ id: "en", label: "English", detail: STEREO }],
    attribution: ATTRIBUTION,
    session: { itemId: trailerId, mediaSourceId: "", playMethod: "DirectPlay", titleId: id, trailer: true },
  });

  /** What differs between the built-in film and a showcase's. */
  const filmOf = (titleId: string, episodeId: string | undefined, firstAudio: string, chosenAudio: string) => {
    // A showcase may lack the media function, or give nothing for this title; the built-in film
    // plays in both cases.
    const shown = showcase?.media?.(titleId, episodeId);
    const english = (audio: string) => ({ id: "en", label: "English", detail: audio.toUpperCase(), language: "eng" });
    if (!shown) {
      // The built-in film names the audio of the title's first version, whichever version was
      // chosen.
      return {
        url: media(FILM),
        durationSec: FILM_SECONDS,
        subtitles: subtitles("SRT · FROM THE FILE", "SRT · OPENSUBTITLES"),
        audioTracks: [english(firstAudio), { id: "commentary", label: "Director commentary", detail: STEREO }],
        attribution: ATTRIBUTION,
      };
    }
    // Here the first audio track follows the chosen version, and subtitles are offered just when
    // the showcase's media has them.
    return {
      url: media(shown.file),
      durationSec: shown.durationSec,
      subtitles: shown.subtitles ? subtitles("SRT · IN THE FILE", "SRT · EXTERNAL FILE") : [],
      audioTracks: [
        english(chosenAudio),
        { id: "en-stereo", label: "English · Stereo", detail: STEREO, language: "eng" },
      ],
    };
  };

  return {
    getReachedPlace: async () => undefined,
    async getPlayback(titleId, options = {}) {
      const played = title(titleId);
      // Trailers leave here, before an episode or a version is looked for.
      if (options.trailerId) return respond(trailerPlayback(played, options.trailerId));

      const { seasons, versions } = played;
      // An episode that was asked for wins over the one that comes next. If there is neither, the
      // session's itemId falls back to the title's id.
      const episodeId = options.episodeId ?? nextEpisode(played)?.id;
      const episode = seasons.flatMap(({ episodes }) => episodes).find(({ id }) => id === episodeId);
      const [first] = versions;
      // A missing or unknown version id gives the first version. A title without versions gives
      // undefined: the audio is then stereo, the label is left out and mediaSourceId is empty.
      const version = versions.find(({ id }) => id === options.versionId) ?? first;
      const audio = version?.audio ?? STEREO;
      // The length is taken out of the film because it belongs in the session, where reports
      // divide the position by it. It is the length of the file that plays and not that of the
      // title.
      const { durationSec, ...film } = filmOf(titleId, episodeId, first?.audio ?? STEREO, audio);
      // The device's quality and the account's are both handed over, and the settings are read at
      // each call, so a changed setting counts from the next playback on.
      return respond<Playback>({
        ...film,
        versionId: version?.id,
        label: version && `${version.resolution} · ${version.release}`.toUpperCase(),
        poster: episode?.still ?? played.backdrop,
        audioTrackId: options.audioTrackId ?? "en",
        quality: resolveStreamingQuality({ device: options.quality, account: settings().streamingQuality }),
        anime: !showcase && isAnimeItem(played.genres),
        session: {
          itemId: episodeId ?? titleId,
          mediaSourceId: version?.id ?? "",
          playMethod: "DirectPlay",
          titleId,
          episodeId,
          durationSec,
        },
      });
    },

    getVersions: async (titleId) => respond(title(titleId).versions),
    preparePlayback: async () => {},
    dropStream: async () => {},
    // The versions are part of the title, so there are none to wait for.
    versionsPending: () => false,
    prefetchVersions: () => false,
    // Without an episode there is nothing to skip. Episodes get the intro from 3 to 18 seconds,
    // and the one named above gets the credits as well.
    getSkipSegments: async (_titleId, episodeId) =>
      respond(episodeId ? [INTRO, ...(episodeId === HAS_CREDITS ? [CREDITS] : [])] : []),
    getPreviewFrames: async () => respond(null),
    getSubtitleTracks: async () => {
      throw new Error("The demo's subtitles come with its film.");
    },
  };
};
