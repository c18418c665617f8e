/*
 * Asks whether the viewed person should become the main favourite, and tells the server if so.
 * Wire ties the dialog buttons to the two answers; after that OnUpdate moves through asking,
 * closing and calling by way of the shared mode. The answer is kept in m_IsSetFavorite while the
 * dialog closes, and the call goes out only after it has closed. Thank and Refuse end the call and
 * clear the answer.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfoDialogParent;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>Makes the viewed person the one who waits at home.</summary>
public sealed class CharacterInfoFavorite(SQ_CharacterInfo_InfoBoard board, CharacterInfoIdle idle)
{
    bool m_IsSetFavorite;

    CharacterInfoDialogParent Host => board.m_characterInfoDialogParent;
    MODE Mode { set => board.m_CharacterInfo_Common.mode = value; }

    public void Wire()
    {
        Host.characterFavoriteDialogCtrl.SetButtonCallback(() => board.IfFree(OnSetFavoriteButtonYes), () => board.IfFree(OnSetFavoriteButtonNo));
        // This dialog only states that the person is the favourite already, so its one button
        // counts as "no" and nothing is sent.
        Host.characterFavoriteConfirmDialogCtrl.SetButtonCallback(() => board.IfFree(OnSetFavoriteButtonNo));
    }

    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.SET_FAVORITE_DIALOG_OPEN_INIT: Ask(); break;
            case MODE.SET_FAVORITE_DIALOG_OPEN_LOOP when Host.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.SET_FAVORITE_API_INIT:
                // The dialog is gone by now, so an error recovers to the waiting page and not to
                // the question.
                board.Modes.Call(MODE.SET_FAVORITE_API_LOOP,
                    static () => CharaProxy.SetFavorite(SVO.on_view_chara.chara_group_id, FavoriteCharaIndex.MAIN), recover: MODE.INPUT_WAIT_INIT);
                break;
            case MODE.SET_FAVORITE_API_LOOP: board.Modes.Await(CharaProxy.m_SetFavorite, Thank, Refuse); break;
            case MODE.SET_FAVORITE_DIALOG_CLOSE_INIT:
                Host.CloseRq();
                // Taps beside the dialog must not answer it again while it closes.
                Host.m_OuterDialogButton.SetOnPointerClickCallback(null);
                Mode = MODE.SET_FAVORITE_DIALOG_CLOSE_LOOP;
                break;
            // "Yes" left true and goes on to the call; "no" left false and goes straight back to
            // waiting for input.
            case MODE.SET_FAVORITE_DIALOG_CLOSE_LOOP when Host.IsClose(): Mode = m_IsSetFavorite ? MODE.SET_FAVORITE_API_INIT : MODE.INPUT_WAIT_INIT; break;
        }
    }

    void Ask()
    {
        // Without a main favourite the left side is null, the comparison fails and the ordinary
        // question is asked.
        var type = SVO.user_data.favorite.Main?.chara_id == SVO.on_view_chara.chara_id ? DialogType.FavoriteConfirm : DialogType.Favorite;
        if (type == DialogType.FavoriteConfirm)
            Host.characterFavoriteConfirmDialogCtrl.Setup(SVO.chara_list.favorite_chara_id);
        else
            Host.characterFavoriteDialogCtrl.Setup(SVO.chara_list.favorite_chara_id, SVO.on_view_chara.chara_id, FavoriteCharaIndex.MAIN);
        board.OpenDialog(type, () => board.IfFree(OnSetFavoriteButtonNo), isClosedOutside: type == DialogType.FavoriteConfirm);
        Mode = MODE.SET_FAVORITE_DIALOG_OPEN_LOOP;
    }

    void OnSetFavoriteButtonYes() => Close(true, COMMON_SE_DECIDE);
    void OnSetFavoriteButtonNo() => Close(false, COMMON_SE_CANCEL);

    void Close(bool isSet, int sound)
    {
        m_IsSetFavorite = isSet;
        SA.m_SoundManagerCtrl.PlayCommonSE(sound);
        Mode = MODE.SET_FAVORITE_DIALOG_CLOSE_INIT;
    }

    void Thank()
    {
        board.characterInfoSubMenuCtrl.SetActiveFavoriteButton(true);
        // Must come before the voice: it resets m_IsOpenVoiceWindow, which PlayVoiceWithWindow
        // sets, and without that flag the idle check wouldn't close the balloon.
        idle.LeaveModeEnable();
        m_IsSetFavorite = false;
        idle.PlayVoiceWithWindow(OutGameConst.infoBoardFavoriteButtonVoiceKey);
        Mode = MODE.INPUT_WAIT_INIT;
    }

    /// <summary>The next question starts anew.</summary>
    void Refuse(string code)
    {
        m_IsSetFavorite = false;
        board.m_CharacterInfo_Common.HandleError(code);
    }
}
