using System.Globalization;

namespace Tomoshibi;

/// <summary>Habits of a thing, in words.</summary>
public sealed class BattleGimmickAdditionalParam : BattleParamBase
{
    public const string NO_AUTO_DESTROY = "NoAutoDestroy";
    public const string HIT_STOP_SYNC = "HitStopSync";
    public const string ON_DEAD_FORMATION_REMOVE = "OnDeadFromationRemove";
    public const string USE_RECES = "UseReces";
    public const string MAX_HIT_STOP_TIME = "MaxHitStopTime";
    const float NoLimit = -1f;

    public bool IsNoAutoDestroy => m_Params.Contains(NO_AUTO_DESTROY);
    public bool IsHitStopSync => m_Params.Contains(HIT_STOP_SYNC);
    public bool IsOnDeadFromationRemove => m_Params.Contains(ON_DEAD_FORMATION_REMOVE);
    public bool IsUseReces => m_Params.Contains(USE_RECES);
    public bool IsMaxHitStopTime => MaxHitStopTime >= 0f;
    /// <summary>Of several the last counts.</summary>
    public float MaxHitStopTime { get; private set; } = NoLimit;

    protected override void Awake()
    {
        foreach (var word in m_Params)
            if (word.Split(':') is [MAX_HIT_STOP_TIME, .. var rest])
                MaxHitStopTime = rest is [var time, ..] && float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : NoLimit;
    }
}
