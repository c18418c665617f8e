/*
 * Narrows the chapter list to one type of event and adds a button for clearing all. A chapter
 * without an event row is left out.
 */
namespace Tomoshibi;

/// <summary>The chapters whose fights are fought one after the other.</summary>
public sealed class ContinualBattleRoomChapterListDebugCtrl : BattleChapterListDebugCtrl
{
    [Wired] ButtonCtrl m_AllClear = null!;

    protected override bool IsListed(battle_chapter_mast_VO chapter) =>
        event_control_mast_Proxy.GetEventControlMastFromChapterId(chapter.chapter_id)?.event_type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;

    /// <summary>
    /// The inherited Init with one argument fills the list, too, but doesn't bind the button.
    /// </summary>
    public void Init(Action<string> callback, Action allClearAction)
    {
        m_AllClear.SetOnPointerClickCallback(allClearAction);
        Init(callback);
    }

    public void SetAllClearActive(bool isActive) => m_AllClear.Node.Active = isActive;
}
