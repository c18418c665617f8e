/*
 * Shows the outcome of receiving presents: one reward as an icon with a sentence, any other number
 * as a counted message. Init has to come first, since it stores the callback that the outer button
 * and the back key share and picks which half is active. The icon is borrowed from a pool for the
 * first single reward, kept for later ones and handed back in AllDestroyGameObjectAndCtrl.
 */
namespace Tomoshibi;

/// <summary>What was taken out of the box: one thing with its picture, or how many.</summary>
public sealed class PresentResultDialogCtrl : BaseUI
{
    [Wired] Node m_IconParentTransform = null!, m_GetOneParent = null!, m_GetAllParent = null!;
    [Wired] Text m_TextMessage = null!, m_TextMessageForAll = null!;
    [Wired] ButtonCtrl m_OuterDialogButton = null!;

    cItemIconController? m_ItemIconController;
    /// <summary>
    /// Does nothing until Init replaces it, so the back key has something to run before then.
    /// </summary>
    Action closed = static () => { };

    protected override Action BackKey => closed;

    public void Init(IReadOnlyList<RewardBase> items, bool isReceiveAll, Action tapped)
    {
        closed = tapped;
        m_OuterDialogButton.SetOnPointerClickCallback(tapped);
        // An empty list is not one either, so it gets the counted message with 0.
        var isOne = items.Count == 1;
        m_GetOneParent.Active = isOne;
        m_GetAllParent.Active = !isOne;
        // The extra paragraph needs both the flag and a count exactly equal to
        // RECEIVE_ALL_MAX_NUM; one reward fewer leaves it out.
        if (isOne)
            ShowOne(items[0]);
        else
            m_TextMessageForAll.Value = text_mast_Proxy.Format("PRESENT_BOX_MULTY_GET_MESSAGE_FORMAT", items.Count)
                + (isReceiveAll && items.Count == PresentBoxProxy.RECEIVE_ALL_MAX_NUM
                    ? "\n\n" + text_mast_Proxy.Format("PRESENT_BOX_RECEIVE_ALL", PresentBoxProxy.RECEIVE_ALL_MAX_NUM) : "");
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        base.Open();
    }

    public override void Close()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        base.Close();
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        // The icon is null when no single reward was shown. Clearing the field afterwards keeps a
        // second call from returning the same icon twice.
        if (m_ItemIconController != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_ItemIconController);
        m_ItemIconController = null;
    }

    /// <summary>As a sentence: people are met, all else is counted.</summary>
    public static string SentenceOf(RewardBase reward) => reward switch
    {
        CharaRewardVO { isLimitOver: true } => text_mast_Proxy.Format("PRESENT_BOX_CHARA_RANK_UP_TEXT", reward.m_RewardTitle),
        CharaRewardVO { isSoul: true } => text_mast_Proxy.Format("PRESENT_BOX_GET_SOUL", reward.m_RewardTitle),
        CharaRewardVO => text_mast_Proxy.Format("PRESENT_BOX_SINGLE_GET_MESSAGE_FORMAT", reward.m_RewardTitle),
        _ => text_mast_Proxy.Format("PRESENT_BOX_SINGLE_GET_MESSAGE_FORMAT",
            NameOf(reward) + text_mast_Proxy.Format("PRESENT_BOX_SINGLE_GET_NUM", reward is AccessoryRewardVO ? 1 : reward.m_RewardCount ?? 1)),
    };

    /// <summary>
    /// Coins, tickets and known items get their bare name here, because SentenceOf appends the
    /// number itself, while their m_RewardTitle may already contain it.
    /// </summary>
    static string NameOf(RewardBase reward) => reward switch
    {
        GoldCoinRewardVO => text_mast_Proxy.Get_string("CURRENCY_GOLD_NAME"),
        SilverCoinRewardVO => text_mast_Proxy.Get_string("CURRENCY_SILVER_NAME"),
        CopperCoinRewardVO => text_mast_Proxy.Get_string("CURRENCY_COPPER_NAME"),
        ExchangeTicketRewardVO => text_mast_Proxy.Get_string("CURRENCY_EXCHANGE_TICKET_NAME"),
        ItemRewardVO item when item_mast_Proxy.GetItemMasterFromID(item.item_id) is { } row => row.name,
        _ => reward.m_RewardTitle,
    };

    void ShowOne(RewardBase reward)
    {
        if (m_ItemIconController == null)
            m_ItemIconController = SA.m_ItemIconPoolCtrl.Request(m_IconParentTransform);
        RewardLook.Show(m_ItemIconController!, reward.m_RewardId, reward.reward_type);
        m_TextMessage.Value = SentenceOf(reward);
    }
}
