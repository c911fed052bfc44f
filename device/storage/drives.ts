import { DRIVES, type Folder, isFolder, nodeAt } from "./tree";

const SCHEME = "content://files/";

const takenOut = new Set<string>();
const listeners = new Set<() => void>();

/** `dispatchEvent(new Event("velmoria:unplug"))` takes the stick out of the previewed device, "velmoria:plug" brings it. */
const follow = (event: string, change: () => void) =>
  globalThis.addEventListener?.(event, () => {
    // The set changes first, so listeners that look up an address already see the new state.
    change();
    for (const tell of listeners) tell();
  });
follow("velmoria:unplug", () => takenOut.add("1a2b-3c4d"));
follow("velmoria:plug", () => takenOut.clear());

export const onDriveChange = (listener: () => void) => {
  listeners.add(listener);
  return () => void listeners.delete(listener);
};

export const drivesIn = () => Object.entries(DRIVES).filter(([volume]) => !takenOut.has(volume));

export const uriOf = (volume: string, path: string) =>
  `${SCHEME}${[volume, ...path.split("/")].filter(Boolean).map(encodeURIComponent).join("/")}`;

/**
 * Splits before decoding, so an encoded slash within a name doesn't part it.
 */
const partsOf = (uri: string) => uri.slice(SCHEME.length).split("/").map(decodeURIComponent);

export const nodeOf = (uri: string) => {
  const [volume, ...names] = partsOf(uri);
  const drive = drivesIn().find(([name]) => name === volume)?.[1];
  return drive && nodeAt(drive.content, names.join("/"));
};

export const nameOf = (uri: string) => partsOf(uri).at(-1) ?? "";

export const isContent = (uri: string) => uri.startsWith(SCHEME);

/** Where the page finds a film that the device has at this address; undefined when it is gone. */
export const pageAddressOf = (uri: string) => {
  const node = nodeOf(uri);
  return typeof node === "object" && !isFolder(node) ? node.film : undefined;
};

export type PlacedFile = { volume: string; folder: string; name: string; node: Exclude<Folder[string], Folder> };

/** Every file of a drive. */
export const filesWithin = (volume: string, content: Folder, folder = ""): PlacedFile[] =>
  Object.entries(content).flatMap(([name, node]) =>
    isFolder(node) ? filesWithin(volume, node, `${folder}${name}/`) : [{ volume, folder, name, node }],
  );
