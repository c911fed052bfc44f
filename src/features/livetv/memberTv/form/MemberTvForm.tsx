/*
 * Draws the entry form for one television service and leaves its state to `useMemberTvForm`. Each
 * keystroke or choice of kind goes into the hook, which hands back a spec derived from them; that
 * spec decides whether the keys are enabled and whether the plain-HTTP warning shows. Testing and
 * saving go through the hook to callbacks from the caller, one run at a time. What came of a run
 * is drawn below the keys.
 */
import { StyleSheet } from "react-native";
import type { MemberTvSourceSpec } from "../../../../source/contract/memberTv";
import { FocusScope } from "../../../../ui/focus/FocusScope";
import { Field } from "../../../../ui/forms/Field";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { sharedRow } from "../../../../ui/forms/sharedRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { type Entries, isReady, plainHttp } from "./entries";
import { type MemberTvFormOptions, useMemberTvForm } from "./useMemberTvForm";

/**
 * Taken from the contract, so a kind added there stops `FIELDS` from compiling until its fields
 * are listed. `KINDS` has to be extended by hand.
 */
type Kind = MemberTvSourceSpec["kind"];

const KINDS: readonly Kind[] = ["signIn", "playlist"];

/** An address of a playlist holds the account's password as a rule. */
const FIELDS: Record<Kind, readonly { name: keyof Entries; secret?: boolean; address?: boolean }[]> = {
  signIn: [{ name: "server", address: true }, { name: "userName" }, { name: "password", secret: true }],
  playlist: [
    { name: "playlistUrl", secret: true },
    { name: "guideUrl", secret: true },
  ],
};

/**
 * Goes to the service name alone; the fields in `FIELDS` get no limit from here.
 */
const LONGEST_NAME = 40;

/**
 * Spread last into each field of `FIELDS`, so these win over props of the same name set before
 * them. A keyboard that capitalised or corrected a password or an address would change what is
 * sent.
 */
const AS_TYPED = { autoCapitalize: "none", autoCorrect: false, autoComplete: "off" } as const;

/**
 * Holds no state. Pressing the kind that is already chosen still calls `onChoose`, which clears
 * the outcome and makes a running test's answer count as outdated.
 */
const KindButtons = ({ kind, onChoose }: { kind: Kind; onChoose: (kind: Kind) => void }) => (
  <Box role="radiogroup" aria-label={WORDS.kindLabel}>
    <KeyRow gap={10}>
      {KINDS.map((one) => (
        <Keycap
          key={one}
          role="radio"
          aria-checked={one === kind}
          selected={one === kind}
          label={WORDS.kinds[one]}
          testID={`member-tv-kind-${one}`}
          preferFocus={one === kind}
          onPress={() => onChoose(one)}
        />
      ))}
    </KeyRow>
  </Box>
);

/** Asks for a television subscription, to be tested and saved by whoever shows the form. */
export const MemberTvForm = ({ onCancel, ...options }: MemberTvFormOptions & { onCancel?: () => void }) => {
  // `form.test` and `form.save` are the hook's guarded versions, not the callbacks in `options`.
  // `name` is undefined when no `serviceName` was given: the field is left out and saving passes
  // undefined. A name that was emptied is saved as null instead, so " Harbour " becomes "Harbour"
  // and "  " becomes null.
  const { kind, entries, name, spec, running, outcome, ...form } = useMemberTvForm(options);
  // Judged on the trimmed spec: a server of two spaces counts as empty, while a password of one
  // space counts as entered. A playlist needs only its own address, not the guide's. A running
  // test or save doesn't disable the keys; the hook drops presses made meanwhile.
  const isIncomplete = !isReady(spec);
  // Entries of both kinds are kept while the kind is switched, but only those of the kind now
  // chosen reach the spec. The plain-HTTP warning doesn't stop a test or a save.
  return (
    <FocusScope>
      <Box testID="member-tv-form" style={styles.form}>
        {name !== undefined && (
          <Field
            label={WORDS.fields.serviceName}
            value={name}
            onChangeText={form.setName}
            maxLength={LONGEST_NAME}
            autoComplete="off"
          />
        )}
        <KindButtons kind={kind} onChoose={form.choose} />
        <Box style={styles.fields}>
          {FIELDS[kind].map(({ name: field, secret, address }) => (
            <Box key={field} style={sharedRow}>
              <Field
                label={WORDS.fields[field]}
                value={entries[field]}
                onChangeText={(text) => form.enter(field, text)}
                secureTextEntry={secret}
                keyboardType={address ? "url" : undefined}
                {...AS_TYPED}
              />
            </Box>
          ))}
        </Box>
        {plainHttp(spec) && (
          <T testID="member-tv-plain-http" size={14} color={colors.warning}>
            {WORDS.plainHttp}
          </T>
        )}
        <KeyRow gap={10}>
          <Keycap
            label={running === "test" ? "Testing…" : WORDS.buttons.test}
            name="test"
            testID="member-tv-test"
            disabled={isIncomplete}
            onPress={form.test}
          />
          <Keycap
            variant="primary"
            label={running === "save" ? "Saving…" : WORDS.buttons.save}
            name="save"
            testID="member-tv-save"
            disabled={isIncomplete}
            onPress={form.save}
          />
          {onCancel && (
            <Keycap variant="quiet" label={WORDS.buttons.cancel} testID="member-tv-cancel" onPress={onCancel} />
          )}
        </KeyRow>
        {outcome && "lines" in outcome && (
          <Box role="status" testID="member-tv-result" style={styles.lines}>
            {outcome.lines.map((line) => (
              <T key={line} color={outcome.ok ? colors.success : colors.warning}>
                {line}
              </T>
            ))}
          </Box>
        )}
        {outcome && "problem" in outcome && <Problem testID="member-tv-error" text={outcome.problem} />}
      </Box>
    </FocusScope>
  );
};

const styles = StyleSheet.create({
  form: { gap: 16 },
  fields: { flexDirection: "row", flexWrap: "wrap", gap: 14 },
  lines: { gap: 4 },
});
