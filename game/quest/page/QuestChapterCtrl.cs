/*
 * Shows one chapter as a board with its pictures, counts, flags and lock, and reports taps with
 * the index and chapter it holds. SetVO must come first, since the click callbacks and the lock
 * and suppression methods read the chapter stored there. Chapters of a continual battle room show
 * a clear rate and a reset button in place of the mission and quest counts. Lock and unlock set
 * their state at once, while UnlockAnimPlay lets the lock fall and then unlocks.
 */
using System.Collections;
using System.Globalization;
using static Tomoshibi.QuestChapterLockChangeColorCtrl;

namespace Tomoshibi;

/// <summary>The board of a chapter.</summary>
public sealed class QuestChapterCtrl : Component
{
    const int Hard = 3;
    const float ShakeWidth = 3f, ShakeTime = 0.05f;

    [Wired] Sprite m_SpriteNormalEasy = null!, m_SpriteNormalHard = null!, m_SpriteSpecialEasy = null!, m_SpriteSpecialHard = null!, m_SpriteTraining = null!;
    /// <summary>Each chapter of the story has a picture of its own on its board.</summary>
    [Wired] Image m_ImageBackGround = null!, m_Scene = null!;
    [Wired] Text m_MissionAchievementText = null!, m_TalkNumberText = null!, m_ChapterDescText = null!, m_ChapterNumberText = null!, m_ChapterTitleText = null!;
    [Wired] Node m_MissionAchievementObject = null!, m_AchievementObject = null!, m_ChapterPrefix = null!, m_NewFlag = null!, m_ClearFlag = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!, m_ResetButtonCtrl = null!;
    [Wired] Node m_SuppressionObject = null!;
    [Wired] Text m_SuppressionText = null!, m_SuppressionRateText = null!, m_AllSuppressiomText = null!;
    [Wired] Node m_LockObject = null!, m_ContinualLockObject = null!;
    /// <summary>What shakes before a room opens.</summary>
    [Wired] Node m_ContinualLockImage = null!;
    [Wired] QuestChapterLockChangeColorCtrl m_LockChangeColorCtrl = null!;
    [Wired] Animator m_Animator = null!;
    /// <summary>
    /// m_SuppressionRateNum holds the clear rate last shown, which LockChapterBannerButton tests;
    /// m_ResetButtonSiblingIndex is the place the reset button returns to after a lock has moved it
    /// to the front.
    /// </summary>
    int m_Index, m_SuppressionRateNum, m_ResetButtonSiblingIndex;
    QuestListVO m_QuestListVO = null!;
    /// <summary>
    /// Set by ChangeAllSuppressitonText and ChangeSuppressitonText; SetVO leaves it alone. While it
    /// is true, an unlock keeps the reset button disabled.
    /// </summary>
    bool m_IsAllSuppression;

    protected override void Awake()
    {
        m_SuppressionText.Value = text_mast_Proxy.Get_string("SUPPRESSION_TEXT");
        m_AllSuppressiomText.Value = text_mast_Proxy.Get_string("ALL_SUPPRESSION");
        m_ResetButtonSiblingIndex = m_ResetButtonCtrl.Node.SiblingIndex;
    }

    /// <param name="listMode">One of the chapter categories.</param>
    public void SetVO(int index, QuestListVO chapter, int listMode)
    {
        (m_Index, m_QuestListVO) = (index, chapter);
        SetDisplay(chapter, listMode);
    }

    public void SetDisplay(QuestListVO chapter, int listMode)
    {
        var isTraining = listMode == OutGameConst.CHAPTER_CATEGORY_TRAINING;
        var isRoom = chapter.event_type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;
        // The difficulty comes from the shared SVO and not from a parameter, so it has to be set
        // before the board is drawn.
        var isHard = SVO.m_QuestDifficulty == Hard;
        m_ImageBackGround.Sprite = isTraining ? m_SpriteTraining
            : listMode == OutGameConst.CHAPTER_CATEGORY_NORMAL ? isHard ? m_SpriteNormalHard : m_SpriteNormalEasy
            : isHard ? m_SpriteSpecialHard : m_SpriteSpecialEasy;

        m_Scene.Sprite = listMode == OutGameConst.CHAPTER_CATEGORY_NORMAL ? Resources.Load<Sprite>("quest/scene_" + chapter.chapter_id) : null;
        // Outside the story, or when no picture is found, the sprite is null and the scene is
        // hidden.
        m_Scene.Node.Active = m_Scene.Sprite is not null;

        m_MissionAchievementObject.Active = m_AchievementObject.Active = !isRoom;
        m_ResetButtonCtrl.Node.Active = m_SuppressionObject.Active = isRoom;
        if (isRoom)
        {
            // A board used again may still have its reset button in front from an earlier lock, so
            // it goes back to its first place.
            m_ResetButtonCtrl.Node.SiblingIndex = m_ResetButtonSiblingIndex;
            ShowSuppressionRate();
        }

        var (cleared, quests, done, missions) = chapter.CountOn(SVO.m_QuestDifficulty);
        // A special event with IsNullAllQuestMission shows the "none" text for both counts;
        // another chapter with 0 missions shows it only for the missions and still counts its
        // quests.
        var isPlain = chapter.IsNullAllQuestMission && chapter.event_type == OutGameConst.EVENT_TYPE_SPECIAL;
        m_MissionAchievementText.Value = missions == 0 || isPlain ? text_mast_Proxy.Get_string("QUEST_CHAPTER_MISSON_NONE_FORMAT") : Count(done, missions);
        m_TalkNumberText.Value = isPlain ? text_mast_Proxy.Get_string("QUEST_CHAPTER_MISSON_NONE_FORMAT") : Count(cleared, quests);

        var row = chapter.m_battle_area_mast_VO;
        m_ChapterDescText.Value = row?.chapter_desc.ToCorrectLine() ?? "";
        m_ChapterTitleText.Value = row?.chapter_name ?? "";
        m_ChapterTitleText.Node.Active = !isRoom;
        m_ChapterPrefix.Active = !isTraining;
        m_ChapterNumberText.Value = isTraining ? "" : row?.chapter_no ?? "";
        m_NewFlag.Active = chapter.flag == "new";
        // Outside training, clearing either difficulty 1 or difficulty 3 is enough for the flag.
        m_ClearFlag.Active = isTraining ? chapter.IsAllClearedSpecialQuest() : chapter.IsAllClearedNormalQuest(1) || chapter.IsAllClearedNormalQuest(Hard);
    }

    static string Count(int done, int all) => text_mast_Proxy.Format("QUEST_CHAPTER_MISSON_FORMAT", done, all);

    void ShowSuppressionRate()
    {
        m_SuppressionRateNum = m_QuestListVO.QuestClearRate;
        m_SuppressionRateText.Value = text_mast_Proxy.Format("SUPPRESSION_RATE", m_SuppressionRateNum);
    }

    /// <summary>
    /// The fields are read at the click, so a board that was given another chapter reports the new
    /// one.
    /// </summary>
    public void SetOnChapterClickCallback(Action<int, QuestListVO> callback) => m_ButtonCtrl.SetOnPointerClickCallback(() => callback(m_Index, m_QuestListVO));

    public void SetOnResetButtonClickCallback(Action<string>? callback, string caption) =>
        m_ResetButtonCtrl.SetOnPointerClickCallback(() => callback?.Invoke(m_QuestListVO.chapter_id), caption);

    /// <summary>A banner that can't be tapped has no shadow.</summary>
    public void SetBannerInteractive(bool flag) => m_ButtonCtrl.SetInteractiveWithShadow(flag);

    public void LockChapterBannerButton()
    {
        var isRoom = m_QuestListVO.event_type == OutGameConst.EVENT_TYPE_CONTINUAL_BATTLE_ROOM_EVENT;
        m_ButtonCtrl.SetInteractive(false);
        // What was won there can be given up although the room is closed, so the button stands over the cover.
        if (m_SuppressionRateNum < 1)
            SetResetEnabled(false);
        else
            m_ResetButtonCtrl.Node.MoveToFront();
        // The flags come back with the next SetDisplay, not with the unlock.
        m_ClearFlag.Active = m_NewFlag.Active = false;
        m_ContinualLockObject.Active = isRoom;
        m_LockObject.Active = !isRoom;
        if (!isRoom)
            m_LockChangeColorCtrl.AllChangeLockColor();
        m_Animator.SetTrigger("Stop");
    }

    public void UnlockChapterBannerButton()
    {
        m_ButtonCtrl.SetInteractive(true);
        m_ContinualLockObject.Active = m_LockObject.Active = false;
        m_LockChangeColorCtrl.AllChangeUnlockColor();
        // Has to follow AllChangeUnlockColor, so that a disabled reset button ends up in its lock
        // colour. With a rate of 0 there is nothing to give up, and the button stays disabled.
        SetResetEnabled(!m_IsAllSuppression && m_QuestListVO.QuestClearRate != 0);
    }

    void SetResetEnabled(bool isEnabled)
    {
        m_ResetButtonCtrl.SetInteractiveWithShadowAndColor(isEnabled);
        if (isEnabled)
            m_LockChangeColorCtrl.ChangeUnlockColor(CHANGE_COLOR_TYPE.RESET_BUTTON);
        else
            m_LockChangeColorCtrl.ChangeLockColor(CHANGE_COLOR_TYPE.RESET_BUTTON);
    }

    public void ChangeAllSuppressitonText()
    {
        ShowAllSuppression(true);
        SetResetEnabled(false);
    }

    public void ChangeSuppressitonText()
    {
        ShowAllSuppression(false);
        SetResetEnabled(m_QuestListVO.QuestClearRate != 0);
    }

    void ShowAllSuppression(bool isAll)
    {
        m_IsAllSuppression = isAll;
        m_AllSuppressiomText.Node.Active = isAll;
        m_SuppressionText.Node.Active = m_SuppressionRateText.Node.Active = !isAll;
    }

    /// <summary>The lock shakes, falls, and the board can be tapped.</summary>
    public IEnumerator UnlockAnimPlay(Action? finishCallback, bool isContinual)
    {
        var cover = isContinual ? m_ContinualLockImage : m_LockObject;
        // Read before the shake begins, because the tween changes the position and loops until it
        // is stopped; the cover is put back here afterwards.
        var rest = cover.LocalPosition;
        Tweens.Move(cover, rest with { X = rest.X + ShakeWidth }, ShakeTime, Ease.Linear, loop: TweenLoop.PingPong);
        m_Animator.SetTrigger("Unlock");
        // Waits until the fall has ended, or stops waiting once the board is no longer active in
        // the scene; the unlock below follows in both cases.
        while (Node.ActiveInScene && !m_Animator.RestsIn("DownMoveLoop"))
            yield return null;
        Tweens.Stop(cover);
        cover.LocalPosition = rest;
        // Comes before finishCallback, so that the callback finds the board ready to be tapped.
        UnlockChapterBannerButton();
        ShowSuppressionRate();
        finishCallback?.Invoke();
    }
}
