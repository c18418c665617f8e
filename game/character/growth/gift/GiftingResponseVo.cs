namespace Tomoshibi;

/// <summary>What came of the latest gift or care. What belongs to a care that is still due waits in the fields named after it.</summary>
public sealed class GiftingResponseVo(string? success_degree, CharaTrustGrowthPatternResponseVO? chara, List<Dictionary<string, object?>?>? chara_story_open,
    List<string>? reward_order, List<RewardBase>? return_gift, List<RewardBase>? reward_gift, List<RewardBase>? reward_gift_after,
    CharaTrustGrowthPatternResponseVO? chara_after_care, List<Dictionary<string, object?>?>? chara_story_open_after_care)
{
    public GiftingResponseVo() : this("", null, null, null, null, null, null, null, null)
    {
    }

    public string? success_degree { get; set; } = success_degree;
    public CharaTrustGrowthPatternResponseVO? chara { get; set; } = chara;
    public List<Dictionary<string, object?>?>? chara_story_open { get; set; } = chara_story_open;
    public List<string>? reward_order { get; set; } = reward_order;
    /// <summary>What the person gave back.</summary>
    public List<RewardBase>? return_gift { get; set; } = return_gift;
    /// <summary>What the reached levels of trust gave, in their order.</summary>
    public List<RewardBase>? reward_gift { get; set; } = reward_gift;
    public List<RewardBase>? reward_gift_after { get; set; } = reward_gift_after;
    public CharaTrustGrowthPatternResponseVO? chara_after_care { get; set; } = chara_after_care;
    public List<Dictionary<string, object?>?>? chara_story_open_after_care { get; set; } = chara_story_open_after_care;
}
