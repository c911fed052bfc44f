/*
 * Draws the card for a user's television subscription, with the invitations sent to them above it
 * and the owners they have blocked below. Three separate queries feed it. The answer of the first
 * goes through cardFor, and the kind that comes out, together with isOpen, picks the one body to
 * show. Children report changes through callbacks that read all three queries again, and settled
 * also closes the form.
 */
import { type RefObject, useRef, useState } from "react";
import type { MemberTvSummary } from "../../../../source/contract/memberTv";
import { query } from "../../../../source/query/query";
import { useQuery } from "../../../../source/query/useQuery";
import { useSource } from "../../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../../ui/focus/useFocusWhenGone";
import { Card } from "../../../../ui/forms/Card";
import { Keycap } from "../../../../ui/kit/Keycap";
import { NotLoaded } from "../../../../ui/kit/NotLoaded";
import type { TapNode } from "../../../../ui/press/types";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { MemberTvForm } from "../form/MemberTvForm";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { BlockedOwners } from "./BlockedOwners";
import { InvitesForYou } from "./InvitesForYou";
import { JoinedService } from "./JoinedService";
import { OwnService } from "./OwnService";
import { cardFor } from "./ownLines";

// Whoever manages a subscription sees it as it is now, and nothing of it stays on the device.
const serviceQuery = query({ key: "member-tv", live: false, load: (source) => source.getMemberTvSource() });
const invitesQuery = query({ key: "member-tv:invites", live: false, load: (source) => source.getMemberTvInvites() });
const blockedQuery = query({ key: "member-tv:blocked", live: false, load: (source) => source.getMemberTvBlocked() });

const Terms = () => (
  <T size={14} color={colors.muted}>
    {WORDS.terms}
  </T>
);

type NoServiceProps = { firstKey: RefObject<TapNode | null>; onAdd: () => void };

const NoService = ({ firstKey, onAdd }: NoServiceProps) => (
  <>
    <T color={colors.textSoft}>{WORDS.intro}</T>
    <Terms />
    <Box style={{ flexDirection: "row" }}>
      <Keycap icon="plus" label={WORDS.buttons.add} testID="member-tv-add" ref={firstKey} onPress={onAdd} />
    </Box>
  </>
);

type ServiceFormProps = { service: MemberTvSummary | null; onSaved: () => void; onCancel: () => void };

/**
 * The rest, onSaved and onCancel, goes on to the form untouched. A null service leaves the initial
 * kind undefined and the name empty, so the same form serves adding and replacing.
 */
const ServiceForm = ({ service, ...ends }: ServiceFormProps) => {
  const source = useSource();
  return (
    <>
      <Terms />
      <MemberTvForm
        initialKind={service?.kind}
        serviceName={service?.serviceName ?? ""}
        test={(spec) => source.testMemberTvSource(spec)}
        save={(spec, name) => source.saveMemberTvSource(spec, name)}
        {...ends}
      />
    </>
  );
};

/** The user's television subscription: their own, or one that somebody shares with them. */
export const MemberTvCard = () => {
  const service = useQuery(serviceQuery);
  const invites = useQuery(invitesQuery);
  const blocked = useQuery(blockedQuery);
  const [isOpen, setOpen] = useState(false);
  const open = () => setOpen(true);
  const close = () => setOpen(false);

  // All three are read again, as one change can show in several: an accepted invitation leaves its
  // list and turns up as the service.
  const reload = () => {
    for (const read of [service, invites, blocked]) read.reload();
  };
  /** Also for whoever leaves a service, and had begun to add one before. */
  const settled = () => {
    close();
    reload();
  };
  const firstKey = useRef<TapNode>(null);
  // Undefined means that no answer has come yet, null that there is no service. Only the second
  // may reach cardFor, which would otherwise offer to add one while the answer is still due.
  const card = service.data === undefined ? undefined : cardFor(service.data);
  const entries = [...(invites.data ?? []), ...(blocked.data ?? [])];
  // The string differs as soon as the form, the open state or the listed ids do: pressing the add
  // key takes it from "none,false" to "none,true".
  useFocusWhenGone(firstKey, [card?.kind, isOpen, ...entries.map(({ id }) => id)].join());

  // The order matters. A joined service comes before isOpen, so a form begun earlier doesn't cover
  // it; isOpen comes before the other two kinds, as both can open the form.
  const body = () => {
    if (!card) return <NotLoaded error={service.error} />;
    if (card.kind === "joined") return <JoinedService service={card.service} firstKey={firstKey} onChanged={settled} />;
    if (isOpen) return <ServiceForm service={card.service} onSaved={settled} onCancel={close} />;
    if (card.kind === "none") return <NoService firstKey={firstKey} onAdd={open} />;
    // Only reload is needed here, since the form is closed whenever this line is reached.
    return <OwnService service={card.service} firstKey={firstKey} onReplace={open} onChanged={reload} />;
  };

  return (
    <Card title={WORDS.title} testID="member-tv">
      <InvitesForYou invites={invites.data ?? []} onChanged={reload} />
      {body()}
      <BlockedOwners owners={blocked.data ?? []} onChanged={reload} />
    </Card>
  );
};
