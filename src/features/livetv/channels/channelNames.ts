const either = (...words: readonly string[]) => words.join("|");

/** What the names of channels say of what they show, for servers whose guide doesn't tell. */
const WORDS: Readonly<Record<string, string>> = {
  Sports: either(
    String.raw`ESPN\w*|SPORTS?|SPORTSNET|SPORTSCENTER|FS[12]|BTN\+?|SEC NETWORK|ACC NETWORK|BIG TEN|NBA|WNBA|NFL|NHL`,
    String.raw`MLB|MILB|MLS|NCAA|UFC|WWE|AEW|PPV|GOLF|TENNIS|NASCAR|F1|FORMULA 1|INDYCAR|RACING|BOXING|FIGHT\w*`,
    "SOCCER|FOOTBALL|BASEBALL|BASKETBALL|HOCKEY|CRICKET|RUGBY|OLYMPICS?|DEPORTES|F[UÚ]TBOL|TUDN|BEIN|DAZN",
    String.raw`TSN|GOLAZO|STADIUM|VICTORY\s?\+?|PBR|FLO(?!RIDA|RENCE|WER)\p{L}+|FLO SPORTS|@`,
  ),
  News: either(
    String.raw`NEWS|NEWSMAX|NEWSNATION|NEWS\s?\d+|CNN|HLN|MSNBC|CNBC|BLOOMBERG|C-?SPAN\d?|WEATHER|NOTICIAS|NOTICIERO`,
  ),
  Movies: either(
    String.raw`MOVIES?|CINEMA\w*|CINEMAX|HBO\w*|SHOWTIME|STARZ\w*|ENCORE|TCM|EPIX|MGM\+?|FLIX|FILMS?|IFC|SUNDANCE|CINE`,
    "HOLLYWOOD",
  ),
  Kids: either(
    String.raw`KIDS?|NICK\w*|DISNEY\s?(?:JR|JUNIOR|XD|CHANNEL)?|CARTOON\w*|BOOMERANG|BABY\s?TV|NICKTOONS|TEENNICK`,
    "UNIVERSAL KIDS|PBS KIDS|JUNIOR",
  ),
  Series: "24/7",
};

/** Some lineups part their channels by entries that only look like channels. */
const SEPARATOR = /^\s*#{3,}.*#{3,}\s*$/s;

/**
 * Built here and not written down as patterns: the engines of some televisions don't know all of their syntax, and
 * would then run nothing of the whole file.
 */
const wholeWords = (words: string) => {
  try {
    return new RegExp(`(?<![\\p{L}\\p{N}])(?:${words})(?![\\p{L}\\p{N}])`, "iu");
  } catch {
    return undefined;
  }
};

const GENRE_NAMES: ReadonlyMap<string, RegExp | undefined> = new Map(
  Object.entries(WORDS).map(([category, words]) => [category, wholeWords(words)]),
);

export const nameMatchesGenre = (category: string, name: string | undefined) =>
  !!name && !SEPARATOR.test(name) && GENRE_NAMES.get(category)?.test(name) === true;
