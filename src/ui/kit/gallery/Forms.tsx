/*
 * Shows the form controls and the two overlays with sample data, most of them wired to local state
 * so that they respond when tried. The row with the autoplay toggle is drawn twice, unlocked and
 * locked, to compare both looks. Dialog and menu are mounted only while their state is set; their
 * buttons and their onClose do no more than clear it.
 */
import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { ColorField } from "../../forms/ColorField";
import { Field } from "../../forms/Field";
import { KeyRow } from "../../forms/KeyRow";
import { Labeled } from "../../forms/Labeled";
import { Lockable } from "../../forms/Lockable";
import { Select } from "../../forms/Select";
import { Slider } from "../../forms/Slider";
import { ToggleRow } from "../../forms/ToggleRow";
import { type AnchorRect, measureAnchor } from "../../overlays/anchor";
import { Modal } from "../../overlays/Modal";
import { Popover } from "../../overlays/Popover";
import type { TapNode } from "../../press/types";
import { Box } from "../../primitives/Box";
import { T } from "../../primitives/T";
import { Keycap } from "../Keycap";
import { Segmented } from "../Segmented";
import { Line, Section } from "./Section";

/**
 * French has no `detail`, so the list shows options with and without one.
 */
const LANGUAGES = [
  { value: "en", label: "English", detail: "5.1 · AC-3" },
  { value: "fr", label: "French" },
  { value: "ja", label: "Japanese", detail: "Stereo · AAC" },
];

/**
 * The control that uses these has a fixed value and an empty onChange, so "Foreign audio" stays
 * chosen whatever is pressed.
 */
const SUBTITLE_MODES = [
  { value: "off", label: "Off" },
  { value: "foreign", label: "Foreign audio" },
];

export const Forms = () => {
  // Holds an option's `value`, not its label, and so has to be one of those in LANGUAGES.
  const [language, setLanguage] = useState("en");
  const [opacity, setOpacity] = useState(0.6);
  const [color, setColor] = useState("#10131a");
  // Both copies of the toggle row read this state, so a change in the unlocked one shows in the
  // locked one too.
  const [autoplay, setAutoplay] = useState(true);
  const [dialog, setDialog] = useState(false);
  // Doubles as the menu's open state: a measured rectangle mounts the Popover and tells it where
  // to stand, and null removes it. If the measuring gives null, the menu stays closed.
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  // Filled only once the button is mounted, which is why the measuring happens in the press and
  // not while rendering. Measuring anew at each press also picks up a button that has moved since.
  const menuKey = useRef<TapNode>(null);
  return (
    <Section title="Forms and layers">
      <Field label="Server" placeholder="https://" icon="link" />
      <Field label="User name" defaultValue="ada" error="That name isn't known here." />
      <Select label="Audio language" value={language} options={LANGUAGES} onChange={setLanguage} />
      <KeyRow gap={14}>
        <Slider label="Glass opacity" value={opacity} min={0} max={1} onChange={setOpacity} />
        <ColorField label="Background" value={color} onChange={setColor} />
      </KeyRow>
      {[false, true].map((locked) => (
        <Lockable key={String(locked)} locked={locked}>
          <KeyRow gap={14}>
            <ToggleRow
              label="Autoplay next episode"
              help="Begins when the credits end"
              value={autoplay}
              onChange={setAutoplay}
            />
            <Labeled label="Show subtitles">
              <Segmented label="Show subtitles" options={SUBTITLE_MODES} value="foreign" onChange={() => {}} />
            </Labeled>
          </KeyRow>
        </Lockable>
      ))}
      <Line>
        <Keycap label="Open a dialog" onPress={() => setDialog(true)} />
        <Keycap ref={menuKey} label="Open a menu" onPress={() => setAnchor(measureAnchor(menuKey.current))} />
      </Line>
      {dialog && (
        <Modal title="Remove this download?" subtitle="NORTHERN SIGNAL · 4.2 GB" onClose={() => setDialog(false)}>
          <Box style={styles.dialog}>
            <T>You can download it again at any time.</T>
            <Keycap variant="danger" icon="trash" label="Remove" onPress={() => setDialog(false)} />
          </Box>
        </Modal>
      )}
      {anchor && (
        <Popover anchor={anchor} width={240} onClose={() => setAnchor(null)}>
          <Keycap variant="quiet" icon="plus" label="My List" onPress={() => setAnchor(null)} />
          <Keycap variant="quiet" icon="check" label="Watched" onPress={() => setAnchor(null)} />
        </Popover>
      )}
    </Section>
  );
};

const styles = StyleSheet.create({ dialog: { gap: 16 } });
