/*
 * Edits a custom theme through two colour fields and a row of sliders. The controls are generated
 * from tables whose `field` names the part of the theme they read and write. Each change builds a
 * whole new theme from the draft and passes it to `update`; `useDraft` also receives `onSave` for
 * storing and `show` for applying the theme to the app.
 */
import { StyleSheet } from "react-native";
import type { CustomTheme } from "../../../source/contract/settings";
import { ColorField } from "../../../ui/forms/ColorField";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Slider } from "../../../ui/forms/Slider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { Heading } from "../../../ui/primitives/Heading";
import { applyTheme } from "../../../ui/theme/applyTheme";
import { DEFAULT_CUSTOM_THEME } from "../../../ui/theme/themes";
import { radii } from "../../../ui/theme/tokens";
import { useDraft } from "./useDraft";

/**
 * Stored themes may lack fields, but the draft and whatever is saved are complete, so each control
 * has a value to show.
 */
type WholeTheme = Required<CustomTheme>;

type CustomThemeBuilderProps = { spec?: CustomTheme; onSave: (theme: WholeTheme) => void };

/**
 * `as const` keeps the field names literal, which is what lets `draft[field]` be typed as that
 * field's own value.
 */
const COLORS = [
  { field: "bg", label: "Background" },
  { field: "glass", label: "Glass tint" },
] as const;

/**
 * Apart from `field`, each entry is spread straight into the `Slider`, so its keys must be props
 * that `Slider` takes.
 */
const STRENGTHS = [
  { field: "glassK", label: "Glass opacity", min: 0.3, max: 2, step: 0.05 },
  { field: "blurK", label: "Blur", min: 0, max: 2, step: 0.05 },
  { field: "wallK", label: "Key depth", min: 0, max: 1.5, step: 0.05 },
  { field: "line", label: "Lines", min: 0.04, max: 0.4, step: 0.01 },
  { field: "aurora", label: "Art glow", min: 0, max: 1, step: 0.05 },
] as const;

/**
 * Rounding hides floating-point residue: 0.29 times 100 gives 28.999999999999996 and is shown as
 * 29%. A strength may exceed 1, so 2 reads as 200%.
 */
const percent = (value: number) => `${Math.round(100 * value)}%`;

const show = (theme: WholeTheme) => applyTheme("custom", theme);

/** Builds a theme, which the whole app wears while it is being built. */
export const CustomThemeBuilder = ({ spec, onSave }: CustomThemeBuilderProps) => {
  // The stored fields are spread over the defaults, so the order matters: a spec of only `{ blurK:
  // 0.5 }` keeps that blur and takes the rest from the default theme.
  const [draft, update] = useDraft<WholeTheme>({ ...DEFAULT_CUSTOM_THEME, ...spec }, onSave, show);
  return (
    <Box testID="custom-theme-builder" style={styles.builder}>
      <Box style={styles.head}>
        <Heading level={3} size={17} shadow={false}>
          Custom theme
        </Heading>
        <Keycap size="sm" icon="refresh" label="Reset" onPress={() => update(DEFAULT_CUSTOM_THEME)} />
      </Box>
      <KeyRow gap={16}>
        {COLORS.map(({ field, label }) => (
          <ColorField
            key={field}
            label={label}
            value={draft[field]}
            onChange={(color) => update({ ...draft, [field]: color })}
          />
        ))}
      </KeyRow>
      <KeyRow gap={16}>
        {STRENGTHS.map(({ field, ...range }) => (
          <Slider
            key={field}
            {...range}
            value={draft[field]}
            format={percent}
            onChange={(strength) => update({ ...draft, [field]: strength })}
          />
        ))}
      </KeyRow>
    </Box>
  );
};

const styles = StyleSheet.create({
  builder: { gap: 16, padding: 16, borderRadius: radii.lg, backgroundColor: "rgba(255,255,255,0.04)" },
  head: { flexDirection: "row", alignItems: "center", justifyContent: "space-between", gap: 12 },
});
