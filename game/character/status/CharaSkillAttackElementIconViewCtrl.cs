/*
 * Works out the attack elements of a person's special, own and worn skill and normal attack, and
 * shows each as an icon. Init makes the icons and has to run before UpdateIcon. UpdateIcon asks
 * ElementsOf, which reads the master rows and then lets the buffs of the worn tools change the
 * result one after another. Roots, the sizes, the icon list and the arguments of UpdateIcon share
 * the order of SkillAttackElementIconType and are matched by position alone.
 */
using Tomoshibi.BattleDefine;

namespace Tomoshibi;

/// <summary>The elements that somebody fights with, tools included.</summary>
public sealed class CharaSkillAttackElementIconViewCtrl : Component
{
    public const string PATH = "CommonUI/CharaSkillAttackElementIconPrefab";

    public enum SkillAttackElementIconType { SpecialSkill, DefaultSkill, EquipSkill, NormalAttack }

    public static readonly Vector2[] SKILL_ATTACK_ELEMENT_ICON_SIZE = [new(37.5f), new(32f), new(32f), new(42f)];

    [Wired] Node m_SpecialSkillRoot = null!, m_DefaultSkillRoot = null!, m_EquipSkillRoot = null!, m_NormalAttackRoot = null!;
    readonly List<AttributeElementIconCtrl> m_AttributeElementIconList = [];

    Node[] Roots => [m_SpecialSkillRoot, m_DefaultSkillRoot, m_EquipSkillRoot, m_NormalAttackRoot];

    public static CharaSkillAttackElementIconViewCtrl Instance(Node hierarchy) =>
        PrefabHolder.InstantiatePrefabTo<CharaSkillAttackElementIconViewCtrl>(PATH, hierarchy);

    /// <summary>
    /// To be called once: the number of icons made so far picks the size, and a second call would
    /// run past the four sizes.
    /// </summary>
    public void Init()
    {
        foreach (var root in Roots)
        {
            var icon = AttributeElementIconCtrl.Instance(root);
            icon.SetSize(SKILL_ATTACK_ELEMENT_ICON_SIZE[m_AttributeElementIconList.Count]);
            m_AttributeElementIconList.Add(icon);
        }
    }

    /// <summary>A helper keeps his to himself.</summary>
    public void UpdateIcon(CharaVO charaVO, bool isHelper)
    {
        foreach (var root in Roots)
            root.Active = !isHelper;
        if (isHelper)
        {
            // Clears the icons too, so that no elements of the person before remain in them.
            UpdateIcon(null, null, null, null);
            return;
        }
        var (special, own, worn, normal) = ElementsOf(charaVO);
        UpdateIcon(special, own, worn, normal);
    }

    public void UpdateIcon(ATTACK_ELEMENT? specialSkill, ATTACK_ELEMENT? defaultSkill, ATTACK_ELEMENT? equipSkill, ATTACK_ELEMENT? normalAttack)
    {
        // Pairs by position and stops at the shorter side, so before Init nothing happens.
        foreach (var (icon, element) in m_AttributeElementIconList.Zip([specialSkill, defaultSkill, equipSkill, normalAttack]))
            icon.Init(element);
    }

    /// <summary>
    /// A skill without a row gives NON, while a worn skill or normal attack without an element
    /// gives null. The static form lets others ask for the elements without any icons.
    /// </summary>
    public static (ATTACK_ELEMENT SpecialSkill, ATTACK_ELEMENT DefaultSkill, ATTACK_ELEMENT? EquipSkill, ATTACK_ELEMENT? NormalAttack) ElementsOf(CharaVO chara)
    {
        var special = chara.m_chara_special_skill_level_mast_VO is { } specialRow
            ? Shown(specialRow.view_attack_elements, specialRow.attack_elements) : ATTACK_ELEMENT.NON;
        var own = chara.m_chara_default_skill_mast_VO is { } ownRow ? Shown(ownRow.view_attack_elements, ownRow.attack_elements) : ATTACK_ELEMENT.NON;
        var isSkillWorn = chara.IsEquipSkillCheck();
        // The worn skill is looked up by the tool in slot 0, and only after IsEquipSkillCheck has
        // agreed.
        ATTACK_ELEMENT? worn = isSkillWorn && accessory_mast_Proxy.Get_accessory_mast_VO_From_accessory_id(chara.GetEventSlot()[0].accessory_id!) is { } wornRow
            ? ElementOf(wornRow) : null;
        ATTACK_ELEMENT? normal = BattleUtili.StringToAttackElement(chara_sort_mast_Proxy.GetVo(chara.m_chara_mast_VO?.chara_type ?? "")
            ?.view_normal_attack_elements) is not ATTACK_ELEMENT.NON
                and var element ? element : null;
        // Comes last, since each buff works on the elements found above and on what earlier buffs
        // made of them.
        foreach (var buff in BuffsOf(chara))
            SetSkillAttackElementWithBuff(ref special, ref own, ref worn, ref normal, buff, isSkillWorn);
        return (special, own, worn, normal);
    }

    /// <summary>
    /// A buff for all attacks changes the skills and the normal attack, a buff for common attacks
    /// only the normal one, and any other buff nothing.
    /// </summary>
    public static void SetSkillAttackElementWithBuff(ref ATTACK_ELEMENT specialSkill, ref ATTACK_ELEMENT defaultSkill,
        ref ATTACK_ELEMENT? equipSkill, ref ATTACK_ELEMENT? normalAttack, BUFF_ID buffID, bool isEquipedSkill)
    {
        if (buffID.IsElementAllAttackBuff())
        {
            specialSkill = specialSkill.SetViewElement(buffID);
            defaultSkill = defaultSkill.SetViewElement(buffID);
            // Without a worn skill its element stays null instead of gaining one from the buff.
            if (isEquipedSkill)
                equipSkill = equipSkill.SetViewElement(buffID);
        }
        else if (!buffID.IsElementCommonAttackBuff())
            return;
        // Reached by both kinds of buff.
        normalAttack = normalAttack.SetViewElement(buffID);
    }

    protected override void OnDestroy()
    {
        foreach (var icon in m_AttributeElementIconList)
            Destroy(icon.Node);
        m_AttributeElementIconList.Clear();
    }

    /// <summary>
    /// The element meant for viewing goes first; the real one is used only where that gives NON.
    /// </summary>
    static ATTACK_ELEMENT Shown(string view, string real) =>
        BattleUtili.StringToAttackElement(view) is not ATTACK_ELEMENT.NON and var element ? element : BattleUtili.StringToAttackElement(real);

    /// <summary>
    /// A list with a comma that comes out as NON is shown as MULTIPLE; NON without a comma stays
    /// NON.
    /// </summary>
    public static ATTACK_ELEMENT ElementOf(accessory_mast_VO row) =>
        Shown(row.view_attack_elements, row.attack_elements) is var element && element == ATTACK_ELEMENT.NON
        && row.attack_elements.Contains(',', StringComparison.Ordinal) ? ATTACK_ELEMENT.MULTIPLE : element;

    /// <summary>Slot by slot, what the tools do for whoever wears them.</summary>
    static IEnumerable<BUFF_ID> BuffsOf(CharaVO chara)
    {
        var slots = chara.GetEventSlot();
        for (var place = 0; place < slots.Count; place++)
        {
            // A tool that fails here is passed over whole, with its type and resonance buffs too.
            // The place is handed to BuffOnceExists so that it can judge this slot against the
            // others.
            if (slots[place].accessory_vo is not { m_accessory_mast_VO: not null } accessory || !accessory.HasPassiveBuff() || slots.BuffOnceExists(place))
                continue;
            for (var i = 0; i < AccessoryVO.PASSIVE_BUFF_NUM; i++)
                if (Named(accessory.GetPassiveBuffID(i)) is { } buff)
                    yield return buff;
            // Both element and type have to match the wearer's; one of them is not enough.
            if (accessory.element == chara.element && accessory.character_type == chara.m_CharacterType)
                for (var i = 0; i < AccessoryVO.PASSIVE_BUFF_NUM; i++)
                    if (Named(accessory.GetCharaTypeBuffID(i)) is { } buff)
                        yield return buff;
            // Goes by slot number, not by the order of the rows, and passes over slots without a
            // row. ResonanceBuffVO is given the row's index, which can differ from the slot: a row
            // for slot 2 may lie at index 0.
            if (accessory.m_accessory_resonance_mast_VOs is { Count: > 0 } rows && accessory.IsPassiveBuffEnable(chara))
                for (var i = 0; i < ResonanceBuffVO.DEFAULT_MAX; i++)
                    if (rows.FindIndex(row => row.slot == i) is >= 0 and var index)
                        yield return new ResonanceBuffVO(accessory, index, true).buff_id;
        }

        // An id without a row gives null, which the callers leave out.
        static BUFF_ID? Named(string id) => (BUFF_ID?)battle_buff_mast_Proxy.Get_buff_mast_VO_From_id(id)?.type;
    }
}
