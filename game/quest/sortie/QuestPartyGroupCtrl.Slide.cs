/*
 * Turns a page in two legs. SetSlide stores the new party and starts the outward leg, and Update
 * calls Slide until the root reaches the end. There GetNextSlide names the inward leg, and
 * MakeInfo fills the cards while they stand at the side; after that leg MakeMiniChara loads the
 * figures.
 */
namespace Tomoshibi;

/// <summary>
/// Another page: the members leave to one side, the next ones come in from the other, and only when they stand do their figures load.
/// </summary>
public sealed partial class QuestPartyGroupCtrl
{
    public enum SLIDE_POINT { CENTER, RIGHT, LEFT }

    public enum SLIDE_MODE { NONE, LEFT_OUT, RIGHT_OUT, LEFT_IN, RIGHT_IN }

    /// <summary>
    /// Legs per second: at 2 a leg takes half a second, and a whole turn one second.
    /// </summary>
    const float m_SlidePerSec = 2f;

    SLIDE_MODE m_SlideMode;
    /// <summary>By <see cref="SLIDE_POINT"/>.</summary>
    [Wired] Node[] m_SlidePoints = [];
    float m_CurrentSlide;
    Vector3 m_FromPosition, m_ToPosition;
    bool m_IsSlide;

    public void SetPartyRootPosition(Vector3 position) => m_QuestPartyRootCtrl.Node.LocalPosition = position;

    /// <param name="mode">The way in which the members leave.</param>
    public void SetSlide(PartyVO a_PartyVO, HelperVO? a_HelperVO, SLIDE_MODE mode)
    {
        (m_PartyVO, m_HelperVO) = (a_PartyVO, a_HelperVO);
        Begin(mode);
        Slide();
    }

    /// <summary>
    /// An outward leg starts where the root stands now, so a turn begun during another does not
    /// jump. NONE keeps the old ends and stops the slide.
    /// </summary>
    void Begin(SLIDE_MODE mode)
    {
        (m_FromPosition, m_ToPosition) = mode switch
        {
            SLIDE_MODE.LEFT_OUT => (m_QuestPartyRootCtrl.Node.LocalPosition, At(SLIDE_POINT.LEFT)),
            SLIDE_MODE.RIGHT_OUT => (m_QuestPartyRootCtrl.Node.LocalPosition, At(SLIDE_POINT.RIGHT)),
            SLIDE_MODE.LEFT_IN => (At(SLIDE_POINT.LEFT), At(SLIDE_POINT.CENTER)),
            SLIDE_MODE.RIGHT_IN => (At(SLIDE_POINT.RIGHT), At(SLIDE_POINT.CENTER)),
            _ => (m_FromPosition, m_ToPosition),
        };
        (m_SlideMode, m_CurrentSlide, m_IsSlide) = (mode, 0f, mode != SLIDE_MODE.NONE);
    }

    Vector3 At(SLIDE_POINT point) => m_SlidePoints[(int)point].LocalPosition;

    void Slide()
    {
        if (!m_IsSlide)
            return;
        // Held to 1 so that the root lands exactly on its goal: 0.98 + 2 × 0.02 would be 1.02.
        m_CurrentSlide = Math.Min(m_CurrentSlide + m_SlidePerSec * Clock.SmoothDelta, 1f);
        SetPartyRootPosition(Vector3.Lerp(m_FromPosition, m_ToPosition, m_CurrentSlide));
        if (m_CurrentSlide < 1f)
            return;
        var next = GetNextSlide(m_SlideMode);
        Begin(next);
        if (next == SLIDE_MODE.NONE)
        {
            m_QuestPartyRootCtrl.MakeMiniChara(m_PartyVO!, m_HelperVO, m_QuestVO!);
            return;
        }
        MarkPage();
        m_QuestPartyRootCtrl.MakeInfo(m_PartyVO!, m_HelperVO, m_QuestVO!);
        // Takes the first step from the other side in the same frame. It goes no deeper than this,
        // as an inward leg is followed by NONE.
        Slide();
    }

    static SLIDE_MODE GetNextSlide(SLIDE_MODE mode) => mode switch
    {
        SLIDE_MODE.LEFT_OUT => SLIDE_MODE.RIGHT_IN,
        SLIDE_MODE.RIGHT_OUT => SLIDE_MODE.LEFT_IN,
        _ => SLIDE_MODE.NONE,
    };
}
