/*
 * Shows the service that the user added, with keys to replace or remove it, and below it the
 * people it is shared with. The service comes in as a prop, while the sharing is read here by a
 * query of its own, so the summary stands before that answer arrives. Both keys go through
 * useSecondPress, and armed tells which of them has its confirming label. A removal runs through
 * useAction, whose end reads the sharing again and then has the card read its own queries.
 */
import type { RefObject } from "react";
import { StyleSheet } from "react-native";
import { failureSentence } from "../../../../lib/failureReason";
import type { MemberTvSummary } from "../../../../source/contract/memberTv";
import { query } from "../../../../source/query/query";
import { useQuery } from "../../../../source/query/useQuery";
import { useSource } from "../../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../../ui/focus/useFocusWhenGone";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import type { TapNode } from "../../../../ui/press/types";
import { useSecondPress } from "../../../../ui/press/useSecondPress";
import { Box } from "../../../../ui/primitives/Box";
import { Heading } from "../../../../ui/primitives/Heading";
import { T } from "../../../../ui/primitives/T";
import { colors } from "../../../../ui/theme/tokens";
import { StateLine } from "../StateLine";
import { factLines, serviceTitle, troubleLine, whoLine } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { OwnerSharing } from "./OwnerSharing";
import { removeLabel, sharingRows } from "./ownLines";

/**
 * This is apart from the card's three queries, which is why the card's reload doesn't cover it.
 */
const sharingQuery = query({ key: "member-tv:sharing", live: false, load: (source) => source.getMemberTvSharing() });

type OwnServiceProps = {
  service: MemberTvSummary;
  /** Of its first button. */
  firstKey: RefObject<TapNode | null>;
  /**
   * Opens the form in the card, which then stands in the place of this component.
   */
  onReplace: () => void;
  onChanged: () => void;
};

/** The service that the user has added, and with whom it is shared. */
export const OwnService = ({ service, firstKey, onReplace, onChanged }: OwnServiceProps) => {
  const source = useSource();
  const sharing = useQuery(sharingQuery);
  // Until the sharing has arrived there are no rows, so the focus string below starts out empty.
  const people = sharing.data ? sharingRows(sharing.data) : [];
  // The keys joined, such as "member-7,sent-ada", change when somebody is removed or an invitation
  // is cancelled, which takes the pressed button off the screen.
  useFocusWhenGone(firstKey, people.map(({ key }) => key).join());
  // One value serves both keys, so at most one of them can be armed at a time.
  const { armed, press } = useSecondPress<"replace" | "remove">();
  // Also handed to OwnerSharing, so a change to the people refreshes the card as well.
  const reload = () => {
    sharing.reload();
    onChanged();
  };
  // The problem kept here belongs to the removal alone. OwnerSharing has a useAction of its own
  // and shows its failures beside its own field.
  const { problem, run } = useAction(reload);
  const { buttons } = WORDS;

  return (
    <>
      <Box testID="member-tv-summary" style={styles.service}>
        <Heading level={3} size={22} shadow={false} testID="member-tv-service-name">
          {serviceTitle(service.serviceName)}
        </Heading>
        <StateLine state={service.state}>
          <T weight="700" style={styles.who}>
            {whoLine(service)}
          </T>
        </StateLine>
        {factLines(service).map((line) => (
          <T key={line} color={colors.textSoft}>
            {line}
          </T>
        ))}
        {service.lastError && <T color={colors.warning}>{troubleLine(service.lastError)}</T>}
        <KeyRow gap={10}>
          <Keycap
            size="sm"
            variant={armed === "replace" ? "primary" : "default"}
            label={armed === "replace" ? buttons.confirmReplace : buttons.replace}
            name="replace"
            testID="member-tv-replace"
            ref={firstKey}
            onPress={() => press("replace", onReplace)}
          />
          <Keycap
            size="sm"
            variant="danger"
            label={removeLabel(armed === "remove", sharing.data?.members.length ?? 0)}
            name="remove"
            testID="member-tv-remove"
            onPress={() => press("remove", () => run(() => source.removeMemberTvSource()))}
          />
        </KeyRow>
        {problem && <Problem testID="member-tv-error" text={problem} />}
      </Box>
      {sharing.data && <OwnerSharing sharing={sharing.data} onChanged={reload} />}
      {!sharing.data && sharing.error !== undefined && <Problem text={failureSentence(sharing.error)} />}
    </>
  );
};

/**
 * The text may shrink, so a long user name wraps within the state line.
 */
const styles = StyleSheet.create({ service: { gap: 10 }, who: { flexShrink: 1 } });
