import type { JellyfinItem } from "../../jellyfin/items";
import { withKnown } from "../../lib/withKnown";
import type { Person } from "../../source/contract/titles";
import type { Pictures } from "./pictures";

/** People that were searched for or opened, not those of a cast. */
export const personFromItem = (item: JellyfinItem, pictures: Pictures, width: number): Person =>
  withKnown<Person>(
    { id: item.Id, name: item.Name ?? "", role: "Person" },
    { image: item.ImageTags?.Primary ? pictures.primary(item, width) : undefined },
  );
