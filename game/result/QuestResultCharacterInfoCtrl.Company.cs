/*
 * Adds to a party member's plate what matters when others fought along: the icon of the mode, the
 * user's name, the contribution, the MVP mark and the dusky look of shadows. ShowCompany sets all
 * this up from the growth and quest that Init has stored. ChangeContribution starts the count and
 * hands SetMvpDisplay on as its callback, and IsFinish tells a waiting caller when both animations
 * are through.
 */
namespace Tomoshibi;

/// <summary>What is different when others fought along.</summary>
public sealed partial class QuestResultCharacterInfoCtrl
{
    [Wired] Node m_CoopIcon = null!, m_PvpIcon = null!, m_UserNameBG = null!, m_ExpGaugeAndLevel = null!, m_BalloonRootObject = null!, m_ShadowMark = null!;
    [Wired] Text m_UserNameText = null!;
    [Wired] EvaluationCtrl m_MvpIconAnim = null!;
    [Wired] ContributionCtrl m_ContributionCtrl = null!;
    bool m_IsMVP, m_IsAnimeFinish;
    BalloonPopupCtrl? m_BalloonPopupCtrl;

    /// <summary>Shadows ran for racers who were missing.</summary>
    void ShowLight(bool isShadow) =>
        (m_SkeletonAnim!.Color, m_SkeletonAnim.ShiningBone) = isShadow ? (CoopPlayerVO.Dusk, CoopPlayerVO.Lamp) : (Color.White, "");

    bool IsShadow => SQ_QuestResultCtrl.IsPvP && SVO.battle_coop_party?.GetPlayerVOByUserId(Growth.user_id) is { IsStranger: true };

    public void ChangeContribution(int record)
    {
        // Cleared first, or IsFinish could still answer for an earlier run.
        m_IsAnimeFinish = false;
        m_ContributionCtrl.AnimStart(record, SetMvpDisplay);
    }

    public void SkipContribution() => m_ContributionCtrl.SkipAnimation();

    public void SetMvpDisplay()
    {
        if (m_IsMVP)
            m_MvpIconAnim.AnimStart();
        m_IsAnimeFinish = true;
    }

    /// <summary>
    /// Without the MVP mark only the count matters; with it, its own animation must have ended too.
    /// </summary>
    public bool IsFinish() => m_IsAnimeFinish && (!m_IsMVP || m_MvpIconAnim.IsFinish());

    public void PlayBalloonPopup(string text, bool isSelf)
    {
        if (m_BalloonPopupCtrl != null)
            m_BalloonPopupCtrl.PlayBalloonPopup(text, isSelf);
    }

    void ShowCompany()
    {
        // All goes off first, because a fight without company returns just below and must show
        // none of it.
        m_CoopIcon.Active = m_PvpIcon.Active = m_UserNameBG.Active = m_ContributionCtrl.Node.Active = false;
        m_ShadowMark.Active = IsShadow;
        if (SVO.battle_coop_party is not { } company)
            return;
        // Overrides what Init has just set from battle_party.
        m_LeaderIcon.Active = false;
        var isRace = CoopPartyVO.IsOsd(quest is null ? null : event_control_mast_Proxy.GetEventControlMastFromChapterId(quest.chapter_id)?.event_type);
        (m_CoopIcon.Active, m_PvpIcon.Active, m_ContributionCtrl.Node.Active) = (!isRace, isRace, !isRace);
        m_IsMVP = Growth.user_id == SVO.m_QuestRegisterBattleVO.m_MvpUserId;

        var other = company.sub_players.Find(player => player.user_id == Growth.user_id);
        var isOther = Growth.user_id != company.player.user_id;
        // Experience shows just on the player's own plate, and not after a race.
        m_ExpGaugeAndLevel.Active = !isRace && other is null;
        // Whoever is not found among sub_players gets the player's own name.
        m_UserNameText.Value = other?.user_name ?? SVO.user_data.user_name;
        m_UserNameBG.Active = isRace || isOther;
        // The balloon is made once and kept when Init runs again.
        if (m_BalloonPopupCtrl == null)
            m_BalloonPopupCtrl = PrefabHolder.InstantiatePrefabTo<BalloonPopupCtrl>("CommonUI/BalloonPopupPrefab", m_BalloonRootObject);
    }
}
