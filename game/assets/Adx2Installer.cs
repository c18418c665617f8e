/*
 * Hands itself to SA on waking; a later instance replaces it.
 */
namespace Tomoshibi;

public partial class Adx2Installer : Component
{
    protected override void Awake() => SA.m_Adx2Installer = this;
}
