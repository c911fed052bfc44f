/*
 * Lists the books, albums and playlists that the source has saved offline, each with its size, a
 * key that opens it and a key that removes it. The entries come from the source through
 * useSourceValue, and a table keyed by kind supplies the label, icon and route. With no entries,
 * nothing is drawn, heading included.
 */
import { StyleSheet } from "react-native";
import { formatSize } from "../../../lib/formatSize";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { Source } from "../../../source/contract/Source";
import type { SavedMediaEntry } from "../../../source/contract/savedMedia";
import { useSourceValue } from "../../../source/hooks/useSourceValue";
import { useSource } from "../../../source/SourceProvider";
import type { IconName } from "../../../ui/icons/Icon";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * The Record type demands a row for each kind, so a kind added to SavedMediaEntry won't compile
 * until it has a label, an icon and a route here.
 */
const KINDS: Readonly<
  Record<SavedMediaEntry["kind"], { label: string; icon: IconName; route: (id: string) => Route }>
> = {
  book: { label: "BOOK", icon: "book", route: (id) => ({ name: "book", id }) },
  album: { label: "ALBUM", icon: "music", route: (id) => ({ name: "album", id }) },
  playlist: { label: "PLAYLIST", icon: "music", route: (id) => ({ name: "playlist", id }) },
};

/**
 * savedOffline is optional: a source without it counts as having nothing saved. Kept outside the
 * component, so the selector is the same function on each draw.
 */
const savedEntries = (source: Source) => [...(source.savedOffline?.() ?? [])];

/** The music and the books that this device keeps. */
export const SavedOnDevice = () => {
  const source = useSource();
  const { navigate } = useRouter();
  const entries = useSourceValue(savedEntries);
  // Must stay below the hooks, because React needs them called in the same order on each draw.
  if (entries.length === 0) return null;
  return (
    <Box role="region" aria-label="Music and books" style={styles.section}>
      <Heading size={22}>Music and books</Heading>
      {entries.map(({ kind, id, name, bytes }) => {
        // The types rule out an unknown kind, but stored data might still hold one; it is then
        // drawn and opened as a playlist instead of failing on a missing row.
        const { label, icon, route } = KINDS[kind] ?? KINDS.playlist;
        // Kind and id together form the key, so a book and an album with the same id don't clash.
        // Removing does nothing on a source without removeOffline, and a failed removal is
        // swallowed, with no message to the user.
        return (
          <Glass key={`${kind}|${id}`} radius={16} padding={12} style={styles.entry}>
            <Box style={styles.texts}>
              <T weight="700" lines={1}>
                {name}
              </T>
              <T mono size={10} color={colors.muted}>{`${label} · ${formatSize(bytes)} · ON THIS DEVICE`}</T>
            </Box>
            <Keycap
              size="sm"
              icon={icon}
              label="Open"
              accessibilityLabel={`Open ${name}`}
              onPress={() => navigate(route(id))}
            />
            <Keycap
              size="sm"
              icon="trash"
              accessibilityLabel={`Remove ${name} from this device`}
              onPress={() => void source.removeOffline?.(kind, id).catch(() => {})}
            />
          </Glass>
        );
      })}
    </Box>
  );
};

const styles = StyleSheet.create({
  section: { gap: 12 },
  entry: { flexDirection: "row", alignItems: "center", gap: 10 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 4 },
});
