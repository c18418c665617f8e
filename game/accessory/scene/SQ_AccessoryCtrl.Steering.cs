/*
 * Lets other code steer the scene: start it, jump to a mode, leave it, or set what follows a
 * closing. The two setters for "after" merely store a mode, so they must be called before the
 * closing comes to its end. The rest is handed on to the road, the header and the help button.
 */
namespace Tomoshibi;

/// <summary>How others steer the scene.</summary>
public sealed partial class SQ_AccessoryCtrl
{
    /// <summary>From the beginning.</summary>
    public void Run() => m_Mode.Change(MODE.START);

    public void ModeChange(MODE mode) => m_Mode.Change(mode);

    /// <summary>The next scene is on its way.</summary>
    public bool IsClose() => m_Mode.Now is MODE.CLOSE or MODE.MY_PAGE_LOOP;

    /// <summary>Opens the scene anew.</summary>
    public void CloseRq()
    {
        // CloseTo doesn't lock by itself, and taps on the way out would change the mode again.
        m_ClickLock.IsOn = true;
        CloseTo(MODE.CLOSE);
    }

    public void AfterCloseModeChange(MODE mode) => m_AfterCloseMode = mode;
    public void SetListCloseAfterMode(MODE mode) => road.m_ListCloseAfterMode = mode;

    public void InitTabMode() => road.InitTabMode();
    public void InitPowerUpBase() => road.InitPowerUpBase();
    public string GetTitleForList() => road.GetTitleForList();

    public void InitHeaderTopMenuSub() =>
        SA.m_HeaderCtrl.SetTitleName(text_mast_Proxy.Get_string(road.m_AccessoryType == AccessoryType.Equip ? "ACCESSORY_TOP_EQUIP" : "ACCESSORY_TOP_SKILL"));
    public void HelpButtonOpenRq() => m_HelpButtonCtrl.Node.Active = true;
    public void HelpButtonCloseRq() => m_HelpButtonCtrl.Node.Active = false;
}
