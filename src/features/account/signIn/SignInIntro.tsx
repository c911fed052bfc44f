import { StyleSheet, View } from "react-native";
import { Brand } from "../../../navigation/Brand";
import { Heading } from "../../../ui/primitives/Heading";
import { T } from "../../../ui/primitives/T";
import { colors } from "../../../ui/theme/tokens";

export const SignInIntro = ({ title, subtitle }: { title: string; subtitle: string }) => (
  <View style={styles.intro}>
    <Brand height={44} />
    <View style={styles.words}>
      <Heading level={1} size={26} shadow={false}>
        {title}
      </Heading>
      <T size={15} weight="500" color={colors.muted}>
        {subtitle}
      </T>
    </View>
  </View>
);

const styles = StyleSheet.create({
  intro: { alignItems: "flex-start", gap: 18 },
  words: { gap: 6 },
});
