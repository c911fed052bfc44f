/*
 * Offers the layout settings that make sense on the current device: how cards open, the
 * navigation, anime placement, screen edges and density. `useLayout` and `useFeatures` decide
 * which controls appear, and each control saves just its own field. Screen edges are the
 * exception: their value comes from a store instead of `settings`, and adjusting them happens on a
 * separate settings section.
 */
import type { ReactNode } from "react";
import { useRouter } from "../../../navigation/Router";
import type { Route } from "../../../navigation/routes/Route";
import { count } from "../../../navigation/usage/count";
import { hidesAnime, showsAnimeKey } from "../../../source/anime/animeModes";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { Keycap } from "../../../ui/kit/Keycap";
import { Segmented } from "../../../ui/kit/Segmented";
import { useTvEdgeStore } from "../../../ui/metrics/tvEdge";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { marginShare } from "../screenEdges/marginShare";
import type { TabProps } from "../TabProps";

/**
 * The values are what gets saved; the labels are only for show. The phone list below uses the same
 * two values with other wording, but it is saved under a separate field.
 */
const CARDS_OPEN = [
  { value: "details", label: "Details page" },
  { value: "quick", label: "Quick details modal" },
] as const;

const CARDS_OPEN_ON_PHONES = [
  { value: "details", label: "Details page" },
  { value: "quick", label: "Quick sheet" },
] as const;

/**
 * "both" doubles as the fallback when no style has been saved, so it has to remain among these
 * values.
 */
const NAV_STYLES = [
  { value: "both", label: "Icons and text" },
  { value: "icons", label: "Icons" },
  { value: "text", label: "Text" },
] as const;

/**
 * This governs anime outside its own section. "show" is what an unset setting counts as.
 */
const ANIME_ELSEWHERE = [
  { value: "show", label: "Show" },
  { value: "hide", label: "Hide" },
] as const;

/**
 * "top" is the choice shown while `tvNav` is unset.
 */
const TV_NAVS = [
  { value: "top", label: "Top bar" },
  { value: "side", label: "Side bar" },
] as const;

const DENSITIES = [
  { value: "compact", label: "Compact" },
  { value: "standard", label: "Standard" },
  { value: "comfortable", label: "Comfortable" },
] as const;

/**
 * Kept outside the component, since the target is the same on each press.
 */
const SCREEN_EDGES: Route = { name: "settings", section: "screen-edges" };

const Note = ({ children, testID }: { children: ReactNode; testID?: string }) => (
  <T size={13} color={colors.muted} testID={testID}>
    {children}
  </T>
);

/**
 * Shows the current margin and leads to the section where it is adjusted. It takes no `settings`
 * or `save`, because the margin belongs to this TV and not to the user's settings.
 */
const ScreenEdges = () => {
  const { navigate } = useRouter();
  // Selecting just `edge` re-renders this when the margin changes, so the note is up to date on
  // returning from the adjusting screen.
  const edge = useTvEdgeStore((store) => store.edge);
  return (
    <Labeled label="Screen edges">
      <Keycap
        label="Adjust"
        iconRight="chevronRight"
        accessibilityLabel="Screen edges"
        testID="settings-screen-edges"
        onPress={() => navigate(SCREEN_EDGES)}
      />
      <Note testID="settings-screen-edges-now">
        {`Keeps the app clear of the edges your TV cuts off. Now ${marginShare(edge)}, saved on this TV only.`}
      </Note>
    </Labeled>
  );
};

/** How cards open, and where things stand. */
export const LayoutCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  // A TV gets neither of the card settings, while phones and desktops get both, so the phone
  // behaviour can be set from a computer and the other way round. The navigation bar style needs a
  // screen that is neither phone nor TV.
  const { phone, tv } = useLayout();
  const features = useFeatures();
  // While anime is hidden elsewhere, its own section is the one place left for it. The toggle for
  // that section is therefore disabled and its help text says why.
  const animeHidden = hidesAnime(settings);
  return (
    <Card title="Layout">
      <KeyRow gap={20}>
        {!tv && (
          <Labeled label="Cards open (desktop)">
            <Segmented
              fitted
              label="Cards open"
              options={CARDS_OPEN}
              value={settings.cardOpen}
              onChange={(cardOpen) => save({ cardOpen })}
            />
          </Labeled>
        )}
        {!tv && (
          <Labeled label="Cards open (phone)">
            <Segmented
              fitted
              label="Cards open on phones"
              options={CARDS_OPEN_ON_PHONES}
              value={settings.cardOpenPhone ?? "details"}
              onChange={(cardOpenPhone) => save({ cardOpenPhone })}
            />
          </Labeled>
        )}
        {!phone && !tv && (
          <Labeled label="Navigation bar">
            <Segmented
              fitted
              label="Navigation bar"
              options={NAV_STYLES}
              value={settings.navStyle ?? "both"}
              onChange={(navStyle) => {
                // Counted on a change of style only, without recording which one was chosen.
                count("navstyle.change");
                save({ navStyle });
              }}
            />
            <Note>On a narrow window the bar shows icons only when the words don't fit.</Note>
          </Labeled>
        )}
        {features.anime && (
          <Labeled label="Anime on Home, Movies and Shows">
            <Segmented
              fitted
              label="Anime on Home, Movies and Shows"
              options={ANIME_ELSEWHERE}
              value={settings.animeElsewhere ?? "show"}
              onChange={(animeElsewhere) => {
                // Only hiding is counted; going back to "show" is saved without a count.
                if (animeElsewhere === "hide") count("anime.hide");
                // Just `animeElsewhere` is passed on. `animeSection` is not touched, so hiding
                // anime doesn't overwrite what was chosen for the section toggle.
                save({ animeElsewhere });
              }}
            />
            <Note>Hide keeps anime in the Anime section only.</Note>
          </Labeled>
        )}
        {features.anime && (
          <ToggleRow
            label="Anime as its own section"
            help={
              animeHidden
                ? "On while anime is hidden from Home, Movies and Shows"
                : "Adds an Anime key next to Movies and Shows"
            }
            value={showsAnimeKey(features, settings)}
            disabled={animeHidden}
            onChange={(animeSection) => save({ animeSection })}
          />
        )}
        {tv && (
          <Labeled label="Navigation">
            <Box testID="settings-tv-nav">
              <Segmented
                fitted
                label="Navigation"
                options={TV_NAVS}
                value={settings.tvNav ?? "top"}
                onChange={(tvNav) => save({ tvNav })}
              />
            </Box>
          </Labeled>
        )}
        {tv && <ScreenEdges />}
        <Labeled label="Density">
          <Segmented
            fitted
            label="Density"
            options={DENSITIES}
            value={settings.density}
            onChange={(density) => save({ density })}
          />
        </Labeled>
      </KeyRow>
    </Card>
  );
};
