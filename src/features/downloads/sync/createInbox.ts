import { createQueue } from "../../../lib/createQueue";
import { withKnown } from "../../../lib/withKnown";
import type { SourceContext } from "../../../source/SourceContext";
import { episodeLabel } from "../episodeLabel";
import type { SyncHost } from "./SyncHost";
import { type DownloadRequest, openSyncDocuments } from "./syncDocuments";
import { isOpen, pendingRequests } from "./syncRules";

/** What the user's devices ask each other to download. */
export const createInbox = (
  context: SourceContext,
  { device, supported, localItems, start, imageOf }: Omit<SyncHost, "storage" | "onLocalChange">,
) => {
  // An inbox is replaced whole: of two requests at once, one would be lost.
  const inTurn = createQueue();

  const describe = async (titleId: string, episodeId?: string) => {
    const item = await context.client().getItem(episodeId ?? titleId, context.session().userId);
    const { Name = "", SeriesName, ParentIndexNumber, IndexNumber } = item;
    return withKnown<Omit<DownloadRequest, "fromDeviceId" | "at">>(
      { titleId, name: SeriesName ?? Name },
      {
        episodeId,
        episodeLabel: episodeId ? episodeLabel(ParentIndexNumber ?? 0, IndexNumber ?? 0, Name) : undefined,
        image: imageOf(item),
      },
    );
  };

  return {
    request: (deviceId: string, titleId: string, episodeId?: string) =>
      inTurn(async () => {
        const documents = openSyncDocuments(context);
        const [{ id: fromDeviceId }, waiting, described] = await Promise.all([
          device.read(),
          documents.readInbox(deviceId),
          describe(titleId, episodeId),
        ]);
        const request: DownloadRequest = { ...described, fromDeviceId, at: Date.now() };
        await documents.writeInbox(deviceId, pendingRequests([...waiting.filter(isOpen), request], []));
      }),

    /** Takes up what this device was asked for. Answers whether there was anything. */
    drain: () =>
      inTurn(async () => {
        if (!(await supported())) return false;
        const { id } = await device.read();
        const read = context.startRead();
        const documents = openSyncDocuments(context);
        const requests = (await documents.readInbox(id)).filter(isOpen);
        if (requests.length === 0) return false;
        for (const { titleId, episodeId } of pendingRequests(requests, localItems())) {
          context.assertCurrent(read);
          await start(titleId, episodeId).catch(() => {});
        }
        context.assertCurrent(read);
        // What couldn't be begun is tried again, and what was asked for meanwhile has its turn then.
        const left = pendingRequests(await documents.readInbox(id), localItems());
        await documents.writeInbox(
          id,
          left.map((request) => ({ ...request, tries: (request.tries ?? 0) + 1 })),
        );
        return true;
      }),
  };
};
