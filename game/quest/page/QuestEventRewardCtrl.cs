/*
 * Fills one row of an event's reward list with the icon, the title, the points needed and the
 * received state. Init can be called again and again on the same row: it first notes the undimmed
 * colours, then SetInfo draws the step's first reward. The pool icon is requested once, kept
 * between calls and handed back when the row is destroyed.
 */
namespace Tomoshibi;

/// <summary>A step of what an event gives for its points; dimmed once it was given.</summary>
public sealed class QuestEventRewardCtrl : Component
{
    [Wired] Node m_PoolIconParentTransform = null!, m_ReceivedRewardImage = null!;
    [Wired] Text m_RewardTitleText = null!, m_RewardExplainText = null!;
    [Wired(Optional = true)] float m_ReceivedColorRate = 0.5f;
    /// <summary>What is dimmed.</summary>
    [Wired] List<Image> m_ImageList = [];
    [Wired] List<Text> m_TextList = [];
    /// <summary>
    /// Each graphic with the colour it had before the first dimming. Dimming starts from these, so
    /// repeated calls don't darken a row further, and a step not yet received gets its full colours
    /// back.
    /// </summary>
    List<(Graphic Part, Color Own)> parts = [];
    cItemIconController? m_PoolIconCtrl;

    public void Init(ScenarioEventPointRewardVO vo)
    {
        if (parts.Count == 0)
            InitColor();
        // A step without rewards leaves the row as it was.
        if (vo.reward is [var first, ..])
            SetInfo(vo, first);
    }

    void InitColor() => parts = [.. m_ImageList.Concat<Graphic>(m_TextList).Select(static part => (part, part.Color))];
    /// <summary>
    /// Alpha is kept: at a rate of 0.5 an own red of 0.8 becomes 0.4.
    /// </summary>
    Color GetReceivedColor(Color own) => new(own.R * m_ReceivedColorRate, own.G * m_ReceivedColorRate, own.B * m_ReceivedColorRate, own.A);

    void SetInfo(ScenarioEventPointRewardVO vo, RewardBase first)
    {
        if (m_PoolIconCtrl == null)
            m_PoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_PoolIconParentTransform);
        RewardLook.Show(m_PoolIconCtrl, first.m_RewardId, first.reward_type);
        m_PoolIconCtrl.SetDisabledColor(vo.received);
        m_RewardTitleText.Value = TitleOf(vo, first);
        m_RewardExplainText.Value = text_mast_Proxy.Format("QUEST_EVENT_REWARD_EXPLAIN_FORMAT", vo.event_point);
        m_ReceivedRewardImage.Active = vo.received;
        foreach (var (part, own) in parts)
            part.Color = vo.received ? GetReceivedColor(own) : own;
    }

    static string TitleOf(ScenarioEventPointRewardVO vo, RewardBase reward)
    {
        // An accessory's count is the length of the step's reward list, so three entries give 3,
        // while items and coins carry their own amount. A missing master row gives a null name and
        // so an empty title.
        var (name, count) = reward switch
        {
            CharaRewardVO chara => (chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara.chara_id)?.chara_name, 1),
            AccessoryRewardVO accessory =>
                (accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(accessory.accessory_id)?.accessory_name, vo.reward.Count),
            ItemRewardVO item => (item_mast_Proxy.GetItemMasterFromID(item.item_id)?.name, item.cnt),
            GoldCoinRewardVO gold => (text_mast_Proxy.Get_string("CURRENCY_GOLD_NAME"), gold.gold_coin),
            CopperCoinRewardVO copper => (text_mast_Proxy.Get_string("CURRENCY_COPPER_NAME"), copper.copper_coin),
            SilverCoinRewardVO silver => (text_mast_Proxy.Get_string("CURRENCY_SILVER_NAME"), silver.silver_coin),
            _ => (null, 0),
        };
        return name is null ? "" : text_mast_Proxy.Format("QUEST_EVENT_REWARD_TITLE_FORMAT", name, count);
    }

    protected override void OnDestroy()
    {
        if (m_PoolIconCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_PoolIconCtrl);
    }
}
