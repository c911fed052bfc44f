/** What a programme is. */
export type Kind = "news" | "talk" | "documentary" | "sports" | "movie" | "series" | "kids";

/**
 * One entry in the lists below. The stations pick entries by place and cut some lists by index, so
 * order matters: the first four sports go to one channel and the rest to another, and the first
 * movie is left out of the classics. A station sets its own programme lengths, so the minutes here
 * needn't agree with them: the football has 105, but a first slot of four half hours gives it 120.
 */
export type Show = {
  name: string;
  /** How long it is where programmes don't follow a clock. */
  minutes: number;
  /**
   * Becomes the description of a programme when a station airs the show.
   */
  overview: string;
  /**
   * Titles of single episodes, for shows that have them: Breakwater has three, Harbour News has
   * none. The stations don't pass them on, so a programme made there carries the name of the show
   * alone. Whoever reads this has to allow for it being absent.
   */
  episodes?: readonly string[];
  /** Some have none. */
  picture?: string;
  /**
   * Left out where it doesn't apply, since the type has no room for false. The stations fill in
   * false when they turn a show into a programme, so there the flag is a plain boolean.
   */
  live?: true;
  /**
   * Becomes the mark for a new programme, with false filled in where it is missing. Two entries
   * carry it, Lamp Keepers and The Long Crossing. The second is the first movie, which the
   * classics channel skips, so on the stations it is Lamp Keepers that shows the mark.
   */
  premiere?: true;
};

/** Made-up television. */
export const SHOWS: Record<Kind, readonly Show[]> = {
  news: [
    { name: "Harbour News", minutes: 30, live: true, overview: "The day on the coast, and what the tide brings next." },
    { name: "Weather for Sailors", minutes: 15, live: true, overview: "Wind, waves and the night's visibility." },
    {
      name: "Capital Report",
      minutes: 45,
      live: true,
      overview: "Reports from the capital and the islands.",
      episodes: ["Storm Watch", "The New Bridge"],
    },
    {
      name: "The Late Edition",
      minutes: 30,
      live: true,
      overview: "Two people at one desk go through what the day has left behind.",
    },
  ],
  talk: [
    {
      name: "Coffee with Strangers",
      minutes: 60,
      overview: "Two people who have never met share a table.",
      picture: "coffee",
    },
    { name: "Open Letters", minutes: 45, overview: "Viewers read out what they never sent." },
  ],
  documentary: [
    { name: "The History of Rope", minutes: 60, overview: "It is longer than you think.", picture: "rope" },
    {
      name: "Where Rivers Sleep",
      minutes: 90,
      overview: "A year beside the reservoirs of the north, from the first ice to the last.",
      picture: "rivers",
    },
    {
      name: "Lamp Keepers",
      minutes: 45,
      overview: "The last people to live in a lighthouse.",
      picture: "lamp",
      premiere: true,
    },
    { name: "Owls of the Ropewalk", minutes: 60, overview: "They were there first, and behave accordingly." },
  ],
  sports: [
    { name: "Football: Vell v Lund", minutes: 105, live: true, overview: "The northern derby.", picture: "football" },
    { name: "Sports Desk", minutes: 30, overview: "Results and tables." },
    { name: "Climbing: The Quarry Wall", minutes: 60, overview: "Forty metres of granite, and no second try." },
    { name: "Cycling: The Coast Road", minutes: 90, overview: "Stage four, with the wind from the wrong side." },
    { name: "Chess by the Harbour", minutes: 45, overview: "Ten minutes each, and the gulls don't count." },
    {
      name: "Regatta",
      minutes: 120,
      live: true,
      overview: "Eight boats, one harbour wall and a wind that turns.",
      picture: "regatta",
      episodes: ["Semi-final", "Final"],
    },
    { name: "The Training Ground", minutes: 30, overview: "Lund's juniors, at six in the morning." },
    { name: "Great Finals", minutes: 60, overview: "An old match, seen again by those who lost it." },
  ],
  movie: [
    {
      name: "The Long Crossing",
      minutes: 125,
      overview: "A ferry captain takes a passenger who isn't on the list.",
      picture: "crossing",
      premiere: true,
    },
    {
      name: "Paper Moon over Lund",
      minutes: 95,
      overview: "A projectionist falls for a voice on the telephone.",
      picture: "moon",
    },
    {
      name: "Winter Orchard",
      minutes: 110,
      overview: "Three sisters come home to sell the farm, and find it inhabited.",
      picture: "orchard",
    },
  ],
  series: [
    {
      name: "Breakwater",
      minutes: 45,
      overview: "The harbour police have four officers and one boat.",
      picture: "breakwater",
      episodes: ["Low Tide", "The Swede", "Salt"],
    },
    {
      name: "Upstairs at Nine",
      minutes: 30,
      overview: "A boarding house, its landlady, and everybody who owes her rent.",
      picture: "upstairs",
      episodes: ["The Piano", "A Cousin"],
    },
  ],
  kids: [
    {
      name: "Otter and Owl",
      minutes: 15,
      overview: "Owl wants to swim. Otter wants to fly.",
      picture: "otter",
      episodes: ["The Raft", "The Kite", "The Nap"],
    },
    { name: "Build a Thing", minutes: 30, overview: "Cardboard, tape and an idea.", picture: "build" },
    { name: "The Moon Is Late", minutes: 15, overview: "Somebody has to wake it. Tonight it is Pim's turn." },
  ],
};
