/*
 * Shows rewards in a fixed number of places, whose icons are borrowed from the shared pool. Init
 * takes one icon per place and must run before SetRewards, which fills the places and can be
 * called again for the next batch. OnDestroy gives the icons back.
 */
namespace Tomoshibi;

/// <summary>What the reached rank has brought, as much at a time as there are places.</summary>
public sealed class Pvp2RankRewardDialogCtrl : BaseUI
{
    [Wired] List<Node> m_ItemIconParents = null!;
    [Wired] Text m_GetRewardTitleText = null!, m_GetRewardCautionText = null!;
    [Wired] ButtonCtrl m_CloseButton = null!, m_OuterDialogButton = null!;
    [Wired] Node m_ShieldRectTransfrom = null!;
    readonly List<cItemIconController> m_ItemIconCtrls = [];
    Action? closed;
    Vector2 m_DefaultItemIconSize;

    /// <summary>
    /// closed is read when the key is pressed, so a callback set later still counts; without one
    /// nothing happens.
    /// </summary>
    protected override Action BackKey => () => closed?.Invoke();

    public int MaxViewRewardCount => m_ItemIconParents.Count;

    public void Init()
    {
        if (SVO.IsIphoneX())
            m_ShieldRectTransfrom.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        m_GetRewardTitleText.Value = text_mast_Proxy.Get_string("PVP2_RANK_REWARD_DIALOG_MESSAGE");
        m_GetRewardCautionText.Value = text_mast_Proxy.Get_string("PVP2_RANK_REWARD_DIALOG_CAUTION_MESSAGE");
        foreach (var place in m_ItemIconParents)
        {
            var icon = SA.m_ItemIconPoolCtrl.Request(place);
            // Taken before Pvp2RewardIcon works on the icon, so that OnDestroy can put the size
            // back for the pool's next user.
            m_DefaultItemIconSize = icon.Node.SizeDelta;
            m_ItemIconCtrls.Add(icon);
            place.Active = false;
        }
    }

    public void SetCloseButtonCallback(Action close)
    {
        closed = close;
        m_CloseButton.SetOnPointerClickCallback(close);
        m_OuterDialogButton.SetOnPointerClickCallback(close);
    }

    public void SetRewards(IEnumerable<RewardBase> rewards)
    {
        m_ItemIconParents.ForEach(static place => place.Active = false);
        // Zip stops at the shortest list: with 5 places and 7 rewards the last 2 are not shown, so
        // pass at most MaxViewRewardCount.
        foreach (var (place, icon, reward) in m_ItemIconParents.Zip(m_ItemIconCtrls, rewards))
        {
            place.Active = true;
            Pvp2RewardIcon.Show(icon, reward);
        }
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        foreach (var icon in m_ItemIconCtrls)
        {
            if (icon == null)
                continue;
            icon.Node.SizeDelta = m_DefaultItemIconSize;
            SA.m_ItemIconPoolCtrl.Return(icon);
        }
        m_ItemIconCtrls.Clear();
    }
}
