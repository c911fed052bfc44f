/*
 * Shows the code of a Jam and a key that copies its invite link. The outcome of a copy is kept in
 * two states: a moment of success that wears off by itself, and a refusal that puts the link on
 * the screen to be copied by hand.
 */
import { useEffect, useState } from "react";
import { StyleSheet } from "react-native";
import { copyText } from "../../../platform/copyText";
import { page } from "../../../platform/page";
import { Keycap } from "../../../ui/kit/Keycap";
import { Box } from "../../../ui/primitives/Box";
import { T } from "../../../ui/primitives/T";
import { useTheme } from "../../../ui/theme/appearance";
import { ledText } from "../../../ui/theme/styles";
import { colors } from "../../../ui/theme/tokens";
import { web } from "../../../ui/theme/web";
import { jamInviteLink } from "./inviteCode";

const COPIED_MS = 2000;

/** What friends need to join: the code to type, or a link that brings it along. */
export const JamCode = ({ code }: { code: string }) => {
  const { accent } = useTheme();
  // May be empty, in which case neither the key nor the written link appears and the code alone
  // remains.
  const link = jamInviteLink(code, page.location);
  const [copiedAt, setCopiedAt] = useState<number>();
  const [isRefused, setRefused] = useState(false);

  // A second press stores a new moment, so the cleanup stops the old timer and a new one starts:
  // presses at 0 and 1500 ms keep the check mark until 3500 ms. The cleanup also stops the timer
  // when the component goes away.
  useEffect(() => {
    if (copiedAt === undefined) return;
    const timer = setTimeout(() => setCopiedAt(undefined), COPIED_MS);
    return () => clearTimeout(timer);
  }, [copiedAt]);

  const copy = async (text: string) => {
    const copied = await copyText(text);
    // Set after each attempt, so a later copy that works takes the written link away again.
    setRefused(!copied);
    if (copied) setCopiedAt(Date.now());
  };
  const isCopied = copiedAt !== undefined;
  return (
    <Box style={[styles.box, { borderColor: accent.color, backgroundColor: accent.glow(0.07) }]}>
      <T mono size={11} weight="700" color={colors.muted}>
        JAM CODE
      </T>
      <T mono size={34} lines={1} style={[ledText(accent.color), styles.code]}>
        {code}
      </T>
      {link && (
        <Keycap
          icon={isCopied ? "check" : "link"}
          label={isCopied ? "Link copied" : "Copy invite link"}
          name="copy"
          size="sm"
          variant={isCopied ? "primary" : "default"}
          onPress={() => void copy(link)}
        />
      )}
      {link && isRefused && (
        // Pages without https may not copy: the user still can.
        <T role="status" size={13} color={colors.textSoft} style={styles.link}>
          {link}
        </T>
      )}
    </Box>
  );
};

/**
 * One click selects the whole link, and it may break at any character, since a link has no blanks
 * to wrap at.
 */
const styles = StyleSheet.create({
  box: { alignItems: "center", gap: 12, padding: 18, borderRadius: 18, borderWidth: 1 },
  code: { letterSpacing: 5 },
  link: web({ userSelect: "all", overflowWrap: "anywhere" }),
});
