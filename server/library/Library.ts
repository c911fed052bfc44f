import type { BaseItemDto, BaseItemKind } from "@jellyfin/sdk/lib/generated-client/models";
import type { Scores, Version } from "../../src/source/contract/titles";

export type PictureKind = "Primary" | "Backdrop" | "Thumb" | "Logo";

/** An item with everything that is known of it; a reply shows the part that was asked for. */
export type LibraryItem = BaseItemDto & {
  Id: string;
  Name: string;
  Type: BaseItemKind;
  SortName: string;
  /** File names that the art is drawn from. */
  pictures: Partial<Record<PictureKind, string>>;
  /** The files of a film or an episode. */
  versions: readonly Version[];
  similar: readonly string[];
  /** The id of the film that this is another version of. */
  versionOf?: string;
  scores?: Scores;
  /** Another folder that lists it, too. */
  alsoIn?: string;
  /** Its file still grows: it is listed, and can't be played before that is over. */
  isRecorded?: boolean;
  /** Whose playlist it is, and whether others see it. */
  owned?: { by: string; isPublic: boolean };
};

export type Library = {
  items: Map<string, LibraryItem>;
  /** Direct children by the parent's id, in their own order. */
  children: Map<string, readonly LibraryItem[]>;
};

export const NO_ITEMS: readonly LibraryItem[] = [];

export const toLibrary = (items: readonly LibraryItem[]): Library => {
  const children = new Map<string, LibraryItem[]>();
  for (const item of items) {
    for (const parent of [item.ParentId, item.alsoIn]) {
      if (!parent) continue;
      const siblings = children.get(parent);
      if (siblings) siblings.push(item);
      else children.set(parent, [item]);
    }
  }
  return { items: new Map(items.map((item) => [item.Id, item])), children };
};

/** Puts items into a library that is in use. One that is there already becomes what it is now. */
export const addToLibrary = ({ items, children }: Library, added: readonly LibraryItem[]) => {
  for (const item of added) {
    const held = items.get(item.Id);
    if (held) {
      Object.assign(held, item);
      continue;
    }
    items.set(item.Id, item);
    if (item.ParentId) children.set(item.ParentId, [...(children.get(item.ParentId) ?? NO_ITEMS), item]);
  }
};

export const descendants = (library: Library, id: string): readonly LibraryItem[] =>
  (library.children.get(id) ?? NO_ITEMS).flatMap((child) => [child, ...descendants(library, child.Id)]);

/** What can be played below an item, or the item itself. */
export const playable = (library: Library, item: LibraryItem): readonly LibraryItem[] =>
  item.IsFolder ? [...new Set(descendants(library, item.Id))].filter(({ IsFolder }) => !IsFolder) : [item];
