namespace Tomoshibi;

/// <summary>A cut-in that a machine of states drives, with somebody's face in it.</summary>
public sealed class BattleEffectAnimatorCutIn : BattleEffectCutIn
{
    [Wired] Animator m_Animator = null!;
    [Wired(Optional = true)] Image[] m_FaceImages = [];
    [Wired(Optional = true)] float m_FadeStartNomalizedTime;

    /// <summary>Called once, when it begins to fade: the battle may go on.</summary>
    public Action<BattleEffectBase>? OnFadeInStart { get; set; }

    public override void Init(Skeleton? faceAnimPrefab, Sprite? faceSprite, Vector2 faceCenter, string? name, float startTime, bool isLeft,
        bool isVib, bool isIphoneXScale, Action<BattleEffectBase>? onComplete)
    {
        Init(onComplete);
        OnFadeInStart = null;
        foreach (var face in m_FaceImages)
        {
            face.Sprite = faceSprite;
            face.Node.Pivot = face.Node.AnchorMin = face.Node.AnchorMax = faceCenter;
        }
    }

    protected override void Step()
    {
        if (OnFadeInStart is { } started && m_Animator.GetTime() >= m_FadeStartNomalizedTime)
        {
            OnFadeInStart = null;
            started(this);
        }
        if (m_Animator.RestsIn("OpenLoop"))
            SetEnd();
        base.Step();
    }
}
