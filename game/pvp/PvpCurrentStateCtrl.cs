/*
 * Shows the player's rank and coins on a panel that an Animator slides in and out. Awake borrows a
 * character icon from the shared pool and OnDestroy gives it back. Init fills the panel from a
 * ranking and needs that icon, so it must come after Awake. OpenRq and CloseRq just set triggers;
 * IsOpen and IsClose tell when the movement has come to rest.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How the player stands in the races, on a panel that slides in.</summary>
public sealed class PvpCurrentStateCtrl : Component
{
    public const int TOP3 = 3;

    [Wired] Node m_posCharaIcon = null!;
    [Wired] Text m_textCurrentRank = null!, m_textTotalCoin = null!;
    [Wired] Image[] m_top3RankIcon = [];
    [Wired] Node m_objRankingText = null!;
    [Wired] ButtonCtrl m_buttonTopRanking = null!;
    cItemIconController? m_charaIcon;
    Animator m_animator = null!;

    protected override void Awake()
    {
        m_animator = Node.Get<Animator>()!;
        if (m_charaIcon == null)
            m_charaIcon = SA.m_ItemIconPoolCtrl.Request(m_posCharaIcon);
    }

    protected override void OnDestroy()
    {
        // The pool itself may already be gone when the scene is torn down.
        if (m_charaIcon != null && SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_charaIcon);
        m_charaIcon = null;
    }

    public void Init(PvpRankingVo ranking, Action callback)
    {
        // Everything is cleared first, so a second Init doesn't leave the medal or rank of the one
        // before.
        m_textTotalCoin.Value = "";
        m_objRankingText.Active = false;
        foreach (var medal in m_top3RankIcon)
            medal.Node.Active = false;
        // Without a character neither icon nor rank is shown, but the coins below still are.
        m_charaIcon!.Node.Active = !ranking.chara_id.IsNullOrNullStringOrEmpty();
        if (m_charaIcon.Node.Active)
        {
            m_charaIcon.Initialize(cItemIconController.TYPE_CHARA, ranking.chara_id, null, RarityType.UR,
                Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
            m_charaIcon.SetActiveRarity(false);
            ShowPlace(ranking.rank);
        }
        m_textTotalCoin.Value = OutGameUtility.GetDispPVPCoin(ranking.coin).ToString(CultureInfo.InvariantCulture);
        m_buttonTopRanking.SetOnPointerClickCallback(callback);
    }

    void ShowPlace(string rank)
    {
        // Plain digits from 1 to 3 light a medal, so "2" lights the one at index 1. A "4", or a
        // rank that isn't a bare number, goes into the text as it came.
        if (int.TryParse(rank, NumberStyles.None, CultureInfo.InvariantCulture, out var place) && place is >= 1 and <= TOP3)
        {
            m_top3RankIcon[place - 1].Node.Active = true;
            return;
        }
        m_objRankingText.Active = true;
        m_textCurrentRank.Value = text_mast_Proxy.Format("QUEST_SCENARIO_REWARD_CONTENT_SEPARATOR_RANK_A_MESSAGE", rank);
    }

    public void OpenRq() => m_animator.SetTrigger("FrameIn");
    public void CloseRq() => m_animator.SetTrigger("FrameOut");
    /// <summary>
    /// IsOpen and IsClose ask for two different states, so one being false doesn't make the other
    /// true.
    /// </summary>
    public bool IsOpen() => m_animator.RestsIn("OpenLoop");
    public bool IsClose() => m_animator.RestsIn("CloseLoop");
    public float GetUIHeight() => 0f;
}
