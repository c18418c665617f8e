/*
 * Presents the result of a shared race in phases that the caller leads: contribution gauges, one
 * row of numbers per racer, the slide to the totals, their count, and the rank. Init works out the
 * contributions once and puts the targets in place; after that the phases have methods to start
 * them, to ask for their end and to skip them. Nothing here moves on to the next phase by itself.
 * Init has to come first, since the rows, the totals and StartContribution draw on its list.
 */
using Rank = Tomoshibi.RankImageView.Rank;

namespace Tomoshibi;

/// <summary>After a race together: first what each has done, then what all have reached. The scene's controller says when.</summary>
public sealed class Pvp2CoinEffectCtrl : Component
{
    /// <summary>
    /// FrameIn and FrameOut are triggers; the two Loop names are the states in which the slides
    /// come to rest.
    /// </summary>
    const string FrameIn = "FrameIn", FrameOut = "FrameOut", FrameInLoop = "FrameInLoop", FrameOutLoop = "FrameOutLoop";

    [Wired] PvP2ScoreView m_TotalText = null!, m_BonusText = null!, m_CoinText = null!;
    [Wired] Text m_NextRankScoreText = null!, m_DistributionLabel = null!, m_CoinLabel = null!, m_ClearTimeText = null!, m_TimeBonusRateText = null!;
    [Wired] RankImageView m_RankImageView = null!;
    [Wired] Node m_RankTransform = null!, m_TapToNextTransform = null!;
    [Wired] Animator m_AllScoreSlideAnimator = null!, m_TotalScoreSlideAnimator = null!;
    [Wired] List<ContributionCtrl> m_ContributionCtrls = null!;
    [Wired] Pvp2ScoreResultCtrl[] m_scoreResultCtrls = null!;
    [Wired] QuestResultCharacterInfoCtrl[] m_Racers = null!;
    bool m_IsFinishedContribution;
    List<Pvp2ContributionCalculator.ContributionData> m_ContributionDataList = [];

    public QuestResultCharacterInfoCtrl[] Racers => m_Racers;

    PvP2ScoreView[] Totals => [m_CoinText, m_TotalText, m_BonusText];

    static Pvp2QuestRegisterResponseVO Result => SVO.m_Pvp2QuestRegisterResponseVO;

    public void Init()
    {
        m_ContributionDataList = Pvp2ContributionCalculator.CalculateContributions();
        for (var i = 0; i < m_scoreResultCtrls.Length; i++)
        {
            // Rows without a contribution are hidden and get no values: with 3 rows and 2
            // contributions, the third is switched off.
            m_scoreResultCtrls[i].Node.Active = i < m_ContributionDataList.Count;
            if (m_ContributionDataList.ElementAtOrDefault(i) is { } share)
                m_scoreResultCtrls[i]
                    .Set(share.CoinContributionCount, share.DamageContributionCount, share.CategoryData.coin, share.MaxCoin, share.ClearTimeBonus);
        }
        m_AllScoreSlideAnimator.SetTrigger(FrameIn);
        // The rank is filled in below but stays hidden until StartRankAnimation.
        m_RankTransform.Active = m_NextRankScoreText.Node.Active = false;

        // Coins of 300 and 200 with bonuses of 50 and 30 give targets of 500, 80 and 580. The
        // numbers do not show them before StartTotalScoresAnimation or SkipScoreAnimation.
        var (bonus, coins) = (m_ContributionDataList.Sum(static share => share.ClearTimeBonus),
            m_ContributionDataList.Sum(static share => share.CategoryData.coin));
        SetBonus(bonus);
        SetCoin(coins);
        SetTotalScore(coins + bonus);
        var rank = ConvertRank(Result.rank);
        SetRank(rank);
        SetNextRankScoreText(rank, coins + bonus);

        m_IsFinishedContribution = false;
        m_DistributionLabel.Value = text_mast_Proxy.Get_string("OSD2_DISTRIBUTION_LABEL");
        m_CoinLabel.Value = text_mast_Proxy.Get_string("OSD2_COIN_LABEL");
        var time = TimeSpan.FromMilliseconds(SVO.m_QuestRegisterBattleVO.m_ClearTime);
        // 83000 milliseconds become 01 and 23.
        m_ClearTimeText.Value = text_mast_Proxy.Format("PVP2_CLEAR_TIME", $"{time.Minutes:00}", $"{time.Seconds:00}");
        m_TimeBonusRateText.Value = text_mast_Proxy.Format("PVP2_CLEAR_TIME_BONUS_RATE", Result.coin_bonus_rate);
    }

    public void StartContribution()
    {
        // The callbacks share finished, so the flag turns true with the last one: with 3
        // contributions and 2 gauges, 2 are started, and the second callback ends the phase.
        var (started, finished) = (Math.Min(m_ContributionDataList.Count, m_ContributionCtrls.Count), 0);
        // With nothing started no callback would come, so the phase counts as over at once.
        m_IsFinishedContribution = started == 0;
        for (var i = 0; i < started; i++)
            m_ContributionCtrls[i].AnimStart(m_ContributionDataList[i].ContributionCount, () => m_IsFinishedContribution = ++finished == started);
    }

    public bool IsFinishContribution() => m_IsFinishedContribution;
    public void SkipContribution() => m_ContributionCtrls.ForEach(static gauge => gauge.SkipAnimation());
    public bool IsFrameIn() => IsFinishedAnimation(m_AllScoreSlideAnimator, FrameInLoop);

    public void AnimRun() => Array.ForEach(m_scoreResultCtrls, static row => row.StartEffect());
    /// <summary>
    /// A hidden row counts as finished, so that a place without a racer can't hold up the phase.
    /// </summary>
    public bool IsPvpEffectFinish() => Array.TrueForAll(m_scoreResultCtrls, static row => !row.Node.Active || row.IsFinishedAnimation());
    public void SkipAnimation() => Array.ForEach(m_scoreResultCtrls, static row => row.SkipAnimation());

    public void SlideResult()
    {
        m_AllScoreSlideAnimator.SetTrigger(FrameOut);
        m_TotalScoreSlideAnimator.SetTrigger(FrameIn);
    }

    /// <summary>
    /// The slide is over when the totals rest inside and the rows rest outside; one of the two is
    /// not enough.
    /// </summary>
    public bool IsFinishedSlideAnimation() =>
        IsFinishedAnimation(m_TotalScoreSlideAnimator, FrameInLoop) && IsFinishedAnimation(m_AllScoreSlideAnimator, FrameOutLoop);
    public bool IsAllScoreSlideAnimatorFrameInLoop() => m_AllScoreSlideAnimator.State.Name == FrameInLoop;

    public void SkipSlideAnimation()
    {
        SkipAnimation(m_AllScoreSlideAnimator);
        SkipAnimation(m_TotalScoreSlideAnimator);
    }

    public void StartTotalScoresAnimation() => Array.ForEach(Totals, static number => number.StartAnimation());
    public bool IsFinishedScoreAnimation() => Array.TrueForAll(Totals, static number => number.IsEnd);
    public void SkipScoreAnimation() => Array.ForEach(Totals, static number => number.SkipAnimation());

    public void StartRankAnimation()
    {
        m_RankTransform.Active = m_NextRankScoreText.Node.Active = true;
        m_RankImageView.AnimationStart();
    }

    public bool IsFinishedRankAnimation() => m_RankImageView.IsFinished();
    public void SkipRankAnimation() => m_RankImageView.SkipAnimation();

    public void SetBonus(int bonus) => m_BonusText.SetValue(bonus);
    public void SetCoin(int coin) => m_CoinText.SetValue(coin);
    public void SetTotalScore(int totalScore) => m_TotalText.SetValue(totalScore);
    public void SetRank(Rank rank) => m_RankImageView.SetRank(rank);
    public void SetActiveTapToNext(bool isActive) => m_TapToNextTransform.Active = isActive;

    /// <summary>
    /// Null and unknown letters fall to C.
    /// </summary>
    public static Rank ConvertRank(string? rank) => rank switch { "S" => Rank.S, "A" => Rank.A, "B" => Rank.B, _ => Rank.C };

    /// <summary>From A on there is nothing more to announce.</summary>
    public void SetNextRankScoreText(Rank rank, int totalScore) =>
        m_NextRankScoreText.Value = rank < Rank.A ? text_mast_Proxy.Format("PVP2_RESULT_NEXT_RANK_SCORE", rank + 1, Result.next_rank) : "";

    public static bool IsFinishedAnimation(Animator animator, string key) => animator.RestsIn(key);

    /// <summary>
    /// Jumps to the end of the state the animator is in now, at normalized time 1, without setting
    /// a trigger.
    /// </summary>
    static void SkipAnimation(Animator animator) => animator.Play(animator.State.Name, 1f);
}
