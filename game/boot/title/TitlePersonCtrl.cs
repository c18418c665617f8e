namespace Tomoshibi;

/// <summary>Somebody who stands in the night wind: hair and cloth follow it, and now and then the lantern goes up.</summary>
public sealed class TitlePersonCtrl : Component
{
    static readonly (string Face, string Gesture, float Seconds)[] ways = [("微笑", "灯り掲げ", 7f), ("平常", "腕タイプ_1", 5f), ("笑顔", "首かしげ", 6f), ("微笑", "見わたす", 5f)];
    static readonly string[] loose = ["hair", "bust", "parts"];

    [Wired] RawImage m_View = null!;
    [Wired] string m_Illustration = "";
    [Wired(Optional = true)] float m_Scale = 1f;
    [Wired(Optional = true)] Vector2 m_Place;

    Illustration? guest;
    IllustrationPlayer player = null!;
    float left, wind;
    int next;

    /// <summary>Somebody else stands there. Said before the person is first shown.</summary>
    public void Invite(Illustration guest) => this.guest = guest;

    protected override void Awake()
    {
        player = new Node("Player", Node).Add<IllustrationPlayer>();
        player.Scale = m_Scale;
        player.Coordinate = m_Place;
        player.Illustration = guest ?? Resources.Load<Illustration>(m_Illustration);
        m_View.Source = player.Picture;
    }

    protected override void Update()
    {
        Blow();
        if ((left -= Clock.Delta) > 0f)
            return;
        var (face, gesture, seconds) = ways[next++ % ways.Length];
        left = seconds;
        player.PlayTimeline("動作リセット", 1);
        player.PlayTimeline(face, 0);
        player.PlayTimeline(gesture, 1);
    }

    /// <summary>Gusts of uneven length out of three slow waves.</summary>
    void Blow()
    {
        if ((wind -= Clock.Delta) > 0f)
            return;
        wind = 0.2f;
        var time = Clock.Time;
        var force = 0.45f + 0.35f * MathF.Sin(time * 0.9f) + 0.25f * MathF.Sin(time * 2.3f + 1f) + 0.1f * MathF.Sin(time * 5.1f);
        foreach (var group in loose)
            player.SetOuterForce(group, force, 0f, 0.2f);
    }
}
