/*
 * Puts itself into SA in Awake, where other code reaches it.
 */
namespace Tomoshibi;

public partial class ShakePhysicsCtrl : Component
{
    protected override void Awake() => SA.m_ShakePhysicsCtrl = this;
}
