/*
 * Tries findAlike on a short list of names that is searched as a server would, by pieces of a
 * word. The table checks the closest find for typos, joined or swapped words and letters outside
 * English, and the last test what must stay out.
 */
import { expect, test } from "vitest";
import { findAlike } from "./findAlike";

const NAMES = [
  "Ocean's Eleven 2001",
  "Ocean's Twelve 2004",
  "Spider-Man 2002",
  "The Godfather Part II 1974",
  "Fast & Furious 2009",
  "Øen 2021",
  "Straße 1923",
  "Maße 1990",
  "Œuvre 2010",
  "Toy Story 3 2010",
  "X-Men 2000",
  "The Matrix 1999",
  "Matrimony 1915",
  "Bohemian Rhapsody 2018",
];

/** As servers do: without accents and signs, but each other letter as it is written. */
const clean = (text: string) =>
  text
    .normalize("NFD")
    .replace(/[\u0300-\u036f]/g, "")
    .replace(/[^\p{L}\p{N}]+/gu, " ");
/**
 * Only A to Z lose their case, so "øen" is found just because findAlike asks for "Øen".
 */
const ignoringCase = (text: string) => clean(text).replace(/[A-Z]/g, (letter) => letter.toLowerCase());

const search = (typed: string) =>
  findAlike(typed, {
    ask: async (piece) => NAMES.filter((name) => ignoringCase(name).includes(ignoringCase(piece))),
    idOf: (name) => name,
    nameOf: (name) => name,
  });

test.each([
  ["oceans eleven", "Ocean's Eleven 2001"],
  ["eleven oceans", "Ocean's Eleven 2001"],
  ["spiderman", "Spider-Man 2002"],
  ["toystory 3", "Toy Story 3 2010"],
  ["xmen", "X-Men 2000"],
  ["godfather 2", "The Godfather Part II 1974"],
  ["fast and furious", "Fast & Furious 2009"],
  ["matrix 1999", "The Matrix 1999"],
  ["bohemain rhapsody", "Bohemian Rhapsody 2018"],
  ["øen", "Øen 2021"],
  ["strasse", "Straße 1923"],
  ["masse", "Maße 1990"],
  ["œuvre", "Œuvre 2010"],
])("%s leads to %s", async (typed, name) => expect((await search(typed))[0]).toBe(name));

test("what is merely a little alike isn't offered", async () => {
  expect(await search("spider monkeys of peru")).toEqual([]);
  // Both names are found by "mat", but Matrimony shares three of the four groups mat, atr, tri and
  // rix: 0.75, under 0.8 of the best, which is 1.
  expect(await search("matrix")).not.toContain("Matrimony 1915");
  expect(await search("?!")).toEqual([]);
});
