import { useRef, useState } from "react";
import { StyleSheet } from "react-native";
import { Field } from "../../forms/Field";
import { Select } from "../../forms/Select";
import { type AnchorRect, measureAnchor } from "../../overlays/anchor";
import { Modal } from "../../overlays/Modal";
import { Popover } from "../../overlays/Popover";
import type { TapNode } from "../../press/types";
import { Box } from "../../primitives/Box";
import { T } from "../../primitives/T";
import { Keycap } from "../Keycap";
import { Line, Section } from "./Section";

const LANGUAGES = [
  { value: "en", label: "English", detail: "5.1 · AC-3" },
  { value: "fr", label: "French" },
  { value: "ja", label: "Japanese", detail: "Stereo · AAC" },
];

export const Forms = () => {
  const [language, setLanguage] = useState("en");
  const [dialog, setDialog] = useState(false);
  const [anchor, setAnchor] = useState<AnchorRect | null>(null);
  const menuKey = useRef<TapNode>(null);
  return (
    <Section title="Forms and layers">
      <Field label="Server" placeholder="https://" icon="link" />
      <Field label="User name" defaultValue="ada" error="That name isn't known here." />
      <Select label="Audio language" value={language} options={LANGUAGES} onChange={setLanguage} />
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
