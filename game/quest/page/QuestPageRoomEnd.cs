/*
 * Shows the closing dialog of a continual battle room and notes that its event has been seen. Load
 * fills the dialog, Open starts it, OnNext reacts to the player's tap, and Close and AwaitClosed
 * clear it away before clicks are allowed again.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>Who has done most once every battle of a room is won.</summary>
public sealed class QuestPageRoomEnd(SceneModes<MODE> mode, QuestPageParts parts, QuestPageChoice choice)
{
    ContinualBattleRoomAllClearDialogCtrl Dialog => parts.m_ContinualBattleDialogCtrl;

    public void Load()
    {
        // Without a room there is nothing to show, so the page goes straight back to taking
        // clicks.
        if (SVO.continual_battle_room is not { } room)
        {
            mode.Change(MODE.CLICK_INIT);
            return;
        }
        Dialog.Node.Active = true;
        Dialog.Init(choice.m_SelectQuestListVO?.event_id ?? "", room, OnNext);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_INIT);
    }

    public void Open()
    {
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_OPEN_LOOP);
        Dialog.OpenRq(RememberView);
    }

    public void Close()
    {
        Dialog.CloseRq(null);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_LOOP);
    }

    public void AwaitClosed()
    {
        if (!Dialog.IsClose())
            return;
        // The icons go after the closing movement, or they would vanish while still in view.
        Dialog.IconDestroy();
        Dialog.Node.Active = false;
        mode.Change(MODE.CLICK_INIT);
    }

    void OnNext()
    {
        // Taps during the movement are dropped, as no click lock is used here.
        if (!Dialog.IsOpen())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        mode.Change(MODE.CONTINUAL_BATTLE_ROOM_MVP_CHARA_DIALOG_CLOSE_INIT);
    }

    /// <summary>Events that are over make room in the list.</summary>
    void RememberView()
    {
        // With "a,b" stored, c on show and a no longer among the event chapters, "b,c" is written.
        // An event seen twice is kept once.
        var seen = PlayerPrefsEx.GetString(OutGameConst.key_ViewContinualBattleRoomAllClearDialog, "").Split(',')
            .Append(choice.m_SelectQuestListVO?.event_id ?? "").Distinct().Where(static id => SVO.event_chapters.Exists(entry => entry.event_id == id));
        PlayerPrefsEx.SetString(OutGameConst.key_ViewContinualBattleRoomAllClearDialog, string.Join(',', seen));
        PlayerPrefsEx.Save();
    }
}
