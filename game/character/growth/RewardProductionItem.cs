/*
 * Shows the lines of text and the optional icon of one reward page. SetInactiveMessage empties the
 * lines and starts the count again, after which each SetText fills the next line. SetIcon takes an
 * icon from the shared pool once and reuses it until AllDestroyGameObjectAndCtrl gives it back.
 */
namespace Tomoshibi;

/// <summary>What a reached level gives: some lines, or one thing with its line.</summary>
public sealed class RewardProductionItem : BaseUI
{
    [Wired] Text[] m_Messages = [];
    [Wired] Node m_Parent = null!;

    cItemIconController? m_Icon;
    int m_SetCount;

    public int GetMessageCount() => m_Messages.Length;
    public void SetDisplay(bool isIcon) => m_Parent.Active = isIcon;

    public void SetInactiveMessage()
    {
        foreach (var line in m_Messages)
            line.Value = "";
        m_SetCount = 0;
    }

    /// <summary>
    /// More calls since the last SetInactiveMessage than GetMessageCount allows run past the array
    /// and throw.
    /// </summary>
    public void SetText(string? message) => m_Messages[m_SetCount++].Value = message.IsNullOrNullStringOrEmpty() ? "" : message;

    public void SetIcon(RewardBase reward)
    {
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_Parent);
        CreateIcon(reward.reward_type, reward.m_RewardId, reward.m_RewardCount ?? 0);
    }

    public void CreateIcon(string iRewardType, string iRewardID, int count)
    {
        var isCurrency = iRewardType is OutGameConst.rewardtype_gold_coin or OutGameConst.rewardtype_silver_coin
            or OutGameConst.copper_coin or OutGameConst.rewardtype_exchange_ticket;
        RewardLook.Show(m_Icon!, isCurrency ? iRewardType : iRewardID, iRewardType);
        // A count of 0, which SetIcon also passes when the reward has no count, is shown as 1.
        m_Icon!.SetItemCount(count == 0 ? 1 : count, false);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
        m_Icon = null;
    }
}
