/*
 * Shows how titles play: version order, streaming quality, autoplay and the skipping of intros.
 * The card holds no state; each control shows its value from outside and saves one field as soon
 * as it changes. Streaming quality differs in where its value comes from, since the
 * administrator's locks can take the place of the account's own choice.
 */
import { StyleSheet } from "react-native";
import { accountQualityChoices, qualityLockedByAdmin } from "../../../source/playbackRules/quality";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { Select } from "../../../ui/forms/Select";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLocks } from "../LockedByAdmin";
import type { TabProps } from "../TabProps";

const VERSION_ORDERS = [
  { value: "quality", label: "Best quality first" },
  { value: "closest", label: "Closest to previous" },
] as const;

/**
 * An account that has saved neither is shown the first.
 */
const INTRO_SKIPS = [
  { value: "button", label: "Show a Skip button" },
  { value: "auto", label: "Skip automatically" },
] as const;

export const PlaybackCard = ({ settings, save }: Pick<TabProps, "settings" | "save">) => {
  // This can be missing, hence the optional access on the next line.
  const locks = useLocks();
  const adminQuality = locks?.streamingQualityDefault;
  // Under the administrator's lock the select shows that quality, whatever the account has saved.
  const quality = qualityLockedByAdmin(locks) ? adminQuality : settings.streamingQuality;
  // An undefined quality becomes the empty value in the select, and onChange turns the empty value
  // back into undefined, so having no choice of one's own survives the way there and back.
  return (
    <Card title="Playback">
      <KeyRow gap={14} style={styles.choices}>
        <Labeled label="Version order">
          <Segmented
            fitted
            label="Version order"
            options={VERSION_ORDERS}
            value={settings.versionOrder}
            onChange={(versionOrder) => save({ versionOrder })}
          />
        </Labeled>
        <Select
          inRow
          label="Streaming quality"
          options={accountQualityChoices(adminQuality)}
          value={quality ?? ""}
          // Without a value, the account has no choice of its own.
          onChange={(streamingQuality) => save({ streamingQuality: streamingQuality || undefined })}
        />
      </KeyRow>
      <KeyRow gap={14}>
        <ToggleRow
          label="Autoplay next episode"
          value={settings.autoplayNext}
          onChange={(autoplayNext) => save({ autoplayNext })}
        />
      </KeyRow>
      <Labeled label="Intros and recaps" inRow={false}>
        <Segmented
          label="Intros and recaps"
          options={INTRO_SKIPS}
          value={settings.introSkip ?? "button"}
          onChange={(introSkip) => save({ introSkip })}
        />
      </Labeled>
    </Card>
  );
};

/**
 * Aligns the two controls at their lower edges, whatever their heights.
 */
const styles = StyleSheet.create({ choices: { alignItems: "flex-end" } });
