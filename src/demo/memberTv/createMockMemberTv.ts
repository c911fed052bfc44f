/*
 * Keeps the television services of a few demo members in memory and answers for both a member and
 * an administrator. Services and their members live in the households object, while sent invites,
 * received invites, blocked owners and the joined service are variables here that belong to the
 * signed-in user. Each operation runs its change through one helper, which gives results and
 * refusals the same delay.
 */
import type {
  MemberTvBlockedOwner,
  MemberTvChoice,
  MemberTvInvite,
  MemberTvJoined,
  MemberTvOperations,
  MemberTvSharing,
} from "../../source/contract/memberTv";
import type { DemoFrame } from "../frame/DemoFrame";
import { createDemoHouseholds } from "./createDemoHouseholds";
import { dateAfter, testedService } from "./serviceRecords";

/**
 * Ids follow from the name, so "Ben" becomes demo-member-ben.
 */
const named = (name: string): MemberTvChoice => ({ id: `demo-member-${name.toLowerCase()}`, name });
const [BEN, MINA] = [named("Ben"), named("Mina")];
const OWNER = "Juno";

/**
 * Trims and lowers the wanted name once, then returns a test for many invites. Stored names are
 * only lowered, since they were trimmed when they were added.
 */
const isNamed = (userName: string) => {
  const wanted = userName.trim().toLowerCase();
  return (invite: { userName: string }) => invite.userName.toLowerCase() === wanted;
};

/** Television services of the demo's members, as the companion plugin looks after them. */
export const createMockMemberTv = ({ user, respond }: Pick<DemoFrame, "user" | "respond">): MemberTvOperations => {
  // Taken once, so the dates of the seeded service and of test results don't move while the demo
  // runs.
  const begun = Date.now();
  const homes = createDemoHouseholds(begun, user, { userId: BEN.id, name: BEN.name, addedByAdmin: true });
  let invited: MemberTvSharing["invites"] = [{ userName: MINA.name.toLowerCase(), expiresAt: dateAfter(begun, 5) }];
  let received: MemberTvInvite[] = [
    { id: `demo-owner-${OWNER.toLowerCase()}`, owner: OWNER, serviceName: `${OWNER}'s TV` },
  ];
  let blocked: MemberTvBlockedOwner[] = [];
  let joined: MemberTvJoined | null = null;

  // Asks for the user on each call rather than keeping an id, so a change of user is noticed.
  const me = () => user().id;
  // Leaves out Ben or Mina if one of them is signed in, or they would be listed twice.
  const people = () => [user(), ...[BEN, MINA].filter(({ id }) => id !== me())];

  /** What is done is done at once; the answer, or the refusal, takes its time. */
  const answer = async <Value>(act: () => Value) => {
    // The change runs before anything is awaited, so calls made one after another take effect in
    // that order, even if nobody waits for the answers.
    try {
      return await respond(act());
    } catch (error) {
      await respond(null);
      throw error;
    }
  };
  // An unknown id gives undefined and leaves the list as it was.
  const takeInvite = (id: string) => {
    const invite = received.find((one) => one.id === id);
    received = received.filter((one) => one !== invite);
    return invite;
  };
  const withdraw = (userName: string) => {
    const isTheirs = isNamed(userName);
    invited = invited.filter((invite) => !isTheirs(invite));
  };
  const removeMember = (ownerId: string, userId: string) =>
    homes.changeMembers(ownerId, (members) => members.filter((member) => member.userId !== userId));

  return {
    // A joined service comes before one's own.
    getMemberTvSource: () => answer(() => joined ?? homes.serviceOf(me())),
    testMemberTvSource: () => answer(() => testedService(begun)),
    saveMemberTvSource: (spec, name) =>
      answer(() => {
        if (joined) throw new Error("Leave the TV service shared with you first.");
        return homes.save(me(), spec, name);
      }),
    removeMemberTvSource: () =>
      answer(() => {
        homes.remove(me());
        // The households object knows nothing of sent invites, so they are cleared here along with
        // the service.
        invited = [];
      }),

    getMemberTvSharing: () => answer(() => ({ members: homes.membersOf(me()), invites: invited })),
    inviteToMemberTv: (typed) =>
      answer(() => {
        const userName = typed.trim();
        if (!userName) throw new Error("Enter their user name, as they sign in.");
        // Has to come before the new entry is added, or it would remove that one too. Inviting
        // somebody again thus gives them seven fresh days and moves them to the end.
        withdraw(userName);
        invited = [...invited, { userName, expiresAt: dateAfter(Date.now(), 7) }];
      }),
    cancelMemberTvInvite: (userName) => answer(() => withdraw(userName)),
    removeMemberTvMember: (userId) => answer(() => removeMember(me(), userId)),
    // Clears the mark on each member and keeps the members themselves.
    markMemberTvAdminAddsSeen: () =>
      answer(() =>
        homes.changeMembers(me(), (members) => members.map((member) => ({ ...member, addedByAdmin: false }))),
      ),

    getMemberTvInvites: () => answer(() => received),
    acceptMemberTvInvite: (id) =>
      answer(() => {
        // Both refusals come before the invite is taken, so a refused attempt leaves it waiting.
        // This check is also why the invite below can't be undefined.
        if (!received.some((one) => one.id === id)) throw new Error("That invite isn't waiting any more.");
        if (joined || homes.serviceOf(me())) throw new Error("Remove or leave the TV service you have now first.");
        const { owner, serviceName } = takeInvite(id)!;
        joined = { sharedBy: owner, serviceName, state: "working", channelCount: 3, maxConnections: 2 };
        return joined;
      }),
    declineMemberTvInvite: (id, block) =>
      answer(() => {
        const invite = takeInvite(id);
        // The blocked entry keeps the id of the invite, and unblocking looks for that id.
        if (invite && block) blocked = [...blocked, { id, owner: invite.owner }];
      }),
    getMemberTvBlocked: () => answer(() => blocked),
    unblockMemberTvOwner: (id) =>
      answer(() => {
        blocked = blocked.filter((owner) => owner.id !== id);
      }),
    leaveMemberTv: () =>
      answer(() => {
        joined = null;
      }),

    getMemberTvSources: () =>
      answer(() =>
        people().flatMap(({ id, name }) => {
          // People without a service turn into an empty list, which flatMap drops. Members lose
          // their mark for having been added by an administrator.
          const service = homes.serviceOf(id);
          const members = homes.membersOf(id).map((member) => ({ userId: member.userId, name: member.name }));
          return service ? { ...service, userId: id, name, members } : [];
        }),
      ),
    getMemberTvMembers: () => answer(people),
    testMemberTvSourceFor: () => answer(() => testedService(begun)),
    // No name is passed, so a service that had one keeps it.
    saveMemberTvSourceFor: (userId, spec) => answer(() => homes.save(userId, spec)),
    removeMemberTvSourceFor: (userId) =>
      answer(() => {
        homes.remove(userId);
        // Sent invites are those of the signed-in user, so removing somebody else's service leaves
        // them alone.
        if (userId === me()) invited = [];
      }),
    addMemberTvMemberFor: (ownerId, userId) =>
      answer(() => {
        if (!homes.serviceOf(ownerId)) throw new Error("That member hasn't added a TV service.");
        // The households don't know of a service joined by invite, so that is asked separately.
        // Owners can't be added to their own service either, because they have television already.
        if (homes.hasTelevision(userId) || (joined && userId === me()))
          throw new Error("They have or share another TV service. It has to be removed or left first.");
        // An id that belongs to nobody in the list is still added, with null for a name.
        const name = people().find(({ id }) => id === userId)?.name ?? null;
        homes.changeMembers(ownerId, (members) => [...members, { userId, name, addedByAdmin: true }]);
      }),
    removeMemberTvMemberFor: (ownerId, userId) => answer(() => removeMember(ownerId, userId)),
  };
};
