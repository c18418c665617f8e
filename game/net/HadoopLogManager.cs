namespace Tomoshibi;

public partial class HadoopLogManager : Component
{
    protected override void Awake() => SA.m_HadoopLogManager = this;

    /// <summary>The event's id, then keys each followed by a text or a list of texts.</summary>
    public void Add(string eventId, params object[] pairs) { }
}
