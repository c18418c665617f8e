/*
 * Holds what changing the background and changing the costume have in common. A button takes the
 * shared click lock and sets the first mode of its change; OnUpdate passes every mode to both
 * helpers, which have CloseInfo, IsInfoClosed, OpenPage and ReturnToInfo for closing the first
 * page, showing their choice on the same board and coming back.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.CharacterInfo_State_Scene_MoveMode;
using static Tomoshibi.CharacterInfoBoardCtrl;

namespace Tomoshibi;

/// <summary>Another place or other clothes for the viewed person. The first page steps aside for the choice, and comes back after it.</summary>
public sealed class AppearanceChange
{
    readonly SQ_CharacterInfo_InfoBoard board;
    readonly BackgroundChange background;
    readonly CostumeChange costume;

    public AppearanceChange(SQ_CharacterInfo_InfoBoard board)
    {
        this.board = board;
        background = new(board, this);
        // costume is given background, so background must be made first.
        costume = new(board, this, background);
    }

    /// <summary>The first page has opened: what is worn now is what a cancelled change goes back to.</summary>
    public void TakeCharacter()
    {
        background.TakeCharacter();
        costume.TakeCharacter();
    }

    public void OnUpdate(MODE mode)
    {
        background.OnUpdate(mode);
        costume.OnUpdate(mode);
    }

    public void OnChangeBackgroundButton() => Begin(MODE.CHARACTER_INFO_CHANGE_BACKGROUND_CLOSE_INFO_INIT, "CHARACTER_INFO_CLICK_CHANGE_BACKGROUND");
    public void OnChangeCostumeButton() => Begin(MODE.CHARACTER_INFO_CHANGE_COSTUME_CLOSE_INFO_INIT, "CHARACTER_INFO_CLICK_CHANGE_COSTUME");
    public void OnCancelBackgroundButton() => background.OnCancelBackgroundButton();
    public void OnCancelCostumeButton() => costume.OnCancelCostumeButton();

    void Begin(MODE mode, string log)
    {
        if (!Take(SoundManagerCtrl.COMMON_SE_OK))
            return;
        // Stops the impatience during the choice; ReturnToInfo starts it again.
        board.LeaveModeDisable();
        board.m_CharacterInfo_Common.mode = mode;
        SA.m_HadoopLogManager.Add(log, "chara_id", SVO.on_view_chara.chara_id);
    }

    /// <summary>False while something else is under way; else nothing more is taken until the page waits again.</summary>
    internal bool Take(int? sound = null)
    {
        // Shares its lock with IfFree of the first page, so a tap there and one here cannot both
        // count. The sound is played only when the lock was taken, and null means none.
        if (board.m_CharacterInfo_Common.clickLock)
            return false;
        board.m_CharacterInfo_Common.clickLock = true;
        if (sound is { } common)
            SA.m_SoundManagerCtrl.PlayCommonSE(common);
        return true;
    }

    internal void CloseInfo(CharacterInfo_State_Scene_MoveMode next, MODE waiting)
    {
        board.m_CharacterInfoBoardCtrl.CloseRq();
        board.characterInfoSubMenuCtrl.CloseRq();
        board.m_CharacterInfoUnderLeftObjects.CloseRq();
        board.m_CharacterInfo_Common.sceneMovemode = next;
        // The waiting mode should ask IsInfoClosed before it opens anything, since these are only
        // requests to close.
        board.m_CharacterInfo_Common.mode = waiting;
    }

    internal bool IsInfoClosed =>
        board.m_CharacterInfoBoardCtrl.IsClose() && board.characterInfoSubMenuCtrl.IsClose() && board.m_CharacterInfoUnderLeftObjects.IsClose();

    internal void OpenPage(StatusType page, [TextKey] string titleKey, MODE waiting)
    {
        board.m_CharacterInfoBoardCtrl.ChangeInformation(page);
        board.m_CharacterInfoBoardCtrl.OpenRq();
        board.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(titleKey));
        board.m_CharacterInfo_Common.mode = waiting;
    }

    internal void ReturnToInfo()
    {
        OpenPage(StatusType.Info, "CHARACTER_INFO_TOP", MODE.INPUT_WAIT_INIT);
        board.characterInfoSubMenuCtrl.Node.Active = true;
        board.characterInfoSubMenuCtrl.OpenRq();
        board.LeaveModeEnable();
        // Needed for the first page to work as before: its view button ignores taps unless
        // sceneMovemode is SCENE_MOVEMODE_CHARA_INFO.
        board.m_CharacterInfo_Common.sceneMovemode = SCENE_MOVEMODE_CHARA_INFO;
    }
}
