/*
 * Positions a tap marker made of a tap object, its effect and a finger. SetPosition moves the
 * whole icon, while the other setters shift, turn or flip the parts inside it.
 */
namespace Tomoshibi;

/// <summary>A finger that points to where the player should tap.</summary>
public sealed class TutorialTapIcon : Component
{
    [Wired] Node m_ThisRectTransform = null!;
    [Wired] Node m_TapObject = null!;
    [Wired] Node m_TapEffectObject = null!;
    [Wired] Node m_FingerObject = null!;

    Vector2 m_TapObjectInitialOffset;

    public Vector2 TapObjectInitialOffset => m_TapObjectInitialOffset;

    /// <summary>
    /// Recorded because SetPositionTapMessage and SetTapEffectOffset overwrite this position; a
    /// move made before Awake would be recorded instead of the laid-out place.
    /// </summary>
    protected override void Awake() => m_TapObjectInitialOffset = m_TapObject.AnchoredPosition;

    /// <summary>At a point of the world, then that much further.</summary>
    public void SetPosition(Vector3 position, Vector3 offset)
    {
        m_ThisRectTransform.Position = position with { Z = 0f };
        // The offset is added in the parent's space, so under a parent scaled by 2 an offset of 10
        // moves the icon 20 world units.
        m_ThisRectTransform.LocalPosition += offset;
    }

    public void SetPositionTapMessage(Vector3 position) => m_TapObject.LocalPosition = m_TapEffectObject.LocalPosition = position;
    public void SetPositionFingerOffset(Vector2 offset) => m_FingerObject.LocalPosition = new(offset, 0f);
    public void SetFingerOffset(Vector2 offset) => m_FingerObject.AnchoredPosition = offset;
    public void SetTapEffectOffset(Vector2 offset) => m_TapObject.AnchoredPosition = m_TapEffectObject.AnchoredPosition = offset;
    public void SetRotationFinger(float angle) => m_FingerObject.LocalEulerAngles = new(0f, 0f, angle);
    /// <summary>
    /// X becomes exactly -1 or 1, so repeating a call does not flip back.
    /// </summary>
    public void SetFlipFinger(bool isFlip) => m_FingerObject.LocalScale = m_FingerObject.LocalScale with { X = isFlip ? -1f : 1f };
    public void SetActive(bool flag) => Node.Active = flag;
    public void SetParent(Node parentTransform, bool worldPositionStays) => m_ThisRectTransform.SetParent(parentTransform, worldPositionStays);
    public Node GetRectTransform() => m_ThisRectTransform;
}
