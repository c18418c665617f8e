/*
 * Gives the base class's line two bends instead of one, both measured from the start, and always
 * limits their angle.
 */
namespace Tomoshibi;

/// <summary>A line with two bends, whose ends stand aside as its owner faces.</summary>
public sealed class BattleLightningLineCustom : BattleLightningLine
{
    [Wired(Optional = true)] Vector3 m_FirstBendMidPoint, m_PositionOffsetcorrection;
    [Wired(Optional = true)] BattleBullet? m_RootBullet;

    protected override void UpdateManual()
    {
        var owner = m_RootBullet != null ? m_RootBullet.RootParent : null;
        // The shift is mirrored with the owner's facing, and is left out for an end without a
        // target.
        var aside = m_PositionOffsetcorrection * (owner != null ? owner.MoveSign : 1);
        var start = PlaceOf(m_StartTarget, m_StartTargetOffset) + (m_StartTarget != null ? aside : default);
        var end = PlaceOf(m_EndTarget, m_EndTargetOffset) + (m_EndTarget != null ? aside : default);
        var size = Node.WorldScale;
        Draw([start, start + m_FirstBendMidPoint * size / 2f, start + m_MidPoint * size / 2f, end], true);
    }
}
