/*
 * Writes eight reviews for a title, four by critics and then four by members, from fixed texts.
 * Each has an offset that is added to the title's own score, so the reviews scatter around it and
 * stay the same from call to call.
 */
import { clamp } from "../../lib/clamp";
import type { Review, Title } from "../../source/contract/titles";

type Words = { title: string; genre: string };

/** How far each is from the title's own score, and what it says. */
const CRITICS: readonly [outlet: string, author: string, offset: number, body: (words: Words) => string][] = [
  [
    "The Tarn Courier",
    "Odette Marsh",
    0.4,
    ({ title }) => `${title} trusts you to keep up. It is the rare evening that feels shorter than it is.`,
  ],
  [
    "Second Balcony",
    "Rufus Tandy",
    -0.3,
    ({ genre }) => `A handsome ${genre} with one idea too many. The good ones carry it home all the same.`,
  ],
  [
    "Lamplight Weekly",
    "Ines Okoro-Vale",
    0.1,
    ({ title }) => `Nobody in it raises their voice, and you lean in. ${title} knows what to do with that.`,
  ],
  [
    "The Long Reel",
    "Bertil Hask",
    -0.8,
    ({ genre }) => `It looks wonderful and takes its time. More ${genre} and less weather would have done it good.`,
  ],
];

const MEMBERS: readonly [handle: string, offset: number, text: string][] = [
  ["paperboat", 0.6, "Watched it twice in one week, the second time for the sound alone."],
  ["norah_k", -0.2, "Slow at first. Stay with it, the last third is worth every minute."],
  ["tin.kettle", 0.2, "Put the phone away for this one."],
  ["mosswood", -1.1, "Pretty, but I never quite believed the ending."],
];

/**
 * Keeps the full stop. The text needs a second sentence: without a full stop and a space in it,
 * the result is empty.
 */
const firstSentence = (text: string) => text.slice(0, text.indexOf(". ") + 1);

/** Made up for a title around its own score. */
export const mockReviews = ({ id, name, scores, genres }: Title): Review[] => {
  // A title without this score is treated as a 7.5.
  const base = Number(scores.imdb ?? 7.5);
  // Rounds to one decimal and then holds the result between 1 and 10: a base of 9.8 with an offset
  // of 0.4 gives 10, not 10.2.
  const score = (offset: number) => clamp(Math.round((base + offset) * 10) / 10, 1, 10);
  const words = { title: name, genre: (genres[0] ?? "Drama").toLowerCase() };
  return [
    ...CRITICS.map(([outlet, author, offset, write], index): Review => {
      const body = write(words);
      return {
        id: `${id}-c${index}`,
        source: "critic",
        outlet,
        author,
        score: score(offset),
        fresh: base + offset >= 6,
        date: `2026-0${index + 1}-1${index}`,
        excerpt: firstSentence(body),
        body,
      };
    }),
    ...MEMBERS.map(([author, offset, text], index): Review => {
      // The whole text is the excerpt too, because some of these are a single sentence, which
      // firstSentence would reduce to nothing. The letter in the id keeps these apart from the
      // critics, whose index also starts at 0.
      return {
        id: `${id}-a${index}`,
        source: "audience",
        outlet: "Velmoria member",
        author,
        score: score(offset),
        date: `2026-0${index + 1}-2${index}`,
        excerpt: text,
        body: text,
      };
    }),
  ];
};
