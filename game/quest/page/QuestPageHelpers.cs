/*
 * Runs the choice of a helper as a part of the page's mode machine: opening the list, changing its
 * tab, showing a profile and closing towards the party. Each stage starts an animation or a
 * request and sets a waiting mode, whose handler looks again until it is done. The callbacks take
 * the click lock, note what was tapped and set the next mode. The open tab lives in SVO, the
 * picked helper in choice, and m_ToOpenFriendUserID carries the person from the tap through the
 * request to the profile. Listen sets up the tabs and belongs before Open.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>Who of the other players comes along.</summary>
public sealed class QuestPageHelpers(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice, Action onReturn)
{
    /// <summary>
    /// Follows both the opening and the closing of the list, so Begin has to come before each
    /// request.
    /// </summary>
    readonly ListSlide slide = new();
    long m_ToOpenFriendUserID;

    QuestHelperListCtrl List => parts.m_QuestHelperListCtrl;

    /// <summary>
    /// The mode of the open profile has no case here, so false comes back while it shows; the
    /// profile's back key leads out of it.
    /// </summary>
    public bool Step(MODE now)
    {
        switch (now)
        {
            case MODE.QUEST_HELPER_LIST_OPEN_INIT: Open(); return true;
            case MODE.QUEST_HELPER_LIST_OPEN_LOOP: AwaitOpen(); return true;
            case MODE.QUEST_HELPER_TAB_CHANGE_INIT: ChangeTab(); return true;
            case MODE.QUEST_HELPER_TAB_CHANGE_OUT_LOOP: AwaitOut(); return true;
            case MODE.QUEST_HELPER_TAB_CHANGE: Refill(); return true;
            case MODE.QUEST_HELPER_TAB_CHANGE_IN_LOOP: AwaitIn(); return true;
            case MODE.QUEST_FRIEND_DETAIL_API_INIT: AskProfile(); return true;
            case MODE.QUEST_FRIEND_DETAIL_API_LOOP: AwaitProfile(); return true;
            case MODE.QUEST_FRIEND_DETAIL_DIALOG_CLOSE_LOOP: AwaitClosedProfile(); return true;
            case MODE.QUEST_HELPER_LIST_CLOSE_INIT: Close(); return true;
            case MODE.QUEST_HELPER_LIST_CLOSE_LOOP: AwaitClosed(); return true;
            default: return false;
        }
    }

    public void Listen()
    {
        List.InitTab(SVO.m_HelperListTab, OnHelperTabClickCallback);
        List.Node.Active = false;
    }

    void Open()
    {
        choice.m_ReturnButtonMode = RETURN_BUTTON_MODE_PARTY_LIST;
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("QUEST_HELPER_SELECT"));
        List.Node.Active = true;
        List.SetOnHelperClickCallback(OnHelperClickCallback);
        List.SetOnHelperDetailCallback(OnHelperDetailButtonClickCallback);
        // A quest must have been chosen before the list opens, since nothing here handles a
        // missing one.
        List.Init(choice.m_SelectQuestVO!);
        List.UpdateList(SVO.m_HelperListTab);
        slide.Begin();
        List.OpenRq();
        mode.Change(MODE.QUEST_HELPER_LIST_OPEN_LOOP);
    }

    void AwaitOpen()
    {
        if (slide.IsIn(List))
            mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>
    /// First of three stages: the old rows slide out, Refill replaces them while they are out of
    /// view, and the new ones slide in. The tap has already stored the new tab in SVO.
    /// </summary>
    void ChangeTab()
    {
        List.ChangeSelectedTab(SVO.m_HelperListTab);
        List.ListSlideOut();
        mode.Change(MODE.QUEST_HELPER_TAB_CHANGE_OUT_LOOP);
    }

    void AwaitOut()
    {
        if (List.IsCompleteSlide() && List.IsListSlideOut())
            mode.Change(MODE.QUEST_HELPER_TAB_CHANGE);
    }

    void Refill()
    {
        List.UpdateList(SVO.m_HelperListTab);
        List.ListSlideIn();
        mode.Change(MODE.QUEST_HELPER_TAB_CHANGE_IN_LOOP);
    }

    void AwaitIn()
    {
        if (List.IsCompleteSlide() && List.IsListSlideIn())
            mode.Change(MODE.CLICK_INIT);
    }

    void Close()
    {
        slide.Begin();
        List.CloseRq();
        mode.Change(MODE.QUEST_HELPER_LIST_CLOSE_LOOP);
    }

    /// <summary>
    /// Reached when a helper was picked and also when the player goes without one; both lead to the
    /// party. The node is switched off only once the list is out.
    /// </summary>
    void AwaitClosed()
    {
        if (!slide.IsOut(List))
            return;
        List.Node.Active = false;
        mode.Change(MODE.QUEST_PARTY_OPEN_INIT);
    }

    void AskProfile()
    {
        SA.m_ChangeViewLoadingCtrl.OpenRq();
        mode.Change(MODE.QUEST_FRIEND_DETAIL_API_LOOP);
        MemberProxy.GetFriendData(m_ToOpenFriendUserID);
    }

    /// <summary>Without an answer there is nobody to show, and the list stays.</summary>
    void AwaitProfile()
    {
        // The answer is not looked at until the cover is fully open, even if it came sooner. On
        // success the cover stays open beneath the profile and AwaitClosedProfile takes it away;
        // on failure it is closed here.
        if (SA.m_ChangeViewLoadingCtrl.IsOpen())
            mode.Await(MemberProxy.m_GetFriendData, GoToUserInfo, code =>
            {
                SA.m_ChangeViewLoadingCtrl.CloseRq();
                mode.HandleError(code, MODE.CLICK_INIT);
            });
    }

    /// <summary>Takes the header back. Whoever has gone elsewhere from the profile has taken it along.</summary>
    void AwaitClosedProfile()
    {
        // The back key only asks for the closing. While an additive scene is still loaded the
        // header is left alone, and the page takes it back when the count reaches 0.
        if (SA.m_SQManager.AdditiveSceneCount > 0)
            return;
        SVO.m_IsSceneAdditive = false;
        SA.m_SoundManagerCtrl.PlayBGM(QUEST_BGM_NAME);
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        var header = SA.m_HeaderCtrl;
        header.SetTitleName(text_mast_Proxy.Get_string("QUEST_HELPER_SELECT"));
        header.SetActiveCommonObject(true);
        header.SetCallbackReturnButton(onReturn);
        header.SetParent(parts.m_HeaderLayer);
        mode.Change(MODE.CLICK_INIT);
    }

    /// <summary>The profile lies over the list until the player closes it.</summary>
    void GoToUserInfo()
    {
        // The mode changes before the load starts, and the back key is set once the scene is
        // there. If the instance is missing by then, no callback is set.
        mode.Change(MODE.QUEST_FRIEND_DETAIL_DIALOG_OPEN_LOOP);
        SA.m_SQManager.LoadAsyncAdditive(UserInfoArrival.Other(m_ToOpenFriendUserID, followBy: 7, canFollow: false), () =>
        {
            if (SQ_UserInfoPageCtrl.Instance != null)
                SQ_UserInfoPageCtrl.Instance.SetBackKeyCallback(_ => OnCloseHelperDetail());
        });
    }

    void OnCloseHelperDetail() => mode.Change(MODE.QUEST_FRIEND_DETAIL_DIALOG_CLOSE_LOOP);

    void OnHelperTabClickCallback(FavoriteCharaIndex contentID)
    {
        if (!clicks.Take())
            return;
        // Stored before the mode changes, as both ChangeTab and Refill read the tab from SVO.
        SVO.m_HelperListTab = contentID;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_HORIZONTAL_TAB_TAP);
        mode.Change(MODE.QUEST_HELPER_TAB_CHANGE_INIT);
    }

    /// <summary>The person on the open tab comes along.</summary>
    bool OnHelperClickCallback(HelperVO? helper)
    {
        // False tells the list that the tap was not taken, and nothing has changed then. A null
        // helper is a valid choice: it clears the earlier pick, closes the list and returns true,
        // but skips the notes on the person below.
        if (!clicks.Take())
            return false;
        choice.m_SelectHelperVO = helper;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.QUEST_HELPER_LIST_CLOSE_INIT);
        if (helper is null)
            return true;
        // Written into the helper itself, so the tab he was picked from stays with him if the open
        // tab changes later.
        helper.m_HelperFavoriteCharaIndex = SVO.m_HelperListTab;
        SA.m_HadoopLogManager.Add("QUEST_PAGE_CLICK_HELPER", "helper_user_id", $"{helper.user_id}");
        return true;
    }

    void OnHelperDetailButtonClickCallback(HelperVO helper)
    {
        if (!clicks.Take())
            return;
        // The id has to be there before the mode changes, because AskProfile sends it and
        // GoToUserInfo opens the profile with it.
        m_ToOpenFriendUserID = helper.user_id;
        mode.Change(MODE.QUEST_FRIEND_DETAIL_API_INIT);
        SA.m_HadoopLogManager.Add("QUEST_PAGE_CLICK_HELPER_DETAIL", "helper_user_id", $"{helper.user_id}");
    }
}
