import type { UserItemDataDto } from "@jellyfin/sdk/lib/generated-client/models";
import type { LibraryItem } from "../library/Library";
import type { State } from "../state";

/** Where somebody stands in an item by an answer about it alone, which may be older than what lists tell. */
export const marksAlone = ({ ways, watchState }: State, userId: string, item: LibraryItem): UserItemDataDto =>
  (ways.formerMarks && watchState.describeFormer(userId, item)) || watchState.describe(userId, item);
