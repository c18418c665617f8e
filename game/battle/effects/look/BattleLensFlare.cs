/*
 * Casts from the camera to the flare in each update. If something is hit, the flare fades to
 * nothing in OUT; otherwise Shine leads it through IN, bright, to WAIT, dimmer. Apart from this,
 * the player's place in the move area sets the time of the animation.
 */
namespace Tomoshibi;

/// <summary>The sun in the lens: gone while something stands before it, and as far along as the player is on his way.</summary>
public sealed class BattleLensFlare : Component
{
    public enum MODE { IN, WAIT, OUT }

    const float LastPlace = 0.99f;

    [Wired(Optional = true)] float m_FadeSpeed = 6f, m_FadeWaitSpeed = 0.2f, m_InAlpha = 1f, m_WaitAlpha = 0.5f, m_InTime = 1f;
    MODE m_Mode = MODE.OUT;
    float m_ModeTime;
    Skeleton m_Anime = null!;

    protected override void Start()
    {
        m_Anime = Get<Skeleton>()!;
        // The animation must not run by itself, as Update sets its time.
        m_Anime.Speed = 0f;
    }

    protected override void Update()
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null || battle.Map == null || battle.Map.FieldParam == null)
            return;
        var time = Clock.SmoothDelta;
        m_ModeTime += time;
        var eye = battle.BattleCamera.TargetCamera.Node.Position;
        if (Collider.Cast(eye, Node.Position - eye) is not null)
        {
            Fade(0f, m_FadeSpeed * time);
            Change(MODE.OUT);
        }
        else
            Shine(time);

        var area = battle.Map.FieldParam.MoveArea;
        // With an area from -10 and 40 wide, a player at 10 is at 0.5, half the track. From 1 on,
        // LastPlace keeps it short of the end.
        var way = (battle.Player!.Node.LocalPosition.X - area.X) / area.Width;
        if (m_Anime.Track(0) is { } track)
            track.Time = (way >= 1f ? LastPlace : way) * track.Length;
    }

    void Shine(float time)
    {
        if (m_Mode == MODE.OUT)
            Change(MODE.IN);
        if (m_Mode == MODE.WAIT)
        {
            Fade(m_WaitAlpha, m_FadeWaitSpeed * time);
            return;
        }
        Fade(m_InAlpha, m_FadeSpeed * time);
        // The exact comparison works because Fade lands on the goal itself once it is within one
        // step.
        if (m_Anime.Color.A == m_InAlpha && m_ModeTime > m_InTime)
            Change(MODE.WAIT);
    }

    void Fade(float goal, float step)
    {
        var alpha = m_Anime.Color.A;
        m_Anime.Color = m_Anime.Color.WithAlpha(MathF.Abs(goal - alpha) <= step ? goal : alpha + MathF.CopySign(step, goal - alpha));
    }

    void Change(MODE mode) => (m_Mode, m_ModeTime) = (mode, 0f);
}
