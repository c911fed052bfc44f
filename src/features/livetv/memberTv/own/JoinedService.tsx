/*
 * Draws the service that somebody else shares with the user: its state and title, its facts, and a
 * key for leaving it. The first press arms the key and changes its label, the second sends the
 * request. After that the parent is told through `onChanged`, and a failure is shown below the
 * key.
 */
import type { RefObject } from "react";
import { StyleSheet } from "react-native";
import type { MemberTvJoined } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { KeyRow } from "../../../../ui/forms/KeyRow";
import { Keycap } from "../../../../ui/kit/Keycap";
import { Problem } from "../../../../ui/kit/NotLoaded";
import type { TapNode } from "../../../../ui/press/types";
import { useSecondPress } from "../../../../ui/press/useSecondPress";
import { Box } from "../../../../ui/primitives/Box";
import { T } from "../../../../ui/primitives/T";
import { StateLine } from "../StateLine";
import { factLines } from "../serviceLines";
import { useAction } from "../useAction";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { joinedTitle } from "./ownLines";

type JoinedServiceProps = {
  service: MemberTvJoined;
  /**
   * Owned by the parent and attached to the leave key, so the parent can reach that key without
   * knowing how this is drawn.
   */
  firstKey: RefObject<TapNode | null>;
  onChanged: () => void;
};

/** A service that somebody shares with the user. */
export const JoinedService = ({ service, firstKey, onChanged }: JoinedServiceProps) => {
  const source = useSource();
  const { problem, run } = useAction(onChanged);
  const { armed, press } = useSecondPress<"leave">();
  // Each fact is its own line and serves as its React key, so `factLines` must not give the same
  // text twice. Leaving passes no id: the source has to know by itself which service the user has
  // joined.
  return (
    <Box testID="member-tv-joined" style={styles.service}>
      <StateLine state={service.state}>
        <T size={18} weight="700" style={styles.who}>
          {joinedTitle(service)}
        </T>
      </StateLine>
      {factLines(service).map((line) => (
        <T key={line}>{line}</T>
      ))}
      <KeyRow gap={10}>
        <Keycap
          size="sm"
          variant="danger"
          label={armed ? WORDS.buttons.confirmLeave : WORDS.buttons.leave}
          name="leave"
          ref={firstKey}
          testID="member-tv-leave"
          onPress={() => press("leave", () => run(() => source.leaveMemberTv()))}
        />
      </KeyRow>
      {problem && <Problem text={problem} />}
    </Box>
  );
};

const styles = StyleSheet.create({ service: { gap: 10 }, who: { flexShrink: 1 } });
