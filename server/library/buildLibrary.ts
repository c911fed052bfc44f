import type { Title } from "../../src/source/contract/titles";
import { idOf } from "../formats";
import type { Scene } from "../scenes";
import { demoTitles } from "./demoTitles";
import { generateTitles } from "./generateTitles";
import { type Library, type LibraryItem, toLibrary } from "./Library";
import { FILMS_ID, personItem, SERIES_ID, titleItems } from "./titleItems";

const folder = (id: string, name: string, kind: "movies" | "tvshows"): LibraryItem => ({
  Id: id,
  ParentId: idOf("root"),
  Type: "CollectionFolder",
  CollectionType: kind,
  IsFolder: true,
  Name: name,
  SortName: name.toLowerCase(),
  pictures: {},
  versions: [],
  similar: [],
});

const titlesOf: Readonly<Record<Scene["library"], () => Title[]>> = {
  demo: demoTitles,
  empty: () => [],
  large: () => [...demoTitles(), ...generateTitles()],
};

export const buildLibrary = (kind: Scene["library"]): Library => {
  const titles = titlesOf[kind]();
  const people = new Map(titles.flatMap(({ cast }) => cast.map((person) => [person.id, person])));
  return toLibrary([
    folder(FILMS_ID, "Films", "movies"),
    folder(SERIES_ID, "Series", "tvshows"),
    ...titles.flatMap(titleItems),
    ...[...people.values()].map(personItem),
  ]);
};
