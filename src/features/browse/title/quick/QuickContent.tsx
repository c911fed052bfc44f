/*
 * Lays out a quick look at a title: the poster if there is room, a scrolling column with name,
 * facts and text, and buttons that stay below it. useQuickEpisodes holds the choice of season and
 * episode. Its result goes to the episode list, which changes the choice, and its selected episode
 * goes to the buttons, so pressing a row changes what Play starts. Until there is a title,
 * skeletons stand in and the buttons are left out.
 */
import { StyleSheet } from "react-native";
import { useRouter } from "../../../../navigation/Router";
import type { Title } from "../../../../source/contract/titles";
import { Chip } from "../../../../ui/kit/Chip";
import { ComingChip } from "../../../../ui/kit/ComingChip";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Skeleton } from "../../../../ui/kit/Skeleton";
import { nativeTV } from "../../../../ui/metrics/platform";
import { useLayout } from "../../../../ui/metrics/useLayout";
import { Box } from "../../../../ui/primitives/Box";
import { ListScroll } from "../../../../ui/scroll/ListScroll";
import { OverviewText } from "../overview/OverviewText";
import { Ratings } from "../overview/Ratings";
import { quickFacts } from "../overview/titleFacts";
import { TitleName } from "../parts/TitleName";
import { BestVersion } from "./BestVersion";
import { QuickButtons } from "./QuickButtons";
import { QuickEpisodeList } from "./QuickEpisodeList";
import { QuickPoster } from "./QuickPoster";
import { useQuickEpisodes } from "./useQuickEpisodes";

/**
 * The close key doesn't depend on title, so the dialog can be left while that is still undefined.
 */
type QuickContentProps = { title: Title | undefined; hasPoster: boolean; onClose: () => void };

export const QuickContent = ({ title, hasPoster, onClose }: QuickContentProps) => {
  const { phone } = useLayout();
  const { navigate } = useRouter();
  // Called even without a title, since hooks have to run in the same order on each render. For
  // undefined or a film it gives no season, and that is what leads a film to BestVersion below.
  const episodes = useQuickEpisodes(title);
  const padding = phone ? 16 : 24;

  return (
    <Box style={[styles.columns, phone && styles.phone]}>
      {hasPoster && <QuickPoster title={title} />}
      <Box style={[styles.main, !phone && styles.beside]}>
        <ListScroll style={styles.scroll} contentContainerStyle={[styles.content, { padding }]}>
          <Box style={styles.head}>
            <Box style={styles.name}>
              {title ? (
                <TitleName
                  title={title}
                  size={phone ? 28 : 38}
                  logo={phone ? { width: 200, height: 60 } : { width: 260, height: 72 }}
                />
              ) : (
                <Skeleton width="60%" height={60} />
              )}
            </Box>
            {/* A native TV's focus stays on the page below unless something here asks for it. */}
            <Keycap icon="close" size="sm" accessibilityLabel="Close" onPress={onClose} preferFocus={nativeTV()} />
          </Box>
          {title ? (
            <>
              <Box style={styles.chips}>
                <ComingChip title={title} />
                {quickFacts(title).map((fact) => (
                  <Chip key={fact} label={fact} />
                ))}
              </Box>
              <OverviewText title={title} lines={phone ? 4 : undefined} />
              {phone && (
                <Ratings title={title} onOpen={() => navigate({ name: "title", id: title.id }, { replace: true })} />
              )}
              {episodes.season ? (
                <QuickEpisodeList title={title} season={episodes.season} episodes={episodes} />
              ) : title.kind === "series" && title.loading ? (
                <Skeleton width="100%" height={phone ? 126 : 156} />
              ) : (
                <BestVersion title={title} />
              )}
            </>
          ) : (
            <Skeleton width="100%" height={phone ? 160 : 200} />
          )}
        </ListScroll>
        {title && <QuickButtons title={title} episode={episodes.selected} />}
      </Box>
    </Box>
  );
};

/**
 * On a phone the columns stack; elsewhere beside has a basis of 0, so the main column takes the
 * width that the poster leaves. main and scroll may both shrink, so in a dialog at its greatest
 * height the text scrolls and the buttons keep their room. The same basis on name keeps a long one
 * from pushing the close key out.
 */
const styles = StyleSheet.create({
  columns: { flexDirection: "row", flexShrink: 1, flexGrow: 1 },
  phone: { flexDirection: "column" },
  main: { flexGrow: 1, flexShrink: 1 },
  beside: { flexBasis: 0 },
  scroll: { flexGrow: 1, flexShrink: 1 },
  content: { gap: 16 },
  head: { flexDirection: "row", alignItems: "flex-start", gap: 12 },
  name: { flexGrow: 1, flexShrink: 1, flexBasis: 0 },
  chips: { flexDirection: "row", flexWrap: "wrap", gap: 8 },
});
