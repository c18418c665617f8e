namespace Tomoshibi;

/// <summary>A shade's figure and its measures.</summary>
public sealed class BattleEnemyImageParam : Component
{
    [Wired(Optional = true)] public Skeleton? m_Anim;
    [Wired(Optional = true)] public float m_BodySize = 0.5f, m_BodyHeight = 0.5f, m_ShadowSize = 0.5f,
        m_ShadowHideHeight = 2f, m_Weight = 3f, m_Adhesion = 0.5f, m_Height = 0.5f;
    [Wired(Optional = true)] public float m_MiniHpHeight, m_AppearOffsetX;
    /// <summary>Points beside a large one that attackers head for.</summary>
    [Wired(Optional = true)] public float[] m_HomingOffsetXList = [];
}
