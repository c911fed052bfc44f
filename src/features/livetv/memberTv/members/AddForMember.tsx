/*
 * Shows a member picker with an add key and, once that is pressed, puts the service form for the
 * chosen member in its place. Testing and saving go to the source under that member's id. Closing
 * the form takes it off the screen, so what was typed is dropped.
 */
import { useRef, useState } from "react";
import type { MemberTvChoice } from "../../../../source/contract/memberTv";
import { useSource } from "../../../../source/SourceProvider";
import { useFocusWhenGone } from "../../../../ui/focus/useFocusWhenGone";
import type { TapNode } from "../../../../ui/press/types";
import { T } from "../../../../ui/primitives/T";
import { MemberTvForm } from "../form/MemberTvForm";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { MemberChoice } from "./MemberChoice";
import { useChosenMember } from "./useChosenMember";

type AddForMemberProps = {
  members: readonly MemberTvChoice[];
  /** Names who has a service. */
  owners: string;
  onSaved: () => void;
};

/** Adds a service in a member's place, or replaces the one they have. */
export const AddForMember = ({ members, owners, onSaved }: AddForMemberProps) => {
  const source = useSource();
  const choice = useChosenMember(members);
  const [isOpen, setOpen] = useState(false);
  const addKey = useRef<TapNode>(null);
  // This text changes when the form opens or closes and when the set of owners changes.
  useFocusWhenGone(addKey, `${isOpen} ${owners}`);
  const { chosen } = choice;
  // `chosen` is missing only when `members` is empty. The hooks stay above this return, as React
  // needs them called in the same order on each draw.
  if (!chosen) return null;

  if (!isOpen) {
    return (
      <MemberChoice
        {...choice}
        label={WORDS.admin.member}
        action={WORDS.admin.addFor}
        testID="member-tv-admin-add"
        keyRef={addKey}
        onPress={() => setOpen(true)}
      />
    );
  }
  const close = () => setOpen(false);
  return (
    <>
      <T weight="700">{`${WORDS.admin.addFor}: ${chosen.name}`}</T>
      <MemberTvForm
        test={(spec) => source.testMemberTvSourceFor(chosen.id, spec)}
        save={(spec) => source.saveMemberTvSourceFor(chosen.id, spec)}
        onSaved={() => {
          close();
          onSaved();
        }}
        onCancel={close}
      />
    </>
  );
};
