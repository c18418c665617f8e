namespace Tomoshibi;

/// <summary>The box of skills is larger now.</summary>
[Answered]
public sealed class SkillExtensionResponseVO
{
    public int silver_coin_before { get; set; }
    public int silver_coin_after { get; set; }
    public int gold_coin_before { get; set; }
    public int gold_coin_after { get; set; }
    public int max_skl_accessory_cnt_before { get; set; }
    public int max_skl_accessory_cnt_after { get; set; }
    public int max_skl_accessory_cnt_limit { get; set; }
}
