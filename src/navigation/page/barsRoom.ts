import { createContext, useContext } from "react";

/** How much of a page's lower end the bars above it take, such as the one of the music that plays. */
export const BarsRoomContext = createContext(0);

export const useBarsRoom = () => useContext(BarsRoomContext);
