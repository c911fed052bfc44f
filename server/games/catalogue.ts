import type { CatalogGame, GamePlatform, RomGame, WebGame } from "../../src/source/contract/games";

const system = (id: number, slug: string, name: string, short?: string): GamePlatform => ({ id, slug, name, short });

export const SYSTEMS = [
  system(4, "n64", "Nintendo 64", "N64"),
  system(19, "snes", "Super Nintendo Entertainment System", "SNES"),
  system(18, "nes", "Nintendo Entertainment System", "NES"),
  system(24, "gba", "Game Boy Advance", "GBA"),
  system(7, "ps", "PlayStation", "PS1"),
  system(29, "genesis", "Sega Mega Drive/Genesis", "Genesis"),
  system(33, "gb", "Game Boy"),
] as const;

export const systemOf = (slug: string) => SYSTEMS.find((one) => one.slug === slug)!;

type Entry = readonly [
  id: number,
  word: string,
  name: string,
  year: number,
  developer: string,
  rating: number,
  systems: string,
  genres: string,
  summary: string,
];

const ENTRIES: readonly Entry[] = [
  [
    501,
    "starkeeper",
    "Star Keeper",
    1988,
    "Lamplight",
    84,
    "nes",
    "Arcade",
    "The stars have come loose. A small lamp flies out to bring them home, one after the other, and never quite all of them.",
  ],
  [
    502,
    "emberkeeper",
    "Ember Keeper",
    1989,
    "Lamplight",
    78,
    "nes gb",
    "Arcade",
    "Somebody left the furnace open. What flies out has to be caught before the village wakes up.",
  ],
  [
    503,
    "tidekeeper",
    "Tide Keeper: The Long Way Home from the Outer Islands",
    1991,
    "Lamplight",
    71,
    "nes",
    "Arcade Adventure",
    "The third lamp goes to sea.",
  ],
  [
    504,
    "harbourline",
    "Harbour Line",
    1995,
    "North Quay",
    88,
    "snes",
    "Strategy Simulation",
    "Four ferries, eleven islands and a timetable that nobody has ever kept.",
  ],
  [
    505,
    "moonorchard",
    "Moon Orchard",
    1996,
    "Pomelo Works",
    91,
    "n64 ps",
    "Adventure",
    "An orchard that bears fruit once in a month of nights, and the fox that counts them.",
  ],
  [
    506,
    "copperpost",
    "The Copper Post",
    1993,
    "North Quay",
    82,
    "genesis snes",
    "Platform",
    "A letter carrier, a storm, and ninety-nine doorsteps.",
  ],
  [
    507,
    "paperdragons",
    "Paper Dragons",
    2002,
    "Foldhouse",
    86,
    "gba",
    "Puzzle",
    "Fold the page until the dragon gets out. Then fold it until it gets back in.",
  ],
  [
    508,
    "saltflats",
    "Salt Flats Rally",
    1997,
    "Redline Garage",
    74,
    "ps",
    "Racing",
    "No road, no turns, and still everybody ends up in the ditch.",
  ],
  [
    509,
    "hollowhill",
    "Under Hollow Hill",
    1992,
    "Pomelo Works",
    79,
    "gb nes",
    "Role-playing",
    "The map ends at the hill. The stairs don't.",
  ],
  [
    510,
    "glassorchestra",
    "Glass Orchestra",
    1998,
    "Foldhouse",
    69,
    "n64",
    "Music",
    "Play it loud enough and it breaks. That is the second level.",
  ],
  [
    511,
    "nighttrain",
    "Night Train to Ostry",
    1994,
    "North Quay",
    90,
    "snes genesis ps",
    "Adventure Mystery",
    "Six compartments, five passengers, and a seat that stays warm.",
  ],
  [
    512,
    "vectorfields",
    "Vector Fields",
    1983,
    "Redline Garage",
    65,
    "",
    "Shooter",
    "It ran in one arcade, for one summer.",
  ],
];

const pictureId = (kind: "co" | "sc" | "ar", word: string) => kind + word;

/** As the catalogue tells it: pictures are ids. */
export const CATALOGUE: readonly CatalogGame[] = ENTRIES.map(
  ([id, word, name, year, developer, rating, systems, genres, summary]) => ({
    id,
    name,
    year,
    developer,
    rating,
    genres: genres.split(" "),
    summary,
    platforms: systems
      .split(" ")
      .filter(Boolean)
      .map((slug) => {
        const { id: systemId, name: systemName } = systemOf(slug);
        return { id: systemId, slug, name: systemName };
      }),
    cover: pictureId("co", word),
    screenshots: [pictureId("sc", word), pictureId("sc", `${word}2`), pictureId("sc", `${word}3`)],
    artworks: [pictureId("ar", word)],
  }),
);

const PICTURES: Readonly<Record<string, string>> = { co: "poster", sc: "ep", ar: "backdrop" };

/** The drawing behind a picture's id. */
export const drawingOf = (id: string) => `${PICTURES[id.slice(0, 2)] ?? "poster"}-${id.slice(2)}.jpg`;

export const wordOf = ({ cover = "" }: Pick<CatalogGame, "cover">) => cover.slice(2);

/** A game as the library holds it. Only one of its systems has an emulator here. */
export const libraryGame = (game: CatalogGame, slug: string): Omit<RomGame, "playUrl"> => ({
  id: slug === "nes" ? wordOf(game) : `${wordOf(game)}-${slug}`,
  name: game.name,
  platform: slug,
  platformName: systemOf(slug).name,
  coverUrl: `/games/igdb/image/cover_big/${game.cover}.jpg`,
  playable: slug === "nes",
  igdbId: game.id,
  year: game.year,
  summary: game.summary,
});

/** What the library holds from the start. */
export const HELD: readonly (readonly [igdbId: number, slug: string])[] = [
  [501, "nes"],
  [502, "nes"],
  [503, "nes"],
  [504, "snes"],
  [506, "snes"],
];

export const WEB_GAMES: readonly Omit<WebGame, "playUrl">[] = [
  {
    id: "lantern",
    name: "Lantern Drift",
    developer: "Velmoria",
    description: "Keep the lantern between the reeds for as long as the wind allows.",
    cover: "/games/igdb/image/cover_big/colanterndrift.jpg",
    backdrop: "/games/igdb/image/1080p/arlanterndrift.jpg",
    controls: ["Keyboard", "Touch", "Gamepad", "Remote"],
    sdk: true,
  },
];
