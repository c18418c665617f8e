/*
 * Fills one place on the podium with a racer's picture, award, names and best categories, and
 * knows when its pictures have arrived. The owner calls either LeaveEmpty or the Load and Set
 * methods; LoadChara must come before SetShadow, which also darkens the icon requested there. The
 * two loads end in callbacks that set isLoadChara and isLoadAward, and IsLoadCompete asks for
 * both. Release hands back what was borrowed.
 */
namespace Tomoshibi;

public sealed partial class PvpTopPlayerDialogPrefabCtrl
{
    /// <summary>The place of one racer on the podium.</summary>
    public sealed class PvPTopDialogUser
    {
        const float ThirdScale = 0.75f, AwardScale = 0.3f;

        [Wired] public Image m_charaImage = null!;
        [Wired] public Node m_awardIconPos = null!;
        [Wired] public Text m_awardNameText = null!, m_userNameText = null!;
        [Wired(Optional = true)] public Text? m_charaNameText;
        [Wired] public PvpResultCategoryIconCtrl[] categoryTops = [];
        /// <summary>Hidden when nobody stands there.</summary>
        [Wired] public Node m_Card = null!;
        [Wired] public Node m_ShadowMark = null!;
        cItemIconController? m_charaIcon, m_awardIcon;
        bool isLoadChara, isLoadAward;

        public bool IsLoadCompete => isLoadChara && isLoadAward;

        public void LeaveEmpty()
        {
            m_Card.Active = false;
            // Nothing is loaded here, so both flags are set by hand; otherwise the owner would
            // wait for ever.
            isLoadChara = isLoadAward = true;
        }

        /// <summary>The winner stands there in full, the others look out of an icon.</summary>
        public void LoadChara(string charaId, string costumeId, RANK rank)
        {
            if (rank == RANK.FIRST)
            {
                ResourceUtil.LoadBustupCharaImage(charaId, costumeId, picture =>
                {
                    // Set before the check and even without a picture, so that a failed load does
                    // not block IsLoadCompete.
                    isLoadChara = true;
                    // The image may be gone by the time the load ends.
                    if (m_charaImage == null)
                        return;
                    m_charaImage.Sprite = picture is null ? null : new(picture, pivot: default);
                    m_charaImage.Enabled = picture is not null;
                });
                return;
            }
            if (m_charaIcon == null)
                m_charaIcon = SA.m_ItemIconPoolCtrl.Request(m_charaImage.Node.Parent!);
            Show(m_charaIcon, cItemIconController.TYPE_CHARA, charaId, () => isLoadChara = true);
            m_charaIcon.SetBackGroundColor(Color.Clear);
            m_charaIcon.SetActiveRarity(false);
            var scale = rank == RANK.THIRD ? ThirdScale : 1f;
            m_charaIcon.Node.LocalScale = new(scale, scale, 1f);
        }

        /// <summary>A racer's own shadow stands in the dusk.</summary>
        public void SetShadow(bool isShadow)
        {
            m_ShadowMark.Active = isShadow;
            m_charaImage.Color = isShadow ? CoopPlayerVO.Dusk : Color.White;
            // The winner is drawn without an icon, so there is just the picture to colour.
            if (m_charaIcon != null)
                m_charaIcon.SetDisabledColor(isShadow);
        }

        public void LoadAward(string? awardId)
        {
            // Cleared first, because without an award the method ends before a name is written.
            m_awardNameText.Value = "";
            if (awardId.IsNullOrNullStringOrEmpty())
            {
                isLoadAward = true;
                return;
            }
            if (m_awardIcon == null)
                m_awardIcon = SA.m_ItemIconPoolCtrl.Request(m_awardIconPos);
            Show(m_awardIcon, cItemIconController.TYPE_AWARD, awardId!, () => isLoadAward = true);
            m_awardIcon.SetCharaOnly();
            m_awardIcon.Node.LocalScale = new(AwardScale, AwardScale, 1f);
            m_awardNameText.Value = award_mast_proxy.Get_award_mast_VO_From_Id(awardId!)?.award_name ?? "";
        }

        public void SetUserInfo(long userId, bool isTop)
        {
            // The winner's name comes from the order list, not from userId, and the text for it is
            // optional.
            if (isTop && m_charaNameText != null && GetOrderList() is [var winner, ..])
                m_charaNameText.Value = chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(winner.chara_id)?.chara_name ?? "";
            if (SVO.battle_coop_party is not { } party)
                return;
            // The player himself is looked up apart from sub_players; an id found in neither place
            // leaves the text as it is.
            if (userId == party.player.user_id)
                m_userNameText.Value = SVO.user_data.user_name;
            else if (party.sub_players.Find(player => player.user_id == userId) is { } other)
                m_userNameText.Value = other.user_name;
        }

        public void CategoryIconInit(List<PvpCategoryTop>? best)
        {
            for (var i = 0; i < categoryTops.Length; i++)
            {
                // With best null the comparison is false and the icons are hidden; with 2
                // categories and 3 icons the third is hidden.
                categoryTops[i].Node.Active = i < best?.Count;
                if (i < best?.Count)
                    categoryTops[i].Initialize(best[i]);
            }
        }

        public void Release()
        {
            MemUtil.SafeReleaseSprite(m_charaImage);
            // The pool can be gone before the podium when the scene ends.
            if (SA.m_ItemIconPoolCtrl == null)
                return;
            SA.m_ItemIconPoolCtrl.Return(m_charaIcon);
            SA.m_ItemIconPoolCtrl.Return(m_awardIcon);
            // ReturnPool may be followed by OnDestroy, and the same icon must not go back twice.
            m_charaIcon = m_awardIcon = null;
        }

        static void Show(cItemIconController icon, int type, string id, Action loaded) =>
            icon.Initialize(type, id, loaded, RarityType.N, Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
    }
}
