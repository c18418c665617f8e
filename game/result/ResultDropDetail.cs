/*
 * Shows details of an item or accessory when its chest is long-pressed on the finished result
 * page. The press fills the dialog and asks for the open mode; Open and Close then start the
 * animations and enter the modes that wait for IsOpen and IsClosed. The dialog is created once in
 * the constructor and filled anew for each press.
 */
using static Tomoshibi.SQ_QuestResultCtrl;

namespace Tomoshibi;

/// <summary>What a thing from a chest is for, told to whoever holds a finger on it once everything has been shown.</summary>
public sealed class ResultDropDetail
{
    readonly SceneModes<MODE> mode;
    readonly ClickLock clicks;
    readonly ItemBoxDialog m_DropItemDialog;

    public ResultDropDetail(SceneModes<MODE> mode, ClickLock clicks, Node dialogs)
    {
        (this.mode, this.clicks) = (mode, clicks);
        m_DropItemDialog = PrefabHolder.InstantiatePrefabTo<ItemBoxDialog>("itembox/ItemBoxDialogPrefab", dialogs);
        m_DropItemDialog.Init(null, null);
    }

    public bool IsOpen => m_DropItemDialog.IsOpen();
    public bool IsClosed => m_DropItemDialog.IsClose();

    public void OnLongPressDropItem(DropItemCtrl chest)
    {
        // The lock is taken last, so a press at the wrong time or on another kind of reward does
        // not use it up. DisplayRewardBase may be null, and the pattern rejects that too.
        if (mode.Now != MODE.INPUT_WAIT_LOOP
            || chest.DisplayRewardBase is not { m_RewardType: RewardType.ITEM or RewardType.ACCESSORY } reward || !clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        if (reward.m_RewardType == RewardType.ITEM)
            m_DropItemDialog.Make(new ItemVO(reward.m_RewardId, reward.reward_type, 0, 0L, 0), false, OnCloseDropItemDialog, null);
        else
        {
            // The accessory is built from its id alone, so GetClientMaster must run after the id
            // is set and before the dialog reads the object.
            var accessory = new AccessoryVO { accessory_id = reward.m_RewardId };
            accessory.GetClientMaster();
            m_DropItemDialog.Make(accessory, OnCloseDropItemDialog);
        }
        mode.Change(MODE.QUEST_RESULT_DROP_DIALOG_OPEN);
    }

    void OnCloseDropItemDialog()
    {
        // A second tap on the close button fails here, so the closing sound and mode change happen
        // once.
        if (!clicks.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CLOSE);
        mode.Change(MODE.QUEST_RESULT_DROP_DIALOG_CLOSE);
    }

    public void Open()
    {
        m_DropItemDialog.OpenRq();
        mode.Change(MODE.QUEST_RESULT_DROP_DIALOG_OPEN_LOOP);
    }

    public void Close()
    {
        m_DropItemDialog.CloseRq();
        mode.Change(MODE.QUEST_RESULT_DROP_DIALOG_CLOSE_LOOP);
    }
}
