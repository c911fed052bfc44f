/*
 * Turns the route, the session and the profiles into what is on screen. chooseView reduces them to
 * one view, and draw maps that view to a login form, the profile picker, a lone screen or the app
 * with its layers. Hooks beside it wire up the remote and keep the screen memory and the picker by
 * person. Two places correct the route: the effect for signing in at the picker, and enter once a
 * profile is picked.
 */
import { Fragment, Suspense, useEffect, useEffectEvent } from "react";
import { OfflineBanner } from "../navigation/banners/OfflineBanner";
import { useOwnPage } from "../navigation/history/useOwnPage";
import { historyDepth } from "../navigation/history/usePageRoutes";
import { useScreenMemory } from "../navigation/history/useScreenMemory";
import { useFeatureParts } from "../navigation/parts/useFeatureParts";
import { useProfiles, useStartPicker } from "../navigation/profiles";
import { useRouter } from "../navigation/Router";
import { HOME } from "../navigation/routes/Route";
import { useUsageCounter } from "../navigation/usage/useUsageCounter";
import { useSession } from "../source/hooks/useSession";
import { personOf } from "../source/personOf";
import { pageQuiet } from "../source/warming/instances";
import { Boundary } from "../ui/boundary/Boundary";
import { Covered } from "../ui/overlays/Covered";
import { backLeavesApp } from "../ui/spatial/backLeavesApp";
import { installSpatialNavigation } from "../ui/spatial/installSpatialNavigation";
import { chooseView, isProfileRoute } from "./chooseView";
import { lazyScreen } from "./lazyScreen";
import { Screen } from "./Screen";
import { ScreenLoading } from "./ScreenLoading";
import { fetchBrowseScreens, screenChunks } from "./screenChunks";
import { usePrefetchPages } from "./warming/usePrefetchPages";
import { WARM_TASKS } from "./warmTasks";

const LoginScreen = lazyScreen(screenChunks.account, (code) => code.LoginScreen);
const ProfilesScreen = lazyScreen(screenChunks.account, (code) => code.ProfilesScreen);
const QuickDetails = lazyScreen(screenChunks.browse, (code) => code.QuickDetails);

type QuickLayerProps = { id: string };

const LeadToTitle = ({ id }: QuickLayerProps) => {
  const { navigate } = useRouter();
  // A fallback may not move the router while it is being drawn, so this waits for an effect and
  // draws nothing until then.
  useEffect(() => navigate({ name: "title", id }, { replace: true }), [navigate, id]);
  return null;
};

/** Quick details, or the title's own page where they can't be drawn. */
const QuickLayer = ({ id }: QuickLayerProps) => (
  <Boundary key={id} fallback={() => <LeadToTitle id={id} />}>
    <Suspense>
      <QuickDetails id={id} />
    </Suspense>
  </Boundary>
);

/** Arrow keys and the remote's Back, as long as the app is drawn. */
const useRemote = () => {
  const { route, back } = useRouter();
  const signedIn = useSession() !== null;
  const goBack = useEffectEvent(() => back());
  // The handlers are installed once, at mount. As an effect event this still reads the session and
  // route of the latest render, where a plain closure would keep those of the first.
  const leaves = useEffectEvent(() => backLeavesApp(signedIn, route.name, historyDepth()));
  useEffect(
    () =>
      installSpatialNavigation(
        () => goBack(),
        () => leaves(),
      ),
    [],
  );
};

export const Routes = () => {
  useRemote();
  useUsageCounter();
  usePrefetchPages(WARM_TASKS);
  useEffect(() => pageQuiet.whenQuiet(fetchBrowseScreens), []);
  const { route, background, depth, navigate } = useRouter();
  const session = useSession();
  const profiles = useProfiles();
  const { stopMusic, WhatsNewBanner, localFilesSupported = false } = useFeatureParts();
  const identity = personOf(session) ?? "";
  const memory = useScreenMemory(identity);
  const picker = useStartPicker(identity);
  const view = chooseView({ route, signedIn: session !== null, profiles, picker, localFiles: localFilesSupported });

  const screen = { depth, memory, person: identity };
  // Hooks can't be skipped, so this one is called in each view, but it gets the person's identity
  // in the app view alone.
  const isOwnPage = useOwnPage(view.name === "app" ? identity : "");

  // Nobody is left to pick: whoever signs in now goes home, and not back to the question who is watching.
  const signsInAtPicker = view.name === "sign-in" && isProfileRoute(route);
  // Replacing takes the picker's entry out of the history, so Back can't return to it after
  // signing in.
  useEffect(() => {
    if (signsInAtPicker) navigate({ name: "login" }, { replace: true });
  }, [signsInAtPicker, navigate]);

  // The route moves only from a profile route or the login. Whoever opened a title's link and was
  // asked first who is watching stays at that title once the picker is closed.
  const enter = () => {
    picker.close();
    if (isProfileRoute(route) || route.name === "login") navigate(HOME, { replace: true });
  };

  const draw = () => {
    switch (view.name) {
      case "loading":
        return <ScreenLoading />;
      case "sign-in":
        return <LoginScreen />;
      // The three login cases put the same component in the same place. The keys make React start
      // afresh when the mode or the profile changes; without them the state of one form would
      // carry over into the next.
      case "add-profile":
        return <LoginScreen key="add" mode={{ kind: "add", server: view.server }} />;
      case "sign-in-again": {
        const { server, userName, profileId } = view;
        return <LoginScreen key={profileId} mode={{ kind: "again", server, userName, profileId }} />;
      }
      case "picker":
        return <ProfilesScreen asked={view.asked} onPicked={enter} stopMusic={stopMusic} />;
      case "files":
        return <Screen {...screen} route={route} />;
      // On a quick route the background screen stays mounted under Covered, with the layer as its
      // sibling. The inner Suspense keeps a screen's wait to that screen, so the layer and the
      // banners stay while its code loads.
      case "app":
        // Nothing of the person's screens mounts before useOwnPage agrees.
        if (!isOwnPage) return <ScreenLoading />;
        // A new key for each person: nothing of one user's screens is left for the next.
        return (
          <Fragment key={identity}>
            <Covered covered={route.name === "quick"}>
              <Suspense fallback={<ScreenLoading />}>
                <Screen {...screen} route={background} />
              </Suspense>
            </Covered>
            {route.name === "quick" && <QuickLayer id={route.id} />}
            <Boundary>
              <OfflineBanner />
              {WhatsNewBanner && <WhatsNewBanner />}
            </Boundary>
          </Fragment>
        );
    }
  };
  // Catches the waits of the login, picker and files views, which get no Suspense of their own in
  // draw.
  return <Suspense fallback={<ScreenLoading />}>{draw()}</Suspense>;
};
