/*
 * Adds the nullable leader_chara, which SetQuestStartLogs hands to BattleStatus.Create.
 */
namespace Tomoshibi;

public partial class PartyVO
{
    public CharaVO? leader_chara;
}
