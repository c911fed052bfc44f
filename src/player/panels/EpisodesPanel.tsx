import { ScrollView, StyleSheet } from "react-native";
import { useRouter } from "../../navigation/Router";
import { Glass } from "../../ui/kit/Glass";
import { Keycap } from "../../ui/kit/Keycap";
import type { EpisodesPanelProps } from "../contract/panels";

export const EpisodesPanel = ({ titleId, episodeId, episodes }: EpisodesPanelProps) => {
  const { navigate } = useRouter();
  const play = (id: string) => navigate({ name: "play", id: titleId, episodeId: id }, { replace: true });
  return (
    <Glass style={styles.panel} role="dialog" accessibilityLabel="Episodes">
      <ScrollView>
        {episodes.map(({ id, name }) => (
          <Keycap key={id} label={name} selected={id === episodeId} onPress={() => play(id)} />
        ))}
      </ScrollView>
    </Glass>
  );
};

const styles = StyleSheet.create({ panel: { position: "absolute", right: 24, bottom: 120, maxHeight: 400 } });
