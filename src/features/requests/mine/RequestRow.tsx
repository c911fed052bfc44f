/*
 * Shows one request with its poster, facts and state. The itemId decides the form: without it the
 * row can only be read, with it the same content becomes a link to the title's page. A play button
 * joins the link when the request counts as playable. Films start directly, while shows are looked
 * up first to find where playing should begin.
 */
import { useRef } from "react";
import { StyleSheet } from "react-native";
import { playRoute } from "../../../cards/titleRules";
import { useRouter } from "../../../navigation/Router";
import { addressOf } from "../../../navigation/routes/addressOf";
import type { RequestState, TitleRequest } from "../../../source/contract/requests";
import { useSource } from "../../../source/SourceProvider";
import { Art } from "../../../ui/art/Art";
import { useFocusWhenGone } from "../../../ui/focus/useFocusWhenGone";
import { Keycap } from "../../../ui/kit/Keycap";
import { Led } from "../../../ui/kit/Led";
import { ProgressBar } from "../../../ui/kit/ProgressBar";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Tap } from "../../../ui/press/Tap";
import type { TapNode } from "../../../ui/press/types";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { useTheme } from "../../../ui/theme/appearance";
import { focusRing } from "../../../ui/theme/focusLook";
import { colors } from "../../../ui/theme/tokens";
import { canPlayRequest, requestStateLabel } from "../buttons/requestStateLabel";

const seasonsText = ({ allSeasons, seasons = [] }: TitleRequest) => {
  // A missing or empty season list reads as all seasons. Otherwise [2] gives "SEASON 2" and [1, 3]
  // gives "SEASONS 1, 3".
  if (allSeasons || seasons.length === 0) return "ALL SEASONS";
  return `${seasons.length === 1 ? "SEASON" : "SEASONS"} ${seasons.join(", ")}`;
};

/** "SHOW · 2021 · SEASONS 1, 3 · 4K" */
const requestFacts = (request: TitleRequest) => {
  // Parts that are false or missing are filtered out, so a film without a year and not in 4K is
  // just "FILM".
  const isShow = request.kind === "show";
  return [isShow ? "SHOW" : "FILM", request.year, isShow && seasonsText(request), request.fourK && "4K"]
    .filter(Boolean)
    .join(" · ");
};

/**
 * Typed as a full record, so a new request state doesn't compile until it has a colour here.
 */
const LIGHTS: Record<RequestState, string> = {
  requested: colors.warning,
  approved: colors.success,
  downloading: colors.success,
  available: colors.success,
  declined: colors.muted,
  failed: colors.dangerText,
};

const StateLine = ({ request }: { request: TitleRequest }) => {
  // Progress is a percentage, while the bar takes a fraction: 40 becomes 0.4. The bar appears only
  // during a download and stands at zero until a number is known.
  const { state, progress } = request;
  return (
    <>
      <Box style={styles.state}>
        <Led on size={8} color={LIGHTS[state]} />
        <T size={13} color={colors.textSoft} testID="my-request-state">
          {requestStateLabel(request)}
        </T>
      </Box>
      {state === "downloading" && <ProgressBar value={(progress ?? 0) / 100} style={styles.progress} />}
    </>
  );
};

/** One request: what it is, where it stands, and the way to the title once the server has it. */
export const RequestRow = ({ request }: { request: TitleRequest }) => {
  const { phone } = useLayout();
  const { accent } = useTheme();
  const { navigate } = useRouter();
  const source = useSource();
  const { itemId, title, kind, poster } = request;
  // The height follows at one and a half times the width: 44 by 66 on a phone, 52 by 78 elsewhere.
  const width = phone ? 44 : 52;
  // Filled only while the link is rendered, that is once the request has an itemId.
  const link = useRef<TapNode>(null);
  // Once the title is there, a link takes the place of what could only be read.
  useFocusWhenGone(link, itemId ?? "");

  // Built once for both forms of the row, so it looks the same before and after the title arrives.
  const content = (
    <>
      <Art uri={poster ?? undefined} width={width} height={width * 1.5} radius={8} />
      <Box style={styles.text}>
        <T weight="700" size={16} lines={1} style={styles.title}>
          {title}
        </T>
        <T mono size={11} color={colors.muted} lines={1}>
          {requestFacts(request)}
        </T>
        <StateLine request={request} />
      </Box>
    </>
  );

  // A film's id is enough to play it. For a show the title has to be loaded, because playRoute
  // works from the title and not from its id.
  const play = async (id: string) => {
    if (kind === "film") return navigate({ name: "play", id });
    // A failed lookup counts like a missing title: the press then leads to the title's page
    // instead of doing nothing.
    const show = await source.getTitle(id).catch(() => null);
    navigate(show ? playRoute(show) : { name: "title", id });
  };

  // The play button stands beside the link and not inside it, so each has its own focus and press.
  // Without an itemId, ReadingStop wraps the content in place of the link.
  return (
    <Box testID="my-request" style={styles.row}>
      {itemId ? (
        <Tap
          ref={link}
          role="link"
          accessibilityLabel={title}
          name={`request ${request.id}`}
          href={addressOf({ name: "title", id: itemId })}
          onPress={() => navigate({ name: "title", id: itemId })}
          style={({ focused }) => [styles.rest, styles.line, focusRing(focused, accent.color)]}
        >
          {content}
        </Tap>
      ) : (
        <Box style={styles.rest}>
          <ReadingStop>
            <Box style={styles.line}>{content}</Box>
          </ReadingStop>
        </Box>
      )}
      {itemId && canPlayRequest(request) && (
        <Keycap
          icon="play"
          size="sm"
          variant="primary"
          label={phone ? undefined : "Play"}
          accessibilityLabel={`Play ${title}`}
          testID="my-request-play"
          onPress={() => play(itemId)}
        />
      )}
    </Box>
  );
};

/**
 * Both forms of the content use the rest style, which takes the width that the play button leaves
 * over. The zero basis lets long titles shrink instead of pushing the button out.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: "row",
    alignItems: "center",
    gap: 12,
    padding: 12,
    borderRadius: 16,
    borderWidth: 1,
    borderColor: colors.line,
  },
  rest: { flexGrow: 1, flexShrink: 1, flexBasis: 0, borderRadius: 10 },
  line: { flexDirection: "row", alignItems: "center", gap: 14 },
  text: { flexGrow: 1, flexShrink: 1, flexBasis: 0, gap: 5 },
  // Beside the poster, also where it is written from the right.
  title: { alignSelf: "flex-start" },
  state: { flexDirection: "row", alignItems: "center", gap: 8 },
  progress: { maxWidth: 260 },
});
