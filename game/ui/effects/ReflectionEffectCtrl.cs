/*
 * Slides its node sideways by m_Value in each Update and takes its opacity from the same value.
 * Start needs a parent and an Image on the node; it keeps the parent's width and starts the tween.
 * While looping is on, Update puts the node back and starts the tween again.
 */
namespace Tomoshibi;

/// <summary>A shine that sweeps across its parent, faster and faster, and comes again.</summary>
public sealed class ReflectionEffectCtrl : TweenValue
{
    [Wired(Optional = true)] float m_Speed = 120f;
    [Wired(Optional = true)] float m_UnderSpeed = 0.3f;
    [Wired(Optional = true)] float m_AnimationTime = 1f;
    /// <summary>The shine comes again when it has gone so many times its parent's width.</summary>
    [Wired(Optional = true)] int m_InterVal = 20;
    [Wired(Optional = true)] bool m_IsLoopEffect = true;
    [Wired(Optional = true)] TweenEaseType m_TweenEaseType;
    float m_Displacement;
    Image m_Image = null!;

    /// <summary>
    /// Speeds and time are read when a sweep starts, so a call during one changes them for the
    /// next; m_InterVal counts at once.
    /// </summary>
    public void Init(Vector2 a_pos, float a_Speed, float a_UnderSpeed, float a_AnimationTime, int a_InterVal)
    {
        Node.AnchoredPosition = a_pos;
        (m_Speed, m_UnderSpeed, m_AnimationTime, m_InterVal) = (a_Speed, a_UnderSpeed, a_AnimationTime, a_InterVal);
    }

    public void SetEffectLoopFlag(bool a_IsLoopEffect) => m_IsLoopEffect = a_IsLoopEffect;

    protected override void Start()
    {
        m_Displacement = Node.Parent!.Size.X;
        m_Image = Get<Image>()!;
        Accelerate();
    }

    protected override void Update()
    {
        Node.LocalPosition += new Vector3(m_Value, 0f, 0f);
        m_Image.Color = Color.White.WithAlpha(m_Value * 0.01f);
        if (!m_IsLoopEffect || Node.LocalPosition.X <= m_Displacement * m_InterVal)
            return;
        // With a parent 200 wide and m_InterVal 20, passing 4000 sends the node back to -400.
        Node.LocalPosition = Node.LocalPosition with { X = -2f * m_Displacement };
        Accelerate();
    }

    void Accelerate() => Run(m_UnderSpeed, m_Speed, m_AnimationTime, 0f, m_TweenEaseType, null);
}
