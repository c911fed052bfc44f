/*
 * Draws a poster card for a title that isn't in the library, with a badge for its request state
 * and a caption below. Pressing the card opens the title's request page; the card itself sends no
 * request. `RequestableCard` builds the route and the facts, and passes `requested` on to
 * `RequestBadge`.
 */
import { StyleSheet } from "react-native";
import { CardPressable } from "../../../cards/CardPressable";
import { PosterCaption } from "../../../cards/parts/PosterCaption";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import type { RequestableTitle } from "../../../source/contract/requests";
import { Art } from "../../../ui/art/Art";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { glass } from "../../../ui/theme/glass";
import { colors } from "../../../ui/theme/tokens";

/**
 * The badge lies over the poster and takes no pointer events, so a press on it still reaches the
 * card.
 */
const RequestBadge = ({ requested }: Pick<RequestableTitle, "requested">) => {
  const { accent } = useTheme();
  // Each state other than "none" counts as asked for. Only a title not yet asked for gets the
  // accent colour on its border and text.
  const isAsked = requested !== "none";
  return (
    <Box
      testID="request-badge"
      pointerEvents="none"
      style={[
        styles.badge,
        { top: 6, left: 6, paddingHorizontal: 6, paddingVertical: 4 },
        !isAsked && { borderColor: accent.color },
      ]}
    >
      <T mono size={9} weight="700" color={isAsked ? colors.textSoft : accent.color}>
        {isAsked ? "REQUESTED" : "REQUEST"}
      </T>
    </Box>
  );
};

/** A title that the server lacks. Its page is where it can be asked for. */
export const RequestableCard = ({ title, width }: { title: RequestableTitle; width: number }) => {
  const { navigate } = useRouter();
  // One object serves both the press and the card's `page`, so the two can't lead to different
  // places.
  const page: Route = { name: "request-title", kind: title.kind, tmdbId: title.tmdbId };
  // A show from 2019 gives "2019 · SERIES", a film from 2019 just "2019", and a film without a
  // year an empty string.
  const facts = [title.year ?? "", title.kind === "show" ? "SERIES" : ""].filter(Boolean).join(" · ");
  return (
    <CardPressable
      label={`${title.title}, not on this server`}
      onPress={() => navigate(page)}
      page={page}
      outline={false}
      testID="requestable-card"
      style={[styles.card, { width }]}
    >
      {(frame) => (
        <>
          <Art
            uri={title.poster ?? undefined}
            width={width}
            height={Math.round(width * 1.5)}
            radius={14}
            style={[styles.art, frame]}
          />
          <RequestBadge requested={title.requested} />
          <PosterCaption name={title.title} facts={facts} />
        </>
      )}
    </CardPressable>
  );
};

/**
 * In `badge` the glass look is spread first, so the position and radius written after it win.
 */
const styles = StyleSheet.create({
  card: { gap: 8 },
  art: { borderWidth: 1, borderColor: "rgba(255,255,255,0.18)" },
  badge: { ...glass(0.72, 12), position: "absolute", borderRadius: 7 },
});
