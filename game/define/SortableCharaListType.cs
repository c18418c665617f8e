/*
 * Tells character lists apart by position, 0 to 8; inserting a name renumbers those after it.
 */
namespace Tomoshibi;

public enum SortableCharaListType { NONE, PARTY, REQUEST, CHARAINFO, FAVORITE, COOP, PVP, CONTINUAL_BATTLE_ROOM, PVP2 }
