/*
 * Edits how subtitles look, with a preview at the top of the card. The settings are resolved once
 * by subtitleStyleFrom, and the controls show that resolved style instead of the raw settings. A
 * change goes out through save, and the new settings come back as props to redraw both the preview
 * and the controls. Most controls save one setting, but a change of background carries the edge
 * with it.
 */
import { StyleSheet } from "react-native";
import type { Settings } from "../../../source/contract/settings";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { Keycap } from "../../../ui/kit/Keycap";
import { Segmented } from "../../../ui/kit/Segmented";
import { subtitleStyleFrom } from "../../../ui/subtitles/subtitleStyle";
import type { TabProps } from "../TabProps";
import { SubtitleColors } from "./SubtitleColors";
import { SubtitlePreview } from "./SubtitlePreview";

/**
 * The values are what is saved and the labels what is read, so a label can be reworded without
 * touching saved settings.
 */
const SIZES = [
  { value: "small", label: "S" },
  { value: "medium", label: "M" },
  { value: "large", label: "L" },
  { value: "xlarge", label: "XL" },
] as const;

/**
 * SubtitlePreview looks these values up in its SPACE_BELOW to place the line, so a new position
 * needs a margin there too.
 */
const POSITIONS = [
  { value: "low", label: "Low" },
  { value: "default", label: "Normal" },
  { value: "raised", label: "High" },
] as const;

/**
 * The preview finds the font family under these values in SUBTITLE_FONTS.
 */
const FONTS = [
  { value: "default", label: "Velmoria" },
  { value: "sans", label: "System" },
  { value: "serif", label: "Serif" },
  { value: "mono", label: "Mono" },
] as const;

const EDGES = [
  { value: "none", label: "None" },
  { value: "shadow", label: "Shadow" },
  { value: "outline", label: "Outline" },
  { value: "raised", label: "Raised" },
] as const;

/**
 * With none there is nothing to make opaque, so the opacity control goes away. Choosing none
 * doesn't save an opacity, as only the background and the edge are sent.
 */
const BACKGROUNDS = [
  { value: "none", label: "None" },
  { value: "box", label: "Box" },
  { value: "glass", label: "Glass" },
] as const;

/**
 * The fraction is saved and the percentage is only shown: 0.25 reads as 25%.
 */
const OPACITIES = [0.25, 0.5, 0.75, 1].map((value) => ({ value, label: `${100 * value}%` }));

/**
 * What the reset key saves. The values are written out, so a reset overwrites the settings of this
 * card even where the user had chosen something else. Languages and the subtitle mode aren't among
 * them and are left out of the reset.
 */
const STANDARD: Partial<Settings> = {
  subtitleSize: "medium",
  subtitleColor: "#ffffff",
  subtitleFont: "default",
  subtitleEdge: "shadow",
  subtitleBackground: "none",
  subtitleOpacity: 0.6,
  subtitlePosition: "default",
};

/**
 * The edge sent with a background is the one shown at that moment. With Shadow shown, choosing
 * None saves none as the background and shadow as the edge, so the text keeps its shadow.
 */
export const SubtitleStyleCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  const style = subtitleStyleFrom(settings);
  return (
    <Card title="Subtitle style">
      <SubtitlePreview settings={settings} />
      <KeyRow gap={14}>
        <Labeled label="Size">
          <Segmented
            label="Subtitle size"
            options={SIZES}
            value={style.size}
            onChange={(subtitleSize) => save({ subtitleSize })}
          />
        </Labeled>
        <Labeled label="Position">
          <Segmented
            label="Subtitle position"
            options={POSITIONS}
            value={style.position}
            onChange={(subtitlePosition) => save({ subtitlePosition })}
          />
        </Labeled>
      </KeyRow>
      <Labeled label="Text color" inRow={false}>
        <SubtitleColors value={style.color} onChange={(subtitleColor) => save({ subtitleColor })} />
      </Labeled>
      <KeyRow gap={14}>
        <Labeled label="Font">
          <Segmented
            fitted
            label="Subtitle font"
            options={FONTS}
            value={style.font}
            onChange={(subtitleFont) => save({ subtitleFont })}
          />
        </Labeled>
        <Labeled label="Edge">
          <Segmented
            fitted
            label="Subtitle edge"
            options={EDGES}
            value={style.edge}
            onChange={(subtitleEdge) => save({ subtitleEdge })}
          />
        </Labeled>
      </KeyRow>
      <KeyRow gap={14}>
        <Labeled label="Background">
          <Segmented
            label="Subtitle background"
            options={BACKGROUNDS}
            value={style.background}
            // Text with neither a background nor an edge can't be read, and no background would stand for no edge.
            onChange={(subtitleBackground) => save({ subtitleBackground, subtitleEdge: style.edge })}
          />
        </Labeled>
        {style.background !== "none" && (
          <Labeled label="Background opacity">
            <Segmented
              label="Background opacity"
              options={OPACITIES}
              value={style.opacity}
              onChange={(subtitleOpacity) => save({ subtitleOpacity })}
            />
          </Labeled>
        )}
      </KeyRow>
      <Keycap label="Reset to default" variant="quiet" size="sm" style={styles.reset} onPress={() => save(STANDARD)} />
    </Card>
  );
};

/**
 * Keeps the reset key at its own size instead of stretched across the card.
 */
const styles = StyleSheet.create({ reset: { alignSelf: "flex-start" } });
