/*
 * Makes the helpers that list routes share. A route queries with watchedBy, then hands its page to
 * reply, which adds the total and the start and leaves the items to show; show can also be used
 * alone for a bare array.
 */
import type { BaseItemDto, BaseItemDtoQueryResult } from "@jellyfin/sdk/lib/generated-client/models";
import type { FastifyRequest } from "fastify";
import { toReply } from "../library/itemReply";
import type { LibraryItem } from "../library/Library";
import type { Page } from "../library/queryItems";
import { viewerOf } from "../request/authorization";
import type { State } from "../state";

/** How lists of items are answered: with the fields that were asked for, and the viewer's own marks. */
export const createListReplies = (state: State) => {
  // Takes the user first, so that a query gets a lookup that needs the item alone.
  const watchedBy = (userId: string) => (item: LibraryItem) => state.watchState.get(userId, item);

  const show = (request: FastifyRequest, items: readonly LibraryItem[]): BaseItemDto[] => {
    const { fields } = request;
    const userId = viewerOf(request);
    // Only an explicit false leaves the marks out; a missing flag keeps them.
    const personal = fields.flag("enableUserData") !== false;
    const visible = items.filter(({ owned }) => !owned || owned.isPublic || owned.by === userId);
    return visible.map((item) =>
      toReply(item, {
        fields: fields.list("fields"),
        images: fields.flag("enableImages") !== false,
        userData: personal ? state.watchState.describe(userId, item) : undefined,
      }),
    );
  };

  const reply = (request: FastifyRequest, { items, total, start }: Page<LibraryItem>): BaseItemDtoQueryResult => ({
    Items: show(request, items),
    TotalRecordCount: total,
    StartIndex: start,
  });

  return { watchedBy, show, reply };
};
