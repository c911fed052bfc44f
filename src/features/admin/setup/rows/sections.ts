/*
 * Holds the setup sections as plain data, grouped and in the order in which they are shown. No
 * state is known here: setupRows flattens the groups, gets a verdict for each section according to
 * its `by`, and spreads the other fields into the row. A section's key therefore ties together
 * this list, the verdicts, the choices to put something off and `follows`. Keys have to be unique,
 * since rows are looked up by key, and free of commas, since createSetupPrefs joins them with
 * commas when it saves them.
 */
import type { IconName } from "../../../../ui/icons/Icon";
import type { JellyfinSection } from "../verdicts/jellyfinSection";

/**
 * What a section has, whoever is asked about its state. These fields reach the row as they stand,
 * so a new one belongs in SetupRow too before the row's readers can use it.
 */
type About = {
  name: string;
  icon: IconName;
  /** What it gives members. */
  gives: string;
};

/**
 * `by` decides who is asked for the state and narrows the type for verdictOf: "jellyfin" allows
 * just the keys of JellyfinSection, while the other two take any string, so the compiler doesn't
 * notice a misspelt key there. `follows` has to be the key of another section; without such a row
 * the state falls to "unavailable". It reaches one step: a section that follows a follower would
 * get "unavailable" as well, because setupRows looks states up before any are passed on.
 */
export type SetupSection = About &
  (
    | { key: JellyfinSection; by: "jellyfin" }
    | { key: string; by: "companion" }
    /** It is as another section is, with a reason and instructions of its own. */
    | { key: string; by: "other"; follows: string; reason: string; steps: string[]; note: string }
  );

/**
 * A section counts in the header's total as soon as it stands here, whatever its state: these 15
 * and one feature that a plugin adds make the 16 in setupRows.test.ts. A group's name is copied
 * into each of its rows, so the groups can be told apart after they have been flattened.
 */
export const SETUP_GROUPS: readonly { name: string; sections: readonly SetupSection[] }[] = [
  {
    name: "Watch",
    sections: [
      {
        key: "moviesShows",
        by: "jellyfin",
        name: "Movies & Shows",
        icon: "film",
        gives: "Films and series from your own files, with artwork and details.",
      },
      {
        key: "discoveryRows",
        by: "companion",
        name: "Discovery rows",
        icon: "star",
        gives: "Home rows of popular and new titles, matched to what's in the library.",
      },
      {
        key: "skipSegments",
        by: "companion",
        name: "Skip intro and credits",
        icon: "next",
        gives: "A Skip button for intros, recaps and credits.",
      },
      {
        key: "seekPreviews",
        by: "companion",
        name: "Seek previews",
        icon: "display",
        gives: "A picture of the moment while moving along the seek bar.",
      },
      {
        key: "progressiveSubtitles",
        by: "companion",
        name: "Fast subtitles",
        icon: "subtitles",
        gives: "Subtitles that show within seconds of pressing play.",
      },
      {
        key: "upcoming",
        by: "companion",
        name: "Upcoming",
        icon: "calendar",
        gives: "A calendar of the films and episodes on their way.",
      },
    ],
  },
  {
    name: "Listen & read",
    sections: [
      {
        key: "music",
        by: "jellyfin",
        name: "Music",
        icon: "music",
        gives: "Albums, artists and playlists from your own music files.",
      },
      { key: "books", by: "jellyfin", name: "Books", icon: "book", gives: "Books and comics to read in the app." },
    ],
  },
  {
    name: "Live TV",
    sections: [
      {
        key: "liveTv",
        by: "jellyfin",
        name: "Channels and guide",
        icon: "tv",
        gives: "Live channels with a programme guide.",
      },
      {
        key: "memberTv",
        by: "companion",
        name: "Member TV services",
        icon: "live",
        gives: "Members can add a TV service they already have.",
      },
    ],
  },
  {
    name: "Play",
    sections: [
      {
        key: "games",
        by: "companion",
        name: "Games",
        icon: "games",
        gives:
          "Emulator support: play games you own on supported consoles, in the browser. Connect RomM with your own game files.",
      },
      {
        key: "controllers",
        by: "other",
        follows: "games",
        name: "Controllers",
        icon: "games",
        gives: "Play with a game controller on a TV, a phone or a computer. USB and Bluetooth controllers work.",
        reason: "Pair a controller with the TV, phone or computer, not with the app.",
        steps: [
          "Android TV and Google TV: Settings → Remotes & accessories → Add accessory, then put the controller in pairing mode.",
          "Fire TV: Settings → Controllers & Bluetooth Devices → Game Controllers → Add New Game Controller.",
          "Android phone: Settings → Connected devices → Pair new device, or plug in a USB controller.",
          "Computer: plug it in, or pair it in the system's Bluetooth settings, then use the web app.",
          "Press a button once the game has started: the game sees a controller after its first press.",
          "The TV remote's arrows and OK work in games, but most games need a controller. Back leaves the game and saves where you are.",
        ],
        note: "A, B, X and Y on an Xbox controller are the console's A, B, X and Y (on PlayStation: ×, ○, □ and △); the shoulder buttons are L and R; Start and Select are the middle buttons. Change them in the game's menu: Control Settings.",
      },
    ],
  },
  {
    name: "Members",
    sections: [
      {
        key: "requests",
        by: "companion",
        name: "Requests",
        icon: "plus",
        gives: "Members ask for films and shows (through Seerr, or Radarr and Sonarr), and you approve them.",
      },
      {
        key: "usageCounts",
        by: "companion",
        name: "Usage counts",
        icon: "bars",
        gives: "Anonymous counts of what's used, kept on your own server.",
      },
    ],
  },
  {
    name: "Server",
    sections: [
      {
        key: "companion",
        by: "jellyfin",
        name: "Companion plugin",
        icon: "shield",
        gives: "The Velmoria plugin for Jellyfin. The sections above that aren't Jellyfin's own need it.",
      },
    ],
  },
];

/** For what the server's plugins bring beyond these. */
export const MORE_GROUP = "More";
