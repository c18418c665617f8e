/*
 * An empty component with no behaviour of its own.
 */
namespace Tomoshibi;

public sealed class RareWaveDebugMenuCtrl : Component
{
}
