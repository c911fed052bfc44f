/*
 * Draws one film as a card: the picture on top with its tag and progress, and below it the name,
 * the facts and the keys. The item's state steers nearly everything, since "done" swaps the
 * percentage for the ready tag, removes the bar and status line, fills in the facts and enables
 * Play. Picture and name open the same page. The card also watches the list of downloaded films
 * and hands it, with the picture's node, to useFocusWhenGone.
 */
import { memo, useRef } from "react";
import { StyleSheet } from "react-native";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { Route } from "../../../navigation/routes/Route";
import type { DownloadItem, DownloadSync } from "../../../source/contract/downloads";
import type { Title } from "../../../source/contract/titles";
import { useDownloads } from "../../../source/deviceDownloads/DownloadsProvider";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Glass } from "../../../ui/kit/Glass";
import { Keycap } from "../../../ui/kit/Keycap";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { AlsoOn } from "../devices/AlsoOn";
import { SendToKey } from "../devices/SendToKey";
import { percentOf } from "../progress/overallProgress";
import { StatusLine } from "../progress/StatusLine";
import { usePlayDownload } from "../usePlayDownload";

type MovieDownloadProps = { item: DownloadItem; title: Title; others: DownloadSync };

/**
 * The parts lie over each other in the order written, so the art must come first. The logo is
 * drawn only for a title without namedThumb. The percentage shows in each unfinished state, and a
 * failed download keeps its bar where it stopped, in red.
 */
const Picture = ({ item, title }: Pick<MovieDownloadProps, "item" | "title">) => {
  const { state, progress } = item;
  const isDone = state === "done";
  return (
    <>
      <Art uri={title.thumb} width="100%" height="100%" style={styles.fill} />
      {title.logo && !title.namedThumb && (
        <Art
          uri={title.logo}
          width={150}
          height={56}
          fit="contain"
          position="left bottom"
          placeholder={false}
          style={styles.logo}
        />
      )}
      <Box style={styles.tag}>
        <T mono size={10} weight="700" color={isDone ? colors.success : colors.warning}>
          {isDone ? "✓ READY OFFLINE" : percentOf(progress)}
        </T>
      </Box>
      {!isDone && (
        <ProgressBar
          value={progress}
          height={5}
          color={state === "failed" ? colors.danger : undefined}
          style={styles.progress}
        />
      )}
    </>
  );
};

/**
 * Joined into one string because strings compare by value: the result stays equal while progress
 * moves and differs once a film comes or goes. Items with an episodeId are dropped, so a film, an
 * episode and a film with ids m1, e1 and m2 give "m1,m2".
 */
const movieIds = (items: readonly DownloadItem[]) => items.flatMap(({ id, episodeId }) => (episodeId ? [] : id)).join();

/** A film that this device keeps, or that is on its way. */
export const MovieDownload = memo(({ item, title, others }: MovieDownloadProps) => {
  const source = useSource();
  const { navigate } = useRouter();
  const play = usePlayDownload();
  const { accent } = useTheme();
  const { phone } = useLayout();
  // Points at the picture's Tap, the card's main target for focus.
  const picture = useRef<TapNode>(null);
  useFocusWhenGone(picture, useDownloads(movieIds));
  const { id, state, quality, sizeGb, subtitleLanguages } = item;
  const isDone = state === "done";
  // One route serves both the link's href and the navigation on press, so the two can't lead to
  // different pages.
  const page: Route = { name: "title", id: title.id };
  const open = () => navigate(page);
  // A quality of "1080p", a size of 4.2 and the languages EN and FR give "1080P · 4.2 GB · SUBS
  // EN, FR". An empty language list joins to an empty string, which || turns into NONE. Before the
  // download is done only the quality is shown, with the status line under it.
  const facts = `${quality.toUpperCase()} · ${sizeGb} GB · SUBS ${subtitleLanguages.join(", ") || "NONE"}`;
  // The name repeats the picture's link, so it is taken out of the tab order and hidden from
  // screen readers, which leaves them one link per card. Delete has no disabled state, so it also
  // removes a download that is still running or has failed.
  return (
    <Glass alpha={0.45} radius={20} padding={0} role="group" accessibilityLabel={title.name} testID="movie-download">
      <Tap
        ref={picture}
        role="link"
        accessibilityLabel={`Open ${title.name}`}
        href={addressOf(page)}
        onPress={open}
        style={({ hovered, focused }) => [
          styles.picture,
          hovered && web({ boxShadow: `0 0 0 2px ${accent.color}` }),
          focusRing(focused, accent.color),
        ]}
      >
        <Picture item={item} title={title} />
      </Tap>
      <Box style={styles.below}>
        <Box style={styles.texts}>
          <Tap tabIndex={-1} aria-hidden onPress={open} style={styles.name}>
            <T size={17} weight="700" lines={2}>
              {title.name}
            </T>
          </Tap>
          <T mono size={11} lines={2} color={colors.muted} style={styles.facts}>
            {isDone ? facts : quality.toUpperCase()}
          </T>
          {!isDone && <StatusLine item={item} size={11} lines={2} />}
          <AlsoOn others={others} target={item} />
        </Box>
        <Box style={styles.keys}>
          <Keycap
            icon="play"
            label={phone ? undefined : "Play"}
            accessibilityLabel={`Play ${title.name}`}
            variant={isDone ? "primary" : "default"}
            disabled={!isDone}
            onPress={() => play(item)}
          />
          <SendToKey others={others} target={{ titleId: title.id, name: title.name }} />
          <Keycap
            icon="trash"
            accessibilityLabel={`Delete ${title.name} download`}
            onPress={() => void source.deleteDownload(id)}
          />
        </Box>
      </Box>
    </Glass>
  );
});

/**
 * The picture has no height of its own: a percentage padding is measured against the width, so a
 * card 400 wide gets 225, which is 16:9. Whatever goes inside must therefore be positioned
 * absolutely, or it would add to that height.
 */
const styles = StyleSheet.create({
  // A ratio by its padding: televisions of 2022 know no other.
  picture: {
    width: "100%",
    height: 0,
    paddingBottom: "56.25%",
    borderTopLeftRadius: 19,
    borderTopRightRadius: 19,
    overflow: "hidden",
  },
  fill: { position: "absolute", left: 0, top: 0, right: 0, bottom: 0 },
  logo: { position: "absolute", left: 14, bottom: 14 },
  tag: {
    position: "absolute",
    top: 10,
    right: 10,
    paddingHorizontal: 8,
    paddingVertical: 4,
    borderRadius: 7,
    backgroundColor: "rgba(6,8,12,0.78)",
  },
  progress: { position: "absolute", left: 0, right: 0, bottom: 0, borderRadius: 0 },
  below: { flexDirection: "row", flexWrap: "wrap", alignItems: "center", gap: 12, padding: 14 },
  texts: { flexGrow: 1, flexShrink: 1, flexBasis: 170, gap: 5 },
  name: { alignSelf: "flex-start", maxWidth: "100%" },
  facts: { lineHeight: 15 },
  keys: { flexDirection: "row", gap: 8 },
});
