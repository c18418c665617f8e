namespace Tomoshibi;

/// <summary>
/// The one judge of how fast a battle runs. Each party that wants it slower, faster or still has a layer of its own; together they give the speed of the
/// game's own time and that of everything the engine moves.
/// </summary>
public sealed class BattleTimeScaleCtrl
{
    const float Endless = -1f;

    float[]? m_TimeScale, m_ResetTime;

    public float GameTimeScale { get; set; } = 1f;
    public float EngineTimeScale { get; set; } = 1f;
    public float[] TimeScale => m_TimeScale ?? [];
    /// <summary>Seconds until a layer returns to 1; at 0 or below it doesn't.</summary>
    public float[] ResetTime => m_ResetTime ?? [];
    public bool IsInit => m_TimeScale is not null;

    public void Init()
    {
        GameTimeScale = EngineTimeScale = 1f;
        m_TimeScale = new float[(int)TIME_SCALE_LAYER.NUM];
        m_ResetTime = new float[(int)TIME_SCALE_LAYER.NUM];
        Clear();
    }

    public void Update(float deltTime)
    {
        for (var layer = 0; layer < m_ResetTime?.Length; layer++)
            if (m_ResetTime[layer] > deltTime)
                m_ResetTime[layer] -= deltTime;
            else if (m_ResetTime[layer] > 0f)
                Set((TIME_SCALE_LAYER)layer, 1f, Endless);
    }

    public void Set(TIME_SCALE_LAYER layer, float scale, float time)
    {
        SetForLoading(layer, scale, time);
        SetEngineTimeScale(EngineTimeScale);
        var battle = SQ_BattleCtrl.Instance!;
        foreach (var actor in (BattleCharacterBase[])[.. battle.AllPlayer, .. battle.Map.Enemies, .. battle.Map.Gimmicks, .. battle.Bullets])
            if (actor != null)
                actor.OnChangeTimeScale(true);
    }

    /// <summary>Only reckons: nobody is there yet who could hear of it.</summary>
    public void SetForLoading(TIME_SCALE_LAYER layer, float scale, float time)
    {
        m_TimeScale![(int)layer] = scale;
        m_ResetTime![(int)layer] = time;
        GameTimeScale = 1f;
        foreach (var factor in m_TimeScale.AsSpan((int)TIME_SCALE_LAYER.DODGE))
            GameTimeScale *= factor;
        var hold = m_TimeScale[(int)TIME_SCALE_LAYER.SYSTEM_PAUSE_FORCE];
        var isScene = m_TimeScale.AsSpan((int)TIME_SCALE_LAYER.DODGE, 3).ContainsAnyExcept(1f);
        EngineTimeScale = !MathUtil.IsNear(hold, 1f) ? hold : isScene ? 1f : m_TimeScale[(int)TIME_SCALE_LAYER.DEFAULT];
    }

    public void SetAndAllClear(TIME_SCALE_LAYER layer, float scale, float time, bool isLoading)
    {
        Clear();
        if (isLoading)
            SetForLoading(layer, scale, time);
        else
            Set(layer, scale, time);
    }

    public static void SetEngineTimeScale(float scale) => Clock.TimeScale = SQ_BattleCtrl.Instance!.DefaultTimeScale * scale;

    void Clear()
    {
        Array.Fill(m_TimeScale!, 1f);
        Array.Fill(m_ResetTime!, Endless);
    }
}
