namespace Tomoshibi;

/// <summary>Where an item can be had, told in the shared dialog.</summary>
public sealed class DropLocationListDialog : Component
{
    const int MostNamed = 5;

    DropLocationVO m_DropLocationVO = new();
    Action? m_GoToQuestPageCallback, m_GoToRequestPageCallback, m_CloseButtonCallback;
    bool isOpen;

    /// <summary>The item whose places are known.</summary>
    public string DropID => m_DropLocationVO.drop_id;
    public bool IsOpen() => isOpen;
    public bool IsClose() => !isOpen;

    public void Init(Action? goToQuestPageCallback, Action? goToRequestPageCallback) => (m_GoToQuestPageCallback, m_GoToRequestPageCallback) = (goToQuestPageCallback, goToRequestPageCallback);
    public void SetCloseButtonCallback(Action? callback) => m_CloseButtonCallback = callback;
    public void UpdateScrollList(DropLocationVO locations) => m_DropLocationVO = locations;

    public void OpenRq(Action? callback)
    {
        isOpen = true;
        var quests = m_DropLocationVO.drop_quest_location_list ?? [];
        var way = quests.Count > 0 ? m_GoToQuestPageCallback : m_DropLocationVO.drop_request_location_list is { Count: > 0 } ? m_GoToRequestPageCallback : null;
        var names = quests.Select(static place => battle_quest_mast_Proxy.Get_battle_quest_VO_From_id(place.chapter_id, place.quest_id)?.quest_name).Distinct().Take(MostNamed);
        MessageDialog.Open(CommonDialogCtrl.TYPE_MIDDLE, text_mast_Proxy.Get_string("DROP_LOCATION_DIALOG_TITLE"), way is null ? text_mast_Proxy.Get_string("DROP_LOCATION_NO_LOCATION") : string.Join('\n', names),
            left: MessageDialog.Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CLOSE, m_CloseButtonCallback),
            right: way is null ? null : MessageDialog.Closing("DROP_LOCATION_TRANSITION_BUTTON", SoundManagerCtrl.COMMON_SE_OK, way));
        callback?.Invoke();
    }

    public void CloseRq(Action? callback)
    {
        isOpen = false;
        callback?.Invoke();
    }
}
