/*
 * Assembles services, connectivity and context, creates the account over them and starts it, then
 * hands all the parts to the test. Services and connectivity given in the options are used for the
 * context too, so context and account share the same ones.
 */
import { createConnectivity } from "../../../platform/connectivity";
import { createTestServices } from "../../../session/testing/createTestServices";
import { fakeServers } from "../../../session/testing/fakeServers";
import type { Source } from "../../../source/contract/Source";
import { createSourceContext } from "../../../source/createSourceContext";
import { type AccountOptions, createAccount } from "../createAccount";

/** The account's operations over a device of its own and made-up servers, started as the app starts them. */
export const createTestAccount = async (
  routes: Parameters<typeof fakeServers>[0] = {},
  options: Partial<AccountOptions> = {},
) => {
  const servers = fakeServers(routes);
  const services = options.services ?? (await createTestServices());
  const connectivity = options.connectivity ?? createConnectivity();
  const context = createSourceContext({
    sessionStore: services.sessionStore,
    client: services.getJellyfinClient,
    gates: () => services.serverGates(),
    isOnline: connectivity.isOnline,
    storage: localStorage,
    pageStorage: localStorage,
  });
  // The options are spread last, so a test's values win over the defaults above them.
  const account = createAccount(context, {
    services,
    connectivity,
    pageStorage: localStorage,
    built: ["quickConnect"],
    ...options,
  });
  const source = { ...account.sessionApi, ...account.profilesApi, features: context.features };
  // Set afterwards, because the account needs the context first. Only the session, profile and
  // feature members exist behind the cast.
  context.source = source as Source;
  const emitted: (readonly string[])[] = [];
  // Subscribed before the start, so that emits during it are recorded too.
  context.subscribe((topics) => emitted.push(topics));
  account.start();
  return { servers, services, connectivity, context, emitted, source, session: services.sessionStore.getState };
};
