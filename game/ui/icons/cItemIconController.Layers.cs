/*
 * Turns type, id, rarity and element into the sprites of the icon's layers, from the plate to the
 * status sign. The _set methods run again at each initialization, so they also have to undo what
 * the icon's last use left behind. They pick an index into the arrays of m_ResourceManager, for
 * instance with StepOf, which turns a rarity into 0 to 3. The static Show then sets the sprite, or
 * hides the image when the index is null. What the master tables know, such as an accessory's sub
 * type, comes from the small lookups at the end.
 */
using static Tomoshibi.cItemIconResourceManager;

namespace Tomoshibi;

/// <summary>Which pictures an icon is put together from.</summary>
public partial class cItemIconController
{
    /// <summary>
    /// The first two are compared with accessory_sub_type, the third with item_type.
    /// </summary>
    const string SubTypePowerUp = "exp", SubTypeLimitOver = "rnk", ItemTypeMaterial = "mat";

    void _setBaseImage(int type, string id, RarityType rarity, bool isLoginBonus)
    {
        // Enabled is left as it is here; the pool's Request has switched the plate on through
        // EnablePlate.
        if (isLoginBonus)
        {
            Show(eBaseSprites.LOGIN);
            return;
        }
        // An earlier use for a rarity, element or fighting type may have switched the plate off.
        m_BaseImage.Enabled = true;
        // The fallback: it stays for TYPE_CHARA, and for a skill, equipment or material whose
        // rarity has no step.
        Show(eBaseSprites.CHARA);
        // Comes before the switch, so that such an accessory gets the SOUL plate whatever its
        // rarity.
        if (SubTypeOf(type, id) == SubTypeLimitOver)
        {
            Show(eBaseSprites.SOUL);
            return;
        }

        switch (type)
        {
            case TYPE_ACCESSORY_SKILL:
                if (!ShowByRarity(eBaseSprites.SKILL_N))
                    m_BaseDebug.LogErrorFormat("引数のスキルのレアリティが異常です type{0}, id{1}, rarity{2}", 1, id, rarity);
                break;
            case TYPE_ACCESSORY_EQUIP:
                m_FrameImage.Enabled = ShowByRarity(eBaseSprites.EQUIP_N);
                break;
            case TYPE_ITEM_OTHER when ItemTypeOf(id) == ItemTypeMaterial:
                if (!ShowByRarity(eBaseSprites.MATERIAL_N))
                    m_BaseDebug.LogErrorFormat("引数の素材のレアリティが異常です type{0}, id{1}, rarity{2}", 3, id, rarity);
                break;
            case TYPE_ITEM_OTHER: Show(IsExtensionItem(id) ? eBaseSprites.UIITEM : eBaseSprites.OTHER); break;
            case TYPE_ITEM_GIFT: Show(eBaseSprites.GIFTING); break;
            case TYPE_ITEM_COSTUME or TYPE_ITEM_BG: Show(eBaseSprites.UIITEM); break;
            case TYPE_ITEM_CONSUME: Show(IsSoul(id) ? eBaseSprites.SOUL : eBaseSprites.CONSUME); break;
            case TYPE_CURRENCY: Show(eBaseSprites.CURRENCY); break;
            case TYPE_AWARD: Show(eBaseSprites.AWARD); break;
            case TYPE_RARITY or TYPE_ELEMENT or TYPE_CHARA_TYPE: m_BaseImage.Enabled = false; break;
            default: m_FrameImage.Enabled = false; break;
        }

        // Inside this method it hides the static Show. It changes the sprite and leaves Enabled
        // alone.
        void Show(eBaseSprites sprite) => m_BaseImage.Sprite = m_ResourceManager.BaseSprites[(int)sprite];

        // Counts on the four plates of a kind standing side by side in eBaseSprites: SKILL_N is 1,
        // so SR with step 2 gives 3, SKILL_SR. Without a step it returns false and the plate stays
        // as it was.
        bool ShowByRarity(eBaseSprites normal)
        {
            if (StepOf(rarity) is not { } step)
                return false;
            Show(normal + step);
            return true;
        }
    }

    void _setFrame(int type, string id, RarityType rarity, bool isLoginBonus)
    {
        if (isLoginBonus)
        {
            m_FrameImage.Sprite = m_ResourceManager.FrameSprites[(int)eFrameSprites.FRAME_UR];
            return;
        }
        // FRAME_N is 0, so an SR accessory gets 0 + 2, FRAME_SR. A rarity without a step makes the
        // whole sum null, and null hides the frame, as it does for types that aren't listed, such
        // as TYPE_RARITY.
        eFrameSprites? frame = type switch
        {
            >= TYPE_CHARA and <= TYPE_ITEM_OTHER => IsExtensionItem(id) ? eFrameSprites.FRAME_UR : eFrameSprites.FRAME_N + StepOf(rarity),
            TYPE_ITEM_GIFT => eFrameSprites.GIFTING,
            TYPE_ITEM_CONSUME => IsSoul(id) ? eFrameSprites.SOUL : eFrameSprites.CONSUME,
            TYPE_AWARD => eFrameSprites.FRAME_SR,
            TYPE_ITEM_COSTUME or TYPE_ITEM_BG or TYPE_CURRENCY => eFrameSprites.FRAME_UR,
            _ => null,
        };
        Show(m_FrameImage, m_ResourceManager.FrameSprites, (int?)frame);
    }

    void _setRarityIcon(int type, RarityType rarity, bool isLoginBonus)
    {
        Show(m_RarityIconImage, m_ResourceManager.RarityIconSprites, HasMarks(type) && !isLoginBonus ? StepOf(rarity) : null);
        // The size follows the sprite, so this can't come before Show.
        if (m_RarityIconImage.Enabled)
            m_RarityIconImage.SetNativeSize();
    }

    /// <summary>
    /// The element's own number is the index, so Element and eElementIconSprites have to count
    /// alike. Values outside JIN to MU hide the icon.
    /// </summary>
    void _setElementIcon(int type, Element element, bool isLoginBonus) =>
        Show(m_ElementIconImage, m_ResourceManager.ElementSprites,
            HasMarks(type) && !isLoginBonus && element is >= Element.JIN and <= Element.MU ? (int)element : null);

    /// <summary>
    /// A skill carries attack elements, which have their own sprites; for other types the first
    /// number is read as an Element, and an empty or null list as NON.
    /// </summary>
    void _setElementIconByInt(int type, IReadOnlyList<uint>? elements, bool isLoginBonus)
    {
        if (type != TYPE_ACCESSORY_SKILL || isLoginBonus)
        {
            _setElementIcon(type, elements is [var element, ..] ? (Element)element : Element.NON, isLoginBonus);
            return;
        }
        // One number below max is the index itself. Two or more, such as [1, 2], give SPECIAL
        // whatever they are. Null, an empty list or a single number that is too high hides the
        // icon.
        var attack = elements switch
        {
            [var only] when only < (uint)ATTACK_ELEMENT.max => (int)only,
            [_, _, ..] => (int)ATTACK_ELEMENT.SPECIAL,
            _ => (int?)null,
        };
        Show(m_ElementIconImage, m_ResourceManager.AttackElementSprites, attack);
    }

    void _setTypeIcon(int type, CharacterType charaType, bool isLoginBonus)
    {
        // The pattern takes in both types before && applies, so a login present has no type icon
        // in either case.
        var hasType = type is TYPE_CHARA or TYPE_ACCESSORY_EQUIP && !isLoginBonus;
        // Set at each use, because a reused icon may still have the position of the other type.
        if (hasType)
            m_CharaTypeIconImage.Node.AnchoredPosition = type == TYPE_CHARA ? CHARA_TYPE_ICON_POS_TYPE_CHARA : CHARA_TYPE_ICON_POS_TYPE_ACCESSORY_EQUIP;
        Show(m_CharaTypeIconImage, m_ResourceManager.CharaTypeSprites, hasType ? MarkOf(charaType) : null);
    }

    /// <summary>
    /// Maps by name, so CharacterType may be numbered differently from the sprites. LANCE takes the
    /// SPEAR sprite, and null hides the icon.
    /// </summary>
    static int? MarkOf(CharacterType charaType) => (int?)(charaType switch
    {
        CharacterType.NORMAL => eCharaTypeIconSprites.CHARA_TYPE_NORMAL,
        CharacterType.SPEED => eCharaTypeIconSprites.CHARA_TYPE_SPEED,
        CharacterType.DAMAGE => eCharaTypeIconSprites.CHARA_TYPE_DAMAGE,
        CharacterType.AREA => eCharaTypeIconSprites.CHARA_TYPE_AREA,
        CharacterType.LANCE => eCharaTypeIconSprites.CHARA_TYPE_SPEAR,
        CharacterType.BOW => eCharaTypeIconSprites.CHARA_TYPE_BOW,
        CharacterType.TANK => eCharaTypeIconSprites.CHARA_TYPE_TANK,
        _ => (eCharaTypeIconSprites?)null,
    });

    /// <summary>The sign of a rarity, an element or a way to fight alone.</summary>
    public Sprite? GetMark(int type, int id) => type switch
    {
        TYPE_RARITY when StepOf((RarityType)id) is { } step => m_ResourceManager.RarityIconSprites[step],
        TYPE_ELEMENT => m_ResourceManager.ElementSprites.ElementAtOrDefault(id),
        TYPE_CHARA_TYPE when MarkOf((CharacterType)id) is { } mark => m_ResourceManager.CharaTypeSprites[mark],
        _ => null,
    };

    void _setExtraStatus(int type, string id, RarityType rarity, bool isLoginBonus)
    {
        // Switched off first, because some of the ways out below never reach Show.
        m_ExtraStatusImage.Enabled = false;
        if (isLoginBonus)
            return;
        if (type == TYPE_ITEM_CONSUME && IsSoul(id))
        {
            Show(m_ExtraStatusImage, m_ResourceManager.ConsumableTextSprites, (int)eConsumableTextSprites.CONSUMABLE_TEXT_MITAMA);
            return;
        }
        // A skill with "exp" and rarity R takes entry 1 of SkillPowerUpTextSprites. For types
        // other than accessories the sub type is null, so no pair matches and no words are shown.
        var words = (type, SubTypeOf(type, id)) switch
        {
            (TYPE_ACCESSORY_EQUIP, SubTypePowerUp) => m_ResourceManager.EquipPowerUpTextSprites,
            (TYPE_ACCESSORY_EQUIP, SubTypeLimitOver) => m_ResourceManager.EquipLimitOverTextSprites,
            (TYPE_ACCESSORY_SKILL, SubTypePowerUp) => m_ResourceManager.SkillPowerUpTextSprites,
            (TYPE_ACCESSORY_SKILL, SubTypeLimitOver) => m_ResourceManager.SkillLimitOverTextSprites,
            _ => null,
        };
        if (words is not null)
            Show(m_ExtraStatusImage, words, StepOf(rarity));
    }

    void _setResonanceIcon(int type, string id, bool isLoginBonus)
    {
        // The table is asked last, and so only for equipment outside login presents.
        m_ResonanceIcon.Enabled = !isLoginBonus && type == TYPE_ACCESSORY_EQUIP && accessory_resonance_mast_Proxy.Get(id).Count > 0;
        // Drops the grey of an earlier use. Whoever wants the sign grey has to call
        // SetResonanceEnabled(false) after initializing.
        if (m_ResonanceIcon.Enabled)
            SetResonanceEnabled(true);
    }

    void _setCharaStatus(int type, CharacterStatusType status, string condition)
    {
        // Without the label the status image isn't touched either; both callers have made it
        // inactive beforehand.
        if (m_CharaStatusLabel == null)
            return;
        m_CharaStatusLabel.Sprite = m_ResourceManager.CharaStatusSprites[type == TYPE_CHARA ? (int)status : (int)eCharaStatusLabel.NONE];
        // Any condition but "normal" shows the image. "fatigue" and "left" also choose its colour
        // below; another word keeps the colour it had.
        m_StatusImage.Node.Active = type == TYPE_CHARA && condition != ConditionNormal;
        if (!m_StatusImage.Node.Active)
            return;
        if (condition is ConditionFatigue or ConditionLeft)
            m_StatusImage.Color = m_StatusColor[condition == ConditionFatigue ? 0 : 1];
    }

    /// <summary>Without a number the picture is hidden.</summary>
    static void Show(Image image, Sprite?[] sprites, int? index)
    {
        image.Enabled = index.HasValue;
        if (index is { } shown)
            image.Sprite = sprites[shown];
    }

    /// <summary>People, accessories and other items have rarity and element marks.</summary>
    static bool HasMarks(int type) => type is >= TYPE_CHARA and <= TYPE_ITEM_OTHER;

    /// <summary>The place among four pictures, from N to UR.</summary>
    static int? StepOf(RarityType rarity) => rarity switch { RarityType.N => 0, RarityType.R => 1, RarityType.SR => 2, RarityType.UR => 3, _ => null };

    /// <summary>
    /// The id is looked up as an accessory only if the type says so. Null can also mean that the
    /// table has no such id.
    /// </summary>
    static string? SubTypeOf(int type, string id) => type is TYPE_ACCESSORY_SKILL or TYPE_ACCESSORY_EQUIP
        ? accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(id)?.accessory_sub_type : null;
    static string? ItemTypeOf(string id) => item_mast_Proxy.GetItemMasterFromID(id)?.item_type;
    static bool IsSoul(string id) => ItemTypeOf(id) == OutGameConst.item_type_mitama;
    static bool IsExtensionItem(string id) => item_mast_Proxy.IsEquipExtensionItem(id) || item_mast_Proxy.IsSkillExtensionItem(id);
}
