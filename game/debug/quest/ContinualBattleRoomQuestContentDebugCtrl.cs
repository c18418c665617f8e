/*
 * Reports the quest with true, or false for a reset.
 */
namespace Tomoshibi;

public sealed class ContinualBattleRoomQuestContentDebugCtrl : QuestContentDebug
{
    public void OnClickApiButton() => Choose(true);
    public void OnClickResetButton() => Choose(false);
}
