/** The book whose text and recording come with the demo. */
export const FIRST_LIGHT = {
  id: "firstlight",
  chapters: [
    "The Lamp Maker's Supper",
    "A Room on Thursday",
    "The Cat Who Wasn't There Yet",
    "Rules for the Lantern",
    "Mr. Pruett Objects",
    "Out of Doors",
    "The Street Without a Bakery",
    "Borrowed Oil",
    "What the Night Watch Saw",
    "The Long Way Round to Friday",
    "A Smaller Flame",
    "First Light",
  ],
};

/** How long its first chapter is heard, in seconds. */
export const RECORDED_SEC = 1172;
