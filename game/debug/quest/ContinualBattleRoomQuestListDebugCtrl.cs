/*
 * Differs from its base only in its type.
 */
namespace Tomoshibi;

public sealed class ContinualBattleRoomQuestListDebugCtrl : BattleQuestListDebugCtrl
{
}
