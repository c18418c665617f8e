/*
 * Fills the first page of the board from SVO.on_view_chara: names, rank, rarity, element, levels,
 * stats and skills. UpdateInfomation is the entry and passes the same person to one Set method per
 * section. Both levels share ShowProgress for gauge and remaining points, and both attack skills
 * share ShowElement for icon and colour. The element icon is the one piece that is loaded; it is
 * fetched once, kept in m_ElementIconCtrl and only initialised again for the next person.
 */
namespace Tomoshibi;

public sealed partial class CharacterInfoBoardCtrl
{
    const string ElementIcon = "CommonUI/ElementIconPrefab";

    /// <summary>
    /// Awake pairs these with m_BoardTests by position, so both must keep the same order. Pairing
    /// stops at the shorter of the two, without an error.
    /// </summary>
    static readonly string[] labels =
    [
        "CHARACTER_INFOBOARD_LEVEL", "CHARACTER_INFOBOARD_TRUST_LEVEL", "CHARACTER_INFOBOARD_REVISE", "CHARACTER_INFOBOARD_HP", "CHARACTER_INFOBOARD_ATTACK",
        "CHARACTER_INFOBOARD_DEFENSE", "CHARACTER_INFOBOARD_TECH", "CHARACTER_INFOBOARD_LUCK", "CHARACTER_INFOBOARD_SPEED",
        "CHARACTER_INFOBOARD_SKILL", "CHARACTER_INFOBOARD_OGI", "CHARACTER_INFOBOARD_LEADER_EFFECT",
    ];

    /// <summary>
    /// Indexed by the number of the Element, from 1 to 6; the first entry only keeps the places
    /// aligned.
    /// </summary>
    static readonly string[] elementNames =
        ["", "ELEMENT_ATTRIBUTE_JIN", "ELEMENT_ATTRIBUTE_GI", "ELEMENT_ATTRIBUTE_REI",
            "ELEMENT_ATTRIBUTE_CHI", "ELEMENT_ATTRIBUTE_SHIN", "ELEMENT_ATTRIBUTE_MU"];

    /// <summary>Of the board's head and of the person's own skills.</summary>
    static readonly Color[] elementColors =
    [
        Color.FromBytes(91, 111, 168), Color.FromBytes(216, 122, 58), Color.FromBytes(58, 150, 186),
        Color.FromBytes(62, 160, 116), Color.FromBytes(176, 138, 76), Color.FromBytes(142, 98, 200), Color.FromBytes(91, 111, 168),
    ];

    [Wired] Image[] m_ElementTints = [];
    [Wired] Text m_CharaKanaNameText = null!, m_CharaKanjiNameText = null!;
    [Wired] CharaPhoneticResizer m_CharaPhoneticResizer = null!;
    [Wired] Image m_RarityIcon = null!;
    /// <summary>From the lowest.</summary>
    [Wired] Sprite[] m_RaritySprites = [];
    [Wired] Node m_ElementIconParent = null!;
    /// <summary>One for each rank above the first.</summary>
    [Wired] Node[] m_RankStars = [];
    [Wired] Text m_CharaTypeNameText = null!, m_ElementNameText = null!;
    [Wired] Text m_LevelText = null!, m_ExpText = null!, m_TrustLevelText = null!, m_TrustExpText = null!;
    [Wired] Image m_EXPGageImage = null!, m_TrustExpGageImage = null!;
    [Wired] Text m_AttackText = null!, m_DeffenseText = null!, m_HpText = null!, m_TechText = null!, m_LuckText = null!, m_SpeedText = null!;
    /// <summary>Souls that are lit, of those on the open sheets.</summary>
    [Wired] Text m_AbilityBloomCntText = null!;
    [Wired] Text m_DefaultSkilNameText = null!, m_DefaultSkilDescriptionText = null!, m_SpecialSkilNameText = null!,
        m_SpecialSkilDescriptionText = null!, m_LeaderSkilNameText = null!, m_LeaderSkilDescriptionText = null!;
    [Wired] AttributeElementIconCtrl m_DefaultSkilElementIcon = null!, m_SpecialSkilElementIcon = null!;
    [Wired] Image m_DefaultSkilTextBG = null!, m_SpecialSkilTextBG = null!;
    [Wired] CharaTypeIconCtrl m_CharaTypeIconCtrl = null!;
    /// <summary>What doesn't change, in the order of the keys.</summary>
    [Wired] Text[] m_BoardTests = [];

    /// <summary>
    /// Null until the prefab has arrived, and null again after AllDestroyGameObjectAndCtrl.
    /// </summary>
    ElementIconCtrl? m_ElementIconCtrl;

    /// <summary>Fills the first page from the viewed person.</summary>
    public void UpdateInfomation()
    {
        var person = SVO.on_view_chara;
        // Without a master row nothing is touched, and the page keeps its former content.
        if (person.m_chara_mast_VO is not { } row)
            return;
        m_CharaKanaNameText.Value = row.chara_kana;
        m_CharaKanaNameText.Node.Active = OutGameUtility.IsDisplayCharaInfo(row.chara_kana);
        m_CharaKanjiNameText.Value = row.chara_name;
        m_CharaPhoneticResizer.UpdatePosition();
        m_CharaPhoneticResizer.SetOnResizeFontCallback(m_CharaPhoneticResizer.UpdatePosition);
        m_CharaTypeIconCtrl.Init(person);
        m_CharaTypeNameText.Value = person.m_CharacterTypeString;
        // Rank 3 lights the stars at 0 and 1, rank 1 lights none.
        foreach (var (i, star) in m_RankStars.Index())
            star.Active = i < person.chara_rank - 1;
        // Rarity values go in steps of ten, so 30 picks the sprite at 30 / 10 - 1 = 2. NON has no
        // sprite and leaves the icon as it was.
        if (RarityIconCtrl.GetRarityTypeFromInt((int)row.rarity) is not RarityType.NON and var rarity)
            m_RarityIcon.Sprite = m_RaritySprites[(int)rarity / 10 - 1];
        SetElement(person.element);
        SetExpLevel(person);
        SetTrustLevel(person);
        SetParametor(person);
        SetReviseInfo(person);
        SetSkills(person);
    }

    /// <summary>How far somebody has come from the start of a level to its end; a full gauge without words where there is no next one.</summary>
    static void ShowProgress(long exp, long start, long end, Text text, Image gauge)
    {
        // From start 100 to end 300 with 150 points, the text names 300 - 150 = 150 and the gauge
        // stands at 50 / 200 = 0.25. Callers pass 0 and 0 when there is no next level, which hides
        // the text and fills the gauge without dividing by zero.
        text.Node.Active = end > start;
        text.Value = text_mast_Proxy.Format("CHARACTER_INFO_BOARD_NEXT_LEVEL_LABEL", end - exp);
        gauge.FillAmount = end > start ? (exp - start) / (float)(end - start) : 1f;
    }

    /// <summary>
    /// The reached value keeps the text's own size and the limit is written smaller behind a slash,
    /// so the receiving Text must understand size tags.
    /// </summary>
    static string OutOf(object reached, object most) => $"{reached}<size=20>/{most}</size>";

    void SetElement(Element element)
    {
        // An element beyond the table gets the default colour instead of an exception.
        foreach (var tint in m_ElementTints)
            tint.Color = elementColors.ElementAtOrDefault((int)element);
        m_ElementNameText.Value = (int)element is > 0 and var name && name < elementNames.Length ? game_const_mast_Proxy.Get_string(elementNames[name]) : "";
        // Once the icon exists it is only switched to the new element, so no second one is placed
        // under the parent.
        if (m_ElementIconCtrl != null)
        {
            m_ElementIconCtrl.Init(element);
            return;
        }
        ResourceUtil.LoadUIPrefab(ElementIcon, template =>
        {
            // Several requests may be under way before the first icon exists. The first to arrive
            // places it and the others stop here, as does one that arrives after the board is
            // gone.
            if (this == null || template == null || m_ElementIconCtrl != null)
                return;
            m_ElementIconCtrl = PrefabHolder.InstantiatePrefabTo<ElementIconCtrl>(template, m_ElementIconParent);
            m_ElementIconCtrl.Node.SizeDelta = OutGameConst.infoBoardElementIconSize;
            // Asks for the person viewed now, not the element passed in, since the view may have
            // changed during loading.
            m_ElementIconCtrl.Init(SVO.on_view_chara.element);
        });
    }

    void SetExpLevel(CharaVO person)
    {
        m_LevelText.Value = OutOf(person.level, person.max_level);
        // The first two entries are the start and end of the present level. A table with fewer
        // gives 0 and 0, shown as a full gauge.
        var (start, end) = person.exp_table is [var first, var next, ..] ? (first, next) : default;
        ShowProgress(person.exp, start, end, m_ExpText, m_EXPGageImage);
    }

    void SetTrustLevel(CharaVO person)
    {
        m_TrustLevelText.Value = OutOf(person.trust_level, person.max_trust_level);
        // Unlike the table for exp, this one is read from its end: the last two entries bound the
        // present level. At the highest trust level the table is ignored and the gauge is full.
        var (start, end) = person.trust_level != person.max_trust_level && person.trust_exp_table is [.., var last, var next] ? (last, next) : default;
        ShowProgress(person.trust_exp, start, end, m_TrustExpText, m_TrustExpGageImage);
    }

    void SetParametor(CharaVO person)
    {
        foreach (var (text, value) in (ReadOnlySpan<(Text, int)>)[(m_AttackText, person.current_attack),
            (m_DeffenseText, person.current_defense), (m_HpText, person.current_hp), (m_SpeedText, person.current_speed)])
            text.Value = value.ToString(System.Globalization.CultureInfo.InvariantCulture);
        m_TechText.Value = person.current_tech.ToStringCharTech(false, true);
        m_LuckText.Value = person.current_luck.ToStringLuck(false, true);
    }

    /// <summary>
    /// The limit adds up the comma-separated soul ids of the open sheets: two open sheets with 3
    /// and 4 ids give 7. An open sheet without a master row adds 0.
    /// </summary>
    void SetReviseInfo(CharaVO person) =>
        m_AbilityBloomCntText.Value = OutOf(person.release_soul_id.Count,
            person.soulSheet.Where(static sheet => sheet.open).Sum(static sheet => sheet.m_chara_soul_sheet_mast_VO?.soul_id.Split(',').Length ?? 0));

    /// <summary>
    /// Each skill is written only if its row is found; otherwise its texts stay as they are.
    /// </summary>
    void SetSkills(CharaVO person)
    {
        if (person.m_chara_default_skill_mast_VO is { } own)
        {
            m_DefaultSkilNameText.Value = own.accessory_name;
            m_DefaultSkilDescriptionText.Value = own.accessory_desc.ToCorrectLine();
            ShowElement(own.view_attack_elements, own.attack_elements, m_DefaultSkilElementIcon, m_DefaultSkilTextBG);
        }
        if (person.m_chara_special_skill_level_mast_VO is { } special)
        {
            m_SpecialSkilNameText.Value = special.special_skill_name;
            m_SpecialSkilDescriptionText.Value = special.special_skill_desc;
            ShowElement(special.view_attack_elements, special.attack_elements, m_SpecialSkilElementIcon, m_SpecialSkilTextBG);
        }
        if (person.GetLeaderSkillByCharacterRank() is { } leader)
        {
            m_LeaderSkilNameText.Value = leader.leader_skill_name;
            m_LeaderSkilDescriptionText.Value = leader.leader_skill_desc;
        }
    }

    static void ShowElement(string shown, string real, AttributeElementIconCtrl icon, Image background)
    {
        // The element meant for display wins. Only when it reads as NON does the real one decide
        // icon and background.
        var element = BattleUtili.StringToAttackElement(shown) is not ATTACK_ELEMENT.NON and var known ? known : BattleUtili.StringToAttackElement(real);
        icon.Init(element);
        background.Color = OutGameUtility.GetTextBaseColorByAttackElement(element);
    }
}
