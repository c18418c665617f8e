/*
 * Runs the scene's first page in small steps; each does its work and then sets the mode by which
 * SQ_AccessoryCtrl.Update picks the next. A first opening goes through Load, ShowBackground, Open,
 * OpenHeader, OpenMenus and AwaitMenus, a tab change through CloseTab, AwaitTabClosing, ChangeTab
 * and EndTabChange, and leaving through Close and AwaitClosing. The slides share m_CurrentTime, so
 * a step that starts one sets it to zero first. Which tab is chosen stands on the shared road,
 * where the lists read it too.
 */
using static Tomoshibi.AccessoryEnvironmentVO;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_AccessoryCtrl;

namespace Tomoshibi;

/// <summary>The first page: skill or equipment, what to do with it, and somebody who stands beside.</summary>
public sealed class AccessoryTopMenu(SceneModes<MODE> mode, ClickLock clickLock, AccessoryRoad road, AccessoryTopMenuCtrl menu, AccessoryTopMenuSubCtrl subMenu,
    AccessoryBackGroundCtrl background, ButtonCtrl help, AccessoryNavigator navigator, AccessoryLists lists, AccessoryLessons lessons)
{
    float m_CurrentTime;
    /// <summary>The navigator greets the player with a gesture, once a visit.</summary>
    bool m_IsPlayAppearAnimation = true;

    public bool IsCompleteSlide => menu.m_IsCompleteSlide && subMenu.m_IsCompleteSlide;

    /// <summary>
    /// Any type but Equip shows the skill buttons.
    /// </summary>
    AccessoryTopMenuSubCtrl.DispType Shown =>
        road.m_AccessoryType == AccessoryType.Equip ? AccessoryTopMenuSubCtrl.DispType.Equip : AccessoryTopMenuSubCtrl.DispType.Skill;

    public void Build(Action<int> chooseTab, Action openExchange)
    {
        menu.TabListCtrl.Init([text_mast_Proxy.Get_string("ACCESSORY_TYPE_SKILL"), text_mast_Proxy.Get_string("ACCESSORY_TYPE_EQUIP")], 0, chooseTab, true);
        menu.m_DropButton.SetOnPointerClickCallback(openExchange);
        // Both buttons of a row lead to the same list mode, because the tab has already put skill
        // or equipment on the road. Each pass has its own listMode, so every lambda keeps the
        // value of its row.
        foreach (var (skills, equipment, listMode) in ((ButtonCtrl, ButtonCtrl, int)[])
            [
                (subMenu.m_SkillListButton, subMenu.m_EquipListButton, LIST_MODE_LIST),
                (subMenu.m_SkillPowerUpButton, subMenu.m_EquipPowerUpButton, LIST_MODE_POWER_UP),
                (subMenu.m_SkillLimitOverButton, subMenu.m_EquipLimitOverButton, LIST_MODE_LIMIT_OVER),
                (subMenu.m_SkillSellButton, subMenu.m_EquipSellButton, LIST_MODE_SELL),
            ])
        {
            skills.SetOnPointerClickCallback(() => GoToList(listMode));
            equipment.SetOnPointerClickCallback(() => GoToList(listMode));
        }
    }

    public void OnTopMenuTabButtonCallback(int index)
    {
        // A tap that doesn't get the lock is dropped. MODE.CLICK_INIT opens the lock again when
        // the change of tab is over.
        if (!clickLock.Take())
            return;
        menu.TabListCtrl.ChangeSelectedTab(index);
        road.m_AccessoryType = index == TAB_MODE_EQUIPMENT ? AccessoryType.Equip : AccessoryType.Skill;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TAB_TAP);
        mode.Change(MODE.TOP_MENU_TYPE_CLOSE_INIT);
    }

    public void Load()
    {
        help.Node.Active = true;
        mode.Change(MODE.TOP_MENU_LOAD_LOOP);
    }

    public void ShowBackground()
    {
        background.Node.Active = true;
        mode.Change(MODE.TOP_MENU_EMOTE_LOAD_INIT);
    }

    public void Open()
    {
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        SA.m_CommonCanvasCtrl.Fade2DOut();
        SA.m_ChangeViewLoadingCtrl.CloseRq();
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string("ACCESSORY_TITLE"));
        lists.ShowBackground(false);
        // Undoes the scale of 0 that AwaitClosing left behind; without it the menus would stay
        // invisible on the second visit.
        Scale(1f);
        navigator.Show();
        mode.Change(MODE.TOP_MENU_OPEN_LOOP);
    }

    public void OpenHeader()
    {
        SA.m_HeaderCtrl.OpenRq();
        // When a lesson is due the greeting is left out, since AwaitMenus will go on to the
        // tutorial.
        if (!lessons.IsDue)
            navigator.PlayVoiceWithTopView();
        mode.Change(MODE.TOP_MENU_HEADER_OPEN_LOOP);
    }

    public void OpenMenus()
    {
        m_CurrentTime = 0f;
        menu.OpenRq();
        subMenu.Make(Shown);
        subMenu.OpenRq();
        mode.Change(MODE.TOP_MENU_TYPE_OPEN_LOOP);
    }

    public void AwaitMenus()
    {
        Slide();
        if (!navigator.IsOpen || !IsCompleteSlide)
            return;
        if (m_IsPlayAppearAnimation)
        {
            m_IsPlayAppearAnimation = false;
            navigator.PlayAppearAnimation();
        }
        road.m_ReturnButtonMode = RETURN_BUTTON_MODE_MY_PAGE;
        mode.Change(lessons.IsDue ? MODE.TUTORIAL_LOAD_INIT : MODE.CLICK_INIT);
    }

    public void CloseTab()
    {
        m_CurrentTime = 0f;
        mode.Change(MODE.TOP_MENU_TYPE_CLOSE_LOOP);
    }

    /// <summary>
    /// Moves the tab menu alone; the buttons below are exchanged afterwards by ChangeTab. The time
    /// is added after it is used, so the first frame shows the slide at 0.
    /// </summary>
    public void AwaitTabClosing()
    {
        menu.SetTime(m_CurrentTime);
        m_CurrentTime += Clock.SmoothDelta;
        if (menu.m_IsCompleteSlide)
            mode.Change(MODE.TOP_MENU_SUB_OPEN_INIT);
    }

    public void ChangeTab()
    {
        subMenu.ChangeTab(Shown);
        mode.Change(MODE.TOP_MENU_SUB_OPEN_LOOP);
    }

    public bool IsTabChanged => !SA.m_CommonCanvasCtrl.IsFade() && navigator.IsOpen && !subMenu.IsChangingTab;

    public void EndTabChange()
    {
        road.m_ReturnButtonMode = RETURN_BUTTON_MODE_TOP_SUB_TO_TYPE;
        mode.Change(MODE.CLICK_INIT);
    }

    public void Close()
    {
        SA.m_CommonCanvasCtrl.Fade2DIn();
        SA.m_HeaderCtrl.CloseRq();
        CloseMenus();
        mode.Change(MODE.TOP_MENU_CLOSE_LOOP);
    }

    /// <summary>
    /// Starts the slide but sets no mode: the caller has to call Slide every frame and decide
    /// itself when to go on.
    /// </summary>
    public void CloseMenus()
    {
        m_CurrentTime = 0f;
        menu.CloseRq();
        subMenu.CloseRq();
        help.Node.Active = false;
    }

    public void AwaitClosing()
    {
        Slide();
        if (!subMenu.m_IsCompleteSlide || SA.m_CommonCanvasCtrl.IsFade())
            return;
        SA.m_CommonCanvasCtrl.SetFade2DIn();
        navigator.Hide();
        Scale(0f);
        background.Node.Active = false;
        // Has to be on the road before the closing ends, which is why GoToList sets it before it
        // changes the mode.
        mode.Change(road.m_TopMenuCloseAfterMode);
    }

    /// <summary>Every frame in which the menus come or go.</summary>
    public void Slide()
    {
        menu.SetTime(m_CurrentTime);
        subMenu.SetTime(m_CurrentTime);
        m_CurrentTime += Clock.SmoothDelta;
    }

    void GoToList(int listMode)
    {
        if (!clickLock.Take())
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        road.Enter(listMode);
        road.m_TopMenuCloseAfterMode = MODE.LIST_LOAD_INIT;
        mode.Change(MODE.TOP_MENU_CLOSE_INIT);
    }

    /// <summary>
    /// The nodes stay active; a size of 0 just takes them out of sight.
    /// </summary>
    void Scale(float size) => menu.Node.LocalScale = subMenu.Node.LocalScale = new(size);
}
