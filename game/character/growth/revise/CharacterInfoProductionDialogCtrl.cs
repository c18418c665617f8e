/*
 * Shows a full-screen celebration for one of four kinds of progress. A Setup method fills in
 * picture, texts and colours and shows the group of its kind; OpenRq then darkens the background
 * and CloseRq clears it again, with Update moving the fade on. Pictures and reward icons arrive
 * later, so IsCompletedLoad is false from the setup until they are there. The icon of a completed
 * sheet is borrowed from the shared pool and has to be returned.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Celebrates a step that somebody has taken: a soul, a rank, a whole sheet, or trust. Behind it everything goes dark.</summary>
public sealed class CharacterInfoProductionDialogCtrl : BaseUI
{
    public enum ProductionType { Revise, Rankup, Complete, Trust }

    /// <summary>The two marks of a rank.</summary>
    public struct RankIcon
    {
        public Image left, right;
    }

    const float CHANGE_COLOR_TIME = 0.45f;
    const int RewardFontSize = 40;
    static readonly Color BG_BLACK_COLOR = Color.FromBytes(0, 0, 0, 200), BG_CLEAR_COLOR = Color.FromBytes(0, 0, 0, 0);
    static readonly Color TITLE_BG_COLOR_GREEN = Color.FromBytes(65, 207, 203, 153), TITLE_BG_COLOR_PURPLE = Color.FromBytes(220, 117, 216, 153);
    static readonly Color UNDER_FADE_COLOR_GREEN = Color.FromBytes(98, 168, 176, 178),
        UNDER_FADE_COLOR_PURPLE = Color.FromBytes(239, 107, 154, 178), UNDER_FADE_COLOR_PINK = Color.FromBytes(232, 120, 178, 178);

    [Wired] Image m_CharaImage = null!;
    [Wired] ButtonCtrl m_NextButton = null!;
    [Wired(Optional = true)] Sprite? m_Spacer;
    [Wired] Image m_Fade = null!;
    [Wired] Image[] m_MoziBackgrounds = [];
    [Wired] Image m_UnderFadeEffect = null!;
    /// <summary>These and the following: revise, completion, trust, rank.</summary>
    [Wired] Node?[] m_MoziObjects = [];
    [Wired(Optional = true)] Node?[] m_EffectMoziObjects = [];
    [Wired] Node m_CompleteItemParent = null!;
    [Wired] Node m_RimitBrakeObject = null!;
    [Wired] Text m_MessageText = null!;
    [Wired] RankIcon m_BeforeRank, m_AfterRank;
    [Wired] Sprite? m_EnableRankIconSprite, m_DisableRankIconSprite;
    [Wired] Node m_ReviseObject = null!;
    [Wired] Text m_ReviseMessageText = null!;
    /// <summary>Name, before, after.</summary>
    [Wired] Text[] m_ReviseParamTexts = [];
    [Wired] Image m_ReviseArrow = null!;
    [Wired] Node m_TrustLvObject = null!;
    [Wired] Text m_TrustLvBefore = null!, m_TrustLvAfter = null!;
    [Wired] RewardProductionItem m_RewardProductionItem = null!;

    readonly ShadeFade fade = new(CHANGE_COLOR_TIME);
    cItemIconController? m_CompleteIcon;

    static CharaVO Person => SVO.on_view_chara;

    /// <summary>What a reached level of trust gives.</summary>
    public RewardProductionItem rewardProductionItem => m_RewardProductionItem;
    /// <summary>The picture of the present step has come.</summary>
    public bool IsCompletedLoad { get; private set; } = true;

    protected override void Awake()
    {
        base.Awake();
        if (!SVO.IsIphoneX())
            return;
        // Added to the present offsets and not set, so this may run only once for each object; a
        // second run would shift the effect again.
        m_UnderFadeEffect.Node.OffsetMin += CommonCanvasCtrl.IPHONEX_OFFSET_MIN;
        m_UnderFadeEffect.Node.OffsetMax += CommonCanvasCtrl.IPHONEX_OFFSET_MAX;
        m_NextButton.NormalScale = m_NextButton.RectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    protected override void Update()
    {
        base.Update();
        // Begin only names the goal; the colour moves here, frame by frame, for opening and
        // closing alike.
        fade.Step(m_Fade);
    }

    public override void OpenRq(Action? a_CalleBackAfterOpening)
    {
        fade.Begin(m_Fade, BG_BLACK_COLOR);
        base.OpenRq(a_CalleBackAfterOpening);
    }

    public override void CloseRq(Action? a_CalleBackAfterCloseing)
    {
        fade.Begin(m_Fade, BG_CLEAR_COLOR);
        base.CloseRq(ReturnIcon);
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        ReturnIcon();
        m_EnableRankIconSprite = m_DisableRankIconSprite = m_Spacer = null;
    }

    public void SetButtonCallBack(Action? onClick) => m_NextButton.SetOnPointerClickCallback(onClick);

    public void SetupRevise(SoulSheetVO.SoulRelease soulRelease)
    {
        LoadPicture(Person.chara_id, Person.costume_id);
        ShowGroup(ProductionType.Revise);
        SetReviseParam(soulRelease);
    }

    public void SetupRankup(int before, int after)
    {
        LoadPicture(Person.chara_id, Person.costume_id);
        ShowGroup(ProductionType.Rankup);
        SetRankUpIcons(m_BeforeRank, before);
        SetRankUpIcons(m_AfterRank, after);
        m_MessageText.Value = text_mast_Proxy.Format("CHARACTER_REVISE_RANKUP_MESSAGE", Person.max_level);
    }

    public void SetupCompleteItem(SoulSheetVO sheetVO)
    {
        IsCompletedLoad = false;
        m_CharaImage.Sprite = m_Spacer;
        // With no spacer there is nothing to draw, so the image is switched off.
        m_CharaImage.Enabled = m_Spacer is not null;
        ShowGroup(ProductionType.Complete);
        // A borrowed icon is kept for further sheets until ReturnIcon gives it back, so the pool
        // isn't asked twice.
        if (m_CompleteIcon == null)
            m_CompleteIcon = SA.m_ItemIconPoolCtrl.Request(m_CompleteItemParent);
        CharacterReviseSheetCtrl.ShowReward(m_CompleteIcon, sheetVO, () => IsCompletedLoad = true, RewardFontSize);
    }

    /// <param name="chara_id">Empty for the viewed person.</param>
    public void SetupTrustLv(int beforeLevel, int afterLevel, string? chara_id)
    {
        // The id serves as costume as well. For the viewed person this shows the picture of
        // chara_id, not of the costume that the other setups use.
        var id = string.IsNullOrEmpty(chara_id) ? Person.chara_id : chara_id;
        LoadPicture(id, id);
        ShowGroup(ProductionType.Trust);
        m_TrustLvBefore.Value = beforeLevel.ToString(CultureInfo.InvariantCulture);
        m_TrustLvAfter.Value = afterLevel.ToString(CultureInfo.InvariantCulture);
    }

    public void SetInactiveRankupIcons()
    {
        // The marks may be missing, so each is tested. SetRankUpIcons gives them sprites again.
        foreach (var mark in (Image?[])[m_BeforeRank.left, m_BeforeRank.right, m_AfterRank.left, m_AfterRank.right])
            if (mark != null)
                mark.Sprite = m_Spacer;
    }

    public void SetRankUpIcons(RankIcon icon, int rank)
    {
        // Ranks outside 1 to 3 leave the marks as they are. Rank 1 lights neither, 2 the left one
        // and 3 both. RankIcon is copied as a struct, but the copy refers to the same images, so
        // the change is seen.
        if (rank is not (>= 1 and <= 3))
            return;
        icon.left.Sprite = rank >= 2 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
        icon.right.Sprite = rank == 3 ? m_EnableRankIconSprite : m_DisableRankIconSprite;
    }

    /// <summary>From what the person can do now to what it will be with the soul.</summary>
    public void SetReviseParam(SoulSheetVO.SoulRelease soulRelease)
    {
        // Emptied first, because a soul without a value shows only its description and the texts
        // of the last one would remain beside it.
        foreach (var text in m_ReviseParamTexts)
            text.Value = "";
        var soul = chara_soul_mast_Proxy.Get_chara_soul_mast_VO_From_soul_type(soulRelease.soul_type ?? "");
        var isValue = soul?.type == SoulSheetVO.SOUL_TYPE_STATUS;
        m_ReviseArrow.Enabled = isValue;
        m_ReviseMessageText.Node.Active = !isValue;
        if (soul is null || !isValue)
        {
            m_ReviseMessageText.Value = soul?.desc ?? "";
            return;
        }

        // The fraction is cut off, so 2.9 counts as 2.
        var more = (int)soul.value;
        // The value after is reckoned from the present one, so the person must not have the soul
        // yet: attack 1200 and a value of 50 give 1200 and 1250. Tech goes through TechWith
        // instead of a plain sum. Set 100 needs a leader skill; without one, as with unknown sets,
        // both texts stay empty.
        m_ReviseParamTexts[0].Value = soul.name;
        (m_ReviseParamTexts[1].Value, m_ReviseParamTexts[2].Value) = soul.set switch
        {
            1 => Plain(Person.current_attack),
            2 => Plain(Person.current_defense),
            3 => Plain(Person.current_hp),
            4 => (Person.current_tech.ToStringCharTech(false, true), Person.TechWith(more).ToStringCharTech(false, true)),
            5 => (Person.current_luck.ToStringLuck(true, true), (Person.current_luck + more).ToStringLuck(true, true)),
            6 => Plain(Person.current_speed),
            100 when Person.GetLeaderSkillByCharacterRank() is { } skill => Plain(skill.chara_rank),
            _ => ("", ""),
        };

        (string Before, string After) Plain(long value) =>
            (value.ToString(CultureInfo.InvariantCulture), (value + more).ToString(CultureInfo.InvariantCulture));
    }

    void ShowGroup(ProductionType type)
    {
        // Each group is set by comparison with the one type, so whatever an earlier setup showed
        // is hidden without a separate reset.
        m_RimitBrakeObject.Active = type == ProductionType.Rankup;
        m_ReviseObject.Active = type == ProductionType.Revise;
        m_TrustLvObject.Active = type == ProductionType.Trust;
        m_CompleteItemParent.Active = type == ProductionType.Complete;
        ChangeMoziObjects(type);
    }

    void ChangeMoziObjects(ProductionType type)
    {
        // The lists are not in the order of the enum: Rankup is its second value but has the last
        // place, 3. A new type would also land on 3 until it gets a number here.
        var shown = type switch { ProductionType.Revise => 0, ProductionType.Complete => 1, ProductionType.Trust => 2, _ => 3 };
        foreach (var words in (Node?[][])[m_MoziObjects, m_EffectMoziObjects])
            foreach (var (i, word) in words.Index())
                if (word != null)
                    word.Active = i == shown;
        var isComplete = type == ProductionType.Complete;
        // The first background serves all kinds but completion, which has the second. Only the one
        // that shows is coloured below.
        m_MoziBackgrounds[0].Node.Active = !isComplete;
        m_MoziBackgrounds[1].Node.Active = isComplete;
        (m_MoziBackgrounds[isComplete ? 1 : 0].Color, m_UnderFadeEffect.Color) = type switch
        {
            ProductionType.Complete => (TITLE_BG_COLOR_PURPLE, UNDER_FADE_COLOR_PURPLE),
            ProductionType.Trust => (UNDER_FADE_COLOR_PINK, UNDER_FADE_COLOR_PINK),
            _ => (TITLE_BG_COLOR_GREEN, UNDER_FADE_COLOR_GREEN),
        };
    }

    void LoadPicture(string chara_id, string costume_id)
    {
        IsCompletedLoad = false;
        ResourceUtil.LoadBustupCharaImage(chara_id, costume_id, picture =>
        {
            // The picture may arrive after the dialog has been destroyed; its parts must not be
            // touched then.
            if (this == null)
                return;
            m_CharaImage.Sprite = picture is null ? m_Spacer : OutGameUtility.GetSpriteFromTexture(picture);
            m_CharaImage.Enabled = m_CharaImage.Sprite is not null;
            // Set even if no picture was found and the spacer stands in, so that whoever waits for
            // the load can go on.
            IsCompletedLoad = true;
        });
    }

    void ReturnIcon()
    {
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_CompleteIcon);
        // Forgotten after the return, so that a second call can't give the same icon back twice
        // and the next completed sheet borrows a new one.
        m_CompleteIcon = null;
    }
}
