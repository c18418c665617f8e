/*
 * An onlooker driven by camera shake. From STAND a shake leads to SHOCK_WAIT, a short random
 * delay; then SHOCK plays "2_1" until AnimationCompleted moves on to SHOCK_LOOP with "2_2", and
 * when its countdown ends Update goes back to STAND with "1".
 */
namespace Tomoshibi;

/// <summary>Somebody who looks on, and starts when the ground shakes.</summary>
public sealed class BattleMob : Component
{
    public enum MODE { STAND, SHOCK_WAIT, SHOCK, SHOCK_LOOP }

    const float SlowestStart = 0.4f;
    const float ShortestShock = 2f, LongestShock = 5f;

    MODE m_Mode;
    Skeleton m_Anime = null!;
    float m_CoolTime;

    protected override void Start() => m_Anime = Get<Skeleton>()!;

    protected override void Update()
    {
        var battle = SQ_BattleCtrl.Instance;
        // SHOCK has no countdown: it ends when its animation completes, not here.
        if (battle == null || battle.BattleCamera == null || m_Mode == MODE.SHOCK)
            return;
        if (m_Mode == MODE.STAND)
        {
            if (battle.BattleCamera.IsVib && IsNearMiddle(battle.BattleCamera.TargetCamera))
                (m_Mode, m_CoolTime) = (MODE.SHOCK_WAIT, Dice.Range(0f, SlowestStart));
            return;
        }
        m_CoolTime -= battle.GameDeltTime;
        // While the shaking lasts the time is drawn anew, so calm returns 2 to 5 seconds after it
        // stops.
        if (m_Mode == MODE.SHOCK_LOOP && battle.BattleCamera.IsVib)
            m_CoolTime = Dice.Range(ShortestShock, LongestShock);
        if (m_CoolTime > 0f)
            return;
        (m_Mode, var anime) = m_Mode == MODE.SHOCK_WAIT ? (MODE.SHOCK, "2_1") : (MODE.STAND, "1");
        ChangeAnime(anime);
    }

    /// <summary>
    /// The middle three fifths of the picture's width.
    /// </summary>
    bool IsNearMiddle(Camera camera) => camera.WorldToView(Node.Position).X is >= 0.2f and < 0.8f;

    public void ChangeAnime(string animeName)
    {
        m_Anime.AnimationName = animeName;
        m_Anime.Reset();
        m_Anime.Completed += AnimationCompleted;
    }

    void AnimationCompleted(SkeletonTrack track)
    {
        // ChangeAnime subscribes for whatever animation it starts, so ends outside SHOCK must be
        // ignored here.
        if (m_Mode != MODE.SHOCK)
            return;
        (m_Mode, m_CoolTime) = (MODE.SHOCK_LOOP, Dice.Range(ShortestShock, LongestShock));
        ChangeAnime("2_2");
    }
}
