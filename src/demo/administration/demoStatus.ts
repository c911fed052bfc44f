/*
 * Supplies the administration page of the demo with a fixed server status and a list of signed-in
 * sessions. The health, disk and plugin figures are constants, while the session times are taken
 * from the clock on each call and so look recent however late the demo is opened. demoStatus is
 * given the sessions instead of building them, and spreads them over the constants together with
 * the game services, if those belong.
 */
import type { AdminSession, AdminStatus } from "../../source/contract/administration";
import type { DemoFrame } from "../frame/DemoFrame";
import { DEMO_USER } from "../frame/demoUser";

/**
 * Binary gigabytes, so 189 * GB is 202,937,204,736 bytes. The disk figures below are repeated as
 * finished text in the "Disk free" tile of createMockGameTabs, so both have to change together.
 */
const GB = 1024 ** 3;

const STATUS = {
  scope: "velmoria",
  jellyfin: { ok: true, ms: 12, version: "12.1.0", name: "Demo server", pendingRestart: false },
  services: [
    { name: "Playback Reporting", ok: true, detail: "19.0.0.0 · used by Metrics" },
    { name: "Live TV", ok: true, detail: "2 sources" },
    { name: "Account site", ok: true, detail: "84 ms" },
  ],
  disk: { freeBytes: 189 * GB, totalBytes: 392 * GB, reserveBytes: 30 * GB },
  plugin: { version: "1.7.0.0", uptimeSec: 18_120 },
} satisfies Partial<AdminStatus>;

const GAME_SERVICES = { igdb: { ok: true }, emulator: { ok: true, systems: 28 } };

/**
 * In a showcase the middle spread is of `false`, which adds no keys: igdb and emulator are then
 * absent, not undefined.
 */
export const demoStatus = ({ showcase }: Pick<DemoFrame, "showcase">, sessions: AdminSession[]): AdminStatus => ({
  ...STATUS,
  ...(!showcase && GAME_SERVICES),
  sessions,
});

/** Who is signed in to the demo's server: two who watch something, and one who was there a while ago. */
export const demoSessions = ({ title }: Pick<DemoFrame, "title">): AdminSession[] => {
  const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();
  const film = title("northlight2");
  const series = title("mistvale");
  // Indexes 0 and 2 are the S1E3 written by hand in the title below. The assertions need a first
  // season with at least three episodes; with fewer, reading the name would throw.
  const episode = series.seasons[0]!.episodes[2]!;
  return [
    {
      id: "s1",
      user: DEMO_USER,
      userId: "demo-user",
      client: "Velmoria",
      device: "Firefox",
      lastActive: minutesAgo(0),
      appVersion: "0.15.0",
      velmoria: true,
      canControl: true,
      playing: {
        title: film.name,
        type: "Movie",
        progress: 0.42,
        paused: false,
        method: "DirectPlay",
        itemId: film.id,
        picture: film.poster,
        reasons: [],
        bitrate: null,
      },
    },
    {
      id: "s2",
      user: "Ben",
      userId: "demo-ben",
      client: "Jellyfin Android TV",
      device: "Living room",
      lastActive: minutesAgo(0),
      appVersion: "0.17.2",
      velmoria: false,
      canControl: true,
      playing: {
        title: `${series.name} · S1E3 · ${episode.name}`,
        type: "Episode",
        progress: 0.8,
        paused: true,
        method: "Transcode",
        itemId: episode.id,
        picture: episode.still,
        reasons: ["VideoCodecNotSupported"],
        bitrate: 6_500_000,
      },
    },
    {
      id: "s3",
      user: "Cleo",
      userId: "demo-cleo",
      client: "Jellyfin Web",
      device: "Chrome",
      lastActive: minutesAgo(20),
      appVersion: "10.10.7",
      velmoria: false,
      canControl: true,
    },
  ];
};
