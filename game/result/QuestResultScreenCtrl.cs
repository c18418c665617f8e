/*
 * Drives the result page's animators, figures, coin text and character panels, while its callers
 * choose the moment of each step. A page change is a request: FrameInRq or FrameOutRq stores the
 * index and a flag, and Update fires the trigger once that page rests in the opposite state.
 * Places in m_Party match those in m_Characters, and Members uses this to pass over empty places.
 * The figures come from the static response and battle objects in SVO, which must be set before
 * they are read.
 */
namespace Tomoshibi;

/// <summary>
/// All that a fight brought, on one page: its figures and the party first, then tasks, coins and chests.
/// It only shows; the scene's controller says when.
/// </summary>
public sealed partial class QuestResultScreenCtrl : Component
{
    /// <summary>
    /// MAX is no page but the bound of the index checks, so 0 and 1 are the indices that a request
    /// accepts.
    /// </summary>
    public enum CONTENTS { MISSION, REWARD, MAX }
    public enum RECORD_TYPE { RECEIVE_DAMAGE, TIME, COMBO, TOTAL_SCORE, HIGH_SCORE, MAX }

    static readonly Color DEFAULT_COPPER_TEXT_COLOR = Color.FromBytes(67, 67, 67);
    static readonly Color MULTIPLIED_COPPER_TEXT_COLOR = Color.FromBytes(254, 112, 7);

    [Wired] ButtonCtrl m_PlayAgainButton = null!, nextButton = null!, MissionWindow = null!, RewardWindow = null!;
    [Wired] QuestResultUserInfoCtrl m_QuestResultUserInfoCtrl = null!;
    [Wired] Text m_QuestChapter = null!, m_QuestTitle = null!, m_AcquisitionCopper = null!;
    [Wired] Animator m_AcquisitionCopperBonus = null!;
    [Wired] QuestRecordCtrl[] m_Records = null!;
    [Wired] EvaluationCtrl m_Evaluation = null!;
    [Wired] Animator[] m_Contents = null!;
    /// <summary>The leader first.</summary>
    [Wired] QuestResultCharacterInfoCtrl[] m_Characters = null!;
    /// <summary>Light behind each of them.</summary>
    [Wired] Node[] m_Effects = null!;
    /// <summary>
    /// Stays at -1 until the first valid request. IsFrameIn and IsFrameOut answer false for it,
    /// while FrameIn and FlameOut would index the array with it.
    /// </summary>
    int m_ReqIndex = -1;
    /// <summary>
    /// Ask gives the two opposite values, so at most one request is pending at a time.
    /// </summary>
    bool m_FrameInRq, m_FrameOutRq;
    long m_StartGetCopperCoin, m_FinishGetCopperCoin;
    /// <summary>In the order of their places; null where nobody stands.</summary>
    List<CharaGrowthPatternResponseVO?> m_Party = [];

    static QuestRegisterResponseVO Result => SVO.m_QuestRegisterResponseVO;
    static QuestRegisterBattleVO Battle => SVO.m_QuestRegisterBattleVO;

    public ButtonCtrl m_NextButton => nextButton;
    public ButtonCtrl m_MissionWindow => MissionWindow;
    public ButtonCtrl m_RewardWindow => RewardWindow;
    public QuestResultUserInfoCtrl UserInfo => m_QuestResultUserInfoCtrl;

    /// <summary>
    /// A party list shorter than the panel array is fine, since ElementAtOrDefault gives null past
    /// its end. With four panels and a party of A, null, B the result is panels 0 and 2. The query
    /// is lazy and sees m_Party as it is when it is walked.
    /// </summary>
    IEnumerable<QuestResultCharacterInfoCtrl> Members => m_Characters.Where((_, i) => m_Party.ElementAtOrDefault(i) is not null);

    public void SetOnPlayAgainButtonCallback(Action pressed) => m_PlayAgainButton.SetOnPointerClickCallback(pressed);
    public void SetOnPlayAgainButtonActive(bool isActive) => m_PlayAgainButton.Node.Active = isActive;

    /// <summary>
    /// Sets both lower buttons together, so one can't be pressed while the other is locked.
    /// </summary>
    public void SetButtonTopEnable(bool isEnabled)
    {
        m_PlayAgainButton.SetInteractiveWithChild(isEnabled);
        nextButton.SetInteractiveWithChild(isEnabled);
    }

    public void FrameInRq(int index) => Ask(index, true);
    public void FrameOutRq(int index) => Ask(index, false);
    /// <summary>
    /// The range check comes before the array access, so -1 or MAX gives false instead of an
    /// exception.
    /// </summary>
    public bool IsFrameIn(int index) => index is >= 0 and < (int)CONTENTS.MAX && m_Contents[index].RestsIn("FrameInLoop");
    public bool IsFrameOut(int index) => index is >= 0 and < (int)CONTENTS.MAX && m_Contents[index].RestsIn("FrameOutLoop");

    /// <summary>
    /// Fires at once, without looking at the animator's state; Update makes that check first.
    /// Callers elsewhere need an earlier valid request, as m_ReqIndex picks the page.
    /// </summary>
    public void FrameIn() => m_Contents[m_ReqIndex].SetTrigger("FrameIn");
    public void FlameOut() => m_Contents[m_ReqIndex].SetTrigger("FrameOut");

    public void StartRecordAnim() => Array.ForEach(m_Records, static record => record.Init());
    public void FinishCountUp(int iIndex) => m_Records[iIndex].Finish();

    public void EvaluationStart() => m_Evaluation.AnimStart();
    public bool IsEvaluationFinish() => m_Evaluation.IsFinish();

    /// <summary>
    /// Asks all panels, not just Members, so the panel of an empty place must also report its load
    /// as complete or this stays false.
    /// </summary>
    public bool IsLoadMinichara() => Array.TrueForAll(m_Characters, static character => character.m_LoadComplete);
    public void StandPose() => Array.ForEach(m_Characters, static character => character.StandPose());

    public void ClearPose()
    {
        // The pose is cleared on all panels, but the light goes on only where the party has
        // somebody at the same index.
        Array.ForEach(m_Characters, static character => character.ClearPose());
        for (var i = 0; i < m_Effects.Length; i++)
            m_Effects[i].Active = m_Party.ElementAtOrDefault(i) is not null;
    }

    public bool HasExpBonus() => Members.Any(static member => member.HasBonus());

    public void OpenCharacterExpBonusAnimation()
    {
        foreach (var member in Members.Where(static member => member.HasBonus()))
            member.OpenBonus();
    }

    /// <summary>
    /// Uses the same HasBonus filter as the opening step, so the members whose bonus was opened are
    /// the ones that count, as long as HasBonus has not changed in between.
    /// </summary>
    public void RunCharacterAddExpBonusAnimation(float ratio)
    {
        foreach (var member in Members.Where(static member => member.HasBonus()))
            member.AddExpBonusRun(ratio);
    }

    public void CloseCharacterExpBonusAnimation()
    {
        // No HasBonus filter here: members without a bonus are told to close as well.
        foreach (var member in Members)
            member.CloseBonus();
    }

    public void RunCharacterExpGaugeAnimation()
    {
        foreach (var member in Members)
            member.ExpRun();
    }

    public void SkipExpAnimation()
    {
        foreach (var member in Members)
            member.ExpStop();
    }

    /// <summary>
    /// Says that no gauge is moving now, which does not tell finished from not yet started. Start
    /// the gauges before polling it.
    /// </summary>
    public bool m_IsCharaExpGaugeAllFinished => !Array.Exists(m_Characters, static character => character.m_IsExpMoving);

    public void ChangeCoopContribution()
    {
        // The index picks both the party entry and the panel, and the entry's user id picks the
        // record count. Empty places are skipped, and a filled place past the end of m_Characters
        // would throw.
        for (var i = 0; i < m_Party.Count; i++)
            if (m_Party[i] is { } growth)
                m_Characters[i].ChangeContribution(Battle.GetRecordCnt(growth.user_id));
    }

    /// <summary>
    /// True for a party with nobody in it, since All holds on an empty sequence.
    /// </summary>
    public bool IsFinishChangeContribution() => Members.All(static member => member.IsFinish());
    /// <summary>
    /// The index is a place on the page. ResultCompany passes 0 for the player and 1 upwards for
    /// the others.
    /// </summary>
    public void PlayBalloonPopup(string text, int index, bool isSelf) => m_Characters[index].PlayBalloonPopup(text, isSelf);

    public bool IsExistCopperCoinBonus() => Result.drop_copper_coin_buff != 0;

    public void RunCopperCoinBonus()
    {
        // The node is switched on before the trigger is set, so the animator is active when it is
        // told to open.
        m_AcquisitionCopperBonus.Node.Active = IsExistCopperCoinBonus();
        m_AcquisitionCopperBonus.SetTrigger("Open");
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
    }

    public void AddCopperCoinBonus(float ratio)
    {
        var isWhole = ratio >= 1f;
        // At the full ratio the stored final amount is shown directly, so no rounding of the
        // interpolation can leave the total off. The colour changes at that moment too, not during
        // the count.
        ShowCopper(isWhole ? m_FinishGetCopperCoin : LerpUtil.Lerp(ratio, m_StartGetCopperCoin, m_FinishGetCopperCoin));
        if (isWhole)
            m_AcquisitionCopper.Color = MULTIPLIED_COPPER_TEXT_COLOR;
    }

    protected override void Update()
    {
        // A request waits here, frame after frame, until its page rests in the opposite state. The
        // flag is cleared before the trigger, so one request fires once. Asking a page in that is
        // already in therefore stays pending until the page has gone out.
        if (m_FrameInRq && IsFrameOut(m_ReqIndex))
        {
            m_FrameInRq = false;
            FrameIn();
        }
        if (m_FrameOutRq && IsFrameIn(m_ReqIndex))
        {
            m_FrameOutRq = false;
            FlameOut();
        }
    }

    /// <summary>
    /// Replaces whatever request was still pending, page and direction alike: in for page 1
    /// followed by out for page 0 before Update leaves just the second. An index out of range
    /// changes nothing, so the earlier request survives.
    /// </summary>
    void Ask(int index, bool isIn)
    {
        if (index is >= 0 and < (int)CONTENTS.MAX)
            (m_ReqIndex, m_FrameInRq, m_FrameOutRq) = (index, isIn, !isIn);
    }
}
