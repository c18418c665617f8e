/*
 * Holds the hard ways to another scene, for the title, a forced jump and a battle retry. They
 * share ResetBeforeChangeScene; the first two then load behind the curtain, while the retry loads
 * directly.
 */
namespace Tomoshibi;

public sealed partial class SQManager
{
    /// <summary>Closes everything that lies over the scenes. A load in flight is abandoned.</summary>
    public void ResetBeforeChangeScene()
    {
        // Ends a running CoLoadSceneAsync, but the ids that ChangeSQ wrote for it stay.
        StopAllRoutines();
        SA.m_CommonDialogCtrl.CloseRq();
        SA.m_APILoadingCtrl.CloseRq();
        SA.m_TipLoadingCtrl.CloseRq();
        // Must come before CloseRq, since Close would otherwise run the callback of the page that
        // is being left.
        SA.m_CommonMenuCtrl.SetCallbackClose(null);
        SA.m_CommonMenuCtrl.CloseRq();
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(false);
        SA.m_AndroidBackKeyCtrl.ClearBackKeyCallback();
    }

    public void ReturnTitle()
    {
        ResetBeforeChangeScene();
        GlimmetAPIProxy.Forget();
        SA.m_APIErrorDialogCtrl.Forget();
        BehindCurtain(() =>
        {
            if (SA.m_TutorialManager != null)
                SA.m_TutorialManager.ResetTutorialTapIconParent();
            LoadAsync(SQ.GAME_START, null);
            // IsAssetbundleLoadStop spares GAME_START, so the load above doesn't stop the bundle
            // queue.
            SA.m_Adx2Manager.StopLoad();
            SA.m_SoundManagerCtrl.UnloadAtLoadError();
            SA.m_AssetBundleManager.mfResetStatusAtFirst();
            SA.m_PhotonNetworkCtrl.Disconnect(null);
            SA.m_CommonCanvasCtrl.SetFade2DOut();
        });
    }

    /// <summary>A jump that a page of the game asks for.</summary>
    public void LoadForce(SQ sq)
    {
        // Tested before the reset, so an unknown id closes nothing.
        if (!IsKnown(sq))
            return;
        ResetBeforeChangeScene();
        BehindCurtain(() =>
        {
            SA.m_CommonCanvasCtrl.SetFade2DOut();
            LoadAsync(sq, null);
        });
    }

    public void ReLoadForBattleRetry()
    {
        ResetBeforeChangeScene();
        Load(SQ.BATTLE, null);
    }

    static void BehindCurtain(Action change)
    {
        // With the curtain already down, the change runs at once.
        if (SA.m_ChangeViewLoadingCtrl.IsOpen())
            change();
        else
            SA.m_ChangeViewLoadingCtrl.OpenRq(change);
    }
}
