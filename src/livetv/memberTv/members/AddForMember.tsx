/*
 * Lets an admin pick a member and then fill in a service form on that member's behalf. The choice
 * comes first, its key opens the form, and saving or cancelling leads back to the choice. Testing
 * and saving both carry the chosen member's id.
 */
import { useState } from "react";
import type { MemberTvChoice } from "../../../source/contract/memberTv";
import { useSource } from "../../../source/SourceProvider";
import { T } from "../../../ui/primitives/T";
import { MemberTvForm } from "../form/MemberTvForm";
import { MEMBER_TV_WORDS as WORDS } from "../words";
import { MemberChoice } from "./MemberChoice";
import { useChosenMember } from "./useChosenMember";

type AddForMemberProps = { members: readonly MemberTvChoice[]; onSaved: () => void };

/** Adds a service in a member's place, or replaces the one they have. */
export const AddForMember = ({ members, onSaved }: AddForMemberProps) => {
  const source = useSource();
  const choice = useChosenMember(members);
  // Undefined until the form is first opened and "left" once it was closed, so the choice asks for
  // focus on the way back but not when it first appears.
  const [form, setForm] = useState<"open" | "left">();
  const { chosen } = choice;
  // Both requests need an id, so nothing is drawn without a chosen member.
  if (!chosen) return null;

  if (form !== "open") {
    return (
      <MemberChoice
        {...choice}
        label={WORDS.admin.member}
        action={WORDS.admin.addFor}
        testID="member-tv-admin-add"
        preferFocus={form === "left"}
        onPress={() => setForm("open")}
      />
    );
  }
  const close = () => setForm("left");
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
