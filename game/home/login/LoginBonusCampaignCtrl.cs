namespace Tomoshibi;

/// <summary>The row of gifts that a campaign adds. What finds no slot is not shown; it is received all the same.</summary>
public sealed class LoginBonusCampaignCtrl : Component
{
    const int NoDay = -1;

    [Wired] Text m_Description = null!;
    [Wired] LoginBonusIcon[] m_Icons = [];
    /// <summary>The next free slot.</summary>
    int m_IconsCount;

    protected override void OnDestroy()
    {
        foreach (var icon in m_Icons)
            if (icon != null)
                Destroy(icon.Node);
    }

    public void InitIcons(loginBonusRewardItemVO vo) => SetNext(vo.id, vo.cnt, vo.reward_type);
    /// <summary>The id of money is its kind; "copper_coin" would be taken for a person's.</summary>
    public void InitIcons(RewardBase reward) =>
        SetNext(reward.m_RewardId == reward.reward_type ? "" : reward.m_RewardId, reward.m_RewardCount ?? 1, reward.reward_type);

    void SetNext(string id, int cnt, string rewardType)
    {
        if (m_IconsCount >= m_Icons.Length)
            return;
        SetInformation(id, cnt, rewardType);
        m_IconsCount++;
    }

    public void SetInformation(string id, int cnt, string rewardType)
    {
        var icon = m_Icons[m_IconsCount];
        icon.Node.Active = true;
        icon.MakeReward(id, cnt, rewardType);
        icon.EnabledTookItem(false, NoDay);
    }

    /// <summary>Hiding them also starts the row anew.</summary>
    public void EnabledAllIcons(bool enabled)
    {
        m_IconsCount = 0;
        foreach (var icon in m_Icons)
            icon.Node.Active = enabled;
    }

    public void InitDesc(string sheetId) => m_Description.Value = AnalysisText(MemberProxy.GetLoginBonusCampaignDesc(sheetId));
    public static string AnalysisText(string text) => LoginBonusUICtrl.AnalysisText(text);
}
