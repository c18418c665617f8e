/*
 * Lends the reward window one pooled item icon, requested when an icon is first shown or switched
 * and handed back to the pool when the window is destroyed.
 */
namespace Tomoshibi;

public sealed partial class TutorialRewardWindowCtrl
{
    [Wired] Node m_PoolIconParentTransform = null!;

    /// <summary>Borrowed for the first reward and kept for the next ones.</summary>
    cItemIconController? m_PoolIconCtrl;

    public void SwitchItemIconActive(bool active)
    {
        Borrow();
        if (m_PoolIconCtrl != null)
            m_PoolIconCtrl.SwitchItemIconActive(active);
    }

    protected override void OnDestroy()
    {
        if (m_PoolIconCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
        m_PoolIconCtrl = null;
    }

    void ShowIcon(string id, string type)
    {
        Borrow();
        if (m_PoolIconCtrl != null)
            RewardLook.Show(m_PoolIconCtrl, id, type, () => SwitchItemIconActive(true));
    }

    void Borrow()
    {
        // A request that yields nothing leaves the field null, so callers test it again and the
        // next call retries.
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
    }
}
