/*
 * Holds the books of the sample server, and a recording in the form of songs. Most of the code
 * builds chapters: small functions join fixed titles and markup with prose from writeProse, and
 * each book names its function, so that the shelf's own prose is written only when somebody asks
 * for chapters. The words become ids elsewhere and have to be unique. Flags such as isTorn or
 * isSealed do nothing here; makeEpub and the outline route act on them.
 */
import type { Song } from "../music/discography";
import { DEMO_BOOKS } from "./demoBooks";
import type { Chapter, SampleBook } from "./SampleBook";
import { writeProse } from "./writeProse";

/**
 * Each string becomes a paragraph of its own, ahead of the generated prose of the first chapter.
 */
const FIRST_PAGES = [
  "The lamp on Vell Point was lit every evening by whoever lost at cards, and so for most of one winter it was lit by Orla Venn.",
  "She didn't mind the stairs. There were a hundred and eleven of them, and she had a thought for each: the fish that were owed, the roof that wasn't mended, the brother who wrote from ports that no map agreed about. By the ninetieth stair she had usually forgiven him. By the top there was only the wind, and the wind has never owed anybody a letter.",
  "“You’re late,” said the old pilot, who had the watch, and who had never in his life been told the time by anyone else.",
  "“The tide is late,” said Orla. “I’m exactly when I meant to be.”",
  "He gave her the matches. Below them the harbour lay folded in on itself like a hand in a pocket, eleven boats and a dinghy, and beyond the bar there was a light where no light should have been.",
  "It was small, and yellow, and it was coming in.",
  "Nobody comes over the bar at Vell on a falling tide. The children learn it before their letters. There is a bell for fog and a flag for wind, but for the bar there is nothing, because nobody had ever been such a fool as to need it.",
  "“That’s a lamp,” said the pilot. “That’s one of ours.” And he took his hat off, which was how Orla knew that he was frightened.",
];

/**
 * Builds three levels: the part, its chapters, and a letter within the first chapter alone. The
 * part's seed times ten gives the chapters theirs: seed 11 leads to 110, 111 and 112, and the
 * letter takes 117. An eighth chapter would share the letter's seed.
 */
const part = (name: string, seed: number, chapters: readonly string[]): Chapter => ({
  name,
  paragraphs: writeProse(seed, 900),
  within: chapters.map((title, index) => ({
    name: title,
    paragraphs: writeProse(seed * 10 + index, 9000),
    ...(index === 0 && {
      within: [{ name: `A letter found in “${title}”`, paragraphs: writeProse(seed * 10 + 7, 2500) }],
    }),
  })),
});

/**
 * The one book here with chapters inside chapters. Its 5 entries at the top, 7 chapters and 3
 * letters become 15 pages in the file and 15 lines in the outline, from c1 to c5, with ids such as
 * c2-1-1 for the letter in Part One.
 */
const lamplighter = (): Chapter[] => [
  { name: "The Light That Came In", paragraphs: [...FIRST_PAGES, ...writeProse(3, 7000)] },
  part("Part One: Low Water", 11, ["A Bell for Nobody", "What the Ferry Brought", "The Ropewalk"]),
  part("Part Two: Slack", 12, ["Eleven Boats", "The Second Lamp"]),
  part("Part Three: High Water", 13, ["Over the Bar", "The Almanac"]),
  { name: "A Note on the Tides", paragraphs: writeProse(14, 1200) },
];

/**
 * Together with the length below, this asks for 1.2 million letters in one book.
 */
const LONG_CHAPTERS = 60;
const LONG_CHAPTER_LETTERS = 20_000;

/**
 * Days count from 1 and seeds from 100, so Day 1 is written from 100 and Day 60 from 159. The
 * chapters lie side by side, which makes the outline flat.
 */
const winterRoad = (): Chapter[] =>
  Array.from({ length: LONG_CHAPTERS }, (_, index) => ({
    name: `Day ${index + 1}`,
    paragraphs: writeProse(100 + index, LONG_CHAPTER_LETTERS),
  }));

/**
 * The place in this list decides both picture and seed: the last bird has picture 3 and seed 43.
 * Another order would give the birds each other's plates.
 */
const BIRDS = ["The Grey Visitor", "The Bird That Counts Boats", "The Loud One", "Nobody's Gull"];

/**
 * The picture is the name it is drawn from. In the book's file it is called after its page
 * instead, c1.jpg for the first bird.
 */
const fieldGuide = (): Chapter[] =>
  BIRDS.map((name, index) => ({
    name,
    picture: `backdrop-harbour-bird-${index}.jpg`,
    paragraphs: writeProse(40 + index, 1800),
  }));

/**
 * As with the birds, the place of a name chooses its picture and its seed.
 */
const PLATES = ["The Curtain", "A Boat of Newspaper", "The Storm, With Tin Tray", "Everybody Bows"];

/**
 * One sentence stands under each picture. Of the first paragraph, whatever comes before the first
 * full stop and space is kept, and the full stop put back: "One. Two." leaves "One." This needs
 * writeProse to return at least one paragraph even when asked for a single letter.
 */
const paperTheatre = (): Chapter[] =>
  PLATES.map((name, index) => ({
    name,
    picture: `backdrop-paper-theatre-${index}.jpg`,
    paragraphs: [`${writeProse(60 + index, 1)[0]!.split(". ")[0]}.`],
  }));

/** What a book might try. If any of it ran, the page's title or the app's storage would tell. */
const TRICKS = `
<p id="trick">This page tries to be clever.</p>
<script>top.document.title = "tricked"; top.localStorage.setItem("tricked", "script");</script>
<img src="missing.png" alt="" onerror="top.localStorage.setItem('tricked', 'handler')" />
<svg xmlns="http://www.w3.org/2000/svg" width="10" height="10" onload="top.localStorage.setItem('tricked', 'svg')"><script>top.localStorage.setItem("tricked", "svg script")</script></svg>
<iframe src="javascript:top.localStorage.setItem('tricked', 'frame')"></iframe>
<img src="/_tricked/picture.png" alt="" />`;

/**
 * The tricks have to go in as markup, since paragraphs are escaped and would only show them as
 * text. The second page has none, so there is an ordinary one to turn to.
 */
const cleverPage = (): Chapter[] => [
  { name: "A Page With Ideas", markup: TRICKS, paragraphs: writeProse(70, 3000) },
  { name: "Another Page", paragraphs: writeProse(71, 3000) },
];

/**
 * Nine cells in a single row. Each gets a long word joined by underscores, which offers no place
 * to break, so the table asks for far more width than a phone has.
 */
const TABLE_ROW = ["Monday", "03:12", "low water", "09:24", "high water", "15:41", "low water", "21:58", "high water"];

/** What stands in books about programming. */
const LISTING = `
<p id="waves">A tide is a sum of waves.<a id="note-1-from" href="c3.xhtml#note-1"><sup>1</sup></a></p>
<pre><code>const heightAt = (hours) => WAVES.reduce((sum, { height, speed, phase }) => sum + height * Math.cos(speed * hours - phase), MEAN_LEVEL);</code></pre>
<table border="1"><tr>${TABLE_ROW.map((cell) => `<td>${cell}, as observed_at_the_ropewalk</td>`).join("")}</tr></table>`;

/**
 * The order matters: the links in the markup go to c3.xhtml and back to c1.xhtml, names that come
 * from a chapter's place. With another chapter before the notes, the footnote would lead to the
 * wrong page.
 */
const tideTables = (): Chapter[] => [
  { name: "Counting Waves", markup: LISTING, paragraphs: writeProse(90, 4000) },
  { name: "Low Water", paragraphs: writeProse(91, 6000) },
  {
    name: "Notes",
    markup: '<p id="note-1">Thirty-seven of them, at Vell. <a href="c1.xhtml#note-1-from">Back</a></p>',
    paragraphs: writeProse(92, 3000),
  },
];

/** As word processors write them: for one size of paper, in letters of one size. */
const chandlersLedger = (): Chapter[] => [
  {
    name: "What Was Sold",
    markup: `
<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink" width="90" height="40" viewBox="0 0 90 40"><a xlink:href="c2.xhtml"><rect width="90" height="40"/></a></svg>
<div class="note">${writeProse(96, 5000)
      .map((text) => `<p>${text}</p>`)
      .join("")}</div>
<table>${Array.from({ length: 60 }, (_, index) => `<tr><td>${index + 1}</td><td>fathoms of rope</td></tr>`).join("")}</table>
<math xmlns="http://www.w3.org/1998/Math/MathML" display="block"><mrow>${"<mi>r</mi><mo>+</mo>".repeat(60)}<mi>r</mi></mrow></math>
<p class="sum" style="color: black !important">Sixty fathoms, and one more.</p>`,
    paragraphs: writeProse(97, 600),
  },
  { name: "What Was Owed", paragraphs: writeProse(98, 600) },
];

/**
 * The number of sentences is written out as 5 in harbourLantern, and has to change there as well.
 */
const SENTENCES = [
  "كان المصباح في الميناء يُضاء كل مساء.",
  "وكانت أورلا تعرف عدد الدرجات عن ظهر قلب.",
  "قال القبطان إن المد سيتأخر الليلة.",
  "ثم عادت الريح من البحر بلا رسالة.",
  "وانتظر الجميع السفينة حتى الصباح.",
];

/**
 * Each paragraph has all five sentences in an order of its own making: index sets the step, from 1
 * to 4, and with chapter the start. For index 1 in the first chapter the order is 1, 3, 0, 2, 4.
 * No step shares a factor with 5, so none repeats a sentence; with six sentences, a step of 2
 * would. After 20 paragraphs the orders come round again. The pages themselves are marked as
 * English by makeEpub, with no direction given.
 */
const harbourLantern = (): Chapter[] =>
  ["المصباح", "المد", "الصباح"].map((name, chapter) => ({
    name,
    paragraphs: Array.from({ length: 40 }, (_, index) =>
      SENTENCES.map((_sentence, place) => SENTENCES[(place * (1 + (index % 4)) + index + chapter) % 5]).join(" "),
    ),
  }));

/** What the sample server has to read. All of it was written for it, and for the app's demo. */
export const SHELF: readonly SampleBook[] = [
  {
    word: "lamplighter",
    name: "The Lamplighter's Almanac",
    author: "Maren Holt",
    year: 2021,
    genre: "Fiction",
    overview:
      "Whoever loses at cards lights the lamp on Vell Point. On the night of the lowest tide, another light answers it.",
    format: "epub",
    chapters: lamplighter,
  },
  {
    word: "winter-road",
    name: "The Long Winter Road",
    author: "T. A. Verran",
    year: 2015,
    genre: "Fiction",
    overview: "Sixty days from one end of a country to the other, told by somebody who leaves nothing out.",
    format: "epub",
    chapters: winterRoad,
  },
  {
    word: "harbour-birds",
    name: "A Field Guide to Harbour Birds, Their Tempers, and What They Are Thinking",
    author: "Ines Calloway and the Vell Society of Patient Observers",
    year: 2018,
    genre: "Nature",
    overview: "With a plate for every bird, drawn from life and from a safe distance.",
    format: "epub",
    chapters: fieldGuide,
  },
  {
    word: "paper-theatre",
    name: "The Paper Theatre",
    author: "Ines Calloway",
    year: 2023,
    genre: "Children",
    overview: "Four scenes to be looked at together, with somebody who does the voices.",
    format: "epub",
    chapters: paperTheatre,
    isFixed: true,
  },
  {
    word: "clever-page",
    name: "The Clever Page",
    author: "Anon.",
    year: 2020,
    genre: "Humour",
    overview: "A book that would like to do more than be read.",
    format: "epub",
    chapters: cleverPage,
  },
  {
    word: "torn-atlas",
    name: "The Torn Atlas",
    author: "Edda Marsh",
    year: 1998,
    genre: "Travel",
    overview: "The second half was never found.",
    format: "epub",
    // The chapter is written in full; makeEpub cuts the finished archive, not the text. The file
    // is still sent, while the outline is answered with notFound.
    chapters: () => [{ name: "North", paragraphs: writeProse(80, 4000) }],
    isTorn: true,
  },
  {
    word: "knots",
    name: "A Short Guide to Knots",
    author: "The Ropewalk Press",
    year: 2011,
    genre: "Crafts",
    overview: "One page, to be pinned up where the rope is.",
    format: "pdf",
    // A PDF is made from name and overview alone, so chapters would never show. The outline is
    // then empty, with one page.
    chapters: () => [],
  },
  {
    word: "tide-tables",
    name: "Tide Tables for Programmers",
    author: "Edda Marsh",
    year: 2017,
    genre: "Technology",
    overview: "With listings, tables and notes, in the letters that the publisher likes best.",
    format: "epub",
    chapters: tideTables,
    style: "body { font-size: 13px; } p { font-size: 10pt; }",
  },
  {
    word: "chandlers-ledger",
    name: "The Chandler's Ledger",
    author: "Marsh & Daughters",
    year: 2003,
    genre: "Crafts",
    overview: "Made at the counter between two customers, and it shows.",
    format: "epub",
    chapters: chandlersLedger,
    style: `div.note { overflow: hidden; width: 468pt; padding: 12pt; border: 1px solid; }
p { font-size: 10pt; line-height: 11pt; white-space: nowrap; }`,
    isCareless: true,
  },
  {
    word: "harbour-lantern",
    name: "فانوس الميناء",
    author: "منى الحداد",
    year: 2019,
    genre: "Fiction",
    overview: "It is read from right to left, and its file doesn't say so.",
    format: "epub",
    chapters: harbourLantern,
  },
  {
    word: "sealed-log",
    name: "The Sealed Log",
    author: "Captain Weir",
    year: 2024,
    genre: "Travel",
    overview: "Only the shop that sold it can open it.",
    format: "epub",
    // Its text is reversed in the file, but the name of the chapter stays readable in the contents
    // and in the outline, which is given for this book as for others.
    chapters: () => [{ name: "Day One", paragraphs: writeProse(95, 4000) }],
    isSealed: true,
  },
  ...DEMO_BOOKS,
];

/** A recording on two discs, in several files that are shorter than what the server keeps places in. */
export const RECORDING = {
  word: "harbour-hours",
  name: "The Harbour Hours (read by bells)",
  author: "Maren Holt",
  year: 2022,
  genre: "Audiobook",
  overview: "A day in Vell, hour by hour, told by the bells that know it.",
  discs: [
    [
      { name: "Morning Watch", seconds: 200, score: { tempo: 56, key: 60, chords: "1 5 6 4", lead: "bell" } },
      { name: "Slack Water", seconds: 180, score: { tempo: 50, key: 57, chords: "1 4 1 5", lead: "bell" } },
    ],
    [{ name: "The Last Ferry", seconds: 190, score: { tempo: 60, key: 62, chords: "6 4 1 5", lead: "bell" } }],
  ] satisfies Song[][],
} as const;
