namespace Tomoshibi;

/// <summary>
/// A picture that moves over the whole battle, in the display and measured like it.
/// It runs on while the battle stands still; whoever starts it stops the battle.
/// </summary>
public class BattleEffectCutIn : BattleEffectBase
{
    /// <summary>A figure's unit, measured in those of the display.</summary>
    public const float UnitSize = 100f;
    const int FaceOrder = 11;

    [Wired(Optional = true)] protected List<Skeleton> m_SpineAnims = [];
    protected bool m_IsVib;


    public virtual void Init(Skeleton? faceAnimPrefab, Sprite? faceSprite, Vector2 faceCenter, string? name, float startTime, bool isLeft, bool isVib,
        bool isIphoneXScale, Action<BattleEffectBase>? onComplete)
    {
        Init(null, 1f, 0f, default, default, 1f, EFFECT_TURN_TYPE.NON, Vector3.One, Color.White, onComplete);
        if (faceAnimPrefab != null)
        {
            m_Spine = Node.Copy(faceAnimPrefab.Node, Node).Get<Skeleton>()!;
            m_Spine.Loops = false;
            m_Spine.SortingOrder = FaceOrder;
        }
        if (m_Spine == null)
            m_Spine = GetInChildren<Skeleton>();
        if (m_Spine != null)
        {
            if (!string.IsNullOrEmpty(name) && m_Spine.HasAnimation(name))
                m_Spine.AnimationName = name;
            m_Spine.Reset();
            m_Spine.Completed -= AnimationCompleted;
            m_Spine.Completed += AnimationCompleted;
        }
        if (startTime > 0f)
            foreach (var spine in (Skeleton?[])[m_Spine, .. m_SpineAnims])
                if (spine != null && spine.Track(0) is { } track)
                    track.Time = startTime;
        m_IsVib = isVib;
        var size = Node.LocalScale * UnitSize;
        Node.LocalScale = isLeft ? size with { X = -size.X } : size;
        if (isIphoneXScale && SVO.IsIphoneX())
            SA.m_CommonCanvasCtrl.SetIphoneXSpineEffectScale(Node);
    }

    /// <summary>Shakes with the camera, the other way: so it hangs in the world.</summary>
    protected override void LateUpdate()
    {
        var battle = SQ_BattleCtrl.Instance;
        if (m_IsVib && battle != null && battle.BattleCamera.IsVib)
            Node.LocalPosition = -battle.BattleCamera.VibVector * UnitSize;
    }
}
