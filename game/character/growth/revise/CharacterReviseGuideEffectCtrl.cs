namespace Tomoshibi;

/// <summary>The glow that invites the player to light a soul.</summary>
public sealed class CharacterReviseGuideEffectCtrl : Component
{
    [Wired] Skeleton m_SkeletonAnimation = null!;

    /// <summary>Whether a pass through the animation has ended.</summary>
    public bool isCompleteAnimation { get; private set; }

    public void SetActive(bool active) => Node.Active = active;
    public void SetPosition(Vector2 position) => Node.AnchoredPosition = position;
    public void Make(Node transform) => Node.Position = transform.Position;

    /// <summary>Without a layer it takes that of the interface.</summary>
    public void Init(string? gameObjectLayer = null, string sortingLayerName = "FrontUI", int sortingOrder = 1)
    {
        Node.Layer = gameObjectLayer ?? "UI";
        (m_SkeletonAnimation.SortingLayer, m_SkeletonAnimation.SortingOrder) = (sortingLayerName, sortingOrder);
        Reset();
    }

    public void Reset()
    {
        m_SkeletonAnimation.Reset();
        m_SkeletonAnimation.Enabled = false;
        isCompleteAnimation = false;
    }

    public void Play(string key, bool isLoop)
    {
        SetActive(true);
        m_SkeletonAnimation.Enabled = true;
        m_SkeletonAnimation.Completed += _ => isCompleteAnimation = true;
        m_SkeletonAnimation.Play(0, key, isLoop);
    }
}
