/*
 * Turns the trust levels gained between two values into pages on the dialog's reward item. Begin
 * collects the rows worth showing, then each Fill shows the next page while HasMore is true. One
 * counter marks the next row and another the next reward, so the rewards must be in the order of
 * the reward rows.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>What the levels of trust that somebody has reached say and give, page by page.</summary>
public sealed class TrustPages(CharacterInfoProductionDialogCtrl dialog)
{
    readonly List<chara_trust_level_mast_VO> m_TrustLevelMasts = [];
    IReadOnlyList<RewardBase> m_Rewards = [];
    int m_MessageDisplayCount, m_RewardItemProductionCount;

    public bool HasMore => m_MessageDisplayCount < m_TrustLevelMasts.Count;

    /// <summary>An empty page stands until it is filled. Levels that say and give nothing take no page.</summary>
    public void Begin(string trustTable, int levelBefore, int levelAfter, IReadOnlyList<RewardBase>? rewards)
    {
        m_RewardItemProductionCount = m_MessageDisplayCount = 0;
        m_Rewards = rewards ?? [];
        m_TrustLevelMasts.Clear();
        // The level already held is left out: going from 3 to 5 looks up 4 and 5, and equal levels
        // give no rows.
        for (var level = levelBefore + 1; level <= levelAfter; level++)
            if (chara_trust_level_mast_Proxy.Get_chara_trust_level_mast_VOs_From_TrustLevel(level, trustTable) is { } row
                && (IsReward(row) || !row.message.IsNullOrNullStringOrEmpty()))
                m_TrustLevelMasts.Add(row);
        Clear();
    }

    /// <summary>As many plain lines as there is room for, or one thing with its line.</summary>
    public void Fill()
    {
        Clear();
        var page = dialog.rewardProductionItem;
        for (var shown = 0; HasMore && shown < page.GetMessageCount(); shown++)
        {
            var row = m_TrustLevelMasts[m_MessageDisplayCount];
            // A reward needs a page of its own. Leaving before the counter moves keeps the row for
            // the next Fill: text, text, reward makes a page of two lines, then the reward's page.
            if (IsReward(row) && shown > 0)
                return;
            m_MessageDisplayCount++;
            if (IsReward(row))
            {
                ShowReward(page, row.message);
                return;
            }
            page.SetText(row.message);
        }
    }

    static bool IsReward(chara_trust_level_mast_VO row) => row.incentive_type == OutGameConst.rewardtype_item;

    void Clear()
    {
        dialog.rewardProductionItem.SetInactiveMessage();
        dialog.rewardProductionItem.SetDisplay(false);
    }

    void ShowReward(RewardProductionItem page, string message)
    {
        if (m_Rewards.ElementAtOrDefault(m_RewardItemProductionCount++) is not { } reward)
            return;
        page.SetDisplay(true);
        page.SetIcon(reward);
        var colour = OutGameConst.textColorOrange;
        // Each colour part from 0 to 1 becomes two hex digits, so 0.5 gives 127.5, rounded to 128,
        // written 80.
        var code = string.Concat(new[] { colour.R, colour.G, colour.B, colour.A }
            .Select(static part => ((int)MathF.Round(part * 255f)).ToString("X2", CultureInfo.InvariantCulture)));
        page.SetText(string.Format(CultureInfo.InvariantCulture, message, $"<color=#{code}>{reward.m_RewardTitle}</color>"));
    }
}
