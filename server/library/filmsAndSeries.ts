/*
 * Makes the folders for films and series, the items of their titles and the people in the casts.
 * An empty library still has both folders.
 */
import type { Title } from "../../src/source/contract/titles";
import type { Scene } from "../scenes";
import { demoTitles } from "./demoTitles";
import { generateTitles } from "./generateTitles";
import type { LibraryItem } from "./Library";
import { libraryFolder } from "./libraryItem";
import { FILMS_ID, personItem, SERIES_ID, titleItems } from "./titleItems";

/**
 * Functions, so that the many titles of a large library are made only when that size is asked for.
 */
const titlesOf: Readonly<Record<Scene["library"], () => Title[]>> = {
  demo: demoTitles,
  empty: () => [],
  large: () => [...demoTitles(), ...generateTitles()],
};

export const filmsAndSeries = (size: Scene["library"]): LibraryItem[] => {
  const titles = titlesOf[size]();
  // Somebody in several casts becomes one item, with the details of the last.
  const people = new Map(titles.flatMap(({ cast }) => cast.map((person) => [person.id, person])));
  return [
    libraryFolder(FILMS_ID, "Films", "movies"),
    libraryFolder(SERIES_ID, "Series", "tvshows"),
    ...titles.flatMap(titleItems),
    ...[...people.values()].map(personItem),
  ];
};
