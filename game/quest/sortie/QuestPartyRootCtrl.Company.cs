/*
 * Lays the players of a room out on the cards that otherwise hold a party. Make sets the layout,
 * the skills and the strength, then fills one card per place and gathers the coin limits for the
 * total. The remaining methods pass single changes on to the cards, with place 0 for the player
 * himself and the others from 1.
 */
using System.Globalization;
using static Tomoshibi.OutGameConst;

namespace Tomoshibi;

/// <summary>The players of a room in place of a party.</summary>
public sealed partial class QuestPartyRootCtrl
{
    [Wired] Node m_pvp2TotalCoinRootTransform = null!;
    [Wired] Text m_Pvp2TotalCoinText = null!, m_Pvp2TotalCoinLabel = null!;

    /// <summary>The places that others can take.</summary>
    IEnumerable<QuestPartyCharaCtrl> OtherCards => m_QuestPartyCharaCtrl.Skip(1).Take(CoopPartyVO.MAX_SUB_PLAYER_NUM);

    public void Make(CoopPartyVO a_CoopPartyVO, QuestVO a_QuestVO, bool isForceSortieCountDownRunning, string eventType)
    {
        // Comes first, because IsPvp, the layout and the skills all read it.
        m_EventType = eventType;
        SetLayout(true);
        ShowSkills(a_CoopPartyVO);
        ShowStrength(a_CoopPartyVO.TotalStrength);
        // Must follow ShowStrength, which switches this object on each time.
        m_TotalStrengthObj.Active = !IsPvp;
        m_PartyName.Value = text_mast_Proxy.Get_string(IsPvp ? "OSD_START_TITLE" : "COOP_START_TITLE");
        UpdatePartyCharacterInfo(a_CoopPartyVO, a_QuestVO, isForceSortieCountDownRunning);
    }

    void UpdatePartyCharacterInfo(CoopPartyVO coopParty, QuestVO quest, bool isForceSortieCountDownRunning)
    {
        List<long> limits = [];
        for (var i = 0; i <= CoopPartyVO.MAX_SUB_PLAYER_NUM; i++)
        {
            // A place that nobody has taken gives null. MakeInfo is still called for it, so that
            // the card does not keep a player who has left.
            var (card, player) = (m_QuestPartyCharaCtrl[i], coopParty.PvpPlayerList.ElementAtOrDefault(i));
            card.MakeInfo(i, player, isForceSortieCountDownRunning, IsPvp);
            if (player?.chara is not { } chara)
                continue;
            SetCommonCharacterInfo(i, chara, quest);
            card.SetPvPDefaultCoin(player.default_coin);
            if (m_EventType != EVENT_TYPE_PVP2)
                continue;
            // Without a row the limit is 0, but the player still counts in the list.
            var limit = (int)(osd_coop_coin_mast_Proxy.Get(chara.m_CharacterType, chara.chara_id, quest.chapter_id)?.limit_coin ?? 0);
            card.SetPvPMaxCoin(limit);
            limits.Add(limit);
        }
        // Outside of EVENT_TYPE_PVP2 the list is empty, and that hides the total.
        ShowTotalCoin(limits);
    }

    public void SetReadyToSortieLabel(int index) => m_QuestPartyCharaCtrl[index].SetReadyToSortieLabel();
    public void SetWaitOrOrganazingLabel(int index, bool isOrganizing) => m_QuestPartyCharaCtrl[index].SetWaitOrOrganazingLabel(isOrganizing);
    public void PlayBalloonPopup(string text, int index, bool isSelf) => m_QuestPartyCharaCtrl[index].PlayBalloonPopup(text, isSelf);

    public void SetForcedSortieTimeTextActive()
    {
        foreach (var card in OtherCards)
            card.SwitchActiveForcedSortieLimitTime();
    }

    public void SetForcedSortieTime(int seconds)
    {
        foreach (var card in OtherCards)
            card.UpdateCoopForcedSortieTimeText(seconds);
    }

    /// <summary>What everybody together can bring home from a race; nothing for other quests.</summary>
    void ShowTotalCoin(List<long> limits)
    {
        m_pvp2TotalCoinRootTransform.Active = limits.Count > 0;
        if (limits.Count == 0)
            return;
        // The number of limits picks the text and their sum fills it: 100, 200 and 300 use the key
        // ending in _3 and show 600.
        m_Pvp2TotalCoinLabel.Value = text_mast_Proxy.Get_string("PVP2_SUM_COIN_LABEL");
        m_Pvp2TotalCoinText.Value = string.Format(CultureInfo.InvariantCulture,
            text_mast_Proxy.Get_string($"PVP2_MAX_COIN_PLAYER_COUNT_{limits.Count}"), limits.Sum());
    }
}
