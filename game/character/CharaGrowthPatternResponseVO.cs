/*
 * Carries a person's level, experience and trust before and after an event, filled from an answer
 * or by hand. The constructor's parameters share the names of the fields and only give them their
 * first values; from then on the public fields are the state. The Set methods fill part of an
 * existing record, and what they don't mention keeps its earlier value.
 */
namespace Tomoshibi;

/// <summary>What a quest, a request or a gift did to a person. The constructor's order is that of the answers.</summary>
public partial class CharaGrowthPatternResponseVO(
    string chara_id, string chara_group_id, int level_before, int level_after, long exp, long exp_boost_effect, long exp_buff, long exp_buff_boost_effect,
    long exp_before, long exp_after, List<long> exp_table, int trust_level_before,
    int trust_level_after, long trust_exp_before, long trust_exp_after, List<long> trust_exp_table)
{
    /// <summary>
    /// Neither answered nor a constructor parameter: it starts at 0 until a Set method or a caller
    /// writes it.
    /// </summary>
    public long user_id;
    [Answered] public string chara_id = chara_id;
    [Answered] public string chara_group_id = chara_group_id;
    [Answered] public int level_before = level_before;
    [Answered] public int level_after = level_after;
    [Answered] public long exp = exp;
    [Answered] public long exp_boost_effect = exp_boost_effect;
    [Answered] public long exp_buff = exp_buff;
    [Answered] public long exp_buff_boost_effect = exp_buff_boost_effect;
    [Answered] public long exp_before = exp_before;
    [Answered] public long exp_after = exp_after;
    [Answered] public List<long> exp_table = exp_table;
    [Answered] public int trust_level_before = trust_level_before;
    [Answered] public int trust_level_after = trust_level_after;
    [Answered] public long trust_exp_before = trust_exp_before;
    [Answered] public long trust_exp_after = trust_exp_after;
    [Answered] public List<long> trust_exp_table = trust_exp_table;

    /// <summary>
    /// An empty record to be filled later. Each one gets lists of its own, not null.
    /// </summary>
    public CharaGrowthPatternResponseVO() : this("", "", 0, 0, 0, 0, 0, 0, 0, 0, [], 0, 0, 0, 0, [])
    {
    }

    /// <summary>The trust of a person; level and experience stay.</summary>
    public void SetParam(string a_chara_id, int a_trust_level_before, int a_trust_level_after,
        long a_trust_exp_before, long a_trust_exp_after, List<long> a_trust_exp_table)
    {
        // Cleared so that a reused record does not keep the id of an earlier tutorial or co-op
        // call.
        user_id = 0;
        chara_id = a_chara_id;
        trust_level_before = a_trust_level_before;
        trust_level_after = a_trust_level_after;
        trust_exp_before = a_trust_exp_before;
        trust_exp_after = a_trust_exp_after;
        // The caller's list itself is kept, not a copy, so later changes to it show here.
        trust_exp_table = a_trust_exp_table;
    }

    public void SetParamForTutorial(long a_user_id, string a_chara_id)
    {
        user_id = a_user_id;
        chara_id = a_chara_id;
        // A new list instead of clearing the old one, which somebody else may still hold.
        exp_table = [];
    }

    public void SetParamForCoop(long a_user_id) => user_id = a_user_id;
}
