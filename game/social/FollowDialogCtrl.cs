/*
 * Asks after a battle whether to follow the helper, showing him, the player's follow count and a
 * warning when no place is left. Init fills everything from SVO.battle_helper and SVO.user_data,
 * and Open adds the sound. The dialog sends no request itself; the player's choice goes out
 * through the two callbacks handed to the base class.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>After a battle: shall the player follow whoever has lent somebody?</summary>
public sealed class FollowDialogCtrl : StandardDialogCtrl
{
    const string NameColor = "<color=#a93173>{0}</color>", Count = "{0}<size=23>/{1}</size>";

    [Wired] Text m_Caption = null!, m_MessageText = null!, m_FollowNum = null!, m_NoButtonCaption = null!, m_YesButtonCaption = null!;
    [Wired] Node m_Warning = null!;
    [Wired] QuestHelperCtrl m_Helper = null!;

    public override void Init(Action? a_DecisionCallBack, Action? a_CancellCallBack, bool a_OpenByStart)
    {
        base.Init(a_DecisionCallBack, a_CancellCallBack, a_OpenByStart);
        // The helper must be set before Init, for his name and favourite are read without a null
        // check.
        var (helper, player) = (SVO.battle_helper!, SVO.user_data);
        m_Caption.Value = text_mast_Proxy.Get_string("QUEST_RESULT_HELPER_FOLLOW_CAPTION");
        m_MessageText.Value = text_mast_Proxy.Get_string("QUEST_RESULT_HELPER_FOLLOW_01") + "\n"
            + text_mast_Proxy.Format("QUEST_RESULT_HELPER_FOLLOW_02", string.Format(NameColor, helper.user_name.ToPlain()));
        m_Helper.Make(helper, null);
        m_Helper.SetFavoriteChara(helper.m_HelperFavoriteCharaIndex);
        m_Helper.SetActiveInfoButton(false);
        m_Helper.SetButtonInteractiveWithShadow(false);
        m_FollowNum.Value = string.Format(Count, player.curr_follow_cnt, player.max_follow_cnt);
        m_NoButtonCaption.Value = text_mast_Proxy.Get_string("QUEST_RESULT_HELPER_FOLLOW_NO");
        m_YesButtonCaption.Value = text_mast_Proxy.Get_string("QUEST_RESULT_HELPER_FOLLOW_YES");
        // Full from equality on: 30 of 30 shows the warning and locks the yes button, 29 of 30
        // leaves it free.
        var isFull = player.curr_follow_cnt >= player.max_follow_cnt;
        m_Warning.Active = isFull;
        m_DecisionButton!.SetInteractive(!isFull);
        SetUseCustomSE(true);
    }

    public override void Open()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        base.Open();
    }
}
