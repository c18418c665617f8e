/*
 * Shows a chapter's number where the base shows its name.
 */
namespace Tomoshibi;

public sealed class ContinualBattleRoomChapterContentDebugCtrl : BattleChapterContentDebugCtrl
{
    protected override string Describe(battle_chapter_mast_VO row) => row.chapter_no;
}
