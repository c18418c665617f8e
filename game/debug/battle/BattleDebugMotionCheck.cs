/*
 * Settings for looking through animations: pairs of names, two switches that start on, and an
 * index range starting at -1.
 */
namespace Tomoshibi;

/// <summary>Which movements are looked through.</summary>
public sealed class BattleDebugMotionCheck : Component
{
    public sealed record AnimName(string m_AnimName, string m_EffectAnimName);

    public AnimName[] m_AnimNames = [];
    public bool m_IsAttackView = true, m_IsAuto = true;
    public int m_MasterIndexStart = -1, m_MasterIndexEnd = -1;
}
