/*
 * Offers a button that asks for persistent storage, and explains a refusal in words that fit the
 * browser. A grant is passed up through `onChange`, so the parent can look at the storage again; a
 * refusal stays in local state and opens the explanation. In Chrome that can include an install
 * button, which asks for protection again once the install is accepted.
 */
import { useEffect, useReducer, useState } from "react";
import { StyleSheet } from "react-native";
import { installPrompt } from "../../../platform/install/installPrompt";
import type { StorageInfo } from "../../../source/contract/downloads";
import { useSource } from "../../../source/SourceProvider";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { refusalText } from "./protectionTexts";

type ProtectionOffProps = { storage: StorageInfo; onChange: () => void };

/** Asks the browser not to clear the downloads by itself. */
export const ProtectionOff = ({ storage: { browser = "other" }, onChange }: ProtectionOffProps) => {
  const source = useSource();
  const [declined, setDeclined] = useState(false);
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  // Whether the app can be installed is read during render and isn't React state, so a change has
  // to force a redraw. What the subscription returns serves as the effect's cleanup.
  useEffect(() => installPrompt.onInstallChange(redraw), []);

  const protect = async () => {
    // A request that fails counts as a refusal, so the user gets the explanation either way.
    const granted = await source.requestPersistentStorage().catch(() => false);
    if (granted) onChange();
    else setDeclined(true);
  };
  const install = async () => {
    if (await installPrompt.promptInstall()) await protect();
  };

  const installed = installPrompt.runningInstalled();
  const canInstall = installPrompt.canInstall();
  return (
    <Box style={styles.panel}>
      <Keycap size="sm" icon="lock" label="Keep downloads & get more space" onPress={() => void protect()} />
      {declined && (
        <T role="status" size={13} color={colors.muted}>
          {refusalText(browser, { installed, canInstall })}
        </T>
      )}
      {declined && browser === "chrome" && canInstall && !installed && (
        <Keycap size="sm" icon="download" label="Install Velmoria" onPress={() => void install()} />
      )}
    </Box>
  );
};

const styles = StyleSheet.create({ panel: { gap: 12, alignItems: "flex-start" } });
