using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>The categories of missions; that of limited ones is there only while such missions are.</summary>
public sealed class DailyMissionCategoryTabCtrl : CommonTabListBaseCtrl
{
    Func<MissionCategory, bool>? m_ButtonClickCallBack;

    /// <param name="callback">False while something else is under way: the tab stays as it is.</param>
    public void Init(MissionCategory selected, Func<MissionCategory, bool> callback)
    {
        m_ButtonClickCallBack = callback;
        List<string> texts = [text_mast_Proxy.Get_string("DAILY_MISSION_NORMAL_TEXT"),
            text_mast_Proxy.Get_string("DAILY_MISSION_EVENT_TEXT"), text_mast_Proxy.Get_string("DAILY_MISSION_TITLE_TEXT")];
        if (SVO.event_achievement_list.Exists(static list => list is { mission_category: MissionCategory.AWAKE,
            tab_category: not eDailyMission_TabCategory.ALL }))
            texts.Add(text_mast_Proxy.Get_string("DAILY_MISSION_LIMITED_TEXT"));
        Init(texts, (int)selected, OnClickButton);
    }

    void OnClickButton(int index)
    {
        if (m_ButtonClickCallBack?.Invoke((MissionCategory)index) != true)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TAB_TAP);
        ChangeSelectedTab(index);
    }

    /// <summary>Nothing happens for a category without a tab.</summary>
    public void SetShowFlowerMark(MissionCategory category, bool isShow)
    {
        foreach (var tab in m_TabButtonList.Where(tab => tab.m_Index == (int)category))
            tab.SetUpdateMarkActive(isShow);
    }
}
