/*
 * Replays the growth of an enemy after a win. SetUpLevelUpAnimation finds the row of
 * SVO.clear_quest, scrolls there and shows the old values; PlayLevelUpAnimation starts the effect
 * and puts in the new values a second later; ResetLevelUpEffect forgets the row. The row index is
 * kept between these calls, so m_ContentList must not be rebuilt before the effect is played.
 */
namespace Tomoshibi;

/// <summary>An enemy that grows with each victory is seen growing.</summary>
public sealed partial class QuestChapterListCtrl
{
    const float LEVEL_UP_EVENT_INFO_UPDATE_TIME = 1f;

    int m_LevelUpAnimationIndx = -1;
    QuestLineCtrl? m_LevelUpAnimationContent;

    /// <summary>Scrolls to the quest just won and shows it as it was before. Its turn comes later if its row isn't there yet.</summary>
    public void SetUpLevelUpAnimation()
    {
        if (SVO.clear_quest is not { } cleared)
            return;
        m_LevelUpAnimationIndx = m_ContentList.FindIndex(row => row.QuestVO is { } quest
            && quest.quest_id == cleared.quest_id && quest.chapter_id == cleared.chapter_id && quest.difficulty == cleared.difficulty);
        if (m_LevelUpAnimationIndx >= 0)
        {
            sliding.SetScrollPosition(m_LevelUpAnimationIndx, m_ContentList.Count);
            // Refreshed after the scroll, so that the row's content is looked up at the new
            // position.
            m_InfiniteScroll.RefreshItemList();
            var row = m_ContentList[m_LevelUpAnimationIndx];
            if (row.QuestVO!.HasGrownSince(cleared))
            {
                // Leaves SVO.clear_quest set, so that a later call can try again.
                if (row.SwapableContent.Alive()?.QuestContent is not { Enabled: true } content)
                    return;
                m_LevelUpAnimationContent = content;
                content.SetClearCntAndRecommendedForce(cleared, OutGameConst.EVENT_TYPE_LEVELUP_EVENT, true);
            }
        }
        // Used up here even when the quest has no row or hasn't grown, so a further call returns
        // at once.
        SVO.clear_quest = null;
    }

    public void PlayLevelUpAnimation()
    {
        if (m_LevelUpAnimationContent.Alive() is not { } content)
            return;
        var quest = m_ContentList[m_LevelUpAnimationIndx].QuestVO;
        content.LevelUpEffectPlay();
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_EnemyLvup, 1f, 1f);
        // The content and the quest are captured, so a reset within that second doesn't change
        // what is written.
        StartRoutine(OutGameUtility.CoWaitTime(LEVEL_UP_EVENT_INFO_UPDATE_TIME,
            () => content.SetClearCntAndRecommendedForce(quest, OutGameConst.EVENT_TYPE_LEVELUP_EVENT, false)));
    }

    public bool IsLevelUpEffect() => m_LevelUpAnimationIndx >= 0 && m_LevelUpAnimationContent.Alive()?.IsLevelUpEffect() == true;

    public void ResetLevelUpEffect()
    {
        m_LevelUpAnimationContent.Alive()?.ResetLevelUpEffect();
        m_LevelUpAnimationIndx = -1;
        m_LevelUpAnimationContent = null;
    }
}
