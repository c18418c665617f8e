namespace Tomoshibi;

/// <summary>Where the party stands here, instead of where the place says.</summary>
public sealed class BattleStageStartPosParam : Component
{
    [Wired] Vector3[] m_StartPos = [];

    public Vector3[] StartPos => m_StartPos;
}
