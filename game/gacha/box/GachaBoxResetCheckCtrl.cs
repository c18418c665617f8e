namespace Tomoshibi;

/// <summary>Knows whether a box that was just drawn from can make room for the next one, and tells it once while there are prizes left.</summary>
public sealed class GachaBoxResetCheckCtrl
{
    /// <summary>By box: nothing more is to be told while it holds prizes.</summary>
    readonly Dictionary<string, bool> m_BoxGachaTransitionResetFlagList = [];
    GachaGroupVO? m_PreSpinBoxGachaVO;

    public bool IsAllGetBoxItem { get; private set; }
    public bool CanResetPreSpinBoxGacha => m_PreSpinBoxGachaVO is { can_reset_box: true };
    public string GetPreSpinBoxGachaControlId => m_PreSpinBoxGachaVO?.gacha_control_id ?? "";

    /// <summary>The first word about a box counts until <see cref="ResetIdList"/>.</summary>
    public void SetGachaControlId(string id, bool flag) => m_BoxGachaTransitionResetFlagList.TryAdd(id, flag);
    public void SetPreSpinGachaGroupVO(GachaGroupVO group) => m_PreSpinBoxGachaVO = group;
    public void ResetIdList() => m_BoxGachaTransitionResetFlagList.Clear();

    public bool CheckShowBoxGacgaResetDialog(int remainCount)
    {
        IsAllGetBoxItem = false;
        if (m_PreSpinBoxGachaVO is not { } group || group.max_time > 0 && group.current_reset_box_count >= group.max_time
            || remainCount > 0 && m_BoxGachaTransitionResetFlagList.GetValueOrDefault(group.gacha_control_id))
            return false;
        m_BoxGachaTransitionResetFlagList[group.gacha_control_id] = true;
        IsAllGetBoxItem = remainCount < 1;
        return true;
    }

    public void ShowDialog(Action closeCallback)
    {
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "",
            text_mast_Proxy.Get_string(IsAllGetBoxItem ? "GACHA_BOX_RESET_POSSIBLE_TO_BOX_EMPTY" : "GACHA_BOX_RESET_POSSIBLE"),
            center: new("GACHA_CLOSE", closeCallback));
        SA.m_CommonDialogCtrl.SetCenterButtonImage(CommonDialogCtrl.BUTTON_TYPE_WHITE);
    }
}
