/*
 * Plays through the life of shared television services: saving, inviting, joining, blocking and
 * what an administrator does for others. Each test starts from the same seeded state, in which the
 * signed-in user has a service, shares it with Ben, has invited Mina and holds an invite from
 * Juno. Steps within a test build on one another, so their order matters.
 */
import { beforeEach, expect, test } from "vitest";
import type { MemberTvSourceSpec } from "../../source/contract/memberTv";
import { openFrame } from "../testing/openFrame";
import { createMockMemberTv } from "./createMockMemberTv";

beforeEach(() => localStorage.clear());

/**
 * Each call makes a new mock, so what one test changes doesn't reach the next.
 */
const openTv = () => createMockMemberTv(openFrame().frame);
const signIn = (userName: string): MemberTvSourceSpec => ({ kind: "signIn", server: "tv", userName, password: "x" });

test("a service is there from the start, and shared with somebody", async () => {
  const tv = openTv();
  expect(await tv.getMemberTvSharing()).toMatchObject({
    members: [{ userId: "demo-member-ben", addedByAdmin: true }],
    invites: [{ userName: "mina" }],
  });
  expect(await tv.getMemberTvSource()).toMatchObject({ kind: "playlist", user: "d•••o", state: "working" });
});

test("one television at a time: one's own, or one that is shared", async () => {
  const tv = openTv();
  const { id } = (await tv.getMemberTvInvites())[0]!;
  // The refusal must leave the invite where it was, because the same id is accepted further down.
  await expect(tv.acceptMemberTvInvite(id)).rejects.toThrow("Remove or leave the TV service you have now first.");
  await tv.removeMemberTvSource();
  // Removing a service also takes away its members and the invites that were sent for it.
  expect(await tv.getMemberTvSharing()).toEqual({ members: [], invites: [] });
  await tv.acceptMemberTvInvite(id);
  expect(await tv.getMemberTvSource()).toMatchObject({ sharedBy: "Juno" });
  await expect(tv.saveMemberTvSource(signIn("ada"))).rejects.toThrow("Leave the TV service shared with you first.");
  await tv.leaveMemberTv();
  // Accepting used up the invite, so leaving doesn't bring it back.
  expect([await tv.getMemberTvSource(), await tv.getMemberTvInvites()]).toEqual([null, []]);
});

test.each([
  ["ab", "•••"],
  ["demo", "d•••o"],
  ["😀dam😀", "😀•••😀"],
])("a service of %s shows %s", async (userName, shown) => {
  // Letters are counted as whole characters: the last name has five, though its emoji take two
  // code units each. Three or fewer show nothing of the name.
  expect((await openTv().saveMemberTvSource(signIn(userName))).user).toBe(shown);
});

test("a service keeps its name until it gets another, or none", async () => {
  const tv = openTv();
  // The rest parameter allows a call without any name, which keeps the old one. A blank name
  // clears it instead.
  const save = async (...name: [string?]) => (await tv.saveMemberTvSource(signIn("ada"), ...name)).serviceName;
  expect([await save(" Attic "), await save(), await save("  ")]).toEqual(["Attic", "Attic", null]);
});

test("somebody is invited once, however their name is written", async () => {
  const tv = openTv();
  await tv.inviteToMemberTv(" Theo ");
  await tv.inviteToMemberTv("THEO");
  // The second invite replaces the first, so the latest spelling stays and the spaces are gone.
  expect((await tv.getMemberTvSharing()).invites.map(({ userName }) => userName)).toEqual(["mina", "THEO"]);
  await expect(tv.inviteToMemberTv("  ")).rejects.toThrow("Enter their user name, as they sign in.");
});

test("an administrator adds only those who have no television yet", async () => {
  const tv = openTv();
  // The signed-in user comes first, then Ben and Mina.
  const [me, ben, mina] = (await tv.getMemberTvMembers()).map(({ id }) => id) as [string, string, string];
  const taken = "They have or share another TV service. It has to be removed or left first.";
  // Ben uses a shared service but owns none, so nobody can be added to his.
  await expect(tv.addMemberTvMemberFor(ben, mina)).rejects.toThrow("That member hasn't added a TV service.");
  await tv.saveMemberTvSourceFor(mina, signIn("mina"));
  // Refused for three reasons in turn: Mina now has her own, the user has the seeded one, and Ben
  // shares that.
  for (const taker of [mina, me, ben]) await expect(tv.addMemberTvMemberFor(mina, taker)).rejects.toThrow(taken);
  await tv.removeMemberTvMemberFor(me, ben);
  await tv.addMemberTvMemberFor(mina, ben);
  // Ben isn't listed, as he owns no service. He counts as Mina's one member after the move.
  expect((await tv.getMemberTvSources()).map(({ userId, members }) => [userId, members.length])).toEqual([
    [me, 0],
    [mina, 1],
  ]);
});

test("a blocked owner can be let in again, and the invite is gone", async () => {
  const tv = openTv();
  await tv.declineMemberTvInvite((await tv.getMemberTvInvites())[0]!.id, true);
  const [owner] = await tv.getMemberTvBlocked();
  await tv.unblockMemberTvOwner(owner!.id);
  // Lifting the block doesn't restore the declined invite.
  expect([await tv.getMemberTvBlocked(), await tv.getMemberTvInvites()]).toEqual([[], []]);
});
