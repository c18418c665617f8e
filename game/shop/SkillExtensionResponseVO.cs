/*
 * Carries the answer to a skill box extension: silver and gold coins before and after, the size of
 * the box before and after, and the limit of that size. The dictionary constructor reads each
 * value under a key spelled like its property, and as there are only getters, nothing changes
 * afterwards.
 */
namespace Tomoshibi;

/// <summary>A larger box for skills, and what it cost.</summary>
public sealed class SkillExtensionResponseVO
{
    public int silver_coin_before { get; }
    public int silver_coin_after { get; }
    public int gold_coin_before { get; }
    public int gold_coin_after { get; }
    public int max_skl_accessory_cnt_before { get; }
    public int max_skl_accessory_cnt_after { get; }
    public int max_skl_accessory_cnt_limit { get; }

    /// <summary>
    /// Leaves all seven numbers at 0, so the result looks the same as an answer made of zeros.
    /// </summary>
    public SkillExtensionResponseVO() { }

    public SkillExtensionResponseVO(IReadOnlyDictionary<string, object?> dict)
    {
        silver_coin_before = DictionaryUtil.GetInt(dict, "silver_coin_before");
        silver_coin_after = DictionaryUtil.GetInt(dict, "silver_coin_after");
        gold_coin_before = DictionaryUtil.GetInt(dict, "gold_coin_before");
        gold_coin_after = DictionaryUtil.GetInt(dict, "gold_coin_after");
        max_skl_accessory_cnt_before = DictionaryUtil.GetInt(dict, "max_skl_accessory_cnt_before");
        max_skl_accessory_cnt_after = DictionaryUtil.GetInt(dict, "max_skl_accessory_cnt_after");
        max_skl_accessory_cnt_limit = DictionaryUtil.GetInt(dict, "max_skl_accessory_cnt_limit");
    }
}
