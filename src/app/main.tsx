import { createRoot } from "react-dom/client";
import { Text } from "react-native";

createRoot(document.getElementById("root") as HTMLElement).render(<Text style={{ color: "white" }}>Velmoria</Text>);
