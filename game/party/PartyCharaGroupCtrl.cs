/*
 * Shows one party in its places and header, and changes it for another by a slide in two halves.
 * Make hands the callbacks on and fills the places. SetSlide stores the next party and starts the
 * slide, and Update then moves the group step by step. When the old party has reached the side,
 * GetNextSlide gives the matching IN mode, the group jumps to the opposite side, and Fill shows
 * the new party. Button and flick callbacks have to be set before Make, which passes them on; the
 * page change callback is read when it is needed.
 */
namespace Tomoshibi;

/// <summary>The places of a party with what it is worth. Another party comes in from the side while this one leaves.</summary>
public sealed class PartyCharaGroupCtrl : BaseUI
{
    public enum SLIDE_POINT { CENTER, RIGHT, LEFT }
    public enum SLIDE_MODE { NONE, LEFT_OUT, RIGHT_OUT, LEFT_IN, RIGHT_IN }

    public const int DISP_MODE_SINGLE = 0, DISP_MODE_MULTI = 1;
    public static readonly Vector3 IPHONEX_SPRITE_SCALE = new(0.85f);

    [Wired] PartyCharaRootCtrl m_PartyCharaRootCtrl = null!;
    [Wired] PartyCharaGroupStatusCtrl m_PartyCharaGroupStatusCtrl = null!;
    [Wired] Node m_SlideTransform = null!, m_BackgroundFlowerArea = null!;
    [Wired] Node[] m_SlidePoints = null!;
    [Wired] FlickInputCtrl m_FlickInputCtrl = null!;
    /// <summary>Halves of a slide in a second.</summary>
    [Wired(Optional = true)] float m_SlidePerSec = 2f;

    SLIDE_MODE m_SlideMode;
    PartyVO m_PartyVO = null!;
    QuestVO? m_QuestVO;
    Action<PartyCharaOneCtrl>? m_OnPartyCharaOneButtonCallback, m_OnPartyCharaOneSkillButtonCallback;
    Action<Vector2>? m_OnFlickCallback;
    Action? m_OnPagerChange;
    float m_CurrentSlide;
    Vector3 m_FromPosition, m_ToPosition;
    bool m_IsSlide;

    public bool IsSlide => m_IsSlide;
    public bool IsLoaded => m_PartyCharaRootCtrl.IsLoadedMiniCharacters;
    /// <summary>
    /// Waits for the figures as well, because Fill starts loading them halfway through the slide.
    /// </summary>
    public bool IsComplete => !IsSlide && IsLoaded;

    protected override void Awake()
    {
        base.Awake();
        if (SVO.IsIphoneX())
            m_BackgroundFlowerArea.LocalScale = m_PartyCharaRootCtrl.Node.LocalScale = IPHONEX_SPRITE_SCALE;
    }

    protected override void Update()
    {
        base.Update();
        if (m_IsSlide)
            Slide();
    }

    public void SetOnPartyCharaOneButtonCallback(Action<PartyCharaOneCtrl>? callback) => m_OnPartyCharaOneButtonCallback = callback;
    public void SetOnPartyCharaOneSkillButtonCallback(Action<PartyCharaOneCtrl>? callback) => m_OnPartyCharaOneSkillButtonCallback = callback;
    public void SetFlickCallback(Action<Vector2>? callback) => m_OnFlickCallback = callback;
    /// <summary>The party before has left.</summary>
    public void SetPageChange(Action? callback) => m_OnPagerChange = callback;

    public void Make(PartyVO party, QuestVO? quest)
    {
        (m_PartyVO, m_QuestVO) = (party, quest);
        m_PartyCharaRootCtrl.SetCallbacks(m_OnPartyCharaOneButtonCallback, m_OnPartyCharaOneSkillButtonCallback);
        m_FlickInputCtrl.SetCallbackFlick(m_OnFlickCallback);
        m_FlickInputCtrl.SetCallbackMove(OnFlickMove);
        Fill();
    }

    /// <summary>
    /// Changes the places without a slide and leaves the header alone, which UpdateHeader does. The
    /// quest is kept for the next Fill.
    /// </summary>
    public void MakeUpdate(PartyVO party, QuestVO? quest)
    {
        m_QuestVO = quest;
        m_PartyCharaRootCtrl.MakeUpdate(party, quest);
    }

    public void UpdateHeader(PartyVO party) => m_PartyCharaGroupStatusCtrl.Make(party);
    public PartyCharaOneCtrl GetCharaOneCtrlByIndex(int index) => m_PartyCharaRootCtrl.GetCharaOneCtrlByIndex(index);

    /// <param name="party">Who comes in.</param>
    public void SetSlide(PartyVO party, SLIDE_MODE mode)
    {
        (m_PartyVO, m_SlideMode) = (party, mode);
        SetStartAndTarget();
    }

    /// <summary>
    /// Leaving to the left is followed by coming in from the right, so both halves move the same
    /// way. An IN mode gives NONE, which ends the slide.
    /// </summary>
    public SLIDE_MODE GetNextSlide() => m_SlideMode switch
    {
        SLIDE_MODE.LEFT_OUT => SLIDE_MODE.RIGHT_IN,
        SLIDE_MODE.RIGHT_OUT => SLIDE_MODE.LEFT_IN,
        _ => SLIDE_MODE.NONE,
    };

    /// <summary>The party follows the finger.</summary>
    public void OnFlickMove(Vector2 offset) => m_SlideTransform.LocalPosition = m_SlideTransform.LocalPosition with { X = offset.X, Z = 0f };

    /// <summary>A finger that was drawing lets go.</summary>
    public void SetFlickEnabled(bool enabled)
    {
        m_FlickInputCtrl.Enabled = enabled;
        // A running slide owns the position, and an OUT half starts from where the finger left the
        // group, so it is centred only at rest.
        if (!enabled && !m_IsSlide)
            m_SlideTransform.LocalPosition = PlaceOf(SLIDE_POINT.CENTER);
    }

    public override void AllDestroyGameObjectAndCtrl() => MemUtil.SafeDestroy(ref m_PartyCharaRootCtrl);

    Vector3 PlaceOf(SLIDE_POINT point) => m_SlidePoints[(int)point].LocalPosition;

    void SetStartAndTarget()
    {
        (m_FromPosition, m_ToPosition) = m_SlideMode switch
        {
            SLIDE_MODE.LEFT_OUT => (m_SlideTransform.LocalPosition, PlaceOf(SLIDE_POINT.LEFT)),
            SLIDE_MODE.RIGHT_OUT => (m_SlideTransform.LocalPosition, PlaceOf(SLIDE_POINT.RIGHT)),
            SLIDE_MODE.LEFT_IN => (PlaceOf(SLIDE_POINT.LEFT), PlaceOf(SLIDE_POINT.CENTER)),
            SLIDE_MODE.RIGHT_IN => (PlaceOf(SLIDE_POINT.RIGHT), PlaceOf(SLIDE_POINT.CENTER)),
            _ => (m_FromPosition, m_ToPosition),
        };
        m_CurrentSlide = 0f;
        m_IsSlide = m_SlideMode != SLIDE_MODE.NONE;
        Slide();
    }

    void Slide()
    {
        // With the default 2 a second, a half takes 0.5 s and a whole slide 1 s; Min keeps the
        // last step from going past the target.
        m_CurrentSlide = MathF.Min(m_CurrentSlide + m_SlidePerSec * Clock.SmoothDelta, 1f);
        m_SlideTransform.LocalPosition = Vector3.Lerp(m_FromPosition, m_ToPosition, m_CurrentSlide);
        if (m_CurrentSlide < 1f)
            return;
        m_CurrentSlide = 0f;
        m_SlideMode = GetNextSlide();
        m_IsSlide = m_SlideMode != SLIDE_MODE.NONE;
        if (!m_IsSlide)
            return;
        // The group is put on the other side first, then the callback runs while the places still
        // hold the old party, then Fill puts in the new one.
        SetStartAndTarget();
        m_OnPagerChange?.Invoke();
        Fill();
    }

    void Fill()
    {
        m_PartyCharaRootCtrl.Make(m_PartyVO, m_QuestVO);
        UpdateHeader(m_PartyVO);
    }
}
