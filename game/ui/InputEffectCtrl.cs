namespace Tomoshibi;

/// <summary>A small light where a single finger touches the screen or leaves it.</summary>
public sealed class InputEffectCtrl : Component
{
    [Wired] Node m_EffectImageTransform = null!;
    [Wired] Canvas m_MainCanvas = null!;
    /// <summary>When the finger comes, not when it goes.</summary>
    [Wired(Optional = true)] bool m_IsPushStartEffect;
    Animator m_Animator = null!;
    Node m_RectTransform = null!;
    bool isTouched;

    protected override void Awake()
    {
        SA.m_InputEffectCtrl = this;
        m_Animator = Get<Animator>()!;
        m_RectTransform = Node;
    }

    protected override void Update()
    {
        if (Input.Touches.Count != 1)
            return;
        var touch = Input.Touches[0];
        if (isTouched && touch.Phase != TouchPhase.Ended)
            return;
        isTouched = !isTouched;
        if (isTouched == m_IsPushStartEffect)
            PlayEffect(new(touch.Position, 0f));
    }

    /// <summary>At a point of the window; not while the last one is still seen.</summary>
    public void PlayEffect(Vector3 pos)
    {
        if (!IsClose() || m_MainCanvas.ToLocal(m_RectTransform, new(pos.X, pos.Y)) is not { } place)
            return;
        m_EffectImageTransform.LocalPosition = new(place, 0f);
        m_Animator.SetTrigger("Open");
    }

    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
}
