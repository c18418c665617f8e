/*
 * Turns its node like the battle camera and, by flags, also shifts and scales it along the line
 * from the camera to its parent. Start remembers the first scale and angles. After that LateUpdate
 * calls UpdateManual, unless the manual flag is set: then Start registers the object with
 * SQ_BattleCtrl, and LateUpdate leaves the work to others.
 */
namespace Tomoshibi;

/// <summary>Keeps a flat object turned to the camera, and on request in front of its parent or behind it without looking larger or smaller.</summary>
public sealed class BattleBillboard : Component
{
    [Flags]
    public enum AUTO_UPDATE
    {
        /// <summary>
        /// Has all bits set, the manual and ground flags too, so code that means those must rule
        /// this value out first.
        /// </summary>
        AUTO_UPDATE_ALL = -1,
        NON = 0,
        AUTO_UPDATE_ROT_X = 1,
        AUTO_UPDATE_POS = 2,
        AUTO_UPDATE_SCALE = 4,
        AUTO_UPDATE_ROT = 8,
        MANUAL_UPDATE = 16,
        AUTO_UPDATE_POS_HITEFFECT_GROUND_FRONT = 32,
        AUTO_UPDATE_POS_HITEFFECT_GROUND_BACK = 64,
        AUTO_UPDATE_POS_AND_SCALE = AUTO_UPDATE_POS | AUTO_UPDATE_SCALE,
        MANUAL_UPDATE_ALL_CAMERA_AFTER = MANUAL_UPDATE | AUTO_UPDATE_ROT | AUTO_UPDATE_POS_AND_SCALE,
        AUTO_UPDATE_HITEFFECT_POS_GROUND = AUTO_UPDATE_POS_HITEFFECT_GROUND_FRONT | AUTO_UPDATE_POS_HITEFFECT_GROUND_BACK,
    }

    const float BesideGround = 0.2f;

    [Wired(Optional = true)] float m_ZOffset;
    [Wired(Optional = true)] AUTO_UPDATE m_AutoUpdate = AUTO_UPDATE.AUTO_UPDATE_ALL;
    [Wired(Optional = true)] bool m_AutoUpdateBillboardSign, m_AutoUpdateAddDefaultAngle, m_AutoUpdateWorldAngles;
    Vector3 m_DefaultScale, m_DefaultAngle;

    /// <summary>Further along the way from the camera; below zero it comes nearer.</summary>
    public float ZOffset { get => m_ZOffset; set => m_ZOffset = value; }
    public AUTO_UPDATE AutoUpdateFlag { get => m_AutoUpdate; set => m_AutoUpdate = value; }
    public bool AutoUpdateBillboardSign { get => m_AutoUpdateBillboardSign; set => m_AutoUpdateBillboardSign = value; }

    bool IsMovedByBattle => m_AutoUpdate != AUTO_UPDATE.AUTO_UPDATE_ALL && Has(AUTO_UPDATE.MANUAL_UPDATE);

    /// <summary>
    /// True if at least one of the given flags is set, not necessarily all.
    /// </summary>
    bool Has(AUTO_UPDATE any) => (m_AutoUpdate & any) != 0;

    protected override void Start()
    {
        (m_DefaultScale, m_DefaultAngle) = (Node.LocalScale, Node.LocalEulerAngles);
        if (IsMovedByBattle && SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.AddBattleBillboard(this);
    }

    protected override void OnDestroy()
    {
        if (IsMovedByBattle && SQ_BattleCtrl.Instance != null)
            SQ_BattleCtrl.Instance.RemoveBattleBillboard(this);
    }

    protected override void LateUpdate()
    {
        if (!IsMovedByBattle)
            UpdateManual();
    }

    public void UpdateManual()
    {
        const AUTO_UPDATE ground = AUTO_UPDATE.AUTO_UPDATE_HITEFFECT_POS_GROUND;
        if (SQ_BattleCtrl.Instance == null || SQ_BattleCtrl.Instance.BattleCamera == null)
            return;
        var rig = SQ_BattleCtrl.Instance.BattleCamera;
        var angles = rig.Node.LocalEulerAngles;
        var own = m_AutoUpdateAddDefaultAngle ? m_DefaultAngle : default;
        // Without a full turn or a ground flag, at most the X angle follows the camera.
        if (!Has(AUTO_UPDATE.AUTO_UPDATE_ROT | ground))
        {
            if (Has(AUTO_UPDATE.AUTO_UPDATE_ROT_X))
                Node.LocalEulerAngles = Node.LocalEulerAngles with { X = angles.X + own.X };
        }
        else if (m_AutoUpdateWorldAngles && !m_AutoUpdateAddDefaultAngle)
            Node.EulerAngles = angles;
        else
            Node.LocalEulerAngles = angles + own;

        // Starts from the remembered scale, so that the factor below does not build up from frame
        // to frame.
        var scale = m_DefaultScale;
        if (Has(AUTO_UPDATE.AUTO_UPDATE_POS_AND_SCALE | ground) && Node.Parent != null)
        {
            var (eye, place) = (rig.TargetCamera.Node.Position, Node.Parent.Position);
            // Hit effects on the ground ignore the parent's height and lie just above or below
            // zero.
            if (m_AutoUpdate != AUTO_UPDATE.AUTO_UPDATE_ALL && Has(ground))
                place.Y = Has(AUTO_UPDATE.AUTO_UPDATE_POS_HITEFFECT_GROUND_BACK) ? -BesideGround : BesideGround;
            var way = place - eye;
            // At a distance of 10 and an offset of -2 the share is 0.8: the object moves to 8 and
            // shrinks to 0.8, so it looks the same size. A parent right at the camera gives 1,
            // which avoids a division by zero.
            var share = way == default ? 1f : (way.Length() + m_ZOffset) / way.Length();
            if (Has(AUTO_UPDATE.AUTO_UPDATE_POS | ground))
                Node.Position = eye + way * share;
            // The local value is updated too, because the sign step below writes the scale again.
            if (Has(AUTO_UPDATE.AUTO_UPDATE_SCALE))
                Node.LocalScale = scale *= share;
        }
        // Its own sign would turn it back and forth: that of its parent says whether the world is mirrored.
        if (m_AutoUpdateBillboardSign)
            Node.LocalScale = scale with { X = Node.Parent != null && Node.Parent.WorldScale.X < 0f ? -scale.X : scale.X };
    }
}
