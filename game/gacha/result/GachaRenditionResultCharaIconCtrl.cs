/*
 * Shows one person with at most one of three marks and turns the icon over on request. Set comes
 * first: it borrows a picture from the pool and clears the marks, so the caller chooses a mark
 * after it. OpenRq and CloseRq only note a wish, which Update turns into a trigger once the
 * animator rests in the opposite state. Between the two, ChangeCharaIconToSoul can put another
 * picture in the same borrowed icon, which OnDestroy gives back.
 */
namespace Tomoshibi;

/// <summary>A person among the prizes. Who was there already turns over, and a wick hangs there.</summary>
public sealed class GachaRenditionResultCharaIconCtrl : Component
{
    [Wired] Animator m_Animator = null!;
    [Wired] Image m_NewImage = null!, m_RankUpImage = null!, m_SoulImage = null!, m_BonusImage = null!;
    [Wired] Node m_PoolIconParentTransform = null!;
    /// <summary>Only around the rarest.</summary>
    [Wired] Node m_Rays = null!;

    cItemIconController? m_PoolIconCtrl;
    /// <summary>
    /// At most one of the two is set; a new request replaces the other.
    /// </summary>
    bool m_OpenRq, m_CloseRq;

    public chara_mast_VO? CharaMastVO { get; private set; }
    public bool m_IsSoul { get; private set; }
    /// <summary>Also when nothing can be loaded.</summary>
    public bool IsLoadCompleted { get; private set; }

    /// <summary>A hidden icon has nothing to wait for.</summary>
    public bool IsOpen() => !Node.ActiveInScene || m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => !Node.ActiveInScene || m_Animator.RestsIn("CloseLoop");
    public void OpenRq() => (m_OpenRq, m_CloseRq) = (true, false);
    public void CloseRq() => (m_OpenRq, m_CloseRq) = (false, true);

    /// <param name="row">Somebody whom no table knows has the sign of a thing without a picture.</param>
    public void Set(chara_mast_VO? row, bool isBonus)
    {
        CharaMastVO = row;
        ResetIcon();
        // Has to follow ResetIcon, which hides the bonus sign.
        m_BonusImage.Node.Active = isBonus;
        m_Rays.Active = row?.rarity == (uint)RarityType.UR;
        // A second Set keeps the icon already borrowed, so there is one to return at the end.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        RewardLook.Show(m_PoolIconCtrl, row?.chara_id ?? "", OutGameConst.rewardtype_chara, () => IsLoadCompleted = true);
    }

    public void SetNewIcon() => Mark(m_NewImage);
    public void SetRankUpIcon() => Mark(m_RankUpImage);

    public void SetSoulIcon()
    {
        m_IsSoul = true;
        Mark(m_SoulImage);
    }

    public void ResetIcon()
    {
        Mark(null);
        m_BonusImage.Node.Active = false;
    }

    public void ChangeCharaIconToSoul(string itemId)
    {
        if (m_PoolIconCtrl == null)
            return;
        m_PoolIconCtrl.Initialize(cItemIconController.TYPE_ITEM_CONSUME, itemId, null, RarityType.N,
            Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        m_PoolIconCtrl.SetExtraStatusActive(false);
    }

    void Mark(Image? shown)
    {
        // Lights the given mark and puts out the other two; null puts out all three.
        foreach (var mark in (Image[])[m_NewImage, m_RankUpImage, m_SoulImage])
            mark.Node.Active = ReferenceEquals(mark, shown);
    }

    protected override void Update()
    {
        // A request made in the middle of a movement is kept until the animator comes to rest.
        if (m_OpenRq && m_Animator.RestsIn("CloseLoop"))
        {
            m_OpenRq = false;
            m_Animator.SetTrigger("Open");
        }
        if (m_CloseRq && m_Animator.RestsIn("OpenLoop"))
        {
            m_CloseRq = false;
            m_Animator.SetTrigger("Close");
        }
    }

    protected override void OnDestroy()
    {
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
    }
}
