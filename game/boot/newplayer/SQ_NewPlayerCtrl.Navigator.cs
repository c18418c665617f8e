/*
 * Loads the guide's scene on top of this one and leads it through a talk. LoadNavigator and
 * TakeNavigator run before the progress is looked at; later LetNavigatorSpeak notes the message
 * and the mode to follow, waits for a free screen, and the talk then opens, advances by taps and
 * closes. m_NaviCtrl must be set before a talk begins, as the talk's steps use it without a check.
 */
using static Tomoshibi.SQ_TutorialNavigatorCtrl;

namespace Tomoshibi;

// The guide who greets a new player.
public sealed partial class SQ_NewPlayerCtrl
{
    const int BehindDialogs = -3;

    /// <summary>Follows when the guide has spoken.</summary>
    MODE m_AfterNavigator;

    void LoadNavigator()
    {
        m_ProcessStatus = Progress;
        // Past this step no talk is left, so the guide isn't loaded and m_NaviCtrl stays null.
        if (m_ProcessStatus > (int)MemberProxy.TutorialStatus.FINISH_BATTLE_INTRODUCTION_MESSAGE)
        {
            m_Mode.Change(MODE.CHECK_STATUS_INIT);
            return;
        }
        m_Mode.Change(MODE.TUTORIAL_NAVI_LOAD_LOOP);
        if (SA.m_TutorialManager == null)
            TutorialManager.LoadUIPrefab(Node);
        SA.m_SQManager.LoadAsyncAdditive(SQ.TUTORIAL_NAVIGATOR, null);
    }

    void TakeNavigator(SQ_TutorialNavigatorCtrl navigator)
    {
        m_NaviCtrl = navigator;
        navigator.SetBGLayer("Default", BehindDialogs);
        navigator.SetBGActive(true);
        SA.m_ChangeViewLoadingCtrl.CloseRq(null);
        m_Mode.Change(MODE.CHECK_STATUS_INIT);
    }

    /// <summary>Waits until the screen is free for the guide.</summary>
    void LetNavigatorSpeak(MESSAGE_TYPE type, MODE next)
    {
        (m_NaviMessageType, m_AfterNavigator) = (type, next);
        // CLOSE_WAIT goes on to this mode once IsScreenFree holds.
        m_CloseCompMode = MODE.TUTORIAL_NAVI_OPEN_INIT;
        m_Mode.Change(MODE.CLOSE_WAIT);
    }

    void OpenNavigator()
    {
        m_NaviCtrl!.MessageSetup(m_NaviMessageType);
        m_NaviCtrl.SetOnTouchScreenCallback(OnClickTutorialNavi);
        m_NaviCtrl.UIOpenRq();
        m_Mode.Change(MODE.TUTORIAL_NAVI_OPEN_LOOP);
    }

    void Speak()
    {
        m_NaviCtrl!.NextMessage();
        m_Mode.Change(MODE.TUTORIAL_NAVI_LOOP);
    }

    public void OnClickTutorialNavi()
    {
        // Taps during the opening or closing movement are dropped, or they would skip a message or
        // close twice.
        if (m_Mode.Now != MODE.TUTORIAL_NAVI_LOOP)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        if (IsExistNextMessage())
            m_NaviCtrl!.NextMessage();
        else
            m_Mode.Change(MODE.TUTORIAL_NAVI_CLOSE_INIT);
    }

    void CloseNavigator()
    {
        m_NaviCtrl!.UICloseRq();
        if (m_NaviMessageType != MESSAGE_TYPE.INTRODUCTION)
            SA.m_ChangeViewLoadingCtrl.OpenRq(null);
        m_Mode.Change(MODE.TUTORIAL_NAVI_CLOSE_LOOP);
    }

    void GoOnAfterNavigator()
    {
        if (m_NaviMessageType != MESSAGE_TYPE.INTRODUCTION)
        {
            // Leaves the mode as it is, so Update asks again in the next frame. The guide's
            // background goes only when the loading screen hides the change; after the
            // introduction it stays.
            if (!SA.m_ChangeViewLoadingCtrl.IsOpen())
                return;
            m_NaviCtrl!.SetBGActive(false);
        }
        m_Mode.Change(m_AfterNavigator);
    }
}
