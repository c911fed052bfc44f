import type { Library, LibraryItem } from "./Library";
import { sourceId } from "./mediaSources";

/** A film's other versions, each an item of its own that lists leave out. */
export const otherVersions = (item: LibraryItem): LibraryItem[] =>
  item.versions.slice(1).map((version, index) => ({
    ...item,
    Id: sourceId(item, version, index + 1),
    versionOf: item.Id,
  }));

/** All versions of a film, whichever of them is given. */
export const allVersions = (library: Library, item: LibraryItem) => {
  const first = library.items.get(item.versionOf ?? item.Id) ?? item;
  return [first, ...otherVersions(first)];
};

const owners = new WeakMap<Library, Map<string, LibraryItem>>();

const ownersIn = (library: Library) => {
  const known = owners.get(library);
  if (known) return known;
  const found = new Map(
    [...library.items.values()].flatMap((item) =>
      item.versions.slice(1).map((version, index) => [sourceId(item, version, index + 1), item] as const),
    ),
  );
  owners.set(library, found);
  return found;
};

/** The item of this id, which may be another version's. */
export const findItem = (library: Library, id: string) => {
  const item = library.items.get(id);
  if (item) return item;
  const owner = ownersIn(library).get(id);
  return owner && otherVersions(owner).find((version) => version.Id === id);
};
