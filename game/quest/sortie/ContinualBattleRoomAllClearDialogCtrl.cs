namespace Tomoshibi;

/// <summary>The certificate of a room that is won.</summary>
public sealed class ContinualBattleRoomAllClearDialogCtrl : BaseUI
{
    public bool IsLoadFinish { get; private set; }

    public void Init(string event_id, ContinualBattleRoomVO record, Action? onNextClickCB) => IsLoadFinish = true;
    public void SetButtonNextCallBack(Action? callback) { }
    public void IconDestroy() { }
}
