namespace Tomoshibi.BattleDefine;

/// <summary>Which kind of actor an id names.</summary>
public static class UnitId_Extension
{
    public static bool IsBulletUnitId(this ushort id) => id is >= Define.UNIT_ID_START_BULLET and < Define.UNIT_ID_END_BULLET;
}
