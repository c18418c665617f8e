/*
 * Shows an item or coin icon through a controller from the shared pool. The first Show requests
 * the controller, later ones reuse it, and OnDestroy gives it back.
 */
namespace Tomoshibi;

/// <summary>A thing or coins among the prizes.</summary>
public sealed class GachaRenditionResultItemIconCtrl : Component
{
    [Wired] Node m_PoolIconParentTransform = null!;
    [Wired] Image m_NewIcon = null!, m_BonusIcon = null!;
    cItemIconController? m_PoolIconCtrl;

    public bool m_IsLoadCompleted { get; private set; }

    /// <summary>Coins always tell how many they are.</summary>
    public void Set(string id, int? count, bool isBonus)
    {
        // For coins the id doubles as the reward type.
        Show(id, id, false, isBonus);
        if (count is { } coins)
            m_PoolIconCtrl!.SetItemCount(coins, false);
    }

    public void Set(string id, int? count, bool isNew, bool isBonus)
    {
        Show(id, OutGameConst.rewardtype_item, isNew, isBonus);
        // A single item gets no number: 3 is written, while 1 or null skips the call.
        if (count is > 1 and var several)
            m_PoolIconCtrl!.SetItemCount(several, false);
    }

    void Show(string id, string type, bool isNew, bool isBonus)
    {
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        RewardLook.Show(m_PoolIconCtrl, id, type, () => m_IsLoadCompleted = true);
        (m_NewIcon.Node.Active, m_BonusIcon.Node.Active) = (isNew, isBonus);
    }

    protected override void OnDestroy()
    {
        // The pool itself may be gone by the time this is destroyed, so both are checked.
        if (m_PoolIconCtrl != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
    }
}
