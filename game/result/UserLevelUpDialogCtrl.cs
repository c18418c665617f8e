/*
 * Shows the rise in rank that the quest result in SVO reports, so that response must be stored
 * before Setup runs. Setup fills the texts and arranges them as one line or two. Open starts the
 * sound and then leaves the opening itself to the base dialog.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The player's own rank rose.</summary>
public sealed class UserLevelUpDialogCtrl : StandardDialogCtrl
{
    const float HalfLine = 25f;

    [Wired] Text m_RankBeforeText = null!, m_RankAfterText = null!, m_ActRecoverText = null!, m_IncreaseRequestBoxText = null!, m_UserLvText = null!;
    [Wired] Node m_BottomGradation = null!;

    public void Setup()
    {
        CommonCanvasCtrl.SetIphoneXBand(m_BottomGradation);
        var result = SVO.m_QuestRegisterResponseVO;
        m_RankBeforeText.Value = result.rank_before.ToString(CultureInfo.InvariantCulture);
        m_RankAfterText.Value = result.rank_after.ToString(CultureInfo.InvariantCulture);
        m_UserLvText.Value = text_mast_Proxy.Get_string("PLAYER_LEVEL");
        m_ActRecoverText.Value = text_mast_Proxy.Get_string("QUEST_RESULT_USER_LEVEL_UP_INFO_1");
        var more = result.max_salvage_cnt_after - result.max_salvage_cnt_before;
        m_IncreaseRequestBoxText.Value = text_mast_Proxy.Format("QUEST_RESULT_USER_LEVEL_UP_INFO_2", more);
        // The second line shows only when the limit changed. From 20 to 22, more is 2 and the
        // lines stand at 25 and -25; from 20 to 20 the second is hidden and the first moves to 0.
        m_IncreaseRequestBoxText.Node.Active = more != 0;
        m_ActRecoverText.Node.AnchoredPosition = new(0f, more != 0 ? HalfLine : 0f);
        m_IncreaseRequestBoxText.Node.AnchoredPosition = new(0f, -HalfLine);
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlaySE(OutGameConst.se_QuestResultUserLevelUp, 1f, 1f);
        base.Open();
    }

    public override void Close()
    {
        SA.m_SoundManagerCtrl.StopSE(OutGameConst.se_QuestResultCharaLevelUp);
        base.Close();
    }
}
