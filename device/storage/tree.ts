import { FILM_SECONDS } from "../../server/media/filmLength";
import { cuesIn, toVtt } from "../../server/media/subtitles";

/** A file is its text, or a film: all films of the preview are the same one. */
type Film = { film: string; sizeBytes: number };
export type Folder = { [name: string]: Folder | Film | string };

let films = 0;
/** No two are as large, as on any disk. */
const film = (): Film => ({ film: "films/english.mp4", sizeBytes: 734_003_200 + 1_048_576 * films++ });

const subtitles = (language: string) => toVtt(cuesIn(language));

const clips = (count: number) =>
  Object.fromEntries(Array.from({ length: count }, (_, index) => [`Clip ${index + 1}.mp4`, film()]));

/** What lies on the device itself. */
const own: Folder = {
  Movies: {
    "The_Paper_Lighthouse.2019.mkv": film(),
    "The_Paper_Lighthouse.2019.en.vtt": subtitles("eng"),
    "The_Paper_Lighthouse.2019.fr.forced.vtt": subtitles("fra"),
    "Notes.txt": "Return the ladder.",
    Holidays: { "Beach.mp4": film(), "Beach 2.mp4": film(), "Beach 10.mp4": film() },
    "An evening with the neighbours, their dogs, and a projector that would not stay still (whole recording).mp4":
      film(),
  },
  Camera: clips(3000),
  Empty: {},
};

/** A stick that can be taken out. */
const stick: Folder = { Films: { "Salt_Road.mp4": film(), "Salt_Road.de.vtt": subtitles("deu") } };

export const DRIVES = {
  external_primary: { label: "Internal storage", primary: true, content: own },
  "1a2b-3c4d": { label: "Blue stick", primary: false, content: stick },
};

/** What a device on the network shares. */
export const SHARES: Readonly<Record<string, Folder>> = {
  Films: {
    "Tidewater.mp4": film(),
    "Tidewater.en.vtt": subtitles("eng"),
    Kids: { "The Snail Post.mp4": film() },
  },
};

export const FILM_MS = FILM_SECONDS * 1000;

export const isFolder = (node: Folder[string] | undefined): node is Folder =>
  typeof node === "object" && !("sizeBytes" in node);

/** What lies at a path, whose names are parted by "/". */
export const nodeAt = (top: Folder, path: string) =>
  path
    .split("/")
    .filter(Boolean)
    .reduce<Folder[string] | undefined>((node, name) => (isFolder(node) ? node[name] : undefined), top);

export const sizeOf = (node: Folder[string]) =>
  typeof node === "string" ? node.length : isFolder(node) ? 0 : node.sizeBytes;

export const listed = (folder: Folder) =>
  Object.entries(folder).map(([name, node]) => ({
    name,
    isFolder: isFolder(node),
    sizeBytes: sizeOf(node),
    modifiedMs: 0,
  }));

export const asBase64 = (text: string) => btoa(String.fromCharCode(...new TextEncoder().encode(text)));
