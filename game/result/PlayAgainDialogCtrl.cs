/*
 * Asks whether to play the same quest again and shows what that would take from the player's act
 * points and, where the quest uses one, from an item. Awake sets the fixed texts and locks the
 * recover button, then Init(QuestListVO, QuestVO) fills in the figures and decides whether the yes
 * button can be pressed. SetButtonCallback passes the player's three choices on to the base dialog
 * and the recover button. Both costs go through Compare, which writes what is held and what would
 * be left.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The same quest once more: what it costs, and what is missing.</summary>
public sealed class PlayAgainDialogCtrl : StandardDialogCtrl
{
    const string Short = "不足";

    [Wired] Text m_TitleText = null!, m_MessageText = null!, m_ActPointText = null!;
    [Wired] Image m_ItemCostImage = null!, m_LoadingImage = null!;
    [Wired] Node m_ActPointParentObj = null!, m_ItemCostParentObj = null!;
    [Wired] Text m_ActPointValueBeforeText = null!, m_ActPointValueAfterText = null!, m_ItemCostValueBeforeText = null!, m_ItemCostValueAfterText = null!;
    [Wired] ButtonCtrl m_ActPointRecoverButton = null!;

    protected override void Awake()
    {
        base.Awake();
        m_TitleText.Value = text_mast_Proxy.Get_string("PLAY_AGAIN_TITLE");
        m_MessageText.Value = text_mast_Proxy.Get_string("PLAY_AGAIN_MESSAGE");
        m_ActPointText.Value = text_mast_Proxy.Get_string("PLAY_AGAIN_ACT_POINT_TEXT");
        m_DecisionButton!.SetTitle(text_mast_Proxy.Get_string("TEXT_YES"));
        m_CancellButton!.SetTitle(text_mast_Proxy.Get_string("TEXT_NO"));
        m_ActPointRecoverButton.SetTitle(text_mast_Proxy.Get_string("PLAY_AGAIN_ACT_POINT_RECOVER_TEXT"));
        // Where no oil is used none is missing.
        m_ActPointRecoverButton.SetInteractive(false);
    }

    public void SetButtonCallback(Action playAgainCallback, Action closeCallback, Action actPtsRecoverCallback)
    {
        SetUseCustomSE(true);
        Init(playAgainCallback, closeCallback, false);
        m_ActPointRecoverButton.SetOnPointerClickCallback(actPtsRecoverCallback);
    }

    /// <summary>
    /// With either argument null it returns at once, so texts and buttons stay as they were.
    /// </summary>
    public void Init(QuestListVO? questListVO, QuestVO? questVO)
    {
        if (questListVO is null || questVO is null)
            return;
        // Without a quest_key the player counts as having 0 points, so a positive cost locks the
        // yes button.
        var points = SVO.user_data.quest_key?.curr ?? 0;
        // The assignment inside the condition also stores the campaign flag in SVO, so opening the
        // dialog changes shared state and does not merely read it.
        var cost = (SVO.is_battle_actpoint_campaign = IsActPointCampaign(questListVO)) ? questVO.campaign_cost : questVO.cost;
        m_ActPointParentObj.Active = cost != 0;
        if (cost != 0)
        {
            m_ActPointRecoverButton.SetInteractive(points < cost);
            Compare(points, cost, m_ActPointValueBeforeText, m_ActPointValueAfterText);
        }

        var (item, needed) = (questVO.GetConsumeItemId(), questVO.GetConsumeItemCnt());
        var held = ItemBoxProxy.GetItemVoInfo(item)?.cnt ?? 0;
        // A challenge event takes one ticket from user_data in place of the quest's own item. This
        // has to come before isFree, which looks at the final item.
        if (questListVO.event_type == OutGameConst.EVENT_TYPE_CHALLENGE_EVENT)
            (item, needed, held) = (OutGameConst.ITEM_NAME_EVENT_TICKET, 1, SVO.user_data.challenge_ticket);
        var isFree = item.IsNullOrNullStringOrEmpty();
        m_ItemCostParentObj.Active = !isFree;
        if (!isFree)
        {
            m_LoadingImage.Node.Active = true;
            ResourceUtil.LoadItemIconSprite(item, picture =>
            {
                // The picture may arrive after the dialog has been destroyed, and its images must
                // not be touched then.
                if (this == null)
                    return;
                m_ItemCostImage.Sprite = picture;
                m_LoadingImage.Node.Active = false;
            }, "", true);
            Compare(held, needed, m_ItemCostValueBeforeText, m_ItemCostValueAfterText);
        }
        // Both costs must be covered: 10 points against a cost of 12 lock the button, however many
        // items are held.
        m_DecisionButton!.SetInteractive(points >= cost && (isFree || held >= needed));
    }

    public bool IsActPointCampaign(QuestListVO? questListVO) => QuestPageStart.IsActPointCampaign(questListVO);

    static void Compare(int held, int needed, Text before, Text after)
    {
        before.Value = held.ToString(CultureInfo.InvariantCulture);
        // Holding just enough is no shortage: 5 held and 5 needed give 0, while 3 held and 5
        // needed give the word instead of -2.
        after.Value = held < needed ? Short : (held - needed).ToString(CultureInfo.InvariantCulture);
    }
}
