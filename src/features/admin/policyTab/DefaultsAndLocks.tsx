/*
 * Lets an administrator edit the policy for all users: locks in one card, defaults and the save
 * keys in another. `useAdminPolicy` owns the state; the controls show its merged `policy` and hand
 * back partial changes through `change`, and nothing reaches the server before `save`. Until there
 * is a policy to edit, a single card stands in with a loading text, a refusal or a retry.
 */
import type { AdminPolicy } from "../../../source/contract/settings";
import { STREAMING_QUALITIES } from "../../../source/streamingQuality";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { Labeled } from "../../../ui/forms/Labeled";
import { languages } from "../../../ui/forms/languages";
import { Select } from "../../../ui/forms/Select";
import { subtitleModes } from "../../../ui/forms/subtitleModes";
import { ToggleRow } from "../../../ui/forms/ToggleRow";
import { Keycap } from "../../../ui/kit/Keycap";
import { LoadFailed } from "../../../ui/kit/LoadFailed";
import { ScanLine } from "../../../ui/kit/ScanLine";
import { Segmented } from "../../../ui/kit/Segmented";
import { useLayout } from "../../../ui/metrics/useLayout";
import { LockedContext } from "../../../ui/press/locked";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";
import { useAdminPolicy } from "./useAdminPolicy";

const ADMIN_ONLY = "ADMIN ONLY";

/** Nobody is bound to a language that wasn't chosen. */
const LANGUAGES = [{ value: "", label: "Each user's own" }, ...languages];

/**
 * `change` takes only the fields that differ; the hook lays them over the earlier edits.
 */
type PolicyProps = { policy: AdminPolicy; change: (changes: Partial<AdminPolicy>) => void };

/**
 * Names of the policy's boolean fields. Each field is mapped to its own name or to `never`, and
 * `never` drops out of the union: `lockPlayback` stays, `defaultAudioLanguage` goes.
 */
type Flag = { [Name in keyof AdminPolicy]: AdminPolicy[Name] extends boolean ? Name : never }[keyof AdminPolicy];

type Labels<Named extends Flag> = Readonly<Record<Named, string>>;

/**
 * The record must be complete, so a new boolean `lock…` field in the policy won't compile until it
 * has a label here. The order is the order on screen.
 */
const LOCKS: Labels<Extract<Flag, `lock${string}`>> = {
  lockPlayback: "Lock Playback",
  lockSubtitles: "Lock Subtitles & audio",
  lockMediaBar: "Lock Banner",
  lockIntegrations: "Lock Ratings & Links",
};

/**
 * Complete in the same way, but for the boolean defaults only. Languages, subtitle mode and
 * quality aren't booleans and have their own controls in `Defaults`.
 */
const HABITS: Labels<Extract<Flag, `default${string}`>> = {
  defaultSkipIntros: "Skip intros",
  defaultHeroAutoplay: "Rotate featured titles",
};

/**
 * `Object.entries` widens the keys to plain strings, hence the cast; it holds because both tables
 * are keyed by `Flag`. A toggle reports a single field, such as `{ lockPlayback: false }`.
 * `Partial` lets one component take either table.
 */
const Toggles = ({ labels, policy, change }: PolicyProps & { labels: Partial<Labels<Flag>> }) => (
  <KeyRow gap={14}>
    {(Object.entries(labels) as [Flag, string][]).map(([flag, label]) => (
      <ToggleRow key={flag} label={label} value={policy[flag]} onChange={(value) => change({ [flag]: value })} />
    ))}
  </KeyRow>
);

const Locks = (props: PolicyProps) => (
  <Card title="Locks" eyebrow={ADMIN_ONLY}>
    <T size={15} color={colors.muted}>
      Locked sections are read-only for everyone else.
    </T>
    <Toggles labels={LOCKS} {...props} />
  </Card>
);

/**
 * A policy without a streaming quality shows "auto", but that value is only written into the edits
 * once somebody chooses in the list.
 */
const Defaults = ({ policy, change }: PolicyProps) => (
  <>
    <KeyRow gap={14}>
      <Select
        inRow
        label="Default audio language"
        options={LANGUAGES}
        value={policy.defaultAudioLanguage}
        onChange={(defaultAudioLanguage) => change({ defaultAudioLanguage })}
      />
      <Select
        inRow
        label="Default subtitle language"
        options={LANGUAGES}
        value={policy.defaultSubtitleLanguage}
        onChange={(defaultSubtitleLanguage) => change({ defaultSubtitleLanguage })}
      />
    </KeyRow>
    <Labeled label="Show subtitles" inRow={false}>
      <Segmented
        label="Default subtitle mode"
        options={subtitleModes}
        value={policy.defaultSubtitleMode}
        onChange={(defaultSubtitleMode) => change({ defaultSubtitleMode })}
      />
    </Labeled>
    <Toggles labels={HABITS} policy={policy} change={change} />
    <KeyRow>
      <Select
        inRow
        label="Default streaming quality"
        options={STREAMING_QUALITIES}
        value={policy.defaultStreamingQuality ?? "auto"}
        onChange={(defaultStreamingQuality) => change({ defaultStreamingQuality })}
      />
    </KeyRow>
  </>
);

/** What holds for the server's users, and which of their settings they can't change. */
export const DefaultsAndLocks = () => {
  // `policy` has three states: `undefined` while unread or after a failed read, `null` for
  // somebody who isn't an administrator, otherwise the stored policy with the unsaved edits over
  // it. A failed save keeps the edits, so the controls still show them and "Save" can be pressed
  // again.
  const { policy, error, reload, isChanged, saving, outcome, change, save } = useAdminPolicy();
  const { height } = useLayout();
  // The error counts only while there is no policy, so a later failed read doesn't take the form
  // away. The minimum height applies only while loading; a refusal takes just the room of its
  // text.
  if (!policy) {
    return (
      <Card title="Defaults & locks" eyebrow={ADMIN_ONLY}>
        {policy === undefined && error !== undefined ? (
          <LoadFailed inline title="These couldn't load." onRetry={reload} />
        ) : (
          // What follows stands out of view until it has its place.
          <Box style={policy === undefined && { minHeight: height }}>
            <T size={15} color={colors.muted}>
              {policy === null ? "Only server admins can change these." : "Loading…"}
            </T>
          </Box>
        )}
      </Card>
    );
  }
  // Both groups of controls are locked during a save, matching `change`, which ignores edits then.
  // "Save" needs an edit, and turning a switch on and off again still counts as one, since
  // `isChanged` asks only whether edits exist. Applying to all needs none: the stored policy may
  // have to reach accounts made since.
  return (
    <>
      <LockedContext value={saving}>
        <Locks policy={policy} change={change} />
      </LockedContext>
      <Card title="Defaults for everyone">
        <LockedContext value={saving}>
          <Defaults policy={policy} change={change} />
        </LockedContext>
        <KeyRow gap={10}>
          <Keycap
            variant="primary"
            label="Save"
            disabled={!isChanged || saving}
            testID="admin-save"
            onPress={() => save(false)}
          />
          <Keycap
            icon="user"
            label="Save & apply to all users"
            disabled={saving}
            testID="admin-apply-all"
            onPress={() => save(true)}
          />
        </KeyRow>
        <T size={13} color={colors.muted}>
          Accounts made later have no locks until you apply them again.
        </T>
        {saving && <ScanLine label="Saving" />}
        {outcome && (
          <T role="status" weight="700" color={outcome.ok ? colors.success : colors.dangerText}>
            {outcome.text}
          </T>
        )}
      </Card>
    </>
  );
};
