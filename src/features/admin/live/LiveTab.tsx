/*
 * Lists the server's sessions and loads them anew every few seconds. LiveTab owns the query;
 * Sessions parts the result into cards for those that play and one shared card for the rest. A
 * change made in a card calls back up to reload, and the handled session's id is remembered on the
 * way, so the focus can move on if its card disappears.
 */
import { useState } from "react";
import { StyleSheet } from "react-native";
import { ago } from "../../../lib/ago";
import { appName } from "../../../lib/appName";
import { counted } from "../../../lib/counted";
import { useFeatureParts } from "../../../navigation/parts/useFeatureParts";
import type { AdminSession } from "../../../source/contract/administration";
import { useReloadEvery } from "../../../source/hooks/useReloadEvery";
import { query } from "../../../source/query/query";
import { useQuery } from "../../../source/query/useQuery";
import { Glass } from "../../../ui/kit/Glass";
import { NotLoaded } from "../../../ui/kit/NotLoaded";
import { T } from "../../../ui/primitives/T";
import { ReadingStop } from "../../../ui/scroll/ReadingStop";
import { colors } from "../../../ui/theme/tokens";
import { PlayingCard } from "./PlayingCard";
import { useSteadyPlaces } from "./useSteadyPlaces";

/**
 * Between two reloads by the clock. A change made in a card reloads without waiting for it.
 */
const EVERY_MS = 5000;

/**
 * Takes no parameters, so one query made at module level serves each render.
 */
const sessionsQuery = query({ key: "admin:sessions", load: (source) => source.getAdminSessions() });

/**
 * Playing is what remains after the idle ones: of 5 sessions with 2 idle, 3 play. The Velmoria
 * count goes over both kinds, so the figures needn't add up.
 */
const Summary = ({ sessions, idle }: { sessions: readonly AdminSession[]; idle: number }) => (
  <T size={14} color={colors.muted}>
    {`${sessions.length - idle} playing · ${counted(idle, "other device")} active in the last 10 minutes · ` +
      `${sessions.filter(({ velmoria }) => velmoria).length} on Velmoria`}
  </T>
);

const Sessions = ({ sessions, onChanged }: { sessions: readonly AdminSession[]; onChanged: () => void }) => {
  // The session whose card last reported a change. It stays set after the reload, which is when
  // its absence can be noticed.
  const [handled, setHandled] = useState<string>();
  // The hook is given the playing sessions alone, and the cards are drawn in the order that it
  // returns.
  const watching = useSteadyPlaces(sessions.filter(({ playing }) => playing));
  const idle = sessions.filter(({ playing }) => !playing);
  // True once a handled session no longer plays, whether it ended or merely became idle. Until
  // then no card is offered the focus.
  const isGone = handled !== undefined && !watching.some(({ id }) => id === handled);
  /** Has the focus in the place of the card that was left. */
  const next = isGone ? watching.find(({ canControl }) => canControl !== false) : undefined;
  return (
    <>
      <Summary sessions={sessions} idle={idle.length} />
      {watching.map(
        (session) =>
          session.playing && (
            <PlayingCard
              key={session.id}
              session={session}
              playing={session.playing}
              preferFocus={session === next}
              onChanged={() => {
                // Noted before the reload is asked for, so that the list which comes back can be
                // compared with it.
                setHandled(session.id);
                onChanged();
              }}
            />
          ),
      )}
      {idle.length > 0 && (
        <ReadingStop>
          <Glass style={styles.idle}>
            {idle.map(({ id, user, client, device, lastActive }) => (
              <T key={id} size={14} color={colors.muted}>
                {[user, appName(client), device, ago(lastActive)].filter(Boolean).join(" · ")}
              </T>
            ))}
          </Glass>
        </ReadingStop>
      )}
      {sessions.length === 0 && <T color={colors.textSoft}>Nobody is watching right now.</T>}
    </>
  );
};

/** Who uses the server at this moment. */
export const LiveTab = () => {
  // An error is drawn only while there are no sessions to show. Once there is a list, it takes
  // precedence over NotLoaded.
  const { data: sessions, error, reload } = useQuery(sessionsQuery);
  // An optional part: where the app's parts don't include it, nothing is drawn in its place.
  const { MemberTvAdmin } = useFeatureParts();
  useReloadEvery(EVERY_MS, reload);
  return (
    <>
      {sessions ? <Sessions sessions={sessions} onChanged={reload} /> : <NotLoaded error={error} />}
      <T size={13} color={colors.muted}>
        Shows what Jellyfin already tells its admins. Members can read what's recorded in Settings → Privacy.
      </T>
      {MemberTvAdmin && <MemberTvAdmin />}
    </>
  );
};

const styles = StyleSheet.create({ idle: { gap: 10 } });
