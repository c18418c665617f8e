/*
 * Shows the dialog with the best players of a race, for both kinds of race: each caller passes the
 * mode that is to follow. The order is load, wait for pictures, open, cheer, and after closing
 * Hide. The dialog has two views, and the player's taps or the back key lead from the first to the
 * second and then out.
 */
using static Tomoshibi.SQ_QuestResultCtrl;
using VIEW_STATE = Tomoshibi.PvpTopPlayerDialogPrefabCtrl.VIEW_STATE;

namespace Tomoshibi;

/// <summary>After a race: who was best at what. The winner cheers.</summary>
public sealed class ResultTopPlayers(SceneModes<MODE> mode, ResultPace pace, QuestResultScreenCtrl screen, Node dialogs)
{
    /// <summary>
    /// Null until LoadPvpTopPlayerPrefab has run; the other methods rely on that.
    /// </summary>
    PvpTopPlayerDialogPrefabCtrl m_PvpTopPlayerDialogPrefabCtrl = null!;

    public void LoadPvpTopPlayerPrefab(MODE next)
    {
        m_PvpTopPlayerDialogPrefabCtrl = PrefabHolder.InstantiatePrefabTo<PvpTopPlayerDialogPrefabCtrl>("QuestResult/Pvp/PvpTopPlayerDialogPrefab", dialogs);
        m_PvpTopPlayerDialogPrefabCtrl.Node.Active = false;
        m_PvpTopPlayerDialogPrefabCtrl.Init(PvpTopPlayerDialogOnNextCallBack);
        // The back key does the same as a tap on the dialog. The callback is removed when the
        // second view closes.
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(PvpTopPlayerDialogOnNextCallBack);
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(next);
    }

    public void AwaitPictures(MODE next)
    {
        if (!m_PvpTopPlayerDialogPrefabCtrl.IsLoadComplete)
            return;
        SA.m_APILoadingCtrl.CloseRq();
        // Only the first in the list gets a voice; with an empty list none is loaded, and the next
        // mode passes on at once if no other sound is loading.
        if (PvpTopPlayerDialogPrefabCtrl.GetOrderList() is [var winner, ..])
            LoadVoice(winner.chara_id);
        mode.Change(next);
    }

    public void Open(MODE next)
    {
        m_PvpTopPlayerDialogPrefabCtrl.Node.Active = true;
        m_PvpTopPlayerDialogPrefabCtrl.OpenRq(null);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
        mode.Change(next);
    }

    public void Cheer(MODE next)
    {
        if (!m_PvpTopPlayerDialogPrefabCtrl.IsOpenFirst)
            return;
        // Frees the click lock, without which the dialog would ignore taps.
        pace.Listen();
        SA.m_SoundManagerCtrl.StopAllVoice();
        SA.m_SoundManagerCtrl.PlayVoice(OutGameConst.missionClearVoiceKey, 1f, 1f);
        screen.ClearPose();
        mode.Change(next);
    }

    public bool IsClosed => m_PvpTopPlayerDialogPrefabCtrl.IsClose();

    public void Hide() => m_PvpTopPlayerDialogPrefabCtrl.Node.Active = false;

    /// <summary>The next view, then the way out.</summary>
    void PvpTopPlayerDialogOnNextCallBack()
    {
        if (pace.m_ClickLock.IsOn)
            return;
        // A tap counts only when a view stands still: in the first view once it is open, in the
        // second once its loop has begun. Taps during the change between them do nothing.
        if (m_PvpTopPlayerDialogPrefabCtrl is { ViewState: VIEW_STATE.FIRST_VIEW, IsOpenFirst: true })
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            m_PvpTopPlayerDialogPrefabCtrl.ViewState = VIEW_STATE.SECOND_VIEW_START;
        }
        else if (m_PvpTopPlayerDialogPrefabCtrl.ViewState == VIEW_STATE.SECOND_VIEW_LOOP && m_PvpTopPlayerDialogPrefabCtrl.IsOpen())
        {
            // The lock stays on while the dialog closes, so a further tap can't close it twice.
            // The steps after the dialog release it.
            pace.m_ClickLock.IsOn = true;
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
            m_PvpTopPlayerDialogPrefabCtrl.CloseRq(null);
            SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(PvpTopPlayerDialogOnNextCallBack);
        }
    }
}
