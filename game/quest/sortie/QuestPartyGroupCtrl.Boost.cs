using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>Lights that let the party learn faster: a stock that refills, and one that the next battle may take.</summary>
public sealed partial class QuestPartyGroupCtrl
{
    static readonly Color EXP_BOOST_TEXT_ENABLE_COLOR = Color.FromBytes(255, 250, 252);
    static readonly Color EXP_BOOST_TEXT_DISABLE_COLOR = Color.FromBytes(156, 156, 156, 86);
    static readonly Color COLOR_LEFT_TIME_OFF = Color.FromBytes(210, 210, 210);
    static readonly Color COLOR_LEFT_TIME_ON = Color.FromBytes(255, 250, 252);
    const float PaleIcons = 0.4f;
    const string NoTime = "00:00";

    [Wired] ButtonCtrl m_ExpBoostButton = null!;
    [Wired] CanvasGroup m_BoostIconCanvasGroup = null!;
    [Wired] QuestBoostIconCtrl[] m_BoostIconCtrls = [];
    [Wired] Text m_LeftTimeRecoverBoost = null!;
    [Wired] Sprite m_ExpBoostOnButtonSprite = null!, m_ExpBoostOffButtonSprite = null!;
    [Wired] Node m_ExpBoost = null!;
    bool m_IsUseExpBooster = true;
    Action? m_ExpButtonBuyBoostCallback;

    /// <summary>Races, trials and the prologue are the same for everybody.</summary>
    bool IsBoostBarred => m_EventType is EVENT_TYPE_GUEST or EVENT_TYPE_PVP or EVENT_TYPE_PVP2 || m_QuestVO?.IsPrologueChapter() == true;

    public bool IsUseExpBooster() => m_IsUseExpBooster;
    public void SetCallbackBuyBoost(Action? callback) => m_ExpButtonBuyBoostCallback = callback;

    void UpdateBoostButton()
    {
        var stock = SVO.user_data.exp_boost?.curr ?? 0;
        var isUsable = stock > 0 && !IsBoostBarred;
        ShowLeftTime(null);
        m_BoostIconCanvasGroup.Alpha = stock > 0 && IsBoostBarred ? PaleIcons : 1f;
        m_ExpBoostButton.SetInteractive(stock < 1 || isUsable);
        // The offer to buy some can be read, and tapped.
        m_ExpBoostButton.SetTextColor(isUsable || stock < 1 ? EXP_BOOST_TEXT_ENABLE_COLOR : EXP_BOOST_TEXT_DISABLE_COLOR);
        m_ExpBoostButton.SetOnPointerClickCallback(stock < 1 ? () => m_ExpButtonBuyBoostCallback?.Invoke() : isUsable ? Toggle : null);
        // A room has been told with the player's readiness: what he gets after that stays at home.
        ShowChoice(isUsable && (m_CoopPartyVO?.player is { phase: CoopPlayerVO.PHASE_MATCHING_READY } own ? own.use_exp_boost : SVO.m_IsExpBoost));
        if (stock < 1)
            m_ExpBoostButton.SetTitle(text_mast_Proxy.Get_string("QUEST_PARTY_EXP_BOOST_BUY_BUTTON_TEXT"));
    }

    /// <summary>Whoever has told his room that he is ready has told this with it.</summary>
    void Toggle()
    {
        if (!m_SortieButton.Interactive)
            return;
        SVO.m_IsExpBoost = !m_IsUseExpBooster;
        ShowChoice(SVO.m_IsExpBoost);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    void ShowChoice(bool isOn)
    {
        m_IsUseExpBooster = m_ExpBoost.Active = isOn;
        m_ExpBoostButton.SetImageSprite(isOn ? m_ExpBoostOnButtonSprite : m_ExpBoostOffButtonSprite);
        m_ExpBoostButton.SetTitle(string.Format(CultureInfo.InvariantCulture, text_mast_Proxy.Get_string("QUEST_PARTY_EXP_BOOST_TITLE"),
            text_mast_Proxy.Get_string(isOn ? "QUEST_PARTY_EXP_BOOST_USE_BUTTON_TEXT" : "QUEST_PARTY_EXP_BOOST_NOT_USE_BUTTON_TEXT")));
        UpdateBoostIconCtrls();
    }

    /// <summary>The one that the next battle would take looks used.</summary>
    void UpdateBoostIconCtrls()
    {
        var stock = SVO.user_data.exp_boost?.curr ?? 0;
        for (var i = 0; i < m_BoostIconCtrls.Length; i++)
            if (i < stock)
                m_BoostIconCtrls[i].SetOn(i + 1 == stock && m_IsUseExpBooster);
            else
                m_BoostIconCtrls[i].SetOff();
    }

    void UpdateBoostRecoverTime()
    {
        if (SVO.user_data.exp_boost is not { } boost || boost.curr >= boost.max)
            return;
        var left = boost.UpdateNextRecoverTime(UpdateBoostButton);
        ShowLeftTime(boost.curr < boost.max ? left : null);
    }

    void ShowLeftTime(TimeSpan? left)
    {
        m_LeftTimeRecoverBoost.Value = left is { } time ? string.Create(CultureInfo.InvariantCulture, $"{time.Minutes:00}:{time.Seconds:00}") : NoTime;
        m_LeftTimeRecoverBoost.Color = IsBoostBarred ? EXP_BOOST_TEXT_DISABLE_COLOR : left is null ? COLOR_LEFT_TIME_OFF : COLOR_LEFT_TIME_ON;
    }
}
