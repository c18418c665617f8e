/*
 * Shows the player's rank and experience gauge moving from the values before the battle to those
 * after it. Init sets up the gauge and the starting text, Run starts the movement, and either
 * Arrive or Skip brings it to the final state. The gauge counts the ranks it passes, and both the
 * label and the skip logic rely on that count. The values are read from the battle response in SVO
 * at each use, so it must stay in place until the movement ends.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How far the player's own rank has come.</summary>
public sealed class QuestResultUserInfoCtrl : Component
{
    const float m_GaugeTime = 2f;

    [Wired] ExpGaugeCtrl m_ExpGaugeCtrl = null!;
    [Wired] Text m_CharacterLevelText = null!;
    [Wired] Text m_PlayerLevelCaptionText = null!;

    static QuestRegisterResponseVO Result => SVO.m_QuestRegisterResponseVO;
    /// <summary>
    /// A quest with a guest character counts as a trial: Init shows the final state at once and Run
    /// does nothing.
    /// </summary>
    static bool IsTrial => !(SVO.battle_quest?.GetGuestCharaId()).IsNullOrNullStringOrEmpty();
    static float From => OutGameUtility.GetExpFromValue(Result.exp_table, Result.exp_before);
    static float To => OutGameUtility.GetExpToValue(Result.exp_table, Result.rank_after, Result.rank_before, Result.exp_after);

    public bool m_IsMoving => m_ExpGaugeCtrl.m_IsMoving;

    public void Init()
    {
        // The last argument tells the gauge that the rank after the battle is the highest one.
        m_ExpGaugeCtrl.SetExp(Result.exp_before, Result.exp_after, Result.exp_table, Result.rank_after == SVO.user_data.max_rank);
        m_PlayerLevelCaptionText.Value = text_mast_Proxy.Get_string("PLAYER_LEVEL");
        UpdateUITextBefore();
        if (IsTrial)
            UpdateUITextAfter();
    }

    public void UpdateUITextBefore()
    {
        ShowRank(Result.rank_before);
        m_ExpGaugeCtrl.Init(From, null, true);
        m_ExpGaugeCtrl.UpdateUITextBefore();
    }

    public void UpdateUITextAfter()
    {
        ShowRank(Result.rank_after);
        m_ExpGaugeCtrl.UpdateUITextAfter(true);
    }

    public void Run()
    {
        // Equal ends mean there is nothing to move, so neither the gauge nor the counting sound
        // starts.
        if (m_ExpGaugeCtrl.IsLevelMax || IsTrial || To == From)
            return;
        // The rank shown at a threshold is the old rank plus the number passed: from rank 10 with
        // a count of 2 it is 12.
        m_ExpGaugeCtrl.Run(From, To, m_GaugeTime, Arrive,
            () => RiseTo(Result.rank_before + m_ExpGaugeCtrl.m_ThresholdCount), 0f, OutGameConst.DefaultGaugeEaseType);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultExpCountUp, 1f, 1f);
    }

    /// <summary>At once to the end.</summary>
    public void Skip()
    {
        if (!m_IsMoving)
            return;
        m_ExpGaugeCtrl.Stop();
        UpdateUITextAfter();
        // Thresholds not yet passed are made up for by a single level-up. From rank 10 to 13 with
        // one passed, 1 is less than 3, so the label goes straight to 13 with one sound. With all
        // passed, no second level-up plays.
        if (m_ExpGaugeCtrl.m_ThresholdCount < Result.rank_after - Result.rank_before)
            RiseTo(Result.rank_after);
    }

    /// <summary>
    /// Runs when the gauge reaches its end by itself. A last level-up is shown before the final
    /// text is set, and the counting sound stops here.
    /// </summary>
    void Arrive()
    {
        if (m_ExpGaugeCtrl.IsLastLevelUp())
            RiseTo(Result.rank_after);
        UpdateUITextAfter();
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultExpCountUp);
    }

    void RiseTo(int rank)
    {
        m_ExpGaugeCtrl.LevelUp();
        ShowRank(rank);
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultCharaLevelUp, 1f, 1f);
    }

    /// <summary>
    /// The invariant culture keeps the digits independent of the device's language. Rank 12 of a
    /// cap of 150 reads 12/150, with the cap in smaller type.
    /// </summary>
    void ShowRank(int rank) => m_CharacterLevelText.Value = string.Create(CultureInfo.InvariantCulture, $"{rank}<size=20>/{SVO.user_data.max_rank}</size>");
}
