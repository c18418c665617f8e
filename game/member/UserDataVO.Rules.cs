/*
 * Works out what the account's stored numbers mean and changes them when rewards or a new
 * character arrive. Tutorial questions go through ProgressOf, which looks up tutorial_progress by
 * category number. Rank progress comes from the static WithinRank, which reads the last two
 * entries of exp_table. The substitute methods keep a flat copy of one character's values, which
 * later trust changes reach through SetTrustDataToSubstituteChara.
 */
namespace Tomoshibi;

public sealed partial class UserDataVO
{
    /// <summary>
    /// Progress is compared with this by equality, so a value beyond it does not count as finished.
    /// </summary>
    const int Finished = 99;

    public void AppliyReward(RewardApplicationResponseVO a_RewardApplicationResponseVO, int a_AddSoul)
    {
        gold_coin = a_RewardApplicationResponseVO.gold_coin_after;
        copper_coin = a_RewardApplicationResponseVO.copper_coin_after;
        // The coins arrive as final totals and replace the old ones, while soul arrives as a gain;
        // applying the same reward twice would add the soul twice.
        soul += a_AddSoul;
    }

    public bool IsSkillExtensionMax() => max_skl_accessory_cnt >= max_skl_accessory_cnt_limit;
    public bool IsEquipExtensionMax() => max_equ_accessory_cnt >= max_equ_accessory_cnt_limit;

    public bool IsFinishedAllBattleTutorialQuest() =>
        ProgressOf(TutorialManager.CATEGORY.BATTLE) >= (int)MemberProxy.TutorialStatus.FINISH_BATTLE_TUTORIAL;

    /// <summary>A lesson without an entry on the server stands at its beginning.</summary>
    public int ProgressOf(TutorialManager.CATEGORY category) => tutorial_progress.GetValueOrDefault((int)category);
    public bool IsFinishedTutorial(TutorialManager.CATEGORY category) => ProgressOf(category) == Finished;
    public bool HasLearnedToFight => IsFinishedTutorial(TutorialManager.CATEGORY.BATTLE);
    public bool IsFinishedMyPageTutorial() => IsFinishedTutorial(TutorialManager.CATEGORY.MY_PAGE);

    /// <summary>The player's way through the present rank. True when no rank follows.</summary>
    public bool GetUserNowExpAndNextExp(out long nowExp, out long nextExp, out float expRate)
    {
        var player = SVO.user_data;
        (nowExp, nextExp, expRate) = WithinRank(player.exp, player.exp_table);
        return player.exp_table.Count < 2;
    }

    public static (long Now, long Next, float Rate) WithinRank(long exp, List<long> table)
    {
        // With fewer than two entries there is no span to measure, and the count itself serves as
        // the rate: an empty table gives 0, a single entry gives 1.
        if (table.Count < 2)
            return (0L, 0L, table.Count);
        var next = table[^1] - table[^2];
        // For a table ending in 100, 300 and exp 150, next is 200, now 50 and the rate 0.25; exp
        // 350 is capped at 200, rate 1.
        var now = Math.Min(exp - table[^2], next);
        return (now, next, next == 0L ? 0f : (float)now / next);
    }

    public void SetCharaVOToSubstituteChara(CharaVO? charaVO)
    {
        if (charaVO is null)
        {
            Log.Error("SetCharaVOToSubstituteChara : charaVO is null !");
            return;
        }
        substitute_chara_id = charaVO.chara_id;
        substitute_chara_group_id = charaVO.chara_group_id;
        substitute_chara_level = charaVO.level;
        substitute_chara_max_level = charaVO.max_level;
        substitute_chara_trust_level = charaVO.trust_level;
        substitute_chara_trust_state = charaVO.trust_state;
        substitute_chara_user_trust_state = charaVO.user_trust_state;
        substitute_chara_costume_id = charaVO.costume_id;
        substitute_chara_status = charaVO.status;
    }

    /// <summary>Lets the one who greets at home show trust that has just grown.</summary>
    public void SetTrustDataToSubstituteChara(CharaVO? charaVO)
    {
        // An empty id means that no substitute is set, so it must not match a character whose id
        // is empty too.
        if (charaVO is null || substitute_chara_id.Length == 0 || substitute_chara_id != charaVO.chara_id)
            return;
        substitute_chara_trust_level = charaVO.trust_level;
        substitute_chara_trust_state = charaVO.trust_state;
    }

    public void SubStituteCharaReset()
    {
        substitute_chara_level = substitute_chara_max_level = substitute_chara_trust_level = substitute_chara_trust_state = 0;
        substitute_chara_id = substitute_chara_group_id = substitute_chara_costume_id = substitute_chara_status = "";
    }
}
