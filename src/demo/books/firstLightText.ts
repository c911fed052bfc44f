/*
 * Holds the whole text of the demo's one readable story and joins it to the chapter names kept
 * with the book's id. The join goes by position: the first group of paragraphs belongs to the
 * first name, and so on through twelve of each. Because the names are taken from the same list
 * that names the chapters of the built-in book, text and chapter list agree. The book tests use
 * the result both as the reply to a fetch and as the text they expect.
 */
import type { BookText } from "../../source/contract/books";
import { FIRST_LIGHT } from "./firstLight";

/**
 * One inner list is a chapter, and one string in it a paragraph. Keep as many lists as there are
 * names, in the same order: a name without a list would get `undefined` for its paragraphs, which
 * the `!` below hides from the type checker, and a list too many would be dropped silently. The
 * chapters also lean on each other, as when the second rule from the fourth is recalled in the
 * seventh, so they can't be shuffled freely. Speech uses curly quotes, which need no escaping
 * inside the strings.
 */
const PARAGRAPHS: readonly (readonly string[])[] = [
  [
    "The lamp maker was never late, and so when the clock over the mantel struck eight and his chair stood empty, the five of us who dined with him on Wednesdays looked at one another as people do on a ferry that has stopped.",
    "“He has burned himself,” said the doctor, who always hoped to be useful.",
    "“He has sold something,” said Mr. Pruett, who was a banker, and always feared it.",
    "Mrs. Ammering, the housekeeper, carried in the soup. She had laid a place for him, and beside it, I noticed, a second spoon. I asked her whether we were to be seven. She said that she had been told to lay for whoever turned up, sir, and that she had given up asking him what he meant in the spring of last year.",
    "We had reached the fish when the door of the workshop opened. Orrin Vale stood in it with his sleeves rolled and his eyebrows gone. He held a lantern of the common sort that hangs on a cart, with a brass cap and four panes; only the panes were not quite clear. They had the colour of tea when it is held against a window.",
    "“Eat, eat,” he said. “I have had supper already. That is to say, I have seen it. There is going to be a pie.”",
    "“There is no pie,” said Mrs. Ammering.",
    "“Not tonight,” said the lamp maker, and sat down, and looked at each of us in turn with so much affection that the doctor reached for his pulse.",
    "I have told this story often, and I am always asked at this place whether we laughed. We did. It was a warm room, and he was a dear man without eyebrows. It didn't come into any of our heads that he had told us, quite exactly, what he had seen.",
  ],
  [
    "“You will agree,” he said, when the plates had gone, “that a lamp shows a room as it is. That is all we ask of it. But light is quick, and a room is slow. It seemed to me that if one could persuade a flame to hurry a little more than it does, it might get there early.”",
    "“Get where?” said the doctor.",
    "“Here,” said Orrin Vale. “But on Thursday.”",
    "He asked me to turn down the gas. In the dark he struck a match, and the lantern took it with a sound like somebody about to speak.",
    "I saw the dining room. I saw the table, and the clock, and the green paper with its pheasants. Then I saw that the clock said ten past nine, while I could hear it strike half past eight; that the cloth was another cloth; and that in the middle of it stood a pie with one slice gone.",
    "I put out my hand. Where the light fell on my sleeve there was no sleeve. There was only the table, waiting for me to come tomorrow.",
  ],
  [
    "We tried it on everything. In the light of the lantern the fire was out and the coal scuttle was full. The newspaper on the sideboard had another front page, and Mr. Pruett got down on his knees before it with a speed that I shouldn't have expected of him; but it was folded, and a thing that is folded tomorrow can't be unfolded tonight.",
    "It was the doctor who found the cat.",
    "It lay on the hearth rug, thin and grey, with one white ear, and it slept as cats do who have walked a long way to the right house. “I didn't know that you kept one,” said the doctor.",
    "“I don't,” said our host.",
    "He lifted the lantern away, and there was the rug without a cat. He brought it back, and there was the cat. Mrs. Ammering watched this three times. Then she went into the kitchen, and we heard her put a saucer of milk outside the back door.",
  ],
  [
    "Before we went home he made us write down what he called the rules, and I have the paper still. It has a ring on it from a glass.",
    "One: the lantern shows a place, never a person. Whoever will be in the room tomorrow has not yet decided to be, and the light is too polite to insist.",
    "Two: it shows what will be, and not what would have been if nobody had looked. He had tried for a week to surprise it. He had meant to break a cup that he had seen whole, and had found himself on the day with a hand full of visitors, a parcel and a cold.",
    "Three: an hour of it burns as much oil as a winter.",
    "Four, which he added at the door, and in pencil: not outside.",
    "“Why not outside?” I asked him.",
    "“Because a room has walls,” said Orrin Vale, “and so one knows where it stops.”",
  ],
  [
    "Mr. Pruett came back on Thursday, before anybody else, in order to object.",
    "He objected to the lantern on the grounds of religion, of public order and of the price of wheat. He said that a man who knew the price of wheat a day early could ruin the county; and he said it wistfully. He ate two slices of the pie.",
    "“You see that there was a pie,” said our host.",
    "“Naturally there was a pie. Your woman baked one because you had told her of it.”",
    "“And who told me?”",
    "Mr. Pruett opened his mouth, and the grey cat with the white ear walked in from the kitchen, looked the company over, and lay down on the rug in the one place where we had all taken care not to stand.",
  ],
  [
    "It was I who carried it outside. I have let people believe otherwise, since he was kind enough never to correct them.",
    "There was a fog that night, and the gas had failed from the bridge to the fish market. I had my coat on. The lantern stood lit on the hall table, and it was, after all, a lantern. I can only say that my hand took it as yours would have done.",
    "On the step I understood what he had meant about walls. The light went out over the street and didn't stop. It ran along the gutters and up the fronts of the houses, and wherever it came the fog was gone, because tomorrow would be fine. I saw stars. I saw washing on a line that nobody had hung out yet. I walked into it as one walks into the sea, up to the ankles first, and then for no good reason further.",
  ],
  [
    "I knew that street as I know my own stairs. There was the chandler, there was the school, there was the house with the blue door; and next to the blue door, where I had bought my bread for eleven years, there was a gap with the sky in it.",
    "There were beams on the ground, and they were black. Somebody had put a chair in the road, and on the chair, very neatly, a row of loaf tins.",
    "I lowered the lantern. The bakery stood there in the fog, whole and shut, with a light under the door, where old Hanne was setting her dough for the morning.",
    "I raised it, and there was the sky.",
    "The second rule came into my mind then, word for word, with the ring from the glass. And I did what I suppose everybody does who has been told that a thing can't be helped. I ran and knocked.",
  ],
  [
    "Hanne didn't believe me, but she was a baker, and took fire seriously from whatever side it came. We carried water. We raked out the oven. We woke her nephew, who slept above the flour, and set him on the step with a bucket, where he fell asleep again.",
    "By two in the morning there was nothing in that house that could have lit a pipe. By three the lantern began to fail, for I had burned a winter and a half of oil. I needed it. I had to see whether we had changed anything.",
    "“There's a can of oil in the cellar,” said Hanne.",
    "I have had a long time to think about that sentence. I went down with the lantern in my hand, because it was dark, and I looked for the can by a light in which the cellar was already gone.",
  ],
  [
    "The night watch wrote it in his book like this: that at ten minutes past three he saw a gentleman come out of the bakery in Ropers' Lane without his hat, leading a woman and carrying a boy; that the gentleman sat down in the road and laughed, or something like it; and that the house then burned very fast and quite straight, like a candle.",
    "He wrote that nobody was hurt. He wrote that the woman went back as far as the heat would let her, and returned with a chair, and a row of loaf tins.",
    "He didn't write that there was a lantern. When I told him to look for one, he held up his own, and asked me kindly how many I could see.",
  ],
  [
    "Orrin Vale came at dawn with a blanket, and walked me home the long way round, by the river, where there was nothing to look at but the present.",
    "“I did it,” I said. “It burned because I went to stop it.”",
    "“Yes,” he said. “And the boy who sleeps above the flour?”",
    "I said that he was with his aunt.",
    "“Yesterday, before it was light,” said the lamp maker, “I stood in that lane myself, with the shutter nearly closed. I broke my own rule. I saw the beams, and the chair. The light shows no people; I told you that. So I couldn't see whether anybody had been upstairs. I sat at my bench all day and tried to think who, of all the people I know, would be fool enough to run and knock.” He put the blanket straight on my shoulders. “Then I sent you a note about the pie, and left the lantern in the hall.”",
  ],
  [
    "He never built another like it. What he made in its place he gave to Hanne, when the new bakery opened in the autumn, and it hangs there over the counter. It looks a good deal like the first, but it has a smaller flame, and only hurries by a breath or so.",
    "If you stand in the shop when it is quiet, you can see the door in its light begin to open, and then the door opens. That is all it does. Hanne says that it gives her just time enough to look pleased.",
    "Mr. Pruett has offered for it twice.",
  ],
  [
    "We still dine on Wednesdays. The doctor has grown deaf, and the cat has grown fat, and there is a pie.",
    "I asked our host once whether he didn't miss it: to know, of an evening, that the room would be there in the morning, with the clock going and the cloth changed. He thought about it for so long that I believed he had gone to sleep.",
    "“I used to get up in the dark to light it,” he said. “And then one day I was out of oil, and had to wait for the window like everybody else. Have you ever watched it? It comes in very low, over the tannery, and the first thing it finds is always the spoon.”",
    "So I stayed that night, and we sat up, two old men and a cat. Towards six the pheasants came out on the wallpaper, one after another, from the left. Nobody had told us that they would.",
  ],
];

/** What every book of the demo opens. */
export const firstLightText: BookText = {
  title: "First Light",
  author: "Edwin Thorne Hallam",
  source: "Velmoria Demo Library",
  chapters: FIRST_LIGHT.chapters.map((name, place) => ({ name, paragraphs: PARAGRAPHS[place]! })),
};
