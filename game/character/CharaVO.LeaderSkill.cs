/*
 * Chooses the leader skill row that applies to a character, outside battle and in it. The level
 * comes from released souls, and GetLeaderSkill takes the last row whose chara_rank does not
 * exceed it, so rows must be in ascending rank: with ranks 1, 3 and 5, level 4 gives the row of
 * rank 3. The battle methods first go through CopyChangeLeaderSkillLevelMast, which may put a
 * companion's rows in place of the character's own.
 */
namespace Tomoshibi;

public partial class CharaVO
{
    /// <summary>
    /// Levels start at 1: without such souls the result is 1, and souls adding up to 2 give 3.
    /// </summary>
    public int GetLeaderSkillLevel() => (int)GetReviseValue(CharaReviseType.LEADER_SKILL_LV_UP) + 1;

    /// <summary>The row of the highest level reached; below the first, the person's own first row.</summary>
    public chara_leader_skill_level_mast_VO? GetLeaderSkill(List<chara_leader_skill_level_mast_VO> leaderSkillLevelMast, int lv) =>
        leaderSkillLevelMast.FindLast(row => row.chara_rank <= lv) ?? m_chara_leader_skill_level_mast_VOs.FirstOrDefault();

    public chara_leader_skill_level_mast_VO? GetLeaderSkillByCharacterRank() => GetLeaderSkillByCharacterRank(GetLeaderSkillLevel());
    public chara_leader_skill_level_mast_VO? GetLeaderSkillByCharacterRank(int lv) => GetLeaderSkill(m_chara_leader_skill_level_mast_VOs, lv);
    public chara_leader_skill_level_mast_VO? GetLeaderSkillByCharacterRankInBattle(bool isFriend) =>
        GetLeaderSkill(CopyChangeLeaderSkillLevelMast(false, isFriend), GetLeaderSkillLevel());
    public chara_leader_skill_level_mast_VO? GetLeaderSkillByCharacterRankInBattle(int lv) => GetLeaderSkill(CopyChangeLeaderSkillLevelMast(true, false), lv);

    /// <summary>A skill that copies takes the rows of the first companion whose skill doesn't; alone, it keeps its own.</summary>
    public List<chara_leader_skill_level_mast_VO> CopyChangeLeaderSkillLevelMast(bool isCoop, bool isFriend)
    {
        if (!Copies(this))
            return m_chara_leader_skill_level_mast_VOs;

        // isCoop is tested before isFriend; a missing party or companion gives an empty list or a
        // null, which the search below passes over.
        IEnumerable<CharaVO?> companions =
            isCoop ? SVO.battle_coop_party?.PlayerList.Select(static player => player.chara) ?? []
            : isFriend ? [SVO.battle_party?.leader_chara]
            : [SVO.battle_helper?.m_HelperChara];
        return companions.FirstOrDefault(static companion => companion is { m_chara_leader_skill_level_mast_VOs.Count: > 0 } && !Copies(companion))
            ?.m_chara_leader_skill_level_mast_VOs
            ?? m_chara_leader_skill_level_mast_VOs;
    }

    public static bool IsCopyLeaderSkill(chara_leader_skill_level_mast_VO leaderSkillMast) =>
        battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(leaderSkillMast.buff_id) is { type: (int)BattleDefine.BUFF_ID.COPY_PARTY_PLAYER_LEADER_SKILL };

    /// <summary>
    /// The first row alone decides; a character without rows does not copy.
    /// </summary>
    static bool Copies(CharaVO character) => character.m_chara_leader_skill_level_mast_VOs is [var first, ..] && IsCopyLeaderSkill(first);
}
