/*
 * Shows one version of a film in a small well: its resolution, a light for each flag and its size.
 * The title goes to useVersions only if it is a movie, and the first entry that comes back is
 * drawn by Summary. Until there is one, a skeleton as high as that line holds its place.
 */
import { StyleSheet } from "react-native";
import type { Title, Version } from "../../../../source/contract/titles";
import { useVersions } from "../../../../source/hooks/useVersions";
import { Led } from "../../../../ui/kit/Led";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { useTheme } from "../../../../ui/theme/appearance";
import { ledText } from "../../../../ui/theme/styles";
import { colors } from "../../../../ui/theme/tokens";
import { sizeOf, VERSION_FLAGS } from "../versions/versionFlags";

/**
 * Only hevc gets no light here. The others keep the order they have in VERSION_FLAGS.
 */
const LIGHTS = VERSION_FLAGS.filter(({ flag }) => flag !== "hevc");

const Summary = ({ version }: { version: Version }) => {
  const { accent } = useTheme();
  return (
    <Box style={styles.line}>
      <T mono size={26} style={ledText(accent.color)}>
        {version.resolution}
      </T>
      {LIGHTS.map(({ flag, label }) => (
        <Box key={flag} role="img" aria-label={`${label} ${version[flag] ? "yes" : "no"}`} style={styles.light}>
          <Led on={version[flag]} />
          <T mono size={9} weight="700" color={colors.muted}>
            {label}
          </T>
        </Box>
      ))}
      <T mono size={13} color={colors.textSoft} style={styles.size}>
        {sizeOf(version)}
      </T>
    </Box>
  );
};

/** In what quality a film can be seen. A series has none of its own. */
export const BestVersion = ({ title }: { title: Title }) => {
  // The hook has to run on every render, so a series passes undefined to it instead of skipping
  // the call.
  const film = title.kind === "movie" ? title : undefined;
  const { versions, loading } = useVersions(film);
  // The first entry counts as the best, so this relies on the order in which useVersions gives
  // them. An empty list makes it undefined.
  const [best] = versions;
  return (
    <Box style={styles.well}>
      <T mono size={10} weight="700" color={colors.muted}>
        BEST VERSION
      </T>
      {best ? <Summary version={best} /> : film && loading && <Skeleton width="100%" height={HEIGHT} radius={10} />}
    </Box>
  );
};

/**
 * Shared by the skeleton and the line's minHeight, so that the well keeps its height when the
 * version arrives.
 */
const HEIGHT = 34;

const styles = StyleSheet.create({
  well: {
    gap: 10,
    paddingHorizontal: 16,
    paddingVertical: 14,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.well,
  },
  line: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", columnGap: 16, rowGap: 6, minHeight: HEIGHT },
  light: { alignItems: "center", gap: 5 },
  size: { flexGrow: 1, textAlign: "right" },
});
