/*
 * An empty component that adds no members to Component.
 */
namespace Tomoshibi;

public sealed class CustomSendButton : Component
{
}
