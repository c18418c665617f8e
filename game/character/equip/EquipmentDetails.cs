/*
 * Runs the detail dialog and the resonance dialog as steps of the page's own mode. The page passes
 * its mode to OnUpdate, which starts a dialog in an INIT step, waits in a LOOP step and writes the
 * next mode back. ShowResonance can be called while another dialog is open: it notes a request and
 * sets the mode that closes that dialog, and Next then leads on to the resonance dialog instead of
 * to input. The end of its closing belongs to the page, which reads IsResonanceClosed and
 * m_ResonanceBuffCloseAfterMode.
 */
using static Tomoshibi.CharacterInfo_Common;

namespace Tomoshibi;

/// <summary>
/// Everything about one accessory, and what it does for those whom it suits. From there the player comes back to where the dialog was opened.
/// </summary>
sealed class EquipmentDetails
{
    readonly SQ_CharacterInfo_Equip page;
    AccessoryDetailCtrl? m_AccessoryDetailCtrl;
    ResonanceBuffDialogCtrl? m_ResonanceBuffDialogCtrl;
    /// <summary>
    /// ShowResonance replaces this before the dialog is filled from it.
    /// </summary>
    AccessoryVO m_ShowResonanceBuffAccesoryVo = new();

    public EquipmentDetails(SQ_CharacterInfo_Equip page)
    {
        this.page = page;
        var layer = page.m_CharacterInfoLayerCtrl.m_MainDialogRectTransform;
        // Both dialogs arrive through their callbacks, and until then their fields are null.
        AccessoryDetailCtrl.LoadAsync(layer, detail =>
        {
            m_AccessoryDetailCtrl = detail;
            detail.m_CloseButton.SetOnPointerClickCallback(OnDetailCloseButtonCallback);
            // A tap beside the dialog closes it just as the button does.
            detail.OuterDialogButton.SetOnPointerClickCallback(OnDetailCloseButtonCallback);
            detail.SetOnResonanceBuffButtonCallback(OnDetailResonanceBuffButtonCallback);
        });
        ResonanceBuffDialogCtrl.LoadAsync(layer, dialog =>
        {
            m_ResonanceBuffDialogCtrl = dialog;
            dialog.SetOnCloseButtonCallback(OnClickResonanceBuffDialogCloseButton);
        });
    }

    /// <summary>It opens as soon as the dialog before it has closed.</summary>
    public bool m_IsResonanceBuffOpenRequest { get; private set; }
    public bool IsResonanceClosed => m_ResonanceBuffDialogCtrl!.IsClose();
    public MODE m_ResonanceBuffCloseAfterMode { get; private set; } = MODE.INPUT_WAIT_INIT;

    MODE Mode { set => page.m_CharacterInfo_Common.mode = value; }

    /// <summary>
    /// While the condition of a LOOP step isn't met no case applies, the mode stays, and the next
    /// update asks again.
    /// </summary>
    public void OnUpdate(MODE mode)
    {
        switch (mode)
        {
            case MODE.DETAIL_LOAD_LOOP when m_AccessoryDetailCtrl!.IsLoadCompleted(): Mode = MODE.DETAIL_OPEN_INIT; break;
            case MODE.DETAIL_OPEN_INIT:
                m_AccessoryDetailCtrl!.OpenRq();
                Mode = MODE.DETAIL_OPEN_LOOP;
                break;
            case MODE.DETAIL_OPEN_LOOP when m_AccessoryDetailCtrl!.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.DETAIL_CLOSE_INIT:
                m_AccessoryDetailCtrl!.CloseRq();
                Mode = MODE.DETAIL_CLOSE_LOOP;
                break;
            // If the resonance button closed the dialog, the request is still open and Next gives
            // RESONANCE_BUFF_LOAD_INIT.
            case MODE.DETAIL_CLOSE_LOOP when m_AccessoryDetailCtrl!.IsClose(): Mode = Next(MODE.INPUT_WAIT_INIT); break;

            case MODE.RESONANCE_BUFF_LOAD_INIT:
                // The request ends here; left standing, it would open the resonance dialog again
                // after the next dialog closes.
                m_IsResonanceBuffOpenRequest = false;
                // A common resonance is shown for the viewed person, any other for the accessory's
                // own chara_VO.
                m_ResonanceBuffDialogCtrl!.Init(m_ShowResonanceBuffAccesoryVo,
                    m_ShowResonanceBuffAccesoryVo.is_common_resonance ? SVO.on_view_chara : m_ShowResonanceBuffAccesoryVo.chara_VO);
                Mode = MODE.RESONANCE_BUFF_LOAD_LOOP;
                break;
            case MODE.RESONANCE_BUFF_LOAD_LOOP when m_ResonanceBuffDialogCtrl!.IsLoadComplete(): Mode = MODE.RESONANCE_BUFF_OPEN_INIT; break;
            case MODE.RESONANCE_BUFF_OPEN_INIT:
                SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
                m_ResonanceBuffDialogCtrl!.OpenRq();
                Mode = MODE.RESONANCE_BUFF_OPEN_LOOP;
                break;
            case MODE.RESONANCE_BUFF_OPEN_LOOP when m_ResonanceBuffDialogCtrl!.IsOpen(): Mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.RESONANCE_BUFF_CLOSE_INIT:
                m_ResonanceBuffDialogCtrl!.CloseRq();
                // The page waits for the end of this step itself, since it also has to choose the
                // mode that follows.
                Mode = MODE.RESONANCE_BUFF_CLOSE_LOOP;
                break;
        }
    }

    /// <param name="person">For whom its resonance is judged.</param>
    public void ShowDetail(AccessoryVO accessory, CharaVO? person)
    {
        m_AccessoryDetailCtrl!.Node.Active = true;
        m_AccessoryDetailCtrl.Make(accessory, AccessoryEnvironmentVO.LIST_MODE_CHARACTER_INFO, person);
        Mode = MODE.DETAIL_LOAD_LOOP;
    }

    /// <param name="closing">The mode in which the dialog before it closes, if there is one.</param>
    public void ShowResonance(AccessoryVO accessory, MODE after, MODE closing = MODE.RESONANCE_BUFF_LOAD_INIT)
    {
        (m_ShowResonanceBuffAccesoryVo, m_ResonanceBuffCloseAfterMode, m_IsResonanceBuffOpenRequest) = (accessory, after, true);
        // With no dialog to close first, the default mode goes straight to loading.
        Mode = closing;
    }

    /// <summary>What follows after a dialog has closed.</summary>
    public MODE Next(MODE otherwise) => m_IsResonanceBuffOpenRequest ? MODE.RESONANCE_BUFF_LOAD_INIT : otherwise;

    /// <summary>
    /// Either dialog may be missing if its loading hasn't ended. Clearing the fields lets a second
    /// call pass without effect.
    /// </summary>
    public void Destroy()
    {
        foreach (var dialog in (Component?[])[m_AccessoryDetailCtrl, m_ResonanceBuffDialogCtrl])
            if (dialog != null)
                EngineObject.Destroy(dialog.Node);
        (m_AccessoryDetailCtrl, m_ResonanceBuffDialogCtrl) = (null, null);
    }

    void OnDetailCloseButtonCallback() => page.IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        Mode = MODE.DETAIL_CLOSE_INIT;
    });

    /// <summary>
    /// The way back is DETAIL_OPEN_INIT, not ShowDetail: the dialog still holds its accessory and
    /// only has to open again.
    /// </summary>
    void OnDetailResonanceBuffButtonCallback() =>
        page.IfFree(() => ShowResonance(m_AccessoryDetailCtrl!.ShowAccessoryVO, MODE.DETAIL_OPEN_INIT, MODE.DETAIL_CLOSE_INIT));

    void OnClickResonanceBuffDialogCloseButton() => page.IfFree(() =>
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_CANCEL);
        Mode = MODE.RESONANCE_BUFF_CLOSE_INIT;
    });
}
