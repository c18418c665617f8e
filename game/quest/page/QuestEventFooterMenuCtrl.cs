/*
 * Shows the player's event points in two views, the event's top and its reward list, with buttons
 * that lead to the rewards and the lords. Init loads the texts and starts in the top view with
 * zero points; SetViewMode then swaps the views. Both views have their own point text, and
 * SetTotalEventPoint writes them together, so a swap needs no new value.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The player's points in an event, the way to what they bring, and the way to its lords.</summary>
public sealed class QuestEventFooterMenuCtrl : BaseUI
{
    public const int MODE_EVENT_TOP = 0;
    public const int MODE_EVENT_REWARD_LIST = 1;

    [Wired] ButtonCtrl m_BossQuestButton = null!, m_RewardListButton = null!;
    [Wired] float m_ChapterListBottomOffset;
    [Wired] Node m_EventTopUI = null!, m_EventRewardListUI = null!, m_PointWindow = null!;
    [Wired] Text m_EventPointPrefixText_Top = null!, m_EventPointText_Top = null!, m_EventPointPrefixText_List = null!, m_EventPointText_List = null!;
    string m_PointTextFormat = "";

    /// <summary>The room that a list above it leaves.</summary>
    public float ChapterListBottomOffset => m_ChapterListBottomOffset;

    public void Init()
    {
        m_EventPointPrefixText_Top.Value = m_EventPointPrefixText_List.Value = text_mast_Proxy.Get_string("QUEST_EVENT_POINT_PREFIX_TEXT");
        // Has to be read before SetTotalEventPoint is called below, which formats the number with
        // it.
        m_PointTextFormat = text_mast_Proxy.Get_string("QUEST_EVENT_POINT_TEXT");
        m_RewardListButton.SetTitle(text_mast_Proxy.Get_string("QUEST_EVENT_REWARD_LIST_BUTTON"));
        SetViewMode(MODE_EVENT_TOP);
        SetTotalEventPoint(0);
    }

    public void SetViewMode(int mode)
    {
        // A mode other than 0 or 1 leaves the present view as it is, instead of hiding both.
        if (mode is not (MODE_EVENT_TOP or MODE_EVENT_REWARD_LIST))
            return;
        m_EventTopUI.Active = mode == MODE_EVENT_TOP;
        m_EventRewardListUI.Active = mode == MODE_EVENT_REWARD_LIST;
    }

    public void SetTotalEventPoint(int eventPoint) =>
        m_EventPointText_Top.Value = m_EventPointText_List.Value = string.Format(CultureInfo.InvariantCulture, m_PointTextFormat, eventPoint);
    /// <summary>
    /// The second PVP type shows neither points nor the reward button. The view mode isn't touched
    /// by this.
    /// </summary>
    public void SetEventType(string event_type) => m_PointWindow.Active = m_RewardListButton.Node.Active = event_type != OutGameConst.EVENT_TYPE_PVP2;
    public void SetActiveBossQuestButton(bool active) => m_BossQuestButton.Node.Active = active;
    public void SetBossQuestButtonCallback(Action callback) => m_BossQuestButton.SetOnPointerClickCallback(callback);
    public void SetRewardListButtonCallback(Action callback) => m_RewardListButton.SetOnPointerClickCallback(callback);
}
