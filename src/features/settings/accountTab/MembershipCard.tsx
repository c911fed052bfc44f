/*
 * Tells members where their plan is managed, with a link on the web and a plain note elsewhere.
 * `membershipOf` makes that choice from plain values, and the card only draws what it returns.
 */
import { Platform } from "react-native";
import { PRIVACY_URL } from "../../../lib/outsideLinks";
import { useFeatures } from "../../../source/hooks/useFeatures";
import { Card } from "../../../ui/forms/Card";
import { KeyRow } from "../../../ui/forms/KeyRow";
import { OutsideButton } from "../../../ui/kit/OutsideButton";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

/**
 * `kind` tells the two apart for TypeScript, so `url` can be read only after checking for a link.
 */
type MembershipNote = { kind: "note"; text: string };
type MembershipLink = { kind: "link"; url: string };

const MEMBERSHIP_NOTE = "Membership: your plan is managed in your account.";

/** What is said of a membership. App stores allow no way to pay elsewhere, so only pages lead to the account. */
const membershipOf = (
  os: string,
  membership: boolean,
  url: string | null,
): MembershipNote | MembershipLink | undefined => {
  if (!membership) return undefined;
  // A page whose address is null or empty falls back to the note, so the account button isn't
  // drawn without an address.
  return os === "web" && url ? { kind: "link", url } : { kind: "note", text: MEMBERSHIP_NOTE };
};

export const MembershipCard = () => {
  const { membership, membershipUrl } = useFeatures();
  const card = membershipOf(Platform.OS, membership, membershipUrl);
  // Without a membership the whole card goes, and the privacy link in it too.
  if (!card) return null;
  return (
    <Card title="Membership">
      <T size={15} color={colors.textSoft}>
        {card.kind === "note" ? card.text : "Your membership, password and two-factor, and support requests."}
      </T>
      <KeyRow gap={10}>
        {card.kind === "link" && <OutsideButton variant="default" url={card.url} icon="user" label="Open account" />}
        <OutsideButton url={PRIVACY_URL} icon="shield" label="Privacy Policy" />
      </KeyRow>
    </Card>
  );
};
