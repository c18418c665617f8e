/*
 * Holds the arrow over the own racer at a height that depends on two sources: the motion he is in
 * and the buffs shown above him. UpdateMotionData and UpdateBuffPosition each store their own
 * offset and then call Place, which takes the higher one.
 */
namespace Tomoshibi;

/// <summary>Points at the own racer, above whatever hangs over him.</summary>
public sealed class BattlePvpUIPlayerArrow : Component
{
    const float MotionHeight = 100f;

    [Wired(Optional = true)] Vector2 m_OffsetPos;

    Vector2 m_BuffOffsetPos, m_MotionOffsetPos;

    /// <summary>A great art lifts its racer off the ground.</summary>
    public void UpdateMotionData(BattleMotionData? oldMotion, BattleMotionData? newMotion)
    {
        // The lift is taken back just when the lifting motion is left; a change between two other
        // motions leaves the offset as it is.
        if (oldMotion != newMotion)
        {
            if (newMotion?.Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND)
                m_MotionOffsetPos = new(0f, MotionHeight);
            else if (oldMotion?.Invalid == INVALID_TYPE.UNAVAILABLE_SUPER_ARMER_AND_BLIND)
                m_MotionOffsetPos = default;
        }
        Place();
    }

    public void UpdateBuffPosition(float x, float y)
    {
        m_BuffOffsetPos = new(x, y);
        Place();
    }

    /// <summary>
    /// The offsets aren't added up: with a motion of 100 and a buff of 60 the arrow rises by 100,
    /// and on equal heights the buff's offset counts.
    /// </summary>
    void Place() => Node.LocalPosition = new(m_OffsetPos + (m_MotionOffsetPos.Y > m_BuffOffsetPos.Y ? m_MotionOffsetPos : m_BuffOffsetPos), 0f);

    public void SetActive(bool active) => Node.Active = active;
}
