/*
 * Shows the worn attack skill with its element and the enemy icons that go with it. SetPassive
 * finds the skill and calls SetSkill, which resets the former fade, fills the skill icon and hands
 * the elements to ShowWeak. ShowWeak readies one icon for each distinct enemy, and CrossFade,
 * called from Update, rotates them when there are several.
 */
namespace Tomoshibi;

/// <summary>The worn skill, and which shades its light hurts most. For a skill of several lights they take turns.</summary>
public sealed partial class CharacterEquipConfirmDialogCtrl
{
    /// <summary>
    /// The fade step is taken per update, not per second: a full fade needs about 25 updates, and a
    /// change from one icon to the next about 50.
    /// </summary>
    const float FADE_SPEED = 0.04f, EnemyIconSize = 74f;

    /// <summary>By <see cref="ATTACK_ELEMENT"/>.</summary>
    static readonly string[] m_AttackElementToEnemyList = ["", "o04010", "o00010", "o03010",
        "o06010", "o02010", "o06010", "o04010", "o03010", "o00010", "o02010", "o03010", ""];

    /// <summary>
    /// The icons in use, in display order; shown is a position in it.
    /// </summary>
    readonly List<CanvasGroup> m_EnemyIconFadeList = [];

    [Wired] Node m_SkillBase = null!, m_SkillIconParent = null!, m_WeakPointArrow = null!;
    [Wired] AttributeElementIconCtrl m_SkillElementIcon = null!;
    [Wired] EnemyIcon[] m_EnemyIconList = [];
    [Wired] ButtonCtrl m_ElementHelpButton = null!;

    bool m_IsPlayCloseFadeAnimation, isFadingIn;
    int shown;

    /// <summary>The shade that is shown stays while the dialog closes; nothing of this skill is left for the next one.</summary>
    public void StopCloseFadeAnimation()
    {
        // Has to be off once the list is empty, because CrossFade indexes the list without
        // checking.
        m_IsPlayCloseFadeAnimation = false;
        foreach (var icon in m_EnemyIconFadeList)
            icon.Alpha = 1f;
        m_EnemyIconFadeList.Clear();
    }

    void SetSkill()
    {
        // Comes before the early return, so a person without an attack skill stops the former
        // rotation too.
        StopCloseFadeAnimation();
        m_SkillBase.Active = m_EquipSkill is { accessory_skill_type: AccessoryVO.SKILL_TYPE_ATTACK or AccessoryVO.SKILL_TYPE_ATTACK_NO_DISPLAY_EFFECT };
        if (!m_SkillBase.Active)
            return;
        var skill = m_EquipSkill!;
        if (m_SkillPoolIconCtrl == null)
            m_SkillPoolIconCtrl = SA.m_ItemIconPoolCtrl.Request(m_SkillIconParent);
        m_SkillPoolIconCtrl.Initialize(cItemIconController.TYPE_ACCESSORY_SKILL, skill.accessory_id, null, (RarityType)skill.rarity,
            OutGameUtility.GetElementForSkillIcon(skill), CharacterType.UNDEFINED, CharacterStatusType.None, "", "normal", false);
        var element = CharaSkillAttackElementIconViewCtrl.ElementOf(skill);
        m_SkillElementIcon.Init(element);
        // NON and SPECIAL point at no particular enemy, so the arrow is hidden.
        m_WeakPointArrow.Active = element is not (ATTACK_ELEMENT.NON or ATTACK_ELEMENT.SPECIAL);
        // A skill of several elements names them separated by commas; any other skill gives a list
        // of one.
        ShowWeak(element == ATTACK_ELEMENT.MULTIPLE ? skill.attack_elements.Split(',').Select(BattleUtili.StringToAttackElement) : [element]);
    }

    void ShowWeak(IEnumerable<ATTACK_ELEMENT> elements)
    {
        foreach (var icon in m_EnemyIconList)
            icon.Node.Active = false;
        // An element beyond the table, or with an empty entry, yields no icon. Distinct is needed
        // because elements share enemies: positions 4 and 6 both give o06010, which should appear
        // once.
        var enemies = elements.Select(static element => m_AttackElementToEnemyList.ElementAtOrDefault((int)element) ?? "")
            .Where(static id => id.Length > 0).Distinct();
        // Zip ends with the shorter side, so enemies beyond the number of icons are not shown.
        foreach (var (icon, enemy) in m_EnemyIconList.Zip(enemies))
        {
            icon.Make(enemy, "", EnemyIconSize);
            // Only the first icon starts visible, which relies on SetSkill having emptied the
            // list.
            icon.Node.Active = m_EnemyIconFadeList.Count == 0;
            m_EnemyIconFadeList.Add(icon.Get<CanvasGroup>()!);
        }
        (m_IsPlayCloseFadeAnimation, isFadingIn, shown) = (m_EnemyIconFadeList.Count > 1, false, 0);
    }

    /// <summary>One goes, then the next one comes.</summary>
    void CrossFade()
    {
        if (!m_IsPlayCloseFadeAnimation)
            return;
        var icon = m_EnemyIconFadeList[shown];
        icon.Alpha += isFadingIn ? FADE_SPEED : -FADE_SPEED;
        // The fade is still under way; the rest runs only at its end.
        if (isFadingIn ? icon.Alpha < 1f : icon.Alpha > 0f)
            return;
        if (!isFadingIn)
        {
            icon.Node.Active = false;
            // Wraps around: with three icons the order is 0, 1, 2, 0. The next one starts
            // transparent and fades in from there.
            shown = (shown + 1) % m_EnemyIconFadeList.Count;
            (m_EnemyIconFadeList[shown].Node.Active, m_EnemyIconFadeList[shown].Alpha) = (true, 0f);
        }
        // After fading in, the same icon begins to fade out on the next update, with no pause
        // between.
        isFadingIn = !isFadingIn;
    }
}
