/*
 * Reports the quest with true for a battle, false otherwise.
 */
namespace Tomoshibi;

public sealed class BattleQuestContentDebugCtrl : QuestContentDebug
{
    public void OnClickApiButton() => Choose(false);
    public void OnClickBattleButton() => Choose(true);
}
