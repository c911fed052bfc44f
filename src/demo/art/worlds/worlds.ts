/*
 * Gathers the art of the demo into one lookup from a picture's name to the function that draws it.
 * The modules contribute objects of the same type, which are copied into a single one when this
 * module loads. Nothing is drawn here; that happens when an entry is called with a canvas.
 */
import { albumCovers } from "../covers/albums";
import { bookCovers } from "../covers/books";
import { gameArt } from "../pixels/gameArt";
import type { World } from "../scene";
import { ashgrove } from "./ashgrove";
import { brightwater } from "./brightwater";
import { coldspring } from "./coldspring";
import { dryriver } from "./dryriver";
import { emberline } from "./emberline";
import { farreach } from "./farreach";
import { glasscity } from "./glasscity";
import { ironbay } from "./ironbay";
import { kettlehill } from "./kettlehill";
import { mistvale } from "./mistvale";
import { meridian, northlight } from "./northlight";
import { paleshore } from "./paleshore";
import { places } from "./places";
import { quietfloor } from "./quietfloor";
import { redcedar } from "./redcedar";
import { saltmarsh } from "./saltmarsh";
import { stonebridge } from "./stonebridge";
import { tallgrass } from "./tallgrass";
import { whitecliff } from "./whitecliff";
import { willowgate } from "./willowgate";

/**
 * Names must differ between the modules: when two use the same one, the later spread wins without
 * an error. A new world shows up in this lookup only once it is imported and spread here.
 * `meridian` and `northlight` come from the same module.
 */
export const worlds: World = {
  ...albumCovers,
  ...bookCovers,
  ...gameArt,
  ...places,
  ...ashgrove,
  ...brightwater,
  ...coldspring,
  ...dryriver,
  ...emberline,
  ...farreach,
  ...glasscity,
  ...ironbay,
  ...kettlehill,
  ...mistvale,
  ...paleshore,
  ...quietfloor,
  ...redcedar,
  ...saltmarsh,
  ...stonebridge,
  ...tallgrass,
  ...whitecliff,
  ...willowgate,
  ...meridian,
  ...northlight,
};
