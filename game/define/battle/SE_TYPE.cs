namespace Tomoshibi.BattleDefine;

/// <summary>How a sound row is played.</summary>
public enum SE_TYPE
{
    NORMAL = 0,
    LOOP = 1,
    ANIME_TRIGGER = 2,
    BATTLE_BGM = 4,
    COPIED_LEADER_SKILL_CHARA_VOICE = 5,
    ON_WALL = 6,
    STOP_SE = 7,
    REPEAT = 8,
}
