namespace Tomoshibi;

/// <summary>A mark that turns once in two seconds.</summary>
public sealed class LoadingPrefabUICtrl : Component
{
    const float DegreesPerSecond = 180f;

    Vector3 m_localEulerAngles;

    protected override void Update()
    {
        m_localEulerAngles.Z = (m_localEulerAngles.Z + Clock.SmoothDelta * DegreesPerSecond) % 360f;
        Node.LocalEulerAngles = m_localEulerAngles;
    }
}
