/*
 * Holds one reward as plain data; cnt is 1 unless it is set.
 */
namespace Tomoshibi;

public sealed class loginBonusRewardItemVO
{
    public string reward_type { get; set; } = "";
    /// <summary>Empty for coins.</summary>
    public string id { get; set; } = "";
    public string type { get; set; } = "";
    public int cnt { get; set; } = 1;
}
