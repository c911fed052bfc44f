import type { Episode, Season, Title } from "../../src/source/contract/titles";
import { idOf } from "../formats";
import { demoTitles } from "./demoTitles";
import type { LibraryItem } from "./Library";
import { titleItems } from "./titleItems";

type Sketch = { id: string; name: string; seasons: { number: number; name: string; episodes: Partial<Episode>[] }[] };

/** Numbers the episodes, and borrows all else. */
const draw = ({ id, name, seasons }: Sketch, model: Title): Title => ({
  ...model,
  id,
  name,
  similarIds: [],
  progress: undefined,
  seasons: seasons.map(({ episodes, ...season }): Season => {
    const seasonId = `${id}-s${season.number}`;
    return {
      ...season,
      id: seasonId,
      image: model.poster,
      episodes: episodes.map((episode, index) => ({
        id: `${seasonId}e${index + 1}`,
        seriesId: id,
        seasonId,
        seasonNumber: season.number,
        number: index + 1,
        name: `Part ${index + 1}`,
        runtimeMin: 20,
        overview: "",
        still: model.thumb,
        watched: false,
        favorite: false,
        ...episode,
      })),
    };
  }),
});

const parts = (count: number): Partial<Episode>[] => Array.from({ length: count }, () => ({}));

/** Changes some of the items. */
const but = (items: LibraryItem[], change: (item: LibraryItem) => Partial<LibraryItem> | undefined) =>
  items.map((item) => ({ ...item, ...change(item) }));

/** Titles as people have them, and what the server makes of them. */
export const untidyTitles = (): LibraryItem[] => {
  const titles = demoTitles();
  const [model, film] = (["series", "movie"] as const).map((wanted) => titles.find(({ kind }) => kind === wanted)!);
  const show = (id: string, name: string, ...seasons: Sketch["seasons"]) =>
    titleItems(draw({ id, name, seasons }, model!), 0);
  const first = (episodes: Partial<Episode>[], name = "Season 1") => ({ number: 1, name, episodes });
  const specials = (episodes: Partial<Episode>[]) => ({ number: 0, name: "Specials", episodes });

  // Its files lie side by side, so that the server thinks up the seasons. The special belongs before the third part.
  const marrampoint = but(
    show("marrampoint", "Marram Point", specials([{ name: "Low Tide Special" }]), first(parts(4))),
    ({ Type, ParentIndexNumber }) =>
      Type === "Season"
        ? { LocationType: "Virtual" }
        : ParentIndexNumber === 0
          ? { AirsBeforeSeasonNumber: 1, AirsBeforeEpisodeNumber: 3, alsoIn: idOf("marrampoint-s1") }
          : undefined,
  );

  // The same show lies in "TV" and in "TV 4K", and is one to the server.
  const twice = show("twinpeal", "Twin Peal", first(parts(3)));
  const again = twice
    .filter(({ Type }) => Type === "Episode")
    .map((item) => ({
      ...item,
      Id: idOf(`${item.Id} 4K`),
      ParentId: idOf("twinpeal-4k-s1"),
      SeasonId: idOf("twinpeal-4k-s1"),
      alsoIn: idOf("twinpeal-s1"),
    }));

  const days = ["2026-03-05", "2026-03-06", "2026-03-07", "2026-03-08"];
  const daily = but(
    show("eveningpost", "The Evening Post", first(days.map((airDate) => ({ airDate, name: `Issue of ${airDate}` })))),
    ({ Type, Name }) => (Type === "Episode" ? { IndexNumber: undefined, SortName: Name } : undefined),
  );

  // Its numbers run on and on, without seasons.
  const absolute = but(show("skyledger", "Sky Ledger", first(parts(4), "Season Unknown")), ({ Type }) =>
    Type === "Season" ? { IndexNumber: undefined } : { ParentIndexNumber: undefined },
  );

  // The last file holds two.
  const shorts = show("festivalshorts", "Festival Shorts", specials([...parts(2), { lastNumber: 4 }]));

  // Two files of the same making, of which only people can tell what is in them.
  const [version] = film!.versions;
  const cuts = ["", "Director's Cut"].map((release, index) => ({
    ...version!,
    id: `cut-${index}`,
    release,
    hevc: false,
    surround: false,
    atmos: false,
  }));
  const driftwood = titleItems(
    { ...film!, id: "driftwood", name: "Driftwood", similarIds: [], progress: undefined, versions: cuts },
    0,
  );
  return [...driftwood, ...marrampoint, ...twice, ...again, ...daily, ...absolute, ...shorts];
};
