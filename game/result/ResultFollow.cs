/*
 * Offers to follow the helper of the battle, sends the request and confirms its success. Offer
 * opens the dialog or goes on to completion; an accepted offer leads through FOLLOW_API_INIT to
 * Follow, Await and Tell. Refusal, success and a blocked follow all end in the same completion
 * mode, so the result flow goes on whatever the answer.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>Whoever was helped may follow his helper.</summary>
public sealed class ResultFollow(SceneModes<MODE> mode, ClickLock m_ClickLock, FollowDialogCtrl m_FollowDialogCtrl)
{
    public void Offer()
    {
        // Both are needed: the server's permission, and a helper, whose user id and name are read
        // later without a null check.
        if (!SVO.m_QuestRegisterResponseVO.helper_can_follow || SVO.battle_helper is null)
        {
            mode.Change(MODE.QUEST_RESULT_COMPLETION_INIT);
            return;
        }
        mode.Change(MODE.FOLLOW_DIALOG_LOOP);
        m_FollowDialogCtrl.Node.Active = true;
        m_FollowDialogCtrl.Init(OnFollowDialogButton, OnFollowConfirmationDialogButton, true);
        // Frees the lock so that the dialog's buttons can take it; Answer returns without effect
        // while it is held.
        m_ClickLock.IsOn = false;
    }

    public void Follow() => mode.Call(MODE.FOLLOW_API_LOOP, static () => FollowProxy.Follow(SVO.battle_helper!.user_id, (int)FollowProxy.FollowBy.Helper));

    /// <summary>Whoever wants his peace is left alone; the result is safe in any case.</summary>
    public void Await() =>
        mode.Await(FollowProxy.m_Follow, Tell,
            code => mode.HandleError(code, code == "errors.follow.blocked" ? MODE.QUEST_RESULT_COMPLETION_INIT : MODE.FOLLOW_API_INIT,
                () => mode.Change(MODE.QUEST_RESULT_COMPLETION_INIT)));

    void OnFollowDialogButton() => Answer(MODE.FOLLOW_API_INIT);
    void OnFollowConfirmationDialogButton() => Answer(MODE.QUEST_RESULT_COMPLETION_INIT);

    /// <summary>
    /// Shared by both buttons. Only the tap that gets the lock closes the dialog and sets the mode,
    /// so yes and no can't both take effect.
    /// </summary>
    void Answer(MODE next)
    {
        if (!m_ClickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
        m_FollowDialogCtrl.CloseRq(null);
        mode.Change(next);
    }

    /// <summary>
    /// Entered on success. The flow then rests in the dialog mode until the close button's callback
    /// moves it to completion.
    /// </summary>
    void Tell()
    {
        mode.Change(MODE.FOLLOW_COMPLETION_DIALOG_LOOP);
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, text_mast_Proxy.Get_string("TEXT_FINISHED"),
            text_mast_Proxy.Format("QUEST_RESULT_HELPER_FOLLOW_COMPLETE", SVO.battle_helper!.user_name.ToPlain()),
            center: MessageDialog.Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CLOSE, () => mode.Change(MODE.QUEST_RESULT_COMPLETION_INIT)));
        SA.m_CommonDialogCtrl.SetNeedsPlayOpenSE(false);
    }
}
