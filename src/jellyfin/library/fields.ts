// The item fields that each read asks for: lists carry few by themselves.

export const IMAGE_TYPES = "Primary,Backdrop,Thumb,Logo";

/**
 * getItem may append ",MediaSources", so this must not end in a comma. Path and People are asked
 * for here alone.
 */
export const DETAIL_FIELDS =
  "Overview,ProviderIds,PremiereDate,CommunityRating,OfficialRating,Genres,ChildCount,SeasonCount,SpecialFeatureCount,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,ParentId,SeasonId,SeriesId,PresentationUniqueKey,Path,People";

/**
 * Has the counts of children and seasons that NEXT_UP_FIELDS lacks, but no ratings.
 */
export const RESUME_FIELDS =
  "Overview,ImageTags,BackdropImageTags,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,ParentId,SeasonId,SeriesId,ChildCount,SeasonCount,SpecialFeatureCount,Genres,UserData";

/**
 * The only list with SpecialEpisodeNumbers.
 */
export const NEXT_UP_FIELDS =
  "Overview,ImageTags,BackdropImageTags,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,SpecialEpisodeNumbers,ParentId,SeasonId,SeriesId,CommunityRating,OfficialRating,Genres,UserData";

/**
 * Names neither UserData nor the ids of parent, season and series, so readers of similar items
 * shouldn't count on them.
 */
export const SEARCH_FIELDS =
  "Overview,ImageTags,BackdropImageTags,RunTimeTicks,ProductionYear,SeriesName,ParentIndexNumber,IndexNumber,ChildCount,SeasonCount,SpecialFeatureCount,Genres,CommunityRating,OfficialRating,PrimaryImageAspectRatio,ProviderIds,PresentationUniqueKey";
