/*
 * Runs a petal on two separate cycles, a fade and a spin, each with a strength that rises to 1,
 * holds and falls back to 0. Awake draws a random wait and begins both. Once the wait is over,
 * Update moves each cycle on through Advance, begins it anew when it has ended, and then writes
 * position, angle and alpha.
 */
namespace Tomoshibi;

/// <summary>One petal that fades in, drifts, spins and fades out, then comes again in another shape and at another speed.</summary>
public sealed class PetalCtrl : Component
{
    const float START_WAIT_MIN_SEC = 0f, START_WAIT_MAX_SEC = 2f;
    const float MOVE_Y_MIN_PER_SEC = 160f, MOVE_Y_MAX_PER_SEC = 320f;
    const float FADE_LOOP_MIN_SEC = 1f, FADE_LOOP_MAX_SEC = 2f, FADE_MUL_PER_SEC = 1f;
    const float ROT_TIME_MIN_SEC = 0.5f, ROT_TIME_MAX_SEC = 1.5f;
    const float ROT_SPEED_MIN_PER_SEC = 90f, ROT_SPEED_MAX_PER_SEC = 360f, ROT_MUL_PER_SEC = 1f;

    [Wired] Node m_PetalTransRoot = null!;
    [Wired] Node m_PetalRotRoot = null!;
    [Wired] CanvasGroup m_CanvasGroup = null!;
    [Wired] Node m_Petal_01 = null!;
    [Wired] Node m_Petal_02 = null!;
    [Wired] Node m_Petal_03 = null!;
    [Wired] Node m_Petal_04 = null!;
    [Wired(Optional = true)] bool m_IsMoveUp;
    Node[] m_Petals = [];
    float m_StartWaitSec, m_NowStartWaitSec;
    Vector3 m_localPosition, m_localEulerAngles;
    float m_MoveYPerSec, m_alpha, m_FadeLoopSec, m_NowFadeLoopSec;
    float m_RotSec, m_NowRotSec, m_RotVec, m_RotSpeedPerSec, m_RotMul;
    /// <summary>1 comes, 2 stays, 3 goes.</summary>
    int m_FadeSQ, m_RotSQ;

    protected override void Awake()
    {
        m_Petals = [m_Petal_01, m_Petal_02, m_Petal_03, m_Petal_04];
        m_StartWaitSec = Dice.Range(START_WAIT_MIN_SEC, START_WAIT_MAX_SEC);
        BeginFade();
        BeginSpin();
    }

    protected override void Update()
    {
        var seconds = Clock.SmoothDelta;
        // Capped at the wait and not set back later, so the petal waits only once, before its
        // first fade.
        m_NowStartWaitSec = Math.Min(m_NowStartWaitSec + seconds, m_StartWaitSec);
        if (m_NowStartWaitSec < m_StartWaitSec)
        {
            m_CanvasGroup.Alpha = 0f;
            return;
        }
        // A fade takes about 3 to 4 seconds: 1 to rise, 1 to 2 held, 1 to fall. BeginFade runs
        // before the alpha is written below, so the change of shape falls in a frame with alpha 0.
        if (Advance(ref m_FadeSQ, ref m_alpha, ref m_NowFadeLoopSec, m_FadeLoopSec, seconds * FADE_MUL_PER_SEC, seconds))
            BeginFade();
        // The spin takes about 2.5 to 3.5 seconds, so it doesn't keep step with the fade.
        if (Advance(ref m_RotSQ, ref m_RotMul, ref m_NowRotSec, m_RotSec, seconds * ROT_MUL_PER_SEC, seconds))
            BeginSpin();

        m_localPosition.Y += (m_IsMoveUp ? m_MoveYPerSec : -m_MoveYPerSec) * seconds;
        m_PetalTransRoot.LocalPosition = m_localPosition;
        // The strength scales the speed: 360 degrees a second at strength 0.5 turns by 180 a
        // second. The angle carries over from one spin to the next.
        m_localEulerAngles.Z += m_RotVec * m_RotSpeedPerSec * m_RotMul * seconds;
        m_PetalRotRoot.LocalEulerAngles = m_localEulerAngles;
        m_CanvasGroup.Alpha = m_alpha;
    }

    /// <summary>Leads a strength up to 1, holds it there for its time, and leads it back. True when it is 0 again.</summary>
    static bool Advance(ref int phase, ref float strength, ref float held, float hold, float step, float seconds)
    {
        switch (phase)
        {
            case 1:
                strength = Math.Min(strength + step, 1f);
                if (strength >= 1f)
                    phase = 2;
                return false;
            case 2:
                held += seconds;
                if (held >= hold)
                    phase = 3;
                return false;
            // The phase stays at 3 after the end; BeginFade or BeginSpin has to set it to 1 again.
            default:
                strength = Math.Max(strength - step, 0f);
                return strength <= 0f;
        }
    }

    void BeginFade()
    {
        var shown = Dice.Range(0, m_Petals.Length);
        for (var i = 0; i < m_Petals.Length; i++)
            m_Petals[i].Active = i == shown;
        m_alpha = m_NowFadeLoopSec = 0f;
        m_FadeLoopSec = Dice.Range(FADE_LOOP_MIN_SEC, FADE_LOOP_MAX_SEC);
        m_FadeSQ = 1;
        // The jump back to the start isn't seen, because alpha is 0 here. At 160 to 320 units a
        // second over 3 to 4 seconds, a petal drifts some 480 to 1280 units before it.
        m_localPosition.Y = 0f;
        m_MoveYPerSec = Dice.Range(MOVE_Y_MIN_PER_SEC, MOVE_Y_MAX_PER_SEC);
    }

    void BeginSpin()
    {
        // The direction may flip here without a jerk, since the strength has just come down to 0
        // and starts from there.
        m_RotVec = Dice.Range(0, 100) % 2 == 1 ? -1f : 1f;
        m_RotSec = Dice.Range(ROT_TIME_MIN_SEC, ROT_TIME_MAX_SEC);
        m_RotSpeedPerSec = Dice.Range(ROT_SPEED_MIN_PER_SEC, ROT_SPEED_MAX_PER_SEC);
        m_NowRotSec = m_RotMul = 0f;
        m_RotSQ = 1;
    }
}
