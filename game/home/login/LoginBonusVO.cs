namespace Tomoshibi;

/// <summary>A log-in bonus: today's sheet, what follows it, and what today brought.</summary>
public sealed class LoginBonusVO
{
    public LoginBonusSheetVO loginBonusSheet { get; set; } = new();
    /// <summary>Its id stays empty when nothing follows.</summary>
    public LoginBonusSheetVO nextLoginBonusSheet { get; set; } = new();
    public List<loginBonusRewardItemVO> loginBonusReward { get; set; } = [];
    /// <summary>What a campaign adds.</summary>
    public List<loginBonusRewardItemVO> loginBonusAddReward { get; set; } = [];
    public List<RewardBase> comebackBonusReward { get; set; } = [];
}
