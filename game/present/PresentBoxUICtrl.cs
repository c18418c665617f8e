namespace Tomoshibi;

public partial class PresentBoxUICtrl : Component
{
    /// <summary>What the latest receive took out of the box.</summary>
    public List<long> success_present_id { get; set; } = [];
    public List<long> fail_present_id { get; set; } = [];
    /// <summary>Why the rest stays; empty when nothing does.</summary>
    public string message { get; set; } = "";
    public List<RewardBase> rewardList { get; set; } = [];
    public AccessoryListVO accessoryList { get; set; } = new();
}
