/*
 * Holds one racer's row of four numbers and runs them as one. Set stores the targets, StartEffect
 * starts the counts together, and IsFinishedAnimation is true once the last has ended or
 * SkipAnimation has jumped there. The labels do not depend on the racer and are written once in
 * Start.
 */
namespace Tomoshibi;

/// <summary>What one of those who ran together has done for all.</summary>
public sealed class Pvp2ScoreResultCtrl : Component
{
    [Wired] PvP2ScoreView m_CoinContributionText = null!, m_DamageContributionValueText = null!, m_CoinValueText = null!, m_ClearTimeBonusText = null!;
    [Wired] Text m_CoinContributionLabel = null!, m_DamageContributionLabel = null!, m_TotalCoinLabel = null!, m_ClearTimeBonusLabel = null!;

    PvP2ScoreView[] Numbers => [m_CoinContributionText, m_DamageContributionValueText, m_CoinValueText, m_ClearTimeBonusText];

    protected override void Start()
    {
        m_CoinContributionLabel.Value = text_mast_Proxy.Get_string("PVP2_COIN_CONTRIBUTION_LABEL");
        m_DamageContributionLabel.Value = text_mast_Proxy.Get_string("PVP2_DAMAGE_CONTRIBUTION_LABEL");
        m_TotalCoinLabel.Value = text_mast_Proxy.Get_string("PVP2_COIN_LABEL");
        m_ClearTimeBonusLabel.Value = text_mast_Proxy.Get_string("PVP2_CLEAR_TIME_BONUS_LABEL");
    }

    public void Set(int coinContribution, int damageContribution, int scoreValue, int maxScoreValue, int clearTimeBonus)
    {
        // The callback keeps maxScoreValue, so that the maximum stands still while the coins
        // count: halfway to 120 of 300 the text is formatted with 60 and 300.
        m_CoinValueText.UpdateTextCallback = coins => text_mast_Proxy.Format("PVP2_RESULT_COIN_MAX_COIN", coins, maxScoreValue);
        m_CoinContributionText.SetValue(coinContribution);
        m_DamageContributionValueText.SetValue(damageContribution);
        m_CoinValueText.SetValue(scoreValue);
        m_ClearTimeBonusText.SetValue(clearTimeBonus);
    }

    public void StartEffect() => Array.ForEach(Numbers, static number => number.StartAnimation());
    public void SkipAnimation() => Array.ForEach(Numbers, static number => number.SkipAnimation());
    public bool IsFinishedAnimation() => Array.TrueForAll(Numbers, static number => number.IsEnd);
}
