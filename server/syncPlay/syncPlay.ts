/*
 * Translates HTTP requests into calls on groups, which are kept by id for each server state. The
 * session of a request decides which group is meant, so a session must be in one group at most:
 * creating or joining a group first leaves the former one. Groups answer through the push
 * connection, and one that loses its last member is deleted.
 */
import type { FastifyRequest } from "fastify";
import { createMemory } from "../createMemory";
import { dateText, readId } from "../formats";
import { bodyOf, PUBLIC } from "../request/authorization";
import { Failure, notFound } from "../request/failures";
import type { Fields } from "../request/fields";
import type { Server } from "../Server";
import type { Session } from "../state";
import { createGroup, type Group, type Report } from "./createGroup";

const groupsOf = createMemory(() => new Map<string, Group>());

/**
 * A report without a time counts as made now, and one without a position as made at the start.
 */
const reportOf = (body: Fields): Report => ({
  positionTicks: body.number("PositionTicks") ?? 0,
  when: body.date("When") ?? Date.now(),
  playing: body.flag("IsPlaying") ?? false,
  playlistItemId: readId(body.text("PlaylistItemId") ?? "") ?? "",
});

/** Groups that listen and watch together. Requests are taken with 204; what comes of them, the websocket tells. */
export const addSyncPlay = ({ app, state, push }: Server) => {
  const groups = () => groupsOf(state);
  const groupOf = (session: Session) => [...groups().values()].find((group) => group.has(session));
  // Ids that can't be read or aren't in the library drop out silently.
  const known = (ids: readonly string[]) => ids.flatMap((id) => state.library.items.get(readId(id) ?? "")?.Id ?? []);

  const leave = (session: Session) => {
    // Looked up before leaving, because afterwards the session no longer leads to its group.
    const group = groupOf(session);
    group?.leave(session);
    if (group?.isEmpty()) groups().delete(group.id);
  };
  // Without a word, and at once.
  push.onClosed((session) => {
    // A session that can still be reached another way stays in its group.
    if (!push.reaches(session.id)) leave(session);
  });

  app.get("/GetUtcTime", PUBLIC, async () => {
    // One reading serves for both moments, so the reply claims no time between reception and
    // answer.
    const now = dateText(Date.now());
    return { RequestReceptionTime: now, ResponseTransmissionTime: now };
  });

  app.get("/SyncPlay/List", async () => [...groups().values()].map((group) => group.describe()));
  app.get("/SyncPlay/:groupId", async (request: FastifyRequest<{ Params: { groupId: string } }>) => {
    const group = groups().get(readId(request.params.groupId) ?? "");
    if (!group) throw notFound();
    return group.describe();
  });

  app.post("/SyncPlay/New", async (request) => {
    const session = request.session!;
    // Without this the session would be in two groups, and `groupOf` would find the older one.
    leave(session);
    const group = createGroup(bodyOf(request).text("GroupName") ?? "", push.send);
    groups().set(group.id, group);
    group.join(session);
    return group.describe();
  });

  app.post("/SyncPlay/Join", async (request, reply) => {
    const session = request.session!;
    const group = groups().get(readId(bodyOf(request).text("GroupId") ?? "") ?? "");
    if (!group) {
      const data = { GroupId: "0".repeat(32), Data: "", Type: "GroupDoesNotExist" };
      // No group exists to filter the receivers, so the message is addressed to the asking session
      // itself.
      push.send("SyncPlayGroupUpdate", data, ({ id }) => id === session.id);
    } else {
      // Joining the same group again must not leave it first: a sole member would empty it, and it
      // would be deleted just before being joined.
      if (groupOf(session) !== group) leave(session);
      group.join(session);
    }
    return reply.code(204).send();
  });

  // Wraps the actions that need a group; a session without one gets 403. The body is passed as a
  // function, so actions such as Pause never read it.
  const inGroup = (action: string, act: (group: Group, session: Session, body: () => Fields) => void) =>
    app.post(`/SyncPlay/${action}`, async (request, reply) => {
      const session = request.session!;
      const group = groupOf(session);
      if (!group) throw new Failure(403);
      act(group, session, () => bodyOf(request));
      return reply.code(204).send();
    });

  // Goes through the local `leave`, as the group's own method wouldn't delete an emptied group.
  inGroup("Leave", (_group, session) => leave(session));
  inGroup("SetNewQueue", (group, _session, body) => {
    const start = body().number("PlayingItemPosition") ?? 0;
    group.setQueue(known(body().list("PlayingQueue")), start, body().number("StartPositionTicks") ?? 0);
  });
  inGroup("Queue", (group, _session, body) =>
    group.add(known(body().list("ItemIds")), body().text("Mode") === "QueueNext"),
  );
  inGroup("RemoveFromPlaylist", (group, _session, body) =>
    group.remove(
      body()
        .list("PlaylistItemIds")
        .flatMap((id) => readId(id) ?? []),
    ),
  );
  inGroup("SetPlaylistItem", (group, _session, body) => group.turnToEntry(body().text("PlaylistItemId") ?? ""));
  inGroup("NextItem", (group, _session, body) => group.step(body().text("PlaylistItemId") ?? "", 1));
  inGroup("PreviousItem", (group, _session, body) => group.step(body().text("PlaylistItemId") ?? "", -1));
  inGroup("Unpause", (group, session) => group.unpause(session));
  inGroup("Pause", (group, session) => group.pause(session));
  inGroup("Seek", (group, _session, body) => group.seek(body().number("PositionTicks") ?? 0));
  inGroup("Buffering", (group, session, body) => group.buffering(session, reportOf(body())));
  inGroup("Ready", (group, session, body) => group.ready(session, reportOf(body())));
  // A missing ping counts as 0, which still leaves the group's minimum lead before a start.
  inGroup("Ping", (group, session, body) => group.ping(session, body().number("Ping") ?? 0));
};
