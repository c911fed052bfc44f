/*
 * Puts requested titles into the frame's `titles` record and answers what that record holds.
 * Titles are matched by kind and request ids, so library titles must have those ids before the
 * lookups are of use. `arrive` changes the shared record in place, which is how other users of the
 * frame see a new title.
 */
import { targetOf } from "../../features/requests/widgets/targetOf";
import { uniqueBy } from "../../lib/lists";
import type { RequestTarget } from "../../source/contract/requests";
import type { Title } from "../../source/contract/titles";
import { version } from "../catalog/version";
import type { DemoFrame } from "../frame/DemoFrame";
import { arrivedTitle } from "./arrivedTitle";
import { type DemoRequest, isSameTitle } from "./DemoRequest";
import { posterOf, REQUESTABLE } from "./requestableTitles";

/** Adds to a title that the library has already. */
const joined = (held: Title, more: Title): Title => ({
  ...held,
  versions: uniqueBy([...held.versions, ...more.versions], ({ id }) => id),
  seasons: uniqueBy([...held.seasons, ...more.seasons], ({ id }) => id).sort((one, other) => one.number - other.number),
});

const fourKOf = (titleId: string) => version(`${titleId}-4k`, "4K", "hdr10 51 hevc", "WEB-DL", 14.2, 4);

/** What the demo's library has of what people ask for, and how more comes into it. */
export const createArrivals = ({ art, titles }: Pick<DemoFrame, "art" | "titles">) => {
  const libraryTitle = (target: RequestTarget) =>
    Object.values(titles).find((title) => isSameTitle(targetOf(title), target));
  const wantedTitle = (target: RequestTarget) => REQUESTABLE.find((title) => isSameTitle(title, target));

  return {
    libraryTitle,

    posterOf(target: RequestTarget) {
      const wanted = wantedTitle(target);
      // An empty poster counts as none, so `||` moves on to the requestable entry's art.
      return libraryTitle(target)?.poster || (wanted ? art(posterOf(wanted)) : null);
    },

    /** A title that nobody has anywhere stays away. */
    arrive(request: DemoRequest): Pick<DemoRequest, "itemId" | "poster"> {
      const wanted = wantedTitle(request);
      if (wanted) {
        const arrived = arrivedTitle(art, wanted, request.seasons, request.fourK);
        const held = titles[arrived.id];
        // Merging keeps earlier arrivals: if season 2 is held and 1 and 3 come, the title ends up
        // with all three in order.
        titles[arrived.id] = held ? joined(held, arrived) : arrived;
      }
      // Looked up after the step above, so that a title just added is found too.
      const title = libraryTitle(request);
      // Nobody has it in any version yet.
      if (title?.upcoming) return { itemId: null, poster: title.poster };
      // Serves titles outside `REQUESTABLE`, which skip the first branch. The new version goes in
      // front, and the check keeps a repeated arrival from adding a second one.
      if (title && request.fourK && !title.versions.some(({ resolution }) => resolution === "4K")) {
        titles[title.id] = { ...title, versions: [fourKOf(title.id), ...title.versions] };
      }
      return { itemId: title?.id ?? null, poster: title?.poster || request.poster };
    },
  };
};
