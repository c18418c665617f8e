/*
 * Decides which buttons and tabs stand beside an event's quests and gives them their captions and
 * callbacks. Init reads the captions, so it has to run before the page and mission callbacks are
 * set, because those calls pass the caption along. SwitchActiveUI then shows or hides the controls
 * by event type, independently of the callbacks.
 */
namespace Tomoshibi;

/// <summary>What an event offers beside its quests: help, a page that belongs to it, its missions, and who may join a room.</summary>
public sealed class QuestEventCommonMenuCtrl : BaseUI
{
    /// <summary>
    /// These three numbers only choose the caption of the page button in
    /// SetToDeliveryPageButtonCallback; where a tap leads is up to the callback given with them.
    /// </summary>
    public const int TO_DERIVERY_TYPE_GACHA = 0;
    public const int TO_DERIVERY_TYPE_EXCHANGE = 1;
    public const int TO_DELIVERY_TYPE_SORTIE_HISTORY = 2;

    [Wired] ButtonCtrl m_HelpButton = null!, m_ToDeliveryPageButton = null!, m_ToMissionPageButton = null!;
    [Wired] CommonTabListBaseCtrl m_JoinMutualFollowTabCtrl = null!;
    string m_ToGachaPageString = "", m_ToExchangePageString = "", m_ToSortieHistoryString = "", m_ToMissionPageString = "";

    /// <summary>
    /// The values 0 to 2 follow the order in which InitJoinRoomToOtherMutualFollowTab lists its
    /// titles. Change both together, or a tab would stand for another choice.
    /// </summary>
    public enum JoinMutual { ACCEPT_OTHER, DECLINE_OTHER, ACCEPT_ONLY_COOP_FOLLOWER }

    public void Init()
    {
        m_ToGachaPageString = text_mast_Proxy.Get_string("QUEST_EVENT_TO_GACHA_BUTTON");
        m_ToExchangePageString = text_mast_Proxy.Get_string("QUEST_EVENT_TO_EXCHANGE_BUTTON");
        m_ToSortieHistoryString = text_mast_Proxy.Get_string("SORTIE_HISTORY");
        m_ToMissionPageString = text_mast_Proxy.Get_string("QUEST_EVENT_TO_MISSION_BUTTON");
    }

    public void SwitchActiveUI(string eventType)
    {
        // A type not named here gets the page and mission buttons but no room tab. Co-op has only
        // the tab, the two PVP types have the page and the tab, and the four types in the third
        // branch have none of them.
        var (hasPage, hasMissions, hasRooms) = eventType switch
        {
            OutGameConst.EVENT_TYPE_COOP => (false, false, true),
            OutGameConst.EVENT_TYPE_PVP or OutGameConst.EVENT_TYPE_PVP2 => (true, false, true),
            OutGameConst.EVENT_TYPE_SPECIAL or OutGameConst.EVENT_TYPE_EXP_TRAINING_EVENT
                or OutGameConst.EVENT_TYPE_TRAINING or OutGameConst.EVENT_TYPE_GUEST => (false, false, false),
            _ => (true, true, false),
        };
        // Help doesn't follow the table above; it is asked for separately, so even an event with
        // three false values can show it.
        m_HelpButton.Node.Active = OutGameUtility.IsEventHaveHelpDialog(eventType);
        m_ToDeliveryPageButton.Node.Active = hasPage;
        m_ToMissionPageButton.Node.Active = hasMissions;
        m_JoinMutualFollowTabCtrl.Node.Active = hasRooms;
    }

    public void SetHelpButtonCallback(Action callback) => m_HelpButton.SetOnPointerClickCallback(callback);

    /// <summary>
    /// A number other than the three constants gives an empty caption, but the callback is still
    /// attached.
    /// </summary>
    public void SetToDeliveryPageButtonCallback(Action callback, int toDeriveryType) =>
        m_ToDeliveryPageButton.SetOnPointerClickCallback(callback, toDeriveryType switch
        {
            TO_DERIVERY_TYPE_GACHA => m_ToGachaPageString,
            TO_DERIVERY_TYPE_EXCHANGE => m_ToExchangePageString,
            TO_DELIVERY_TYPE_SORTIE_HISTORY => m_ToSortieHistoryString,
            _ => "",
        });

    public void SetToMissionPageButtonCallback(Action callback) => m_ToMissionPageButton.SetOnPointerClickCallback(callback, m_ToMissionPageString);

    /// <param name="callback">Hears a value of <see cref="JoinMutual"/>.</param>
    public void InitJoinRoomToOtherMutualFollowTab(Action<int> callback) => m_JoinMutualFollowTabCtrl.Init(
        [.. new[] { "ACCEPT_OTHER_MUTUAL_FOLLOW", "DECLINE_OTHER_MUTUAL_FOLLOW", "DECLINE_OTHER_MUTUAL_PVP_FOLLOW" }
            .Select(text_mast_Proxy.Get_string).Where(static title => title.Length > 0)], 0, callback);

    public void ChangeJoinRoomToOtherMutualFollowTab(int activeIndex) => m_JoinMutualFollowTabCtrl.ChangeSelectedTab(activeIndex);
}
