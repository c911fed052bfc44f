import { expect, test } from "vitest";
import { nameMatchesGenre } from "./channelNames";
import { LIVE_CATEGORIES } from "./liveCategories";

test.each<[name: string, ...categories: string[]]>([
  ["ESPN2", "Sports"],
  ["HBO2", "Movies"],
  ["Kidsco"],
  ["NEWS12", "News"],
  ["Florida Weather", "News"],
  ["FloHockey", "Sports"],
  ["Telemundo Deportes", "Sports"],
  ["Fútbol Total", "Sports"],
  ["Disney XD", "Kids"],
  ["Lund @ Vell", "Sports"],
  ["lund@vell"],
  ["### SPORTS ###"],
  ["Friends 24/7", "Series"],
  ["124/7"],
  ["Ночьnews"], // a letter of another script belongs to the word, too
  [""],
])("%s tells what it shows", (name, ...categories) => {
  expect(LIVE_CATEGORIES.filter((category) => nameMatchesGenre(category, name))).toEqual(categories);
});
