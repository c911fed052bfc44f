/** A tile's picture is `size` less its margins; the name stands below it. */
export const tileSize = (phone: boolean) => {
  const size = phone ? 104 : 148;
  return { size, width: size + 24, height: size + 64, picture: size - 24, gap: phone ? 14 : 22 };
};

export type TileSize = ReturnType<typeof tileSize>;
