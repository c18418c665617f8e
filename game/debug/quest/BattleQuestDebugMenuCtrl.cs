/*
 * An empty component that adds nothing to its base.
 */
namespace Tomoshibi;

public sealed class BattleQuestDebugMenuCtrl : Component
{
}
