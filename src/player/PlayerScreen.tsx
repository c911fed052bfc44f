/*
 * Loads the title and its playback side by side, and mounts the player once both are there. The
 * two queries don't wait for each other, so either may arrive first.
 */
import { StyleSheet, View } from "react-native";
import type { RouteOf } from "../navigation/Route";
import { query } from "../source/query/query";
import { useQuery } from "../source/query/useQuery";
import { titleTopic } from "../source/titleTopics";
import { LocalPlayer } from "./LocalPlayer";

type PlayerScreenProps = Omit<RouteOf<"play">, "name">;

/**
 * Tied to the topic of this title as well as to its id.
 */
const titleQuery = (id: string) =>
  query({ key: "title", deps: [id], topics: [titleTopic(id)], load: (source) => source.getTitle(id) });

/** Plays a title, an episode or a trailer. */
export const PlayerScreen = ({ id, episodeId, trailerId }: PlayerScreenProps) => {
  const { data: title } = useQuery(titleQuery(id));
  const { data: playback } = useQuery((source) => source.getPlayback(id, { episodeId, trailerId }), [id, episodeId], {
    key: "playback",
    live: false,
  });
  // Keeps the screen black until then, so LocalPlayer never has to handle a missing title or
  // playback.
  if (!title || !playback) return <View style={styles.black} />;
  return <LocalPlayer title={title} playback={playback} episodeId={episodeId} trailerId={trailerId} />;
};

const styles = StyleSheet.create({ black: { flex: 1, backgroundColor: "#000" } });
