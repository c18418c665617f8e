namespace Tomoshibi;

/// <summary>A scene with nothing in it but the ways out.</summary>
public sealed class EmptyScene : Component
{
    public void ReturnPreScene() => SA.m_SQManager.LoadPreAsync(null);
    public void ReturnMypage() => SA.m_SQManager.LoadAsync(SQ.MY_PAGE, null);
    public void ReturnTitle() => SA.m_SQManager.ReturnTitle();
}
