/*
 * Opens the dialog that describes a quest, in one form for rooms and another for the rest. Both
 * forms are loaded once and kept hidden, and a click puts the fitting one into shown, which Close
 * and AwaitOpen then work on. OnQuestInfoButtonClickCallback needs Load to have finished, and
 * AwaitOpen needs a dialog in shown.
 */
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>All about a quest before the player decides.</summary>
public sealed class QuestPageInfo(SceneModes<MODE> mode, ClickLock clicks, QuestPageParts parts, QuestPageChoice choice, QuestPageRaces races)
{
    QuestInfoDialogCtrl? m_QuestInfoDialogCtrl, m_ContinualQuestInfoDialogCtrl, shown;

    public bool IsLoaded => m_QuestInfoDialogCtrl != null && m_ContinualQuestInfoDialogCtrl != null;

    public void Load()
    {
        if (IsLoaded)
            return;
        Load("QuestInfo/QuestInfoDialogPrefab", dialog => m_QuestInfoDialogCtrl = dialog);
        Load("QuestInfo/ContinualQuestInfoDialogPrefab", dialog => m_ContinualQuestInfoDialogCtrl = dialog);
    }

    void Load(string template, Action<QuestInfoDialogCtrl> take) => ResourceUtil.LoadUIPrefab(template, loaded =>
    {
        var dialog = Node.Copy(loaded!, parts.m_DialogLayer).GetInChildren<QuestInfoDialogCtrl>()!;
        dialog.Init(null, () => dialog.CloseRq(null), false);
        dialog.SetOuterDialogCallback(() => dialog.CloseRq(null));
        dialog.Node.Active = false;
        take(dialog);
    });

    public void OnQuestInfoButtonClickCallback(string eventType, QuestVO quest)
    {
        // The lock is taken first, so a second tap does nothing. When races shows its own
        // information, the common dialogs stay shut and the mode is left to races.
        if (!clicks.Take() || races.ShowInfo(eventType, quest))
            return;
        shown = choice.IsRoom ? m_ContinualQuestInfoDialogCtrl! : m_QuestInfoDialogCtrl!;
        shown.Node.Active = true;
        shown.SetCoopPlayableCharaButtonCallback(eventType == OutGameConst.EVENT_TYPE_COOP ? races.OpenPvpInfoDialog : null);
        shown.SetDisplay(quest, QuestPageStart.IsActPointCampaign(choice.RunningChapter));
        shown.OpenRq(null);
        // This loading cover stays up until AwaitOpen sees the dialog open, closes it and moves on
        // to CLICK_INIT.
        SA.m_APILoadingCtrl.OpenRq();
        mode.Change(choice.IsRoom ? MODE.CONTINUAL_QUEST_INFO_OPEN_LOOP : MODE.QUEST_INFO_OPEN_LOOP);
    }

    /// <summary>What happens to a room is not said over it.</summary>
    public void Close()
    {
        races.CloseInfo();
        if (shown is { Node.Active: true } && !shown.IsClose())
            shown.CloseRq(null);
    }

    public void AwaitOpen()
    {
        if (!shown!.IsOpen())
            return;
        SA.m_APILoadingCtrl.CloseRq();
        mode.Change(MODE.CLICK_INIT);
    }
}
