namespace Tomoshibi;

/// <summary>Somebody goes on after a defeat.</summary>
public sealed class CoopResurrectionEventVO(BattleCharacterBase player)
{
    public short m_AttackerID = (short)player.UnitId;
}
