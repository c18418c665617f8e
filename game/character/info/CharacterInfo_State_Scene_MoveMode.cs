namespace Tomoshibi;

/// <summary>Which page of a person shows, and where closing it leads.</summary>
public enum CharacterInfo_State_Scene_MoveMode
{
    /// <summary>To the list, with what has been seen of the accessories put down.</summary>
    SCENE_MOVEMODE_CLOSE = 0,
    SCENE_MOVEMODE_LIST = 1,
    SCENE_MOVEMODE_CHARA_INFO = 3,
    SCENE_MOVEMODE_BURNISH = 4,
    SCENE_MOVEMODE_EQUIP = 5,
    SCENE_MOVEMODE_STORY = 6,
    SCENE_MOVEMODE_CHARA_REVISE = 7,
    SCENE_MOVEMODE_GIFT = 8,
    SCENE_MOVEMODE_CHARA_VIEW = 9,
    /// <summary>The list of accessories, which lies over the page that they are worn on.</summary>
    SCENE_MOVEMODE_EQUIP_TOP = 10,
    SCENE_MOVEMODE_AUTO_EQUIP = 11,
    SCENE_MOVEMODE_CHANGE_BACKGROUND = 12,
    SCENE_MOVEMODE_CHANGE_COSTUME = 13,
    SCENE_MOVEMODE_BURNISH_CANCEL = 14,
    SCENE_MOVEMODE_QUEST = 15,
    SCENE_MOVEMODE_REQUEST = 16,
}
