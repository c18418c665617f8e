/*
 * Shows one helper in a row: the player's name, rank, follow state and award, and the character he
 * lends with level, leader skill, element and face. Make must come first, since it stores the
 * helper and quest that SetFavoriteChara works from. The face loads later, and IsLoaded tells when
 * the answer has come. Rows are used again, so an answer for an earlier character is dropped.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One player who offers to come along, and whom he lends.</summary>
public sealed class QuestHelperCtrl : Component
{
    [Wired] Text m_PlayerName = null!, m_LevelText = null!, m_CharaName = null!, m_LeaderSkillName = null!, m_LeaderSkillDescription = null!;
    [Wired(Optional = true)] Image? m_FollowStateIconImage;
    /// <summary>By <see cref="HelperVO.relation"/>; strangers have none.</summary>
    [Wired(Optional = true)] Sprite?[] m_FollowIconSpritArry = [];
    [Wired] Text m_PlayerRank = null!;
    [Wired] Image m_CharaFaceImage = null!;
    [Wired(Optional = true)] ButtonCtrl? m_ButtonCtrl, m_InfoButton;
    [Wired(Optional = true)] SlideContentCtrl? m_SlideCtrl;
    [Wired] Node m_ElementIconPrefab = null!, m_ElementIconEmitter = null!;
    [Wired] AwardDisplayCtrl m_AwardDisplayCtrl = null!;
    Action<HelperVO>? m_OnHelperClickCallback, m_OnHelperDetailClickCallback;
    HelperVO? m_HelperVO;
    QuestVO? m_QuestVO;
    ElementIconCtrl? m_ElementIconCtrl;
    bool m_IsLoaded;
    /// <summary>Whose face is wanted; a row shows others before an earlier one has come.</summary>
    string wantedFace = "";

    public SlideContentCtrl? GetSlideContent() => m_SlideCtrl;
    /// <summary>The face has come, or there is none.</summary>
    public bool IsLoaded() => m_IsLoaded;
    public void SetOnHelperClickCallback(Action<HelperVO>? callback) => m_OnHelperClickCallback = callback;
    public void SetOnClickHelperDetaolCallback(Action<HelperVO>? callback) => m_OnHelperDetailClickCallback = callback;

    /// <summary>
    /// Taps pass on the helper given here, but look up the callback when they happen, so the
    /// callbacks may be set after this call.
    /// </summary>
    public void Make(HelperVO helperVO, QuestVO? questVO)
    {
        (m_HelperVO, m_QuestVO) = (helperVO, questVO);
        m_PlayerName.Value = helperVO.user_name;
        m_PlayerRank.Value = helperVO.rank.ToString(CultureInfo.InvariantCulture);
        if (m_FollowStateIconImage != null)
        {
            // A relation outside the array, negative ones included, gives null, and the image is
            // then switched off instead of showing a blank sprite.
            m_FollowStateIconImage.Sprite = m_FollowIconSpritArry.ElementAtOrDefault(helperVO.relation);
            m_FollowStateIconImage.Enabled = m_FollowStateIconImage.Sprite is not null;
        }
        if (m_ButtonCtrl != null)
            m_ButtonCtrl.SetOnPointerClickCallback(() => m_OnHelperClickCallback?.Invoke(helperVO));
        if (m_InfoButton != null)
            m_InfoButton.SetOnPointerClickCallback(() =>
            {
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
                m_OnHelperDetailClickCallback?.Invoke(helperVO);
            });
        m_AwardDisplayCtrl.SetActive(!helperVO.award_id.IsNullOrNullStringOrEmpty());
        // Checked as above, so that the display isn't set up with an empty award id.
        if (!helperVO.award_id.IsNullOrNullStringOrEmpty())
            m_AwardDisplayCtrl.Init(helperVO.award_id);
    }

    /// <summary>Shows the person at that place of the player's favourites.</summary>
    public void SetFavoriteChara(FavoriteCharaIndex index)
    {
        // With nobody at that place the row keeps what it showed before; the list filters such
        // helpers out with the same ShownBy.
        if (ShownBy(m_HelperVO!, index) is not { } chara)
            return;
        chara.GetClientMasterWithQuest();
        m_LevelText.Value = chara.level.ToString(CultureInfo.InvariantCulture);
        m_CharaName.Value = chara.m_chara_mast_VO?.chara_name ?? "";
        // A character may have no leader skill; both texts are then emptied, so that nothing
        // remains from the row's last use.
        var skill = chara.GetLeaderSkillByCharacterRank();
        (m_LeaderSkillName.Value, m_LeaderSkillDescription.Value) = (skill?.leader_skill_name ?? "", skill?.leader_skill_desc ?? "");
        // Made once for the row and set to another element on later calls.
        if (m_ElementIconCtrl == null)
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(m_ElementIconPrefab, m_ElementIconEmitter);
        m_ElementIconCtrl.Node.Active = true;
        m_ElementIconCtrl.Init(chara.element);
        LoadFace(chara);
    }

    public void SetActiveInfoButton(bool isActive)
    {
        if (m_InfoButton != null)
            m_InfoButton.Node.Active = isActive;
    }

    public void SetButtonInteractiveWithShadow(bool isInteractive)
    {
        if (m_ButtonCtrl != null)
            m_ButtonCtrl.SetInteractiveWithShadow(isInteractive);
    }

    /// <summary>Whoever has no usual helper lends the person of his home page.</summary>
    internal static CharaVO? ShownBy(HelperVO helper, FavoriteCharaIndex index) => helper.favorite.GetCharaVO(index, index == FavoriteCharaIndex.SUB_DEFAULT);

    void LoadFace(CharaVO chara)
    {
        // A quest may put another character in place of the lent one; without a quest the
        // character's own id is used.
        var id = m_QuestVO is null ? chara.chara_id
            : battle_quest_chara_set_mast_Proxy.GetChangeCharaId(m_QuestVO.chapter_id, m_QuestVO.quest_id, chara.chara_id);
        // The costume counts for the character's own id. If the quest turns chara A with costume
        // A2 into B, the face is B's plain one; unchanged, it is A2, or A when no costume is set.
        var costume = id != chara.chara_id || chara.costume_id.IsNullOrNullStringOrEmpty() ? id : chara.costume_id;
        wantedFace = costume;
        // Hides the previous face until the new one comes, so the old face doesn't stand beside
        // the new name.
        m_CharaFaceImage.Enabled = m_IsLoaded = false;
        ResourceUtil.LoadCharaFaceImage(id, costume, face =>
        {
            // An outdated answer leaves m_IsLoaded false, and the later request will set it.
            if (this == null || wantedFace != costume)
                return;
            m_CharaFaceImage.Sprite = face is null ? null : new(face);
            m_CharaFaceImage.Enabled = face is not null;
            // A missing face counts as loaded as well; whoever waits for IsLoaded would otherwise
            // wait for ever.
            m_IsLoaded = true;
        });
    }
}
