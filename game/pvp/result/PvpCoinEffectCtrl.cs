/*
 * Plays the coin heaps and the figures of up to POS_MAX racers. Init reads the race into three
 * lists that share the racer's index with the heaps and rows, AnimRun starts the sequence, and
 * Update leads it from ZERO_WAIT through RESULT to FINISH with pauses between. SkipAnimation goes
 * straight to the end from whichever step is reached. The caller polls IsPvpEffectFinish.
 */
using DROP = Tomoshibi.PvpCoinPileUpAnimCtrl.DROP;

namespace Tomoshibi;

/// <summary>After a race against each other: under each racer a heap of coins grows, and his figures count up. The player's own comes first.</summary>
public sealed class PvpCoinEffectCtrl : Component
{
    public const int POS_MAX = 3;
    const float Pause = 0.25f;

    enum STEP { ZERO_WAIT, RESULT, FINISH }

    [Wired] PvpCoinPileUpAnimCtrl[] m_coinPileUpAnimCtrls = null!;
    [Wired] PvpScoreResultCtrl[] m_scoreResultCtrls = null!;
    [Wired] Text m_CoinLabel = null!, m_TotalCoinLabel = null!;
    [Wired] Node m_TapToNextTransform = null!;
    [Wired] QuestResultCharacterInfoCtrl[] m_Racers = null!;
    readonly List<int> m_bonuses = [], m_scoreList = [];
    /// <summary>By racer; -1 for who is in no record.</summary>
    readonly List<int> places = [];
    STEP m_step;
    bool m_isEffectPlay;
    float m_delta;

    public QuestResultCharacterInfoCtrl[] Racers => m_Racers;

    bool IsAnyPlaying => Array.Exists(m_coinPileUpAnimCtrls, static pile => pile.Node.ActiveInScene && pile.IsPlaying);

    /// <summary>
    /// FINISH is set as soon as the final animations are started, so the heaps and m_isEffectPlay
    /// are asked as well.
    /// </summary>
    public bool IsPvpEffectFinish => !IsAnyPlaying && m_step == STEP.FINISH && !m_isEffectPlay;

    protected override void Start()
    {
        m_CoinLabel.Value = text_mast_Proxy.Get_string("OSD2_COIN_LABEL");
        m_TotalCoinLabel.Value = text_mast_Proxy.Get_string("OSD2_TOTAL_COIN_LABEL");
    }

    public void Init()
    {
        m_isEffectPlay = false;
        m_bonuses.Clear();
        m_scoreList.Clear();
        places.Clear();
        var race = SVO.m_QuestRegisterBattleVO.m_PvpVo;
        foreach (var racer in (SVO.battle_coop_party?.PvpPlayerList ?? []).Take(POS_MAX))
        {
            var record = race?.GetPvpCategoryDataFromUserID(racer.user_id);
            // A racer without a record keeps his row, with zeros, but place -1 gives him no heap.
            m_bonuses.Add(record?.bonus ?? 0);
            m_scoreList.Add(record?.coin ?? 0);
            places.Add(race?.GetOrderFromUserID(racer.user_id) ?? -1);
        }
        for (var i = 0; i < POS_MAX; i++)
        {
            m_scoreResultCtrls[i].Node.Active = i < places.Count;
            m_scoreResultCtrls[i].Set(m_bonuses.ElementAtOrDefault(i), m_scoreList.ElementAtOrDefault(i));
        }
    }

    public void AnimRun() => (m_step, m_isEffectPlay) = (STEP.ZERO_WAIT, true);
    public void SetActiveTapToNext(bool isActive) => m_TapToNextTransform.Active = isActive;

    public void SkipAnimation()
    {
        // In FINISH the heaps already play their place animation and those still moving jump to
        // its end; before that they need the skip trigger for their place.
        if (m_step == STEP.FINISH)
        {
            foreach (var pile in m_coinPileUpAnimCtrls)
                if (pile.IsPlaying)
                    pile.SkipAnimation();
        }
        else
            EachPlace(static (pile, place) => pile.SkipAnimation(place));
        Array.ForEach(m_scoreResultCtrls, static row => row.SkipAnimation());
        (m_step, m_isEffectPlay) = (STEP.FINISH, false);
    }

    protected override void Update()
    {
        if (!m_isEffectPlay)
            return;
        switch (m_step)
        {
            case STEP.ZERO_WAIT when HasPaused():
                Array.ForEach(m_coinPileUpAnimCtrls, static pile => pile.Play(DROP.ZERO_WAIT));
                m_step = STEP.RESULT;
                break;
            // HasPaused runs first and starts over when it succeeds, so while a heap still plays
            // the next test comes a full pause later.
            case STEP.RESULT when HasPaused() && !IsAnyPlaying:
                EachPlace(static (pile, place) => pile.Play(place));
                Array.ForEach(m_scoreResultCtrls, static row => row.StartEffect(PvpScoreResultCtrl.ADD_MODE.RESULT));
                m_step = STEP.FINISH;
                break;
            // Here the order is turned: the pause counts only while no heap plays.
            case STEP.FINISH when !IsAnyPlaying && HasPaused():
                m_isEffectPlay = false;
                break;
        }
    }

    void EachPlace(Action<PvpCoinPileUpAnimCtrl, DROP> action)
    {
        // The index picks the heap, the value its height: if racer 0 has place 2, heap 0 plays
        // THIRD. Places outside 0 to 2 are passed over.
        for (var i = 0; i < places.Count; i++)
            if (places[i] is >= 0 and < POS_MAX)
                action(m_coinPileUpAnimCtrls[i], (DROP)places[i]);
    }

    /// <summary>Counts fixed steps, however long a frame takes.</summary>
    bool HasPaused()
    {
        // Steps of 0.02 would reach the pause with the 13th call.
        m_delta += Clock.FixedDelta;
        if (m_delta < Pause)
            return false;
        m_delta = 0f;
        return true;
    }
}
