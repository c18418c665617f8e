/*
 * Shows four buttons for either equipment or skills, and swaps one set for the other in two
 * slides. Make switches groups, titles and the list of contents that slide. ChangeTab only starts
 * the way out; Update then moves the slide frame by frame, calls Make for the new kind once the
 * old set is gone, and opens that. IsChangingTab holds from ChangeTab until the second slide is
 * complete.
 */
namespace Tomoshibi;

/// <summary>What can be done with the chosen kind of accessories. Another kind brings its own four buttons.</summary>
public sealed class AccessoryTopMenuSubCtrl : AccessorySlideMenu
{
    public enum DispType { Equip, Skill }

    public enum TAB_CHANGE_MODE { NONE, TAB_SLIDE_OUT, TAB_SLIDE_IN }

    [Wired] Node m_EquipGroup = null!, m_SkillGroup = null!;
    [Wired] Node m_TitleEquip = null!, m_TitleSkill = null!;
    [Wired] public ButtonCtrl m_EquipListButton = null!, m_EquipPowerUpButton = null!, m_EquipLimitOverButton = null!, m_EquipSellButton = null!;
    [Wired] public ButtonCtrl m_SkillListButton = null!, m_SkillPowerUpButton = null!, m_SkillLimitOverButton = null!, m_SkillSellButton = null!;
    [Wired] List<SlideContentCtrl> m_EquipSlideContents = [], m_SkillSlideContents = [];

    DispType m_DispType;
    TAB_CHANGE_MODE m_changeTabMode;
    float m_CurrentTime;

    public bool IsChangingTab => m_changeTabMode != TAB_CHANGE_MODE.NONE;
    public DispType GetDispType() => m_DispType;

    public void Make(DispType type)
    {
        m_DispType = type;
        var isEquip = type == DispType.Equip;
        m_EquipGroup.Active = m_TitleEquip.Active = isEquip;
        m_SkillGroup.Active = m_TitleSkill.Active = !isEquip;
        // A new list each time, so changes to m_SlideContents leave the two wired lists as they
        // are.
        m_SlideContents = [.. isEquip ? m_EquipSlideContents : m_SkillSlideContents];
    }

    /// <summary>The present buttons go, then those of the other kind come.</summary>
    public void ChangeTab(DispType type)
    {
        m_changeTabMode = TAB_CHANGE_MODE.TAB_SLIDE_OUT;
        m_CurrentTime = 0f;
        CloseRq();
        // The old group stays on screen until Update calls Make, but GetDispType answers with the
        // new kind from here on.
        m_DispType = type;
    }

    protected override void Update()
    {
        base.Update();
        if (m_changeTabMode == TAB_CHANGE_MODE.NONE)
            return;
        // Set before the clock is added, so each slide begins with a frame at time 0.
        SetTime(m_CurrentTime);
        m_CurrentTime += Clock.SmoothDelta;
        if (!m_IsCompleteSlide)
            return;
        if (m_changeTabMode == TAB_CHANGE_MODE.TAB_SLIDE_IN)
        {
            m_changeTabMode = TAB_CHANGE_MODE.NONE;
            return;
        }
        // The way in needs its own start at 0, and Make must precede OpenRq so that the new kind's
        // contents are the ones opened.
        m_CurrentTime = 0f;
        Make(m_DispType);
        OpenRq();
        m_changeTabMode = TAB_CHANGE_MODE.TAB_SLIDE_IN;
    }
}
