import type { BaseItemDto, BaseItemKind } from "@jellyfin/sdk/lib/generated-client/models";
import { idOf } from "../formats";
import type { LibraryItem, PictureKind } from "./Library";

type Described = Omit<Partial<LibraryItem>, "pictures"> & {
  Id: string;
  Type: BaseItemKind;
  Name: string;
  /** File names that the art is drawn from. */
  pictures?: Partial<Record<PictureKind, string | undefined>>;
};

const sortName = (name: string) => name.toLowerCase().replace(/^(the|a|an) /, "");

/** An item of the library, with what follows from its name and its pictures. */
export const libraryItem = ({ pictures: files = {}, ...described }: Described): LibraryItem => {
  const pictures: LibraryItem["pictures"] = Object.fromEntries(Object.entries(files).filter(([, file]) => file));
  const { Backdrop, ...others } = pictures;
  return {
    SortName: sortName(described.Name),
    ImageTags: Object.fromEntries(Object.entries(others).map(([kind, file]) => [kind, idOf(file)])),
    BackdropImageTags: Backdrop ? [idOf(Backdrop)] : [],
    versions: [],
    similar: [],
    ...described,
    pictures,
  };
};

/** A library of its own, as people see them beside each other. */
export const libraryFolder = (id: string, name: string, kind: BaseItemDto["CollectionType"]) =>
  libraryItem({
    Id: id,
    ParentId: idOf("root"),
    Type: "CollectionFolder",
    CollectionType: kind,
    IsFolder: true,
    Name: name,
  });
