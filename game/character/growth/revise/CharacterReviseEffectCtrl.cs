namespace Tomoshibi;

/// <summary>A light that plays over the sheets. Who plays it again resets it before.</summary>
public sealed class CharacterReviseEffectCtrl : Component
{
    [Wired] Skeleton m_SkeletonAnimation = null!;

    /// <summary>Whether a pass through the animation has ended.</summary>
    public bool isCompleteAnimation { get; set; }

    public void Init()
    {
        Node.Layer = "UI";
        SetRenderOrderInLayer("FrontUI", OutGameConst.RequestStartEndRendition_CharaSortOrder);
        Reset();
    }

    public void Reset()
    {
        m_SkeletonAnimation.Reset();
        m_SkeletonAnimation.Enabled = false;
        isCompleteAnimation = false;
    }

    public void Make(Node tran) => Node.Position = tran.Position;
    public void SetPosition(Vector2 position) => Node.AnchoredPosition = position;
    public void SetRenderOrderInLayer(string sortingLayerName, int sortingOrder) =>
        (m_SkeletonAnimation.SortingLayer, m_SkeletonAnimation.SortingOrder) = (sortingLayerName, sortingOrder);

    public void Play(string key, bool isLoop)
    {
        m_SkeletonAnimation.Enabled = true;
        // A reset forgets who listens.
        m_SkeletonAnimation.Completed += _ => isCompleteAnimation = true;
        m_SkeletonAnimation.Play(0, key, isLoop);
    }
}
