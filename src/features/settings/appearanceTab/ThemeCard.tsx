/*
 * Gathers the theme, accent, artwork and preview settings in one card. Some choices open further
 * controls: the "custom" theme and the "custom" accent each bring up their builder, and switching
 * preview trailers on reveals when they start. Those extra controls follow from `settings` alone,
 * so they appear or vanish once a saved choice comes back in. Theme choices and the theme builder
 * are limited to the web, while the accent controls are offered everywhere.
 */
import { StyleSheet } from "react-native";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { Segmented } from "../../../ui/kit/Segmented";
import { isWeb } from "../../../ui/metrics/platform";
import { useLayout } from "../../../ui/metrics/useLayout";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import type { TabProps } from "../TabProps";
import { AccentSwatches } from "./AccentSwatches";
import { CustomAccentBuilder } from "./CustomAccentBuilder";
import { CustomThemeBuilder } from "./CustomThemeBuilder";
import { ThemeChoices } from "./ThemeChoices";

/**
 * The values must match the keys of `TRAILER_NOTES`, where the chosen one is looked up. A start
 * added here needs a note there too.
 */
const TRAILER_STARTS = [
  { value: "quick", label: "Quick · 2.5 s" },
  { value: "clean", label: "Clean · ~4.5 s" },
] as const;

const TRAILER_NOTES = {
  quick: "Starts sooner; YouTube's small pause mark can show for a moment.",
  clean: "Waits until YouTube's own controls have gone, so the trailer starts clean.",
};

/**
 * The theme builder needs both the web and a "custom" theme, so a native app whose settings carry
 * that theme still shows no builder. The accent builder depends on the accent alone.
 */
export const ThemeCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  // A TV leaves out the hover previews toggle, which is about resting a mouse on a card. The
  // toggle for trailers in previews stays.
  const { tv } = useLayout();
  // An unset value counts as on. The default is settled once here because both the toggle and the
  // trailer start section below depend on it, and they must agree. `??` rather than `||` keeps a
  // saved false as false.
  const previewTrailers = settings.previewTrailers ?? true;
  // Falls back to "quick", so the control has a selected option and the note lookup finds a text
  // even before anything was saved.
  const trailerStart = settings.trailerStart ?? "quick";
  return (
    <Card title="Theme" eyebrow="HOME & APPEARANCE">
      {/* Phones' and televisions' own apps wear the accent alone. */}
      {isWeb && <ThemeChoices settings={settings} onChoose={(theme) => save({ theme })} />}
      {isWeb && settings.theme === "custom" && (
        <CustomThemeBuilder spec={settings.customTheme} onSave={(customTheme) => save({ customTheme })} />
      )}
      <Labeled label="Accent" inRow={false}>
        <AccentSwatches settings={settings} save={save} />
      </Labeled>
      {settings.accent === "custom" && (
        <CustomAccentBuilder value={settings.customAccent} onSave={(customAccent) => save({ customAccent })} />
      )}
      <KeyRow gap={12}>
        <ToggleRow
          label="Full-page title art"
          help="Artwork fills the page and fades into the rows below"
          value={settings.fullPageArt}
          onChange={(fullPageArt) => save({ fullPageArt })}
        />
        <ToggleRow
          label="Tint pages with each title"
          help="The background blur takes its colours from the artwork"
          value={settings.tintFromArt}
          onChange={(tintFromArt) => save({ tintFromArt })}
        />
        {!tv && (
          <ToggleRow
            label="Hover previews"
            help="Pause on a card with the mouse to see a preview with Play and My List"
            value={settings.hoverPreviews ?? true}
            onChange={(hoverPreviews) => save({ hoverPreviews })}
          />
        )}
        <ToggleRow
          label="Trailers in previews"
          help="Previews play the title's trailer, muted until you turn the sound on"
          value={previewTrailers}
          onChange={(shown) => save({ previewTrailers: shown })}
        />
      </KeyRow>
      {previewTrailers && (
        <Labeled label="Trailer start" inRow={false}>
          <Box style={styles.choice}>
            <Segmented
              label="Trailer start"
              size="sm"
              options={TRAILER_STARTS}
              value={trailerStart}
              onChange={(chosen) => save({ trailerStart: chosen })}
            />
          </Box>
          <T size={13} color={colors.muted}>
            {TRAILER_NOTES[trailerStart]}
          </T>
        </Labeled>
      )}
    </Card>
  );
};

/**
 * Fills a narrow card but stops at 420, so the two options don't stretch across a wide one.
 */
const styles = StyleSheet.create({ choice: { width: "100%", maxWidth: 420 } });
