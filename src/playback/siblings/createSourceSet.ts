import type { JellyfinMediaSource } from "../../jellyfin/items";
import { canonicalSourcePath } from "./canonicalSourcePath";

/** Gathers media sources of several items. Each names the item through which it plays, and the same file counts once. */
export const createSourceSet = () => {
  const sources = new Map<string, JellyfinMediaSource>();

  const add = (source: JellyfinMediaSource, itemId: string) => {
    const found = withPlaybackItem(source, itemId);
    const key = mergeKey(found);
    const held = sources.get(key);
    if (!held) sources.set(key, found);
    else if (isOwn(found) && !isOwn(held)) {
      sources.set(key, { ...held, VelmoriaPlaybackItemId: found.VelmoriaPlaybackItemId });
    }
  };

  return {
    add: (added: readonly JellyfinMediaSource[] | undefined, itemId: string) => {
      for (const source of added ?? []) add(source, itemId);
    },
    list: () => [...sources.values()],
  };
};

/** An item's own source plays through that item, whatever else was said. */
const withPlaybackItem = (source: JellyfinMediaSource, itemId: string): JellyfinMediaSource =>
  source.VelmoriaPlaybackItemId && source.Id !== itemId ? source : { ...source, VelmoriaPlaybackItemId: itemId };

const isOwn = ({ Id, VelmoriaPlaybackItemId }: JellyfinMediaSource) => VelmoriaPlaybackItemId === Id;

const mergeKey = ({ Id, Name, Path, Container, Bitrate }: JellyfinMediaSource): string => {
  const path = canonicalSourcePath(Path);
  const facts = [Name, Container, Bitrate].map((fact) =>
    String(fact ?? "")
      .trim()
      .toLowerCase(),
  );
  if (path) return ["path:", path, ...facts].join("|");
  return facts.some(Boolean) ? ["meta:", ...facts].join("|") : `id:${Id.trim().toLowerCase()}`;
};
