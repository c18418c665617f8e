/*
 * Turns and shifts an actor's figure by the rotation row in force. StartRotData takes over a new
 * row and gives its targets to the shift, the rotation and the opposite shift; UpdateRot then
 * advances these by hand at each step. Angles that depend on the speed or on a place are worked
 * out anew in each UpdateRot, because they can change while the row stays the same.
 */
namespace Tomoshibi;

/// <summary>How its figure leans.</summary>
public partial class BattleCharacterBase
{
    /// <summary>
    /// The direction is one unit of the speed. Standing still is handled apart, since a zero vector
    /// has no length to be normalised by.
    /// </summary>
    float SpeedAngle =>
        BattleUtili.GetScreenAngle(Node.Position, Node.Position + (m_Speed == default ? default : Vector3.Normalize(m_Speed)),
            MoveSign, 180f, m_AnimParent != Node);

    public void StartRotData(BattleRotData? oldRotData, BattleRotData? rotData)
    {
        m_BattleRotData = rotData;
        if (rotData == oldRotData)
            return;
        if (oldRotData?.IsReset == true)
        {
            m_AnimShift?.ShiftToUpdate(default, 0f, 1f);
            m_AnimShiftInv?.ShiftToUpdate(default, 0f, 1f);
            m_AnimParentRot?.RotateToUpdate(default, 0f, 1f);
        }
        if (rotData is null)
        {
            m_AnimShift?.Set(default);
            m_AnimShiftInv?.Set(default);
            m_AnimParentRot?.SetRotate(default);
            return;
        }

        // The first rule that fits wins: the speed's angle, then the present Z, then the angle of
        // a place, then all present angles. If none fits, the row's own angle stands.
        var angle = rotData.Angle;
        if (rotData.IsSpeedAngle)
            angle.Z = SpeedAngle + rotData.AngleZ;
        else if (rotData.IsNoResetAngle && m_AnimParentRot is not null)
            angle.Z = m_AnimParentRot.CurrentRot.Z;
        else if (IsLedByPlace(rotData))
            angle.Z = GetUpdateRot();
        else if (rotData.IsNoResetAllAngle && m_AnimParentRot is not null)
            angle = m_AnimParentRot.CurrentRot;

        // A window that goes on with the turn of the one before has the rest of the time.
        var time = rotData.RotTime - (oldRotData is not null && oldRotData.Id == rotData.Id ? oldRotData.EndTime : 0f);
        // Measures the offset from the body's height: an offset Y of 0.5 with a height of 2
        // becomes -1.5.
        var offset = rotData.RotType == BattleRotData.ROT_TYPE.BODY_CENTER_SHFT_ROT ? rotData.Offset - new Vector3(0f, DamageBodyHeight, 0f) : rotData.Offset;
        if (rotData.RotType > BattleRotData.ROT_TYPE.BODY_CENTER_SHFT_ROT)
            return;
        m_AnimShift?.ShiftToUpdate(offset, 0f, 1f);
        m_AnimParentRot?.RotateToUpdate(angle, time, 1f);
        if (rotData.RotType == BattleRotData.ROT_TYPE.SHFT_ROT_SHIFT)
            m_AnimShiftInv?.ShiftToUpdate(-offset, 0f, 1f);
    }

    public void UpdateRot(float deltaTime)
    {
        if (m_AnimParentRot is not null)
        {
            m_AnimParentRot.UpdateManual(deltaTime);
            // Set after the manual update and with a time of 0, so the figure follows the changing
            // angle without a turn of its own.
            if (m_BattleRotData is { IsSpeedAngle: true } leaning)
                m_AnimParentRot.RotateToUpdate(leaning.Angle with { Z = SpeedAngle + leaning.AngleZ }, 0f, 1f);
            else if (m_BattleRotData is { } row && IsLedByPlace(row))
                m_AnimParentRot.RotateToUpdate(row.Angle with { Z = GetUpdateRot() }, 0f, 1f);
        }
        m_AnimShift?.UpdateManual(deltaTime);
        m_AnimShiftInv?.UpdateManual(deltaTime);
    }

    /// <summary>The bone that it hangs from, or the middle of the picture, gives the angle.</summary>
    bool IsLedByPlace(BattleRotData row) => row.IsParentBoneAngle && m_AttachParentBone is not null || row.IsScreenCenterAngle;
}
