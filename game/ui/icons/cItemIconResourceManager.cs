/*
 * Holds the sprites in arrays that cItemIconController reads by number. The numbers come from the
 * enums below, from a rarity's step of 0 to 3, or straight from game enums such as Element. The
 * order of the enums is therefore a contract with both the wired arrays and the controller's
 * arithmetic: whoever inserts or moves an entry has to move the sprites too. OnDestroy releases
 * the whole set.
 */
namespace Tomoshibi;

/// <summary>The pictures that all item icons are put together from.</summary>
public sealed class cItemIconResourceManager : Component
{
    /// <summary>
    /// MAX stands last in its enum and so equals the number of entries before it, which gives the
    /// default length.
    /// </summary>
    [Wired] Sprite?[] m_BaseSprites = new Sprite?[(int)eBaseSprites.MAX];
    [Wired] Sprite?[] m_FrameSprites = new Sprite?[(int)eFrameSprites.MAX];
    [Wired] Sprite?[] m_RarityIconSprites = new Sprite?[(int)eRarityIconSprites.MAX];
    [Wired] Sprite?[] m_ElementSprites = new Sprite?[(int)eElementIconSprites.MAX];
    /// <summary>
    /// Sized by ATTACK_ELEMENT itself, whose numbers are the indices.
    /// </summary>
    [Wired] Sprite?[] m_AttackElementSprites = new Sprite?[(int)ATTACK_ELEMENT.max];
    [Wired] Sprite?[] m_CharaTypeSprites = new Sprite?[(int)eCharaTypeIconSprites.MAX];
    [Wired] Sprite?[] m_SkillPowerUpTextSprites = new Sprite?[(int)eSkillPowerUpTextSprites.MAX];
    [Wired] Sprite?[] m_EquipPowerUpTextSprites = new Sprite?[(int)eEquipPowerUpTextSprites.MAX];
    [Wired] Sprite?[] m_SkillLimitOverTextSprites = new Sprite?[(int)eSkillLimitOverTextSprites.MAX];
    [Wired] Sprite?[] m_EquipLimitOverTextSprites = new Sprite?[(int)eEquipLimitOverTextSprites.MAX];
    [Wired] Sprite?[] m_ConsumableTextSprites = new Sprite?[(int)eConsumableTextSprites.MAX];
    [Wired] Sprite?[] m_CharaStatusSprites = new Sprite?[(int)eCharaStatusLabel.MAX];

    public enum eBaseSprites
    {
        /// <summary>
        /// The runs from N to UR must stay unbroken and in this order, because _setBaseImage adds
        /// the rarity's step to the N entry: MATERIAL_N is 9, so UR gives 9 + 3, MATERIAL_UR.
        /// </summary>
        CHARA, SKILL_N, SKILL_R, SKILL_SR, SKILL_UR, EQUIP_N, EQUIP_R, EQUIP_SR, EQUIP_UR, MATERIAL_N, MATERIAL_R, MATERIAL_SR, MATERIAL_UR,
        GIFTING, SOUL, UIITEM, CONSUME, CURRENCY, OTHER, AWARD, LOGIN, MAX,
    }

    /// <summary>
    /// The first four are reached by adding the step to FRAME_N, the others by name.
    /// </summary>
    public enum eFrameSprites { FRAME_N, FRAME_R, FRAME_SR, FRAME_UR, SOUL, GIFTING, CONSUME, MAX }
    /// <summary>
    /// StepOf is the index here without any offset, so N has to stay at 0. The four enums of
    /// power-up and limit-over words depend on the same order.
    /// </summary>
    public enum eRarityIconSprites { RARITY_N, RARITY_R, RARITY_SR, RARITY_UR, MAX }
    /// <summary>
    /// Read with the number of an Element, so JIN has to be 1 in both.
    /// </summary>
    public enum eElementIconSprites { ELEMENT_NON, ELEMENT_JIN, ELEMENT_GI, ELEMENT_REI, ELEMENT_CHI, ELEMENT_SHIN, ELEMENT_MU, MAX }
    public enum eCharaTypeIconSprites { CHARA_TYPE_NORMAL, CHARA_TYPE_SPEED, CHARA_TYPE_DAMAGE,
        CHARA_TYPE_AREA, CHARA_TYPE_SPEAR, CHARA_TYPE_BOW, CHARA_TYPE_TANK, MAX }
    public enum eSkillPowerUpTextSprites { SKILL_POWER_UP_TEXT_N, SKILL_POWER_UP_TEXT_R, SKILL_POWER_UP_TEXT_SR, SKILL_POWER_UP_TEXT_UR, MAX }
    public enum eEquipPowerUpTextSprites { EQUIP_POWER_UP_TEXT_N, EQUIP_POWER_UP_TEXT_R, EQUIP_POWER_UP_TEXT_SR, EQUIP_POWER_UP_TEXT_UR, MAX }
    public enum eSkillLimitOverTextSprites { SKILL_LIMIT_OVER_TEXT_N, SKILL_LIMIT_OVER_TEXT_R, SKILL_LIMIT_OVER_TEXT_SR, SKILL_LIMIT_OVER_TEXT_UR, MAX }
    public enum eEquipLimitOverTextSprites { EQUIP_LIMIT_OVER_TEXT_N, EQUIP_LIMIT_OVER_TEXT_R, EQUIP_LIMIT_OVER_TEXT_SR, EQUIP_LIMIT_OVER_TEXT_UR, MAX }
    public enum eConsumableTextSprites { CONSUMABLE_TEXT_MITAMA, MAX }
    /// <summary>
    /// A person's CharacterStatusType is cast straight to this index; other icon types use NONE.
    /// </summary>
    public enum eCharaStatusLabel { NONE, EQUIP, REQUEST, PARTY, MAX }

    /// <summary>
    /// Like the properties below, it hands out the array itself, so a change to an entry reaches
    /// each icon that uses this manager.
    /// </summary>
    public Sprite?[] BaseSprites => m_BaseSprites;
    public Sprite?[] FrameSprites => m_FrameSprites;
    public Sprite?[] RarityIconSprites => m_RarityIconSprites;
    public Sprite?[] ElementSprites => m_ElementSprites;
    /// <summary>By the number of the attack element.</summary>
    public Sprite?[] AttackElementSprites => m_AttackElementSprites;
    /// <summary>
    /// The picture for a skill with two or more attack elements.
    /// </summary>
    public Sprite? MultipleElementSprite => m_AttackElementSprites[(int)ATTACK_ELEMENT.SPECIAL];
    public Sprite?[] CharaTypeSprites => m_CharaTypeSprites;
    public Sprite?[] SkillPowerUpTextSprites => m_SkillPowerUpTextSprites;
    public Sprite?[] EquipPowerUpTextSprites => m_EquipPowerUpTextSprites;
    public Sprite?[] SkillLimitOverTextSprites => m_SkillLimitOverTextSprites;
    public Sprite?[] EquipLimitOverTextSprites => m_EquipLimitOverTextSprites;
    public Sprite?[] ConsumableTextSprites => m_ConsumableTextSprites;
    public Sprite?[] CharaStatusSprites => m_CharaStatusSprites;

    protected override void OnDestroy()
    {
        // A new array has to be added to this list, or its sprites aren't released.
        foreach (var sprites in (Sprite?[][])[m_BaseSprites, m_FrameSprites, m_RarityIconSprites, m_ElementSprites, m_AttackElementSprites,
            m_CharaTypeSprites, m_SkillPowerUpTextSprites, m_EquipPowerUpTextSprites, m_SkillLimitOverTextSprites,
            m_EquipLimitOverTextSprites, m_ConsumableTextSprites, m_CharaStatusSprites])
            MemUtil.SafeReleaseSprite(sprites);
    }
}
