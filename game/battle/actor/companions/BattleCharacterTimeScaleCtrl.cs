/*
 * Switches its actor between the map's FieldTimeScale and 1 as motions with one certain Invalid
 * value come and go; Init must run first, since the callbacks use m_Parent.
 */
namespace Tomoshibi;

/// <summary>Whoever is untouchable and unseen lives in the place's own time.</summary>
public sealed class BattleCharacterTimeScaleCtrl
{
    BattleCharacterBase m_Parent = null!;

    public void Init(BattleCharacterBase parent) => m_Parent = parent;

    public void OnChangeMotion(BattleMotionData? oldData, BattleMotionData? data)
    {
        // Acts only when the state changes, so a step between two ordinary motions leaves the time
        // scale alone.
        if (IsApart(data) != IsApart(oldData))
            m_Parent.SetTimeScaleSelf(IsApart(data) ? SQ_BattleCtrl.Instance!.Map.FieldTimeScale : 1f);
    }

    public void OnEndMotionData(BattleMotionData? oldData)
    {
        if (IsApart(oldData))
            m_Parent.SetTimeScaleSelf(1f);
    }

    public void OnMapTimeScale(float timeScale)
    {
        if (IsApart(m_Parent.BattleMotionData))
            m_Parent.SetTimeScaleSelf(timeScale);
    }

    /// <summary>
    /// No motion at all counts as not apart.
    /// </summary>
    static bool IsApart(BattleMotionData? motion) => motion?.Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND;
}
