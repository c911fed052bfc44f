import type {
  MemberTvChoice,
  MemberTvSharing,
  MemberTvSourceSpec,
  MemberTvSummary,
} from "../../source/contract/memberTv";
import { firstService, savedService } from "./serviceRecords";

type Member = MemberTvSharing["members"][number];

/** Stands for whoever is signed in, so that the demo looks the same to each of them. */
const MINE = "mine";

/** Who has a television service, and with whom they share it. */
export const createDemoHouseholds = (now: number, user: () => MemberTvChoice, first: Member) => {
  const services = new Map<string, MemberTvSummary>();
  const households = new Map<string, Member[]>([[MINE, [first]]]);
  const keyOf = (ownerId: string) => (ownerId === user().id ? MINE : ownerId);
  const membersOf = (ownerId: string) => households.get(keyOf(ownerId)) ?? [];

  let isSeeded = false;
  /** Whoever asks first has a service already. */
  const seeded = () => {
    if (!isSeeded) services.set(user().id, firstService(now));
    isSeeded = true;
    return services;
  };

  return {
    serviceOf: (ownerId: string) => seeded().get(ownerId) ?? null,
    save(ownerId: string, spec: MemberTvSourceSpec, name?: string | null) {
      const kept = seeded().get(ownerId)?.serviceName ?? null;
      const service = savedService(spec, name === undefined ? kept : name?.trim() || null);
      services.set(ownerId, service);
      return service;
    },
    remove(ownerId: string) {
      seeded().delete(ownerId);
      households.delete(keyOf(ownerId));
    },

    membersOf,
    changeMembers(ownerId: string, change: (members: readonly Member[]) => Member[]) {
      households.set(keyOf(ownerId), change(membersOf(ownerId)));
    },
    /** Whether somebody has a service, or uses that of an owner. */
    hasTelevision: (userId: string) =>
      seeded().has(userId) ||
      [...services.keys()].some((ownerId) => membersOf(ownerId).some((member) => member.userId === userId)),
  };
};
