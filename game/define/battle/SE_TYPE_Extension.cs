namespace Tomoshibi.BattleDefine;

/// <summary>What kind of sound a row plays.</summary>
public static class SE_TYPE_Extension
{
    /// <summary>True for sounds that wait for something to happen.</summary>
    public static bool IsTrigger(this SE_TYPE type) => type is SE_TYPE.ANIME_TRIGGER or SE_TYPE.ON_WALL;
}
