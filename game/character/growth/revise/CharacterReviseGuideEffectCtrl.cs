/*
 * Plays a skeleton animation over the interface and remembers whether a pass through it has ended.
 * Init sets the layer and draw order and leaves the skeleton off through Reset; Play switches node
 * and skeleton on. Init belongs before Play, which takes the layer and order as it finds them.
 */
namespace Tomoshibi;

/// <summary>The glow that invites the player to light a soul.</summary>
public sealed class CharacterReviseGuideEffectCtrl : Component
{
    const string DEFAULT_OBJECT_LAYER = "UI", DEFAULT_LAYER_NAME = "FrontUI";
    const int DEFAULT_SORTING_ORDER = 1;

    [Wired] Skeleton m_SkeletonAnimation = null!;

    /// <summary>Whether a pass through the animation has ended.</summary>
    public bool isCompleteAnimation { get; private set; }

    public void SetActive(bool active) => Node.Active = active;
    public void SetPosition(Vector2 position) => Node.AnchoredPosition = position;
    public void Make(Node transform) => Node.Position = transform.Position;

    public void Init(string gameObjectLayer = DEFAULT_OBJECT_LAYER, string sortingLayerName = DEFAULT_LAYER_NAME, int sortingOrder = DEFAULT_SORTING_ORDER)
    {
        Node.Layer = gameObjectLayer;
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
        // Subscribed before the animation starts, so its end can't be missed. The flag then stays
        // true until Reset, even if the animation loops.
        m_SkeletonAnimation.Completed += _ => isCompleteAnimation = true;
        m_SkeletonAnimation.Play(0, key, isLoop);
    }
}
