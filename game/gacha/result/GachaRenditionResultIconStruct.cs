namespace Tomoshibi;

/// <summary>One prize of a long list. A person's icon goes along with the line that shows it.</summary>
public sealed class GachaRenditionResultIconStruct(RewardBase rewardBase,
    GachaRenditionResultIconStruct.GetType getType, GachaRenditionResultCharaIconCtrl? charaIcon = null)
{
    /// <summary>The mark that the prize carries.</summary>
    public new enum GetType { NONE, NEW, RANKUP, SOUL }

    public RewardBase rewardBase { get; } = rewardBase;
    public GetType getType { get; } = getType;
    public GachaRenditionResultCharaIconCtrl? charaIcon { get; } = charaIcon;
    public RewardType rewardType => rewardBase.m_RewardType;
}
