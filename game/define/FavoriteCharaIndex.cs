namespace Tomoshibi;

/// <summary>Places for favourite characters: the one of the home page, the usual helper, and one for each element.</summary>
public enum FavoriteCharaIndex { MAIN, SUB_DEFAULT, SUB_JIN, SUB_GI, SUB_REI, SUB_CHI, SUB_SHIN, MAX }
