namespace Tomoshibi;

public sealed partial class cDailyMissionUICtrl
{
    /// <summary>As they stand, from the upper one down.</summary>
    readonly List<MissionEntry> m_Entries = [];

    /// <summary>Whose reward was taken a moment ago: its row stamps the mark when it is filled the next time.</summary>
    public string RequestReceivedAchievementId { get; set; } = "";

    public List<string> ReceivePossibleIdDailyList =>
        [.. m_Entries.Where(static entry => entry is { Daily: not null, IsReceivable: true }).Select(static entry => entry.Id)];
    public List<string> ReceivePossibleIdAchieveList =>
        [.. m_Entries.Where(static entry => entry is { Achievement: not null, IsReceivable: true }).Select(static entry => entry.Id)];

    internal IEnumerable<cDailyMissionContentCtrl> m_ContentControllers =>
        m_DailyMissionContentInfiniteScroll.m_ItemList.Select(static row => row.Get<cDailyMissionContentCtrl>()!);
    internal IReadOnlyList<MissionEntry> Entries => m_Entries;

    /// <summary>What can be received, what is under way, what is done; daily missions first within each. Series show only the step that matters.</summary>
    public void UpdateList(DailyMissionListVO? daily, IEnumerable<AchievementListVO> achievements)
    {
        m_Entries.Clear();
        m_Entries.AddRange((daily?.mission_list ?? []).Select(static mission => new MissionEntry(mission, null))
            .Concat(achievements.SelectMany(static list => list.GetSortAchieveList(false)).Select(static achievement => new MissionEntry(null, achievement)))
            .OrderBy(static entry => entry.IsReceived ? 2 : entry.IsReceivable ? 0 : 1));
        ShowEntries(fromStart: true);
    }

    /// <summary>After all that could be received was: no next step slides in.</summary>
    public void MarkAllAsReceived()
    {
        foreach (var entry in m_Entries.Where(static entry => entry.IsReceivable))
        {
            entry.MarkAsReceived();
            if (entry.Achievement is { } achievement)
                achievement.next_achievement_vo = null;
        }
    }

    /// <summary>Fills the rows anew where they stand. True when the next step of a series is about to slide in.</summary>
    public bool UpdateAchievementList()
    {
        insertion.Collect();
        ShowEntries(fromStart: false);
        return !insertion.isAnimationFinish;
    }

    /// <summary>Every frame, until it returns true.</summary>
    public bool UpdateInsertAnimationMode()
    {
        insertion.InsertAnimation();
        return insertion.isAnimationFinish;
    }

    internal void Insert(int index, AchievementVO achievement)
    {
        m_Entries.Insert(index, new(null, achievement));
        ShowEntries(fromStart: false);
        SetClearedDisplay();
    }

    public void OnPostSetupItems() => m_DailyMissionContentInfiniteScroll.onUpdateItem = OnUpdateItem;

    public void OnUpdateItem(int itemIndex, Node obj)
    {
        var row = obj.Get<cDailyMissionContentCtrl>()!;
        obj.Active = itemIndex >= 0 && itemIndex < m_Entries.Count;
        if (!obj.Active)
        {
            row.SlideContentCtrl.SetForceFinish();
            return;
        }
        var entry = m_Entries[itemIndex];
        if (row.m_ID != entry.Id)
            row.ForgetStamp();
        if (RequestReceivedAchievementId == entry.Id)
        {
            row.IsNeedUpdate = true;
            RequestReceivedAchievementId = "";
        }
        row.Set(itemIndex, entry.Daily, this, SVO.dailyMission_list.to_time);
        row.Set(itemIndex, entry.Achievement, this);
        row.SetOnStartButtonClickCallback(m_OnStartButtonClickCallback);
        row.SetOnInfoButtonClickCallback(m_OnInfoButtonClickCallback);
    }

    void CheckScrollAlphaDisable() => m_ScrollAlphaTop.Active = !m_NoMissionGO.Active;

    /// <summary>One row more than there are leaves room at the end.</summary>
    void ShowEntries(bool fromStart)
    {
        m_NoMissionGO.Active = m_Entries.Count == 0;
        CheckScrollAlphaDisable();
        m_DailyMissionContentScrollRect.Node.Active = m_Entries.Count > 0;
        m_DailyMissionContentInfiniteScroll.UpdateList(this, m_DailyMissionContentInfiniteScroll.Node, m_Entries.Count + 1, fromStart);
        m_DailyMissionContentInfiniteScroll.RefreshItemList();
    }
}
