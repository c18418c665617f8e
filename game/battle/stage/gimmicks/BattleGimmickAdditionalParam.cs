/*
 * Turns the words in m_Params into flags and one number that change how a BattleGimmick dies,
 * stops on a hit and reads its races. Awake must have run before BattleGimmick.Init, which asks
 * for some of them only once. Unknown words are passed over, and case counts.
 */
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

    bool m_IsNoAutoDestroy, m_IsHitStopSync, m_IsOnDeadFromationRemove, m_IsUseReces;
    float m_MaxHitStopTime = NoLimit;

    public bool IsNoAutoDestroy => m_IsNoAutoDestroy;
    public bool IsHitStopSync => m_IsHitStopSync;
    public bool IsOnDeadFromationRemove => m_IsOnDeadFromationRemove;
    public bool IsUseReces => m_IsUseReces;
    /// <summary>
    /// A limit of 0 is a real one and cuts the stop to nothing; only a negative value means none.
    /// </summary>
    public bool IsMaxHitStopTime => m_MaxHitStopTime >= 0f;
    /// <summary>Of several the last counts.</summary>
    public float MaxHitStopTime => m_MaxHitStopTime;

    protected override void Awake()
    {
        foreach (var word in m_Params)
            switch (word)
            {
                case NO_AUTO_DESTROY: m_IsNoAutoDestroy = true; break;
                case HIT_STOP_SYNC: m_IsHitStopSync = true; break;
                case ON_DEAD_FORMATION_REMOVE: m_IsOnDeadFromationRemove = true; break;
                case USE_RECES: m_IsUseReces = true; break;
                default:
                    // "MaxHitStopTime:0.2" gives 0.2, read with a point in every locale. With no
                    // number or an unreadable one it gives NoLimit, which also wipes out a limit
                    // from an earlier word.
                    if (word.Split(':') is [MAX_HIT_STOP_TIME, .. var rest])
                        m_MaxHitStopTime = rest is [var time, ..]
                            && float.TryParse(time, NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : NoLimit;
                    break;
            }
    }
}
