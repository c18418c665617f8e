namespace Tomoshibi;

/// <summary>Somebody's own figure plays one more animation, beside him and once.</summary>
public sealed class BattleAnimeEffect : BattleEffectBase
{
    Skeleton m_Anim = null!;
    bool m_IsEnd;

    public Skeleton Anim => m_Anim;
    public override bool IsEnd => m_IsEnd;

    public void Init(BattleCharacterBase rootParent, Skeleton animPrefab, string name, Vector3 pos,
        Vector3 angle, Vector3 scale, float sign, Action<BattleEffectBase>? onComplete)
    {
        m_Anim = Node.Copy(animPrefab.Node, Node).Get<Skeleton>()!;
        // What hangs on his bones is his alone.
        foreach (var trace in m_Anim.Node.GetAll<BattleBoneTrace>(withInactive: true))
            Destroy(trace.Node);
        (m_Anim.Node.LocalPosition, m_Anim.Node.LocalEulerAngles) = (default, default);
        // He may stand still or flash at this moment; the copy does neither.
        m_Anim.Color = Color.White;
        (m_SpineList ??= []).Add(m_Anim);
        m_Anim.Reset();
        m_Anim.Play(0, name, false);
        m_Anim.Completed += _ => m_IsEnd = true;
        Init("", 1f, rootParent.GameTimeScaleSelf, 0f, pos, angle, sign, EFFECT_TURN_TYPE.NON, scale, Color.White, rootParent, false, false, onComplete);
    }
}
