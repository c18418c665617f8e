/*
 * Hands itself to SA on waking; StopLoad returns without doing anything.
 */
namespace Tomoshibi;

public partial class Adx2Manager : Component
{
    protected override void Awake() => SA.m_Adx2Manager = this;

    public void StopLoad() { }
}
