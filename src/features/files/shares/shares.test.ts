/*
 * Tests how the form reads hosts and tidies its fields, and how answers and errors of the shares
 * module are passed on. The form cases each change a valid base form, so a problem comes from the
 * changed fields alone. The file cases use mocks in place of the platform.
 */
import { expect, test, vi } from "vitest";
import { checkShareForm } from "./checkShareForm";
import { createShareFiles } from "./createShareFiles";
import { draftOf, typedHost } from "./shareDraft";

/**
 * Valid as it is: without Guest, a form needs just a host, a share and a user.
 */
const form = { ...draftOf(), host: "nas.local", share: "Films", user: "ada" };

const PORT = "The port after the host must be a number from 1 to 65535.";

// Each row has a typed host and either the address read from it or the text of its problem. The
// ports 0 and 65536 lie just outside the range.
test.each([
  ["smb://server/", { host: "server", port: 445 }],
  ["\\\\server", { host: "server", port: 445 }],
  ["server:4450", { host: "server", port: 4450 }],
  ["server:abc", { host: "server:abc", port: 445 }],
  ["[fe80::1]:4450", { host: "fe80::1", port: 4450 }],
  ["fe80::1", { host: "fe80::1", port: 445 }],
  ["server:", PORT],
  ["server:0", PORT],
  ["server:65536", PORT],
  ["my server", "A host name has no spaces."],
  ["server/films", "Type only the device's name or address here, and the share below."],
  ["smb://", "Type the name or address of the device that shares the folder."],
])("the host %s", (host, expected) => {
  const { problems, share } = checkShareForm({ ...form, host });
  // `toEqual` also shows that no other field has a problem.
  if (typeof expected === "string") return expect(problems).toEqual({ host: expected });
  expect(share).toMatchObject(expected);
  // What the form shows of it later reads the same.
  expect(checkShareForm({ ...form, host: typedHost(expected) }).share).toMatchObject(expected);
});

test("a share's folder is tidied, guests have no name, and all that is wrong is told at once", () => {
  // The base form brings the user "ada", so both a user and a domain must be dropped for the
  // guest.
  const guest = { ...form, share: "/Films/", path: "\\Kids\\\\New\\", domain: "HOME", guest: true };
  const { share } = checkShareForm(guest);
  expect(share).toEqual({ label: "", host: "nas.local", port: 445, share: "Films", path: "Kids/New", guest: true });
  expect(Object.keys(checkShareForm({ ...form, host: " ", share: "a/b", user: " " }).problems)).toEqual([
    "host",
    "share",
    "user",
  ]);
});

const share = { label: "", host: "nas.local", port: 445, share: "Films", path: "Kids", user: "ada", guest: false };

test("files of a share carry their whole path, and failures their reason for people", async () => {
  // Neither the entry with an empty name nor the null may show up in the listing.
  const listFolder = vi.fn(async () => ({ entries: [{ name: "A.mkv", sizeBytes: 5 }, { name: "" }, null] }));
  // The error's own text must not reach people; the code alone picks the message.
  const check = async () => Promise.reject(Object.assign(new Error("STATUS_LOGON_FAILURE"), { code: "E_AUTH" }));
  const files = createShareFiles({ shares: { listFolder, check } as never });
  expect(await files.listShareFolder(share, "pw", "Kids")).toMatchObject([{ uri: "Kids/A.mkv", sizeBytes: 5 }]);
  expect(await files.listShareFolder(share, "pw", "")).toMatchObject([{ uri: "A.mkv" }]);
  // `share` has no domain, and the module must get null for it.
  const target = { host: "nas.local", port: 445, share: "Films", domain: null, user: "ada", guest: false };
  expect(listFolder).toHaveBeenCalledWith(target, "pw", "Kids");
  await expect(files.checkShare(share, "pw")).rejects.toMatchObject({
    code: "E_AUTH",
    message: "Wrong user name or password.",
  });
  await expect(createShareFiles({}).checkShare(share, "pw")).rejects.toMatchObject({ code: "E_SHARE" });
});
