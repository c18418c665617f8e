/*
 * Sorts favourites by kind; INVALID is -1, so MAIN is 0 and SUB_CHARA_TYPE is 3.
 */
namespace Tomoshibi;

public enum FavoriteType { INVALID = -1, MAIN, SUB_ELEMENT, SUB_DEFAULT, SUB_CHARA_TYPE }
