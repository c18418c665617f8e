namespace Tomoshibi;

/// <summary>Chapters, with the quests of the one that is open; or the quests of one chapter alone.</summary>
public sealed class QuestChapterListCtrl : Component, ISlidingList
{
    /// <summary>The last chapter is to be seen opening.</summary>
    public bool IsUnlockChapter { get; set; }

    public void Init() => _ = Node;
    public void SetOnChapterClickCallback(Action<int, QuestListVO> callback) => _ = Node;
    public void SetOnQuestClickCallback(Action<QuestVO> callback) => _ = Node;
    public void SetSwitchDifficultyButtonCallback(Action callback) => _ = Node;
    public void SwitchDifficultyView(int difficulty) => _ = Node;
    public void SetOnInfoButtonClickCallback(Action<string, QuestVO> callback) => _ = Node;
    public void SetOnResetButtonClickCallback(Action<string> callback) => _ = Node;
    public void SetOnUnlockFinishCallback(Action callback) => _ = Node;

    public void UpdateListWithNormal(int partNo, int difficulty, int toOpenChapterNo, QuestHighlight? questHighlight) => _ = Node;
    public void UpdateListWithSelectedEvent(string event_id, int difficulty, int category, int toOpenChapterNo) => _ = Node;
    public void UpdateListWithQuest(QuestListVO? questList, int difficulty, int category, bool isBossQuest) => _ = Node;

    public void ResetHeader() => _ = Node;
    public void SetChallengeEventHeaderActive(bool flag) => _ = Node;
    public void SetScrollViewBottomOffset(float bottomOffset) => _ = Node;
    public void ResetAutoScroll() => _ = Node;

    public void OpenRq() => _ = Node;
    public void RightOpenRq() => _ = Node;
    public void CloseRq(bool moveHeader) => _ = Node;
    public void RightCloseRq() => _ = Node;
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !Node.Active;
    public bool IsRightClose() => !Node.Active;
    public void SetTime(float time) => _ = Node;
    public bool IsCompleteSlide() => Node.Active;

    public void StartChapterUnlock() => _ = Node;
    public void SetUpLevelUpAnimation() => _ = Node;
    public void PlayLevelUpAnimation() => _ = Node;
    public bool IsLevelUpEffect() => !Node.Active;
    public void ResetLevelUpEffect() => _ = Node;

    public bool IsNeedRefresh(QuestListVO selectedQuestVO) => !Node.Active;
    public bool IsFreeBossQuestList() => !Node.Active;
    public static bool IsQuestExistDifficulty(QuestListVO questListVO, bool isBossQuest) =>
        questListVO.chapter_type == OutGameConst.CHAPTER_TYPE_NORMAL || questListVO.event_type == OutGameConst.EVENT_TYPE_CHARA_EVENT
        || questListVO.event_type == OutGameConst.EVENT_TYPE_SCENARIO_EVENT && !isBossQuest;
}
