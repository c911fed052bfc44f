/*
 * Turns a short table of playlists into full records, looking up each song in the albums it is
 * given. Album tracks are gathered into a map by id first, and the playlists then use it to find
 * their covers.
 */
import type { Album, Playlist } from "../../source/contract/music";
import { DEMO_USER } from "../frame/demoUser";
import { coversOf } from "./coversOf";

/**
 * Songs are track ids with single spaces between them, in playing order.
 */
type PlaylistFacts = Pick<Playlist, "id" | "name" | "description" | "owner"> & { songs: string };

const PLAYLISTS: readonly PlaylistFacts[] = [
  {
    id: "pl-focus",
    name: "Quiet Work",
    description: "Nobody sings, and nothing rushes.",
    owner: DEMO_USER,
    songs: "glow-ost-t1 longhorizons-ost-t2 glow-ost-t5 longhorizons-ost-t8 orb-t13 softsignal-t4",
  },
  {
    id: "pl-drive",
    name: "Road After Dark",
    description: "For the stretch between the last town and the sea.",
    owner: DEMO_USER,
    songs: "orb-t8 driftway-t1 driftway-t7 velvet-t14 orb-t5 embers-ost-t1",
  },
  {
    id: "pl-weekend",
    name: "Windows Open",
    description: "Saturday, and somebody is making pancakes.",
    owner: "Ben",
    songs: "porches-t2 porches-t5 farorbit-t4 mesa-t7 softsignal-t7",
  },
];

/** The built-in playlists by id. Songs of albums that aren't there have no cover to show. */
export const buildPlaylists = (albums: Record<string, Album>): Record<string, Playlist> => {
  const tracks = new Map(Object.values(albums).flatMap((album) => album.tracks.map((track) => [track.id, track])));
  return Object.fromEntries(
    PLAYLISTS.map(({ songs, ...facts }) => {
      // Ids without a track stay in this list and are skipped for the covers alone, so it can be
      // longer than what is found.
      const trackIds = songs.split(" ");
      const covers = coversOf(trackIds.flatMap((id) => tracks.get(id) ?? []));
      // Ben's playlist can't be edited, since its owner isn't the demo user.
      return [facts.id, { ...facts, trackIds, covers, kind: "user", canEdit: facts.owner === DEMO_USER }];
    }),
  );
};
