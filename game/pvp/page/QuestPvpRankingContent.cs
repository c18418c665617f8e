/*
 * Fills one row of the ranking: a medal or a number for the place, the character or a notice that
 * there is none, and the coins. Init fetches the texts and borrows an icon before it calls
 * DataUpdate, which can then refill the row by itself. Release gives the icon back and also runs
 * when the row is destroyed.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One line of a race's ranking. A line that names nobody says so.</summary>
public sealed class QuestPvpRankingContent : Component
{
    const int TOP3 = 3;

    [Wired] Text m_textRankingNumber = null!, m_textCharaName = null!, m_textNotRankIn = null!, m_textTotalCoin = null!;
    [Wired] Image[] m_top3RankIcon = null!;
    [Wired] Node m_posCharaIcon = null!, m_objRankIn = null!, m_objNotRankIn = null!;
    [Wired] Image m_imgLoadIcon = null!;
    cItemIconController? m_charaIcon;
    string m_textRank = "";

    public bool InitEnd { get; private set; }

    public void Init(PvpRankingVo a_PvpRankingVo)
    {
        m_textRank = text_mast_Proxy.Get_string("QUEST_SCENARIO_REWARD_CONTENT_SEPARATOR_RANK_A_MESSAGE");
        m_textNotRankIn.Value = text_mast_Proxy.Get_string("OSD_RANKING_NOT_RANK_IN");
        // Borrowed only if none is held, so a repeated Init doesn't take a second icon from the
        // pool.
        if (m_charaIcon == null)
            m_charaIcon = SA.m_ItemIconPoolCtrl.Request(m_posCharaIcon);
        DataUpdate(a_PvpRankingVo);
        InitEnd = true;
    }

    public void DataUpdate(PvpRankingVo a_PvpRankingVo)
    {
        // A rank that is no number counts as 0 and is shown as text. "2" lights the second medal
        // and hides the number; "10" lights none and shows it.
        var place = int.TryParse(a_PvpRankingVo.rank, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : 0;
        m_textRankingNumber.Value = m_textRank.Replace("{0}", a_PvpRankingVo.rank, StringComparison.Ordinal);
        m_textRankingNumber.Node.Active = place is < 1 or > TOP3;
        for (var i = 0; i < TOP3; i++)
            m_top3RankIcon[i].Node.Active = place == i + 1;

        // Without a row for the id, the notice takes the character's place, and name and icon are
        // left as they were.
        var row = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(a_PvpRankingVo.chara_id);
        (m_objRankIn.Active, m_objNotRankIn.Active) = (row is not null, row is null);
        if (row is not null)
        {
            m_textCharaName.Value = row.chara_name;
            m_charaIcon!.Initialize(cItemIconController.TYPE_CHARA, row.chara_id, null, RarityType.UR,
                Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
            m_charaIcon.SetCharaOnly();
        }
        m_textTotalCoin.Value = OutGameUtility.GetDispPVPCoin(a_PvpRankingVo.coin).ToString(CultureInfo.InvariantCulture);
        m_imgLoadIcon.Enabled = true;
    }

    public void Release()
    {
        // The pool is checked because the row can be destroyed after it.
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_charaIcon);
        // Lets a later Init borrow a new icon.
        m_charaIcon = null;
    }

    protected override void OnDestroy()
    {
        Release();
        MemUtil.SafeDestroyImage(m_top3RankIcon);
    }
}
