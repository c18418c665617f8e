/*
 * Plays the growth of an accessory as a chain of phases that Update walks through frame by frame.
 * SetPreInfo gives the old values, then Make resets the show and loads icon and world, then OpenRq
 * makes it visible; IsOpen turns true once the chain has reached END. A power-up passes through
 * TellDegree, ShowResult and FillGauge, while a raised limit leaves out the gauge. Delayed steps
 * share the single pending slot, and the running gauge reports back through Arrive and RiseAloud.
 */
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>
/// Lights fly into an accessory that has grown or whose limit has risen, then it is told what has become of it. Plays by itself and can be skipped.
/// It has a world and a camera of its own, and keeps what it has loaded for the next time; what can't be loaded is left out.
/// </summary>
public sealed partial class AccessoryMovieCtrl : Component
{
    public enum DispType { POWER_UP_SUCCESS, POWER_UP_EXCELLENT, LIMIT_OVER }

    /// <summary>
    /// The order counts: SkipButtonCallback compares values and takes everything from PRELUDE to
    /// RESULTGAUGECHANGE as skippable, so the place of a new phase decides whether it can be
    /// skipped.
    /// </summary>
    enum Phase { NONE, LOAD, STANDBY, PRELUDE, PERFORMANCING, RESULTINIT, FLASHIN, FLASHOUT,
        POWERUPRESULT, POWERUPRESULT_WAIT, RESULTGAUGECHANGE, RESULT, RESULT_WAIT, FADEIN, FADELOOP, END }

    const string POWER_UP_DELAY = "Delay", POWER_UP_SUCCESS = "success", POWER_UP_PERFECT = "perfect";
    const float POWER_UP_EFFECT_VIEW_WAIT_TIME = 0.7f, POWER_UP_SUCCESS_WAIT_TIME = 1.7f, POWER_UP_PERFECT_WAIT_TIME = 2.1f, MOVIE_FINISH_DELAY_TIME = 3f;
    const float LimitOverJingleDelay = 0.35f, LevelUpSoundDelay = 0.6f;
    const float BLOSSOM_ALPHA_SPEED = 0.03f;
    const float m_GaugeTime = 2f;

    [Wired] SpriteRenderer m_ItemIcon = null!;
    [Wired] Image m_ResultImage = null!;
    [Wired] Camera m_PrivateCamera = null!;
    [Wired] Node m_ResultObj = null!, m_LimitOverResult = null!, m_LvUpResult = null!, LvUpTextEff = null!;
    [Wired] Text m_CurrentLv = null!;
    /// <summary>The experience from before, behind the gauge that fills.</summary>
    [Wired] Image m_GaugeMask = null!;
    [Wired] Node m_LvUpPrefab = null!, m_LvUpParent = null!;
    [Wired] CanvasGroup m_CherryBlossomCanvasGroup = null!;
    [Wired] ButtonCtrl m_SkipButton = null!;
    [Wired] Text m_BeforeLv = null!, m_AfterLv = null!;
    /// <summary>
    /// The first three: earned before; the others: earned now. The third has the picture of one that is not earned, the fourth of one that is.
    /// </summary>
    [Wired] Image[] m_LimitOverMarks = [];
    [Wired] ExpGaugeCtrl m_ExpGaugeCtrl = null!;

    readonly List<Node> m_LvUpList = [];
    Phase m_CurrentPhase;
    DispType m_DispType;
    AccessoryVO m_AccessoryVO = new();
    long m_PreExp = -1;
    int m_PreLv = -1;
    bool m_IsSkip, m_IsLoadCompleteImg, m_IsActiveBlossom;
    Action? m_OnCloseButtonCallback;
    /// <summary>The one thing that happens after a while; skipping forgets it.</summary>
    (float Left, Action Step)? pending;
    /// <summary>
    /// Taken from the third and fourth mark at the first Make and then kept, since ShowLimits
    /// overwrites the pictures of those very marks.
    /// </summary>
    Sprite? markOff, markOn;

    static AccessoryPowerUpResponseVO Growth => SVO.m_AccessoryPowerUpResponseVO;
    bool IsPowerUp => m_DispType != DispType.LIMIT_OVER;
    Animator ResultAnimator => (IsPowerUp ? m_LvUpResult : m_LimitOverResult).Get<Animator>()!;

    protected override void Awake() => m_SkipButton.SetOnPointerClickCallback(SkipButtonCallback);

    /// <summary>Before the request: what the accessory was.</summary>
    public void SetPreInfo(long preExp, int preLv) => (m_PreExp, m_PreLv) = (preExp, preLv);

    /// <summary>After the answer.</summary>
    public void Make(DispType a_DispType, AccessoryVO a_AccessoryVO, int a_MaterialsNum)
    {
        (m_DispType, m_AccessoryVO) = (a_DispType, a_AccessoryVO);
        m_MaterialsNum = Math.Clamp(a_MaterialsNum, 1, BallCount);
        (markOff, markOn) = (markOff ?? m_LimitOverMarks[2].Sprite, markOn ?? m_LimitOverMarks[3].Sprite);
        m_ItemIcon.Node.Active = m_ResultObj.Active = false;
        (BallSpeed, RotationSpeed) = (BallStartSpeed, RotationStartSpeed);
        LoadIcon();
        if (IsPowerUp)
        {
            // The share of the old level that was already filled: with starts 0, 100, 300 and 150
            // experience at level 2 it is (150 - 100) / (300 - 100) = 0.25. An unknown level, or
            // the last one, which has no next start, gives an empty mask.
            var starts = m_AccessoryVO.m_AccessoryPowerUpCheckVO.exp_table;
            m_GaugeMask.FillAmount = m_PreLv < 1 || m_PreLv >= starts.Count ? 0f
                : (float)(m_PreExp - starts[m_PreLv - 1]) / (starts[m_PreLv] - starts[m_PreLv - 1]);
            LvUpTextEff.Active = false;
        }
        else
            ShowLimits();
        Init();
        m_CurrentPhase = Phase.LOAD;
    }

    public bool IsLoadCompleteData() => m_IsLoadCompleteImg && IsWorldLoaded;

    /// <summary>
    /// Has to follow Make, which hides the icon that this shows again.
    /// </summary>
    public void OpenRq() => Node.Active = m_ItemIcon.Node.Active = true;
    /// <summary>It has played to its end.</summary>
    public bool IsOpen() => m_CurrentPhase == Phase.END;
    public void CloseRq() => m_ResultObj.Active = Node.Active = false;
    public bool IsClose() => !Node.Active;

    public void SetOnCloseButtonCallback(Action? callback) => m_OnCloseButtonCallback = callback;

    public void OnCloseButtonCallback()
    {
        if (m_CurrentPhase == Phase.END)
            m_OnCloseButtonCallback?.Invoke();
    }

    /// <summary>First on to the result, then to the end.</summary>
    public void SkipButtonCallback()
    {
        if (m_CurrentPhase is >= Phase.PRELUDE and <= Phase.RESULTGAUGECHANGE)
        {
            // Even a running gauge goes back to RESULTINIT; ShowResult and FillGauge then run with
            // m_IsSkip set and jump to the end values. HideLights also hides the flash, so
            // ShowResult needn't wait for it.
            m_CurrentPhase = Phase.RESULTINIT;
            m_IsSkip = true;
            SA.m_CommonCanvasCtrl.SetFade2DOut();
            HideLights();
        }
        else if (m_CurrentPhase is Phase.RESULT or Phase.RESULT_WAIT)
            m_CurrentPhase = Phase.FADEIN;
        else
            return;
        // A step left waiting could still change the phase: the one from TellDegree would show its
        // word and later send the result back to RESULTINIT.
        pending = null;
        SA.m_SoundManagerCtrl.StopAllSE();
    }

    protected override void Update()
    {
        if (pending is { } wait)
        {
            pending = (wait.Left - Clock.Delta, wait.Step);
            if (wait.Left <= Clock.Delta)
            {
                // Emptied before the step runs, because a step may call After itself, as the one
                // in TellDegree does; the other way round the new wait would be lost.
                pending = null;
                wait.Step();
            }
        }
        switch (m_CurrentPhase)
        {
            case Phase.LOAD: m_CurrentPhase = Phase.STANDBY; break;
            case Phase.STANDBY when !IsLoadCompleteData(): return;
            case Phase.STANDBY: PlaceLights(); m_CurrentPhase = Phase.PRELUDE; break;
            case Phase.PRELUDE: LetLightsAppear(); break;
            case Phase.PERFORMANCING: LetLightsFly(); break;
            case Phase.FLASHIN:
                SA.m_CommonCanvasCtrl.SetFade2DColor(1f, 1f, 1f);
                SA.m_CommonCanvasCtrl.Fade2DIn();
                m_CurrentPhase = Phase.FLASHOUT;
                break;
            case Phase.FLASHOUT when !SA.m_CommonCanvasCtrl.IsFade():
                SA.m_CommonCanvasCtrl.Fade2DOut();
                m_CurrentPhase = Phase.POWERUPRESULT;
                break;
            case Phase.POWERUPRESULT: TellDegree(); break;
            case Phase.RESULTINIT: ShowResult(); break;
            case Phase.RESULTGAUGECHANGE: FillGauge(); break;
            // The sound of the new level comes a little later than the word.
            case Phase.RESULT when pending is null && ResultAnimator.State.NormalizedTime >= 1f:
                // The check for pending above is needed because After has room for one step only:
                // this wait would push out a sound that hasn't been played yet.
                m_CurrentPhase = Phase.RESULT_WAIT;
                After(MOVIE_FINISH_DELAY_TIME, () => m_CurrentPhase = Phase.FADEIN);
                break;
            case Phase.FADEIN:
                SA.m_CommonCanvasCtrl.SetFade2DColor(0f, 0f, 0f);
                SA.m_CommonCanvasCtrl.Fade2DIn();
                m_CurrentPhase = Phase.FADELOOP;
                break;
            case Phase.FADELOOP when !SA.m_CommonCanvasCtrl.IsFade(): End(); break;
        }
        // Creeps towards shown or hidden by 0.03 a call, so the full way takes 34 calls; the clamp
        // keeps it between 0 and 1.
        m_CherryBlossomCanvasGroup.Alpha =
            Math.Clamp(m_CherryBlossomCanvasGroup.Alpha + (m_IsActiveBlossom ? BLOSSOM_ALPHA_SPEED : -BLOSSOM_ALPHA_SPEED), 0f, 1f);
    }

    void Init()
    {
        SA.m_SoundManagerCtrl.StopAllBGM();
        // Nothing from an earlier show may carry over: a step still waiting would change the phase
        // of the new one.
        pending = null;
        m_IsActiveBlossom = m_IsSkip = false;
        if (IsPowerUp)
        {
            m_ExpGaugeCtrl.SetExp(Growth.exp_before, Growth.exp_after, Growth.exp_table, Growth.level_after >= Growth.max_level);
            m_ExpGaugeCtrl.Init(GaugeFrom, null, true);
            m_ExpGaugeCtrl.UpdateUITextBefore();
            ShowLevel(Growth.level_before, false);
        }
        m_LvUpResult.Active = false;
        m_SkipButton.Node.Active = true;
        LoadWorld();
        ShowWord(POWER_UP_DELAY);
    }

    static float GaugeFrom => OutGameUtility.GetExpFromValue(Growth.exp_table, Growth.exp_before);
    static float GaugeTo => OutGameUtility.GetExpToValue(Growth.exp_table, Growth.level_after, Growth.level_before, Growth.exp_after);

    void ShowLimits()
    {
        var raised = SVO.m_AccessoryLimitOverResponseVO;
        m_BeforeLv.Value = raised.max_level_before.ToStringParam(false, false);
        m_AfterLv.Value = raised.max_level_after.ToStringParam(false, false);
        // With 6 marks half is 3: for a limit going from 1 to 2 the first three show on, off, off
        // and the others on, on, off.
        var half = m_LimitOverMarks.Length / 2;
        foreach (var (i, mark) in m_LimitOverMarks.Index())
            mark.Sprite = (i < half ? i < raised.limit_over_before : i - half < raised.limit_over_after) ? markOn : markOff;
    }

    void LoadIcon()
    {
        m_IsLoadCompleteImg = false;
        // Remembered to tell a late answer apart: if Make has been called for another accessory
        // meanwhile, the old icon is dropped and m_IsLoadCompleteImg stays false until the right
        // one comes.
        var wanted = m_AccessoryVO;
        ResourceUtil.LoadAccessoryIconSprite(wanted.accessory_id, icon =>
        {
            if (this == null || wanted != m_AccessoryVO)
                return;
            (m_ResultImage.Sprite, m_ItemIcon.Sprite) = (icon, icon);
            m_IsLoadCompleteImg = true;
        }, true);
    }

    void TellDegree()
    {
        // The phase changes at once so that this runs a single time. POWERUPRESULT_WAIT has no
        // case in Update; the steps below lead out of it, after 0.7 + 1.7 = 2.4 seconds for a
        // success and 0.7 + 2.1 = 2.8 for an excellent one.
        m_CurrentPhase = IsPowerUp ? Phase.POWERUPRESULT_WAIT : Phase.RESULTINIT;
        if (!IsPowerUp)
        {
            After(LimitOverJingleDelay, static () => SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_LIMITOVER));
            return;
        }
        var (word, jingle, time) = m_DispType == DispType.POWER_UP_EXCELLENT
            ? (POWER_UP_PERFECT, se_ACCESSORY_POWERUP_EXCELLENT, POWER_UP_PERFECT_WAIT_TIME)
            : (POWER_UP_SUCCESS, se_ACCESSORY_POWERUP_SUCCESS, POWER_UP_SUCCESS_WAIT_TIME);
        After(POWER_UP_EFFECT_VIEW_WAIT_TIME, () =>
        {
            ShowWord(word);
            SA.m_SoundManagerCtrl.PlaySE(jingle);
            After(time, () =>
            {
                ShowWord(POWER_UP_DELAY);
                m_CurrentPhase = Phase.RESULTINIT;
            });
        });
    }

    void ShowResult()
    {
        if (SA.m_CommonCanvasCtrl.IsFade() || IsFlashing)
            return;
        m_LvUpResult.Active = IsPowerUp;
        m_LimitOverResult.Active = !IsPowerUp;
        m_ResultObj.Active = true;
        m_ItemIcon.Node.Active = false;
        if (IsPowerUp)
        {
            LvUpTextEff.Active = Growth.level_before < Growth.level_after;
            m_CurrentPhase = Phase.RESULTGAUGECHANGE;
            return;
        }
        m_IsActiveBlossom = true;
        // A skip stops all sounds and forgets the jingle that waits in TellDegree, so it is played
        // here.
        if (m_IsSkip)
            SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_LIMITOVER);
        m_CurrentPhase = Phase.RESULT;
    }

    /// <summary>Level by level. Nothing runs when it was skipped, or when no level follows.</summary>
    void FillGauge()
    {
        // Update calls this each frame; while the gauge runs there is nothing to do, and Arrive
        // changes the phase when it ends.
        if (m_ExpGaugeCtrl.m_IsMoving && !m_IsSkip)
            return;
        if (m_IsSkip || m_ExpGaugeCtrl.IsLevelMax)
        {
            // One mark stands for all gained levels here, and none is added if the gauge had
            // already raised one before the skip.
            if (Growth.level_after > Growth.level_before && m_LvUpList.Count == 0)
                Rise();
            // No callbacks are passed, so Arrive can't end the gauge a second time; EndGauge is
            // called directly instead.
            m_ExpGaugeCtrl.Run(GaugeFrom, GaugeTo, m_GaugeTime, null, null, 0f, TweenEaseType.easeInQuad);
            m_ExpGaugeCtrl.Stop();
            EndGauge(0f);
            return;
        }
        if (GaugeTo == GaugeFrom)
        {
            m_CurrentPhase = Phase.RESULT;
            return;
        }
        SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_GAUGEUP);
        m_ExpGaugeCtrl.Run(GaugeFrom, GaugeTo, m_GaugeTime, Arrive, RiseAloud, 0f, TweenEaseType.easeOutQuart);
    }

    void Arrive()
    {
        if (m_ExpGaugeCtrl.IsLastLevelUp())
            RiseAloud();
        EndGauge(LevelUpSoundDelay);
    }

    void RiseAloud()
    {
        SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_GAUGE_LEVEL_UP);
        Rise();
    }

    void Rise()
    {
        // Counts up from the level given to SetPreInfo; Min keeps the number shown from passing
        // the level reached. The mask is emptied because the old experience belongs to the level
        // just left.
        m_PreLv++;
        m_GaugeMask.FillAmount = 0f;
        ShowLevel(Math.Min(m_PreLv, Growth.level_after), true);
        m_LvUpList.Add(Node.Copy(m_LvUpPrefab, m_LvUpParent));
    }

    void EndGauge(float soundDelay)
    {
        var isHigher = Growth.level_after > Growth.level_before;
        SA.m_SoundManagerCtrl.StopSE(se_ACCESSORY_MOVIE_GAUGEUP);
        m_ExpGaugeCtrl.UpdateUITextAfter(true);
        ShowLevel(Growth.level_after, isHigher);
        if (Growth.level_after >= Growth.max_level)
            m_ExpGaugeCtrl.SetFull();
        m_CurrentPhase = Phase.RESULT;
        if (!isHigher)
            return;
        m_IsActiveBlossom = true;
        ResultAnimator.SetTrigger("LvUp");
        // A delayed sound takes the pending slot and so holds RESULT back until it has been
        // started; after a skip the delay is 0 and it sounds at once.
        if (soundDelay > 0f)
            After(soundDelay, static () => SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_LEVEL_UP));
        else
            SA.m_SoundManagerCtrl.PlaySE(se_ACCESSORY_MOVIE_LEVEL_UP);
    }

    void ShowLevel(int level, bool isHigher) =>
        m_CurrentLv.Value = text_mast_Proxy.Format(isHigher ? "ACCESSORY_MOVIE_GAUGE_UP_LEVEL_UP" : "ACCESSORY_MOVIE_GAUGE_UP_LEVEL", level, Growth.max_level);

    void End()
    {
        m_CurrentPhase = Phase.END;
        // Rise has moved m_PreLv on, so SetPreInfo must be called anew before the next Make; with
        // -1 left in place the mask starts empty.
        m_PreExp = m_PreLv = -1;
        foreach (var mark in m_LvUpList)
            Destroy(mark);
        m_LvUpList.Clear();
        ShowWord(POWER_UP_DELAY);
        m_SkipButton.Node.Active = false;
    }

    /// <summary>
    /// Replaces whatever is still waiting, so a caller must not need the earlier step any more.
    /// </summary>
    void After(float seconds, Action step) => pending = (seconds, step);
}
