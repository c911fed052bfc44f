/*
 * Draws the whole card in the app with a fake source and checks it through what is on screen and
 * which source calls were made. The tests cover a failing invite, keys that want a second press,
 * and a service that can't be read. Each one replaces only the source methods it needs.
 */
import { act, fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { drawInApp } from "../../../../navigation/testing/drawInApp";
import type { MemberTvSharing, MemberTvSummary } from "../../../../source/contract/memberTv";
import type { Source } from "../../../../source/contract/Source";
import { deferred } from "../../../../source/testing/deferred";
import { MemberTvCard } from "./MemberTvCard";

const own: MemberTvSummary = {
  kind: "playlist",
  user: null,
  state: "working",
  expiresAt: null,
  maxConnections: null,
  lastRefresh: null,
  channelCount: null,
  lastError: null,
  savedAt: null,
  serviceName: "Harbour TV",
};
const invite = { id: "i", owner: "Ben", serviceName: null };
/**
 * `addedByAdmin` is what brings up the line about an admin in the second test.
 */
const cleo = { userId: "cleo", name: "Cleo", addedByAdmin: true };

/**
 * The defaults describe a user with no service, invites, blocks or sharing. `source` is spread
 * last so that a test's own methods win.
 */
const draw = (source: Partial<Source>) =>
  drawInApp(<MemberTvCard />, {
    source: {
      getMemberTvSource: async () => null,
      getMemberTvInvites: async () => [],
      getMemberTvBlocked: async () => [],
      getMemberTvSharing: async (): Promise<MemberTvSharing> => ({ members: [], invites: [] }),
      ...source,
    },
  });

/**
 * The async `act` lets promises that are ready settle and be drawn before the next step. The name
 * must match a single button in full, so a press also checks the label shown at that moment.
 */
const press = (name: string) => act(async () => void fireEvent.click(screen.getByRole("button", { name })));

test("two presses accept an invite once, and why that failed is told also when the invite has gone", async () => {
  // Keeps the first request open, so that the second press falls while it is still running.
  const answer = deferred<void>();
  const acceptMemberTvInvite = vi.fn(async () => {
    await answer.promise;
    throw new Error("That isn't there any more.");
  });
  const getMemberTvInvites = vi.fn(async () => [invite]);
  await draw({ getMemberTvInvites, acceptMemberTvInvite });
  expect(screen.getByText("Ben invited you to share My TV")).toBeDefined();
  await press("Accept");
  await press("Accept");
  expect(acceptMemberTvInvite).toHaveBeenCalledOnce();
  // Has to come before the answer, so that the loading after the failure finds the invite gone.
  getMemberTvInvites.mockResolvedValue([]);
  await act(async () => answer.resolve());
  expect(screen.queryByText(/invited you/)).toBeNull();
  expect(screen.getByRole("alert").textContent).toBe("That isn't there any more.");
});

test("a service is replaced or removed by a second press, and the other key forgets the first", async () => {
  const removeMemberTvSource = vi.fn(async () => {});
  const getMemberTvSharing = async () => ({ members: [cleo], invites: [] });
  const markMemberTvAdminAddsSeen = vi.fn(async () => {});
  await draw({
    getMemberTvSource: async () => own,
    getMemberTvSharing,
    removeMemberTvSource,
    markMemberTvAdminAddsSeen,
  });
  expect(screen.getByText("Cleo was added by an admin")).toBeDefined();
  expect(markMemberTvAdminAddsSeen).toHaveBeenCalledOnce();

  // Arms removal; the press on Replace then arms replacing instead. The next Remove therefore
  // counts as a first press again, which is why nothing has been removed yet.
  await press("Remove");
  await press("Replace");
  expect(screen.getByRole("button", { name: "Replace it?" })).toBeDefined();
  await press("Remove");
  expect(removeMemberTvSource).not.toHaveBeenCalled();
  // The label counts the people sharing: Cleo makes "1 other".
  await press("Remove it for you and 1 other?");
  expect(removeMemberTvSource).toHaveBeenCalledOnce();

  // The fake source still answers with `own` after the removal, so there is a service left to
  // replace. The form then starts from its kind and name.
  await press("Replace");
  await press("Replace it?");
  expect(screen.getByTestId("member-tv-kind-playlist").getAttribute("aria-checked")).toBe("true");
  expect((screen.getByLabelText("Service name (optional)") as HTMLInputElement).value).toBe("Harbour TV");
});

test("a service that couldn't be read isn't offered to be added", async () => {
  // A failed read must not look like the null that stands for having no service, or the user would
  // be offered to add one.
  await draw({ getMemberTvSource: () => Promise.reject(new Error("Couldn't reach the server.")) });
  expect(screen.getByRole("alert").textContent).toBe("Couldn't reach the server.");
  expect(screen.queryByTestId("member-tv-add")).toBeNull();
});
