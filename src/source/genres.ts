/** A genre as people think of it, and the names that servers have for it. */
export type Genre = { label: string; names: readonly string[] };

/** Servers keep genres in the language of their titles: German, French, Spanish, Italian, Portuguese, Dutch and so on. */
const genre = (label: string, english: readonly string[], elsewhere = ""): Genre => ({
  label,
  names: [...english, ...elsewhere.split(", ").filter(Boolean)],
});

/**
 * The order counts, because genreDef takes the first entry that matches. Some names stand in two
 * entries on purpose of their meaning: "Action & Adventure" belongs to Action and to Adventure,
 * "Sci-Fi & Fantasy" to Sci-Fi and to Fantasy, so looking them up gives Action and Sci-Fi. The
 * third argument is split at a comma with a space, so no single name may contain that; "Боевик и
 * Приключения" stays whole. Anime has no third argument and keeps just its English name.
 */
export const GENRES: readonly Genre[] = [
  genre(
    "Action",
    ["Action", "Action & Adventure"],
    "Acción, Azione, Ação, Ação e Aventura, Actie, Akcja, Toiminta, Akční, Akció, Acțiune, Aksiyon, Δράση, Боевик, Боевик и Приключения, Бойовик, פעולה, حركة, アクション, 액션, 动作, 動作",
  ),
  genre(
    "Comedy",
    ["Comedy"],
    "Komödie, Comédie, Comedia, Commedia, Comédia, Komedie, Komedia, Komedi, Vígjáték, Comedie, Κωμωδία, Комедия, Комедія, קומדיה, كوميديا, コメディ, 코미디, 喜剧, 喜劇",
  ),
  genre(
    "Drama",
    ["Drama"],
    "Drame, Dramma, Dramat, Draama, Dráma, Dramă, Dram, Δράμα, Драма, דרמה, دراما, ドラマ, 드라마, 剧情, 劇情",
  ),
  genre(
    "Sci-Fi",
    ["Science Fiction", "Sci-Fi & Fantasy", "Sci-Fi"],
    "Science-Fiction, Science-Fiction & Fantastique, Ciencia ficción, Fantascienza, Ficção científica, Sciencefiction, Tieteis, Vědeckofantastický, SF, Bilim-Kurgu, Επιστημονικής Φαντασίας, Фантастика, НФ и Фэнтези, מדע בדיוני, خيال علمي, サイエンスフィクション, 科幻",
  ),
  genre("Anime", ["Anime"]),
  genre(
    "Animation",
    ["Animation"],
    "Zeichentrick, Animación, Animazione, Animação, Animatie, Animacja, Animerat, Animasjon, Animaatio, Animovaný, Animációs, Animație, Animasyon, Κινούμενα Σχέδια, Мультфильм, Мультфільм, אנימציה, رسوم متحركة, アニメーション, 애니메이션, 动画, 動畫",
  ),
  genre(
    "Fantasy",
    ["Fantasy", "Sci-Fi & Fantasy"],
    "Fantastique, Science-Fiction & Fantastique, Fantasía, Fantasia, Fantasie, Fantasi, Fantastik, Φαντασίας, Фэнтези, НФ и Фэнтези, Фентезі, פנטזיה, فانتازيا, ファンタジー, 판타지, 奇幻",
  ),
  genre(
    "Adventure",
    ["Adventure", "Action & Adventure"],
    "Abenteuer, Aventure, Aventura, Avventura, Ação e Aventura, Avontuur, Przygodowy, Äventyr, Eventyr, Seikkailu, Dobrodružný, Kaland, Aventuri, Macera, Περιπέτεια, Приключения, Боевик и Приключения, Пригоди, הרפתקאות, مغامرة, アドベンチャー, 모험, 冒险, 冒險",
  ),
  genre(
    "Romance",
    ["Romance"],
    "Liebesfilm, Romanze, Romantiek, Romans, Romantikk, Romantiikka, Romantický, Romantikus, Romantic, Romantik, Ρομαντική, Мелодрама, רומנטי, رومنسية, ロマンス, 로맨스, 爱情, 愛情",
  ),
  genre(
    "Thriller",
    ["Thriller", "Suspense"],
    "Trilleri, Gerilim, Θρίλερ, Триллер, Трилер, מותחן, إثارة, スリラー, 스릴러, 惊悚, 驚悚",
  ),
  genre(
    "Crime",
    ["Crime"],
    "Krimi, Crimen, Misdaad, Kryminał, Kriminalitet, Kriminal, Brott, Rikos, Bűnügyi, Crimă, Suç, Αστυνομική, Криминал, Кримінал, פשע, جريمة, 犯罪, 범죄",
  ),
  genre(
    "Mystery",
    ["Mystery"],
    "Mystère, Misterio, Mistero, Mistério, Mysterie, Tajemnica, Mysterium, Mysteeri, Mysteriózní, Rejtély, Mister, Gizem, Μυστηρίου, Детектив, מסתורין, غموض, 謎, ミステリー, 미스터리, 悬疑, 懸疑",
  ),
  genre(
    "Horror",
    ["Horror"],
    "Horreur, Terror, Skräck, Gyser, Skrekk, Kauhu, Horor, Korku, Τρόμου, Ужасы, Жахи, אימה, رعب, ホラー, 공포, 恐怖",
  ),
  genre(
    "Family",
    ["Family", "Kids", "Children"],
    "Familie, Familial, Familia, Famiglia, Família, Familijny, Familj, Perhe, Rodinný, Családi, Aile, Οικογενειακή, Семейный, Детский, Сімейний, משפחה, عائلي, ファミリー, 가족, 家庭",
  ),
  genre(
    "Documentary",
    ["Documentary"],
    "Dokumentarfilm, Documentaire, Documental, Documentario, Documentário, Dokumentalny, Dokumentär, Dokumentar, Dokumentti, Dokumentární, Dokumentum, Documentar, Belgesel, Ντοκιμαντέρ, Документальный, Документальний, דוקומנטרי, وثائقي, ドキュメンタリー, 다큐멘터리, 纪录, 紀錄",
  ),
];

/** The genre of a label or of a server's name; one that has no entry stands for itself. */
export const genreDef = (name: string): Genre => {
  // Both sides are put in lower case, so "comédie" finds Comedy. Nothing else is evened out:
  // accents and spaces count, and "Accion" doesn't find "Acción".
  const wanted = name.toLowerCase();
  // The whole name has to match, not a part of it: "Science" doesn't find "Science Fiction". The
  // label is compared as well, so an entry is found by its label even if its names leave that out.
  const found = GENRES.find(({ label, names }) => [label, ...names].some((known) => known.toLowerCase() === wanted));
  // A genre that isn't listed, such as "Western", still gets a usable entry, with the given
  // spelling as its label and its only name. Callers never have to deal with undefined, but they
  // can't tell from the form of the result whether the genre was listed.
  return found ?? { label: name, names: [name] };
};
