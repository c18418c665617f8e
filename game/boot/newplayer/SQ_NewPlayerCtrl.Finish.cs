/*
 * Picks the scene that follows and covers the screen on the way there. ChooseNextScene and
 * ForgetLists both end in CLOSE_INIT, where CoverScreen asks for a loading screen. Once
 * IsScreenCovered holds, Leave goes to the sound check, to Finish or straight to the next scene,
 * and the sound check passes through ReloadLists before that scene loads. The steps hand over
 * through m_ProcessStatus, m_IsTutorialSkip and m_NextTutorialScene, and Update runs them as their
 * modes come up.
 */
using static Tomoshibi.MemberProxy;

namespace Tomoshibi;

// Where the player goes from here.
public sealed partial class SQ_NewPlayerCtrl
{
    void ChooseNextScene()
    {
        m_IsTutorialFinishFromBattle = false;
        m_IsTutorialSkip = IsFinished;
        if (!m_IsTutorialSkip)
            m_NextTutorialScene = m_ProcessStatus == (int)TutorialStatus.FINISH_BATTLE_TUTORIAL ? SQ.GACHA : SQ.QUEST_PAGE;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    void ForgetLists()
    {
        SVO.m_CallAccessoryProxyList = SVO.m_CallCharaProxyList = SVO.m_CallItemBoxProxyList = SVO.m_CallPartyProxyList = false;
        m_Mode.Change(MODE.CLOSE_INIT);
    }

    void CoverScreen()
    {
        if (m_ProcessStatus > (int)TutorialStatus.FINISH_BATTLE_TUTORIAL)
        {
            SA.m_ChangeViewLoadingCtrl.OpenRq(null);
            OutGameUtility.OffIncrementalCallApi();
        }
        else
        {
            SA.m_ChangeViewLoadingCtrl.CloseRq(null);
            SA.m_TipLoadingCtrl.SetTipsIdForTutorial(m_ProcessStatus == (int)TutorialStatus.FINISH_BATTLE_TUTORIAL ? FirstDrawTip : FirstBattleTip);
            SA.m_TipLoadingCtrl.OpenRqExceptSetTips();
        }
        m_Mode.Change(MODE.CLOSE_LOOP);
    }

    /// <summary>
    /// Has to ask about the screen that CoverScreen opened. That method chooses by m_ProcessStatus
    /// and this one by Progress, so both must lie on the same side of FINISH_BATTLE_TUTORIAL.
    /// </summary>
    static bool IsScreenCovered => Progress > (int)TutorialStatus.FINISH_BATTLE_TUTORIAL ? SA.m_ChangeViewLoadingCtrl.IsOpen() : SA.m_TipLoadingCtrl.IsOpen();

    void Leave() => m_Mode.Change(
        m_NextTutorialScene == SQ.GACHA && SA.m_AssetBundleManager.LoadMode == AssetBundleManager.enLoadMode.SERVER_ASSETBUNDLE ? MODE.SOUND_FILE_CHECK_INIT
        : m_IsTutorialSkip ? MODE.FINISH : MODE.NEXT_TUTORIAL);

    /// <summary>The draw's sounds come from the server.</summary>
    void CheckSounds()
    {
        SA.m_SoundManagerCtrl.PlayBGM(BGM_NAME);
        // The mode changes before the routine starts, so that the change made by its last callback
        // can't be overwritten here. Update has no case for this mode and just waits.
        m_Mode.Change(MODE.SOUND_FILE_CHECK_LOOP);
        StartRoutine(SA.m_Adx2Installer.CoCheckFiles(error =>
        {
            if (error == APIErrorDialogCtrl.ERROR_CODE_TIMEOUT)
                m_Mode.HandleError(error, _ => SA.m_Adx2Installer.Retry());
            else
                m_Mode.HandleError(APIErrorDialogCtrl.ERROR_CODE_NETWORK, _ => SA.m_Adx2Installer.Retry(), error ?? "");
        }, () => m_Mode.Change(MODE.ASSET_BUNDLE_LIST_RELOAD_INIT)));
    }

    void ReloadLists()
    {
        SA.m_AssetBundleManager.InitAssetbundleList();
        // Emptied lists come back only for a version that isn't known yet.
        SA.m_AssetBundleManager.mfAssetBundleDownlodedListClear();
        SA.m_AssetBundleManager.mfUpdateAssetVersion();
        m_Mode.Change(MODE.ASSET_BUNDLE_LIST_RELOAD_LOOP);
    }

    void Finish()
    {
        var lastLogin = TimeUtil.UnixTimeToDateTime(SVO.user_data.last_login_time) + Clock.Zone.GetUtcOffset(Clock.UtcNow);
        // A last login on 31 January at 17:00 UTC, in a zone nine hours ahead, falls on 1 February
        // and stores 2. Coming from the battle stores 0, which equals no month.
        Preferences.Set(OutGameConst.key_LastLoginMonth, m_IsTutorialFinishFromBattle ? 0 : lastLogin.Month);
        GoTo(SQ.DATA_LOAD);
    }
}
