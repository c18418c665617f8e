namespace Tomoshibi;

/// <summary>Turns shakes of the device into a springy offset, by which menu screens move their large illustration.</summary>
public sealed class ShakePhysicsCtrl : Component
{
    readonly SpringPhysics m_ShakePhysics = new();
    [Wired] AccelerometerInputCtrl m_AccInputCtrl = null!;
    Vector2 m_vCurrentPos;
    bool m_bIsSettingActive = true;

    /// <summary>A shake came in this frame.</summary>
    public bool m_bIsShaking { get; set; }

    protected override void Awake()
    {
        SA.m_ShakePhysicsCtrl = this;
        ResetShakedPos();
    }

    protected override void Update()
    {
        if (!m_bIsSettingActive)
            return;
        var shake = m_AccInputCtrl.GetShakeVelocity();
        var input = new Vector2(shake.X, -shake.Y);
        m_bIsShaking = input.LengthSquared() >= 1e-10f;
        m_vCurrentPos = m_ShakePhysics.RecalculateStretchedPos(m_vCurrentPos + input);
    }

    public Vector2 GetShakedPos() => m_bIsSettingActive ? m_vCurrentPos : Vector2.Zero;
    public void ResetShakedPos() => m_vCurrentPos = Vector2.Zero;

    /// <summary>While shakes count, the screen must not turn with the device.</summary>
    public void SetActive(bool bActive)
    {
        if (bActive != m_bIsSettingActive)
        {
            m_bIsSettingActive = bActive;
            ResetShakedPos();
        }
        OutGameUtility.SetScreenOrientationAutoRotation(!bActive);
    }
}
