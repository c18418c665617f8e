/*
 * Moves an actor by its current move row, then places what belongs to it. UpdateMove turns the row
 * into m_Speed, and Go turns that speed into a new place, corrected for walls, and hands it to
 * SetPos. LateUpdateMove steps once more for an actor that traces a bone, so it has to run after
 * the skeletons. UpdateAfterPos reads the final position and therefore comes last.
 */
namespace Tomoshibi;

/// <summary>From a move's speed to a place.</summary>
public partial class BattleCharacterBase
{
    public bool IsSelfBoneTrace => m_BattleMoveData?.MoveType is BattleMoveType.ATTACH_POSITION_BONE or BattleMoveType.ATTACH_POSITION_BONE_END_Y;
    public bool IsBoneTrace => IsSelfBoneTrace || m_BattleMoveData?.MoveType == BattleMoveType.ATTACH_PARENT_BONE;

    public void UpdateMove(float deltaTime)
    {
        if (m_BattleMoveData is { } move)
        {
            m_MoveAccele.Update(deltaTime);
            m_BattleSatellite?.Update(deltaTime);
            m_Speed = GetSpeed(move.MoveType, move.MoveParam, m_ModeTime, deltaTime);
        }
        // Runs without a move row too: the place then stays as it is, but the body collider still
        // checks it against walls.
        Go(deltaTime, keepsHeight: false);
        if (CheckUpdateRetrun())
            IsLeft = !IsLeft;
    }

    /// <summary>Whoever hangs on a bone follows it once the bones have moved.</summary>
    public void LateUpdateMove()
    {
        if (!IsInit || m_BattleMoveData is not { } move || !IsBoneTrace || GameDeltaTime <= 0f)
            return;
        var (source, offset, turns) = move.MoveType switch
        {
            BattleMoveType.ATTACH_PARENT_BONE => (m_AttachParentBoneAnime, move.XYZ, true),
            BattleMoveType.ATTACH_POSITION_BONE => (m_Anim, move.XYZ, false),
            _ => (m_Anim, default, false),
        };
        m_Speed = GetAndUpdateSpeedBonePos(GameDeltaTime, source, move.MoveParam, offset, turns);
        Go(GameDeltaTime, keepsHeight: true);
    }

    void Go(float deltaTime, bool keepsHeight)
    {
        var from = Node.Position;
        var (place, wanted, isChanged) = (from, from, false);
        if (m_BattleMoveData is not null)
        {
            // Keeps the uncorrected step, so that the shift below measures only the correction.
            // From X 10 at speed 4 for 0.5 seconds wanted is 12; if a wall stops it at 11, the
            // shift is -1.
            wanted = from + m_Speed * deltaTime;
            isChanged = CheckUpdateSpdVector(m_Speed, ref m_Speed);
            place = from + m_Speed * deltaTime;
        }
        if (BodyCollider is not null)
            isChanged |= BodyCollider.UpdateWallHit(from, place, out place, true);
        var shift = isChanged ? place - wanted : default;
        SetPos(place, keepsHeight ? shift : shift with { Y = 0f });
    }

    /// <summary>Once camera and everybody have come to rest: what floats above it and lies below it.</summary>
    public virtual void UpdateAfterPos()
    {
        if (m_BattleUiMiniHp != null)
            m_BattleUiMiniHp.UpdatePos();
        var position = Node.Position;
        if (m_Shadow != null)
        {
            m_Shadow.Position = position with { Y = 0f };
            if (m_ThrowParent != null)
                m_Shadow.Rotation = Quaternion.Identity;
            // Shrinks evenly with height: with size 1 and hide height 4, a height of 1 gives 0.75,
            // and from 4 upwards the scale stays 0.
            m_Shadow.LocalScale = new(Math.Max(ShadowSize * (ShadowHideHeight - position.Y) / ShadowHideHeight, 0f));
        }
        if (m_AnimParent != null && IsSelfBoneTrace)
            m_AnimParent.Position = m_BoneMoveAnimCenterPos;
    }

    public void InputStickByFormation(Vector2 stick) => m_Input.StickInput = stick;
}
