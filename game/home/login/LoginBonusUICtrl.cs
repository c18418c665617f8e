/*
 * Fills and moves the scroll on which the gifts of a log-in are shown. Init and Refresh store a
 * sheet and fill the day icons from it, while InitCampaign and InitComebackCampaign fill the
 * campaign half; EnabledUIRoot decides which half is seen. The scene fills the scroll first, then
 * calls OpenRq or CloseRq and polls isAnimating, and after PlayIconAnimation it polls
 * isMarkisAnimating. One scroll serves several sheets in turn, so fields that a call doesn't set
 * keep their value from the sheet before.
 */
using System.Collections;

namespace Tomoshibi;

/// <summary>The scroll with the presents: either the seven days of a sheet, or the gifts of a campaign.</summary>
public sealed class LoginBonusUICtrl : Component
{
    const string ANIMATION_NORMAL_SLIDE_IN = "SlideIn", ANIMATION_NORMAL_SLIDE_OUT = "SlideOut";
    const string ANIMATION_IPHONEX_SLIDE_IN = "IphoneXSlideIn", ANIMATION_IPHONEX_SLIDE_OUT = "IphoneXSlideOut";
    const int FirstLine = 20, FurtherLines = 19;

    [Wired] Text m_CampaignDesc = null!;
    [Wired] Text m_CampaignTitle = null!;
    [Wired] Text m_Title = null!;
    [Wired] Node m_LoginBonusRoot = null!;
    [Wired] Node m_CampaignBonusRoot = null!;
    [Wired] Animator m_Animator = null!;
    /// <summary>Day 1 first.</summary>
    [Wired] List<LoginBonusIcon> m_ItemBoxIconCtrls = [];
    [Wired] LoginBonusCampaignCtrl m_LoginBonusCampaignCtrl = null!;
    [Wired] Image m_RollImage = null!;

    readonly Wait m_WaitTime = Wait.Seconds(OutGameConst.loginBonusBGAnimationSpan);
    LoginBonusSheetVO m_NowSheetVo = new();
    /// <summary>
    /// Stays 0 until a sheet names a valid day, and with 0 PlayIconAnimation stamps nothing.
    /// </summary>
    int m_ProgressDay;
    string m_AnimationSlideIn = ANIMATION_NORMAL_SLIDE_IN, m_AnimationSlideOut = ANIMATION_NORMAL_SLIDE_OUT;

    /// <summary>
    /// True for the fixed time of m_WaitTime, not for the measured length of the clip: a longer
    /// clip would be stopped when Slide disables the animator.
    /// </summary>
    public bool isAnimating { get; private set; }
    public bool isMarkisAnimating => m_ItemBoxIconCtrls.Exists(static icon => icon.isAnimating);

    protected override void OnDestroy()
    {
        // An icon may already be gone, hence the null test. With the list cleared,
        // isMarkisAnimating has nothing left to ask.
        foreach (var icon in m_ItemBoxIconCtrls)
            if (icon != null)
                Destroy(icon.Node);
        m_ItemBoxIconCtrls.Clear();
    }

    public void Init(LoginBonusSheetVO loginBonusSheet, bool isParallel)
    {
        // SetInformation reads both the sheet and the progress day, so both must be stored before
        // FillDays runs.
        m_NowSheetVo = loginBonusSheet;
        SetProgressDay(loginBonusSheet.progress);
        m_Title.Value = MemberProxy.GetLoginBonusName(loginBonusSheet.sheet_id);
        FillDays(false);
        // The other slide needs a special sheet and that phone at once; a usual sheet on the same
        // phone takes the normal states.
        var isLong = isParallel && SVO.IsIphoneX();
        m_AnimationSlideIn = isLong ? ANIMATION_IPHONEX_SLIDE_IN : ANIMATION_NORMAL_SLIDE_IN;
        m_AnimationSlideOut = isLong ? ANIMATION_IPHONEX_SLIDE_OUT : ANIMATION_NORMAL_SLIDE_OUT;
    }

    /// <summary>Shows a sheet that begins tomorrow.</summary>
    public void Refresh(LoginBonusSheetVO loginBonusSheetVo)
    {
        // The progress day and the slide states of the last Init stay as they are. Passing true
        // below keeps FillDays from ticking days off against that older progress.
        m_NowSheetVo = loginBonusSheetVo;
        m_Title.Value = MemberProxy.GetLoginBonusName(loginBonusSheetVo.sheet_id);
        FillDays(true);
    }

    void FillDays(bool isRefresh)
    {
        for (var i = 0; i < m_ItemBoxIconCtrls.Count; i++)
            SetInformation(i, i + 1, isRefresh);
    }

    /// <summary>"day1" to "day7"; anything else keeps the day.</summary>
    public void SetProgressDay(string dayString)
    {
        if (LoginBonusSheetVO.DayOf(dayString) is > 0 and var day)
            m_ProgressDay = day;
    }

    /// <summary>
    /// Icons count from 0, days from 1. With a progress of day 3, days 1 and 2 show as taken but
    /// day 3 doesn't, because PlayIconAnimation stamps it later. A day without a gift hides its
    /// icon.
    /// </summary>
    public void SetInformation(int index, int day, bool isRefresh)
    {
        var reward = m_NowSheetVo.Day(day) is { } rewards ? GetLoginBonusReward(index, rewards) : null;
        SetItemIconActive(reward is not null, index);
        if (reward is null)
            return;
        m_ItemBoxIconCtrls[index].MakeReward(reward.id, reward.cnt, reward.reward_type);
        m_ItemBoxIconCtrls[index].EnabledTookItem(!isRefresh && day < m_ProgressDay, day);
    }

    /// <summary>
    /// The first gift stands for the whole day; an empty list gives null, which hides the icon.
    /// </summary>
    public loginBonusRewardItemVO? GetLoginBonusReward(int index, List<loginBonusRewardItemVO> item_info_day) => item_info_day.FirstOrDefault();

    public void SetItemIconActive(bool isActive, int index) => m_ItemBoxIconCtrls[index].Node.Active = isActive;

    public void InitCampaign(LoginBonusVO loginBonusVo)
    {
        var sheet = loginBonusVo.loginBonusSheet.sheet_id;
        ShowCampaign(MemberProxy.GetLoginBonusCampaignName(sheet),
            text_mast_Proxy.Get_string("LOGIN_BONUS_CAMPAIGN_TITLE_DEFAULT"), MemberProxy.GetLoginBonusCampaignDesc(sheet));
        // ShowCampaign switches the icons off, so it has to come before this loop and not after
        // it.
        foreach (var reward in loginBonusVo.loginBonusAddReward)
            m_LoginBonusCampaignCtrl.InitIcons(reward);
    }

    public void InitComebackCampaign()
    {
        ShowCampaign(text_mast_Proxy.Get_string("LOGIN_BONUS_TITLE_COMEBACK"),
            text_mast_Proxy.Get_string("LOGIN_BONUS_CAMPAIGN_TITLE_COMEBACK"), text_mast_Proxy.Get_string("LOGIN_BONUS_DESC_COMEBACK"));
        foreach (var reward in SVO.user_data.loginBonusVo.comebackBonusReward)
            m_LoginBonusCampaignCtrl.InitIcons(reward);
    }

    void ShowCampaign(string title, string heading, string description)
    {
        m_LoginBonusCampaignCtrl.EnabledAllIcons(false);
        m_Title.Value = title;
        m_CampaignTitle.Value = heading;
        m_CampaignDesc.Value = AnalysisText(description);
    }

    /// <summary>The first line has room for one character more than those that follow.</summary>
    public static string AnalysisText(string text)
    {
        // A text of n characters gets (n - 1) / 19 breaks, rounded down, so this capacity holds
        // the result without growing.
        var lines = new System.Text.StringBuilder(text.Length + text.Length / FurtherLines + 1);
        for (var i = 0; i < text.Length; i++)
        {
            lines.Append(text[i]);
            // Breaks fall after characters 20, 39, 58 and so on, and a text of exactly 20 ends in
            // one. A break already in the text counts as a character and doesn't restart the
            // count.
            if (i + 1 >= FirstLine && (i + 1 - FirstLine) % FurtherLines == 0)
                lines.Append('\n');
        }
        return lines.ToString();
    }

    public void EnabledUIRoot(bool isLoginBonus)
    {
        m_LoginBonusRoot.Active = isLoginBonus;
        m_CampaignBonusRoot.Active = !isLoginBonus;
    }

    public void SetRollImageActive(bool isActive) => m_RollImage.Node.Active = isActive;

    /// <summary>Stamps today's present.</summary>
    public void PlayIconAnimation()
    {
        // Day 3 is icon 2. A day without an icon is passed over, and the scene then finds no stamp
        // to wait for.
        if (m_ProgressDay >= 1 && m_ProgressDay <= m_ItemBoxIconCtrls.Count)
            m_ItemBoxIconCtrls[m_ProgressDay - 1].PlayMarkAnimation();
    }

    public void OpenRq() => StartRoutine(Slide(m_AnimationSlideIn));
    public void CloseRq() => StartRoutine(Slide(m_AnimationSlideOut));

    IEnumerator Slide(string state)
    {
        // The animator is enabled just for the slide.
        m_Animator.Enabled = true;
        isAnimating = true;
        m_Animator.Play(state);
        yield return m_WaitTime;
        isAnimating = false;
        m_Animator.Enabled = false;
    }
}
