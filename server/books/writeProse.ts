/** Always the same numbers for the same book. */
const randomFrom = (seed: number) => {
  // Each generator holds its own state, so two books being written at once don't disturb each
  // other's sequence.
  let state = seed;
  return () => {
    // The remainder keeps the state below 2147483648, so the quotient stays below 1. Seed 1 gives
    // 1103515245 + 12345 = 1103527590, returned as about 0.514. Seeds must be whole numbers from
    // zero up; a negative one would yield negative list indexes.
    state = (state * 1_103_515_245 + 12_345) % 2_147_483_648;
    return state / 2_147_483_648;
  };
};

/**
 * The text depends on the order and length of these lists: adding or moving an entry changes what
 * existing seeds produce.
 */
const WHO = [
  "the harbour master",
  "Orla",
  "her brother",
  "the old pilot",
  "a girl from the ropewalk",
  "the schoolteacher",
  "Captain Weir",
  "the baker's widow",
  "nobody in the lane",
  "the boy with the lantern",
];
const DID = [
  "counted the boats that had come home",
  "kept the lamp burning past midnight",
  "folded the letter and said nothing",
  "walked down to the water without a coat",
  "remembered the winter of the two ferries",
  "had never asked what the bell was for",
  "left the door open, as people do who expect somebody",
  "read the tide table as others read the paper",
  "laughed, and was sorry at once",
  "waited for the kettle and for the news",
];
const WHEN = [
  "Before the first ferry",
  "That same evening",
  "When the fog had lifted",
  "On the third day of rain",
  "Long after supper",
  "In the week of the herring",
  "While the clock was being mended",
  "At the turn of the tide",
];
const AND = [
  "and the gulls had their own opinion of it",
  "though the wind had gone round to the north",
  "as if the sea could be persuaded",
  "which was more than anyone had hoped",
  "and that was the end of the matter until spring",
  "for the road over the hill was still closed",
  "but the light on the point stayed dark",
  "and somewhere a dog agreed",
];

/** Paragraphs that read like a novel, of about so many letters in all. */
export const writeProse = (seed: number, letters: number): string[] => {
  const random = randomFrom(seed);
  const pick = (list: readonly string[]) => list[Math.floor(random() * list.length)]!;
  const capital = (text: string) => text.charAt(0).toUpperCase() + text.slice(1);
  // These are functions so that each sentence draws its parts anew. Every pick advances the shared
  // sequence, so another order of picks would change all that follows.
  const forms = [
    () => `${pick(WHEN)}, ${pick(WHO)} ${pick(DID)}.`,
    () => `${capital(pick(WHO))} ${pick(DID)}, ${pick(AND)}.`,
    () => `${pick(WHEN)}, ${pick(WHO)} ${pick(DID)}, ${pick(AND)}.`,
    () => `${capital(pick(WHO))} ${pick(DID)}.`,
  ];
  const paragraphs: string[] = [];
  // Stops after the paragraph that reaches the goal, so the total may exceed it; zero letters give
  // an empty list.
  for (let written = 0; written < letters; ) {
    // Three to seven sentences, as the random part is 0 to 4.
    const sentences = Array.from({ length: 3 + Math.floor(random() * 5) }, () =>
      forms[Math.floor(random() * forms.length)]!(),
    );
    const paragraph = sentences.join(" ");
    paragraphs.push(paragraph);
    written += paragraph.length;
  }
  return paragraphs;
};
