/*
 * Offers the settings and the administration of member television, unless the build is one that
 * has to do without them.
 */
import { Platform } from "react-native";
import { lazyPart } from "../../ui/boundary/lazyPart";
import type { FeatureView } from "./Feature";
import { whileOn } from "./whileOn";

/** Stores may not take apps that people add subscriptions of their own to. */
const MEMBER_TV_IN_STORE_BUILDS = true;

const MemberTvSettings = lazyPart(() => import("../../features/livetv/memberTv/own/MemberTvCard"), "MemberTvCard");
const MemberTvAdmin = lazyPart(() => import("../../features/livetv/memberTv/members/MemberTvAdmin"), "MemberTvAdmin");

/**
 * "web" passes whatever the switch says, as no store stands between. Any other system, such as
 * "ios", follows `inStoreBuilds`, which is true by default here.
 */
const memberTvInBuild = (system: string, inStoreBuilds = MEMBER_TV_IN_STORE_BUILDS) =>
  system === "web" || inStoreBuilds;

/**
 * Decided once, on import. `MemberTvAdmin` also waits for the server's `memberTv` flag, while
 * `MemberTvSettings` is handed over without that check.
 */
export const memberTvView: FeatureView = memberTvInBuild(Platform.OS)
  ? { parts: { MemberTvSettings, MemberTvAdmin: whileOn("memberTv", MemberTvAdmin) } }
  : {};
