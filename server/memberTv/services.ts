/*
 * Serves the routes by which users save, test and remove a television service, and those by which
 * administrators do the same for others. Both sets use the same functions: a user's own routes
 * take the owner from the session, the administrators' take it from the address. What was sent
 * goes through `askProvider`, and the outcome is stored under the owner or, for a test, only
 * answered.
 */
import type { FastifyReply, FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { dateText } from "../formats";
import { refuse } from "../plugin/refuse";
import { bodyOf } from "../request/authorization";
import { forAdministrators } from "../request/forAdministrators";
import type { Server } from "../Server";
import type { State } from "../state";
import { askProvider } from "./askProvider";
import { households, join, nameOf, ownerFor, part, removeService, type Service } from "./households";

const MINUTE_MS = 60_000;
const TESTS_A_MINUTE = 10;

const tests = createMemory(() => [] as number[]);

/**
 * The error is passed on under another name, and the time of saving also serves as that of the
 * last refresh.
 */
const summaryReply = ({ error, ...service }: Service) => ({
  saved: true,
  ...service,
  lastRefresh: service.savedAt,
  lastError: error,
});

/** What somebody sees of a service that is shared with them. */
export const joinedReply = (state: State, userId: string) => {
  const ownerId = ownerFor(households(state), userId);
  const service = ownerId && households(state).services.get(ownerId);
  if (!service) return { saved: false };
  // Members don't get the owner's user name, the expiry or the error. The state is renamed here
  // because the parameter already has that name.
  const { serviceName, state: condition, channelCount, maxConnections } = service;
  return { saved: true, sharedBy: nameOf(ownerId), serviceName, state: condition, channelCount, maxConnections };
};

const save = (state: State, userId: string, request: FastifyRequest) => {
  const held = households(state);
  // The other half of the rule in `join`: whoever shares a service can't own one as well. It holds
  // for administrators who save for a member, too.
  if (ownerFor(held, userId)) throw refuse(409, "Leave the TV service shared with you first.");
  const body = bodyOf(request);
  // A body that has the field decides the name, even if that leaves none; a body without it keeps
  // the name saved before.
  const isNamed = Object.hasOwn(request.body as object, "serviceName");
  const service = {
    ...askProvider(body),
    serviceName: (isNamed ? body.text("serviceName") : held.services.get(userId)?.serviceName) ?? null,
    savedAt: dateText(Date.now()),
  };
  // Reached only if `askProvider` didn't refuse, so a form with gaps leaves the earlier service as
  // it was. A service that doesn't work is saved all the same, with its error.
  held.services.set(userId, service);
  return summaryReply(service);
};

const test = (state: State, request: FastifyRequest, reply: FastifyReply) => {
  // One list counts for everybody, administrators included: after ten tests within the last 60
  // seconds the eleventh is refused, whoever asks. Refused ones aren't added and so don't prolong
  // the wait.
  if (tests(state).filter((at) => at > Date.now() - MINUTE_MS).length >= TESTS_A_MINUTE) {
    reply.header("Retry-After", "60");
    throw refuse(429);
  }
  // Counted before the fields are looked at, so that a test with gaps uses up one of the ten as
  // well.
  tests(state).push(Date.now());
  const { kind: _, user: __, ...result } = askProvider(bodyOf(request));
  return result;
};

/** Members bring television subscriptions of their own; administrators look after them. */
export const addServices = ({ app, state }: Server) => {
  const own = "/Velmoria/MemberTv/Source";
  const feature = { config: { feature: "memberTv" } } as const;

  app.get(own, feature, async ({ session }) => {
    const service = households(state).services.get(session!.user.id);
    // Their own service comes first; someone with neither kind gets only `saved: false`.
    return service ? summaryReply(service) : joinedReply(state, session!.user.id);
  });
  app.put(own, feature, async (request) => save(state, request.session!.user.id, request));
  app.post(`${own}/Test`, feature, async (request, reply) => test(state, request, reply));
  app.delete(own, feature, async ({ session }, reply) => {
    removeService(households(state), session!.user.id);
    return reply.code(204).send();
  });

  const all = "/Velmoria/admin/member-tv";
  const admin = { ...feature, preHandler: forAdministrators } as const;
  type One = { Params: { ownerId: string } };

  app.get(all, admin, async () => {
    const { services, members } = households(state);
    return {
      sources: [...services].map(([userId, service]) => ({
        ...summaryReply(service),
        userId,
        name: nameOf(userId),
        members: members
          .filter(({ ownerId }) => ownerId === userId)
          .map((member) => ({ userId: member.userId, name: nameOf(member.userId) })),
      })),
    };
  });
  app.put<One>(`${all}/:ownerId`, admin, async (request) => save(state, request.params.ownerId, request));
  app.post<One>(`${all}/:ownerId/Test`, admin, async (request, reply) => test(state, request, reply));
  app.delete<One>(`${all}/:ownerId`, admin, async ({ params }, reply) => {
    removeService(households(state), params.ownerId);
    return reply.code(204).send();
  });

  type Membership = { Params: { ownerId: string; userId: string } };
  app.put<Membership>(`${all}/:ownerId/Members/:userId`, admin, async ({ params }, reply) => {
    // Needs no invite and no consent. The mark `true` shows in the owner's list until the owner
    // has seen it.
    join(households(state), params, true);
    return reply.code(204).send();
  });
  app.delete<Membership>(`${all}/:ownerId/Members/:userId`, admin, async ({ params }, reply) => {
    part(households(state), params);
    return reply.code(204).send();
  });
};
