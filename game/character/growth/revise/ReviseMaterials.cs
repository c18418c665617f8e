/*
 * Runs the material dialog and the drop location dialog as steps of the mode kept in
 * CharacterInfo_Common. Taps pass through ifFree and set the next mode; OnUpdate, given that mode,
 * sends the request or opens or closes a dialog, and moves on once that is done. Closing the
 * material dialog ends in resume, while closing the drop location dialog goes back to waiting for
 * input, because the material dialog is still open. The constructor makes both dialogs and Destroy
 * takes them down.
 */
using static Tomoshibi.CharacterInfo_Common;
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What a soul asks for, told over its dialog, and where that can be found.</summary>
public sealed class ReviseMaterials
{
    readonly CharacterInfo_Common common;
    readonly Action<int, Action> ifFree;
    readonly Action resume;
    /// <summary>
    /// The two dialogs can't be readonly, because Destroy passes them by ref.
    /// </summary>
    ItemBoxDialog m_ReviseMaterialDialog;
    DropLocationListDialog m_DropLocationDialog;
    /// <summary>
    /// Set by the tap. The lambda in GET_DROP_LOCATION_INIT reads this field when it runs, not a
    /// copy taken earlier.
    /// </summary>
    string m_SearchDropId = "";

    /// <param name="ifFree">One tap at a time, with the number of its sound.</param>
    public ReviseMaterials(CharacterInfo_Common common, Node dialogLayer, Action<int, Action> ifFree, Action resume)
    {
        (this.common, this.ifFree, this.resume) = (common, ifFree, resume);
        m_ReviseMaterialDialog = PrefabHolder.InstantiatePrefabTo<ItemBoxDialog>("itembox/ItemBoxDialogPrefab", dialogLayer);
        m_ReviseMaterialDialog.Init(null, null);
        m_DropLocationDialog = PrefabHolder.InstantiatePrefabTo<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", dialogLayer);
        m_DropLocationDialog.Init(OnClickGoToQuestPageButton, OnClickGoToRequestPageButton);
        m_DropLocationDialog.SetCloseButtonCallback(OnClickCloseDropLocationDialogButton);
    }

    public bool IsThere => m_ReviseMaterialDialog != null && m_DropLocationDialog != null;

    public void Destroy()
    {
        MemUtil.SafeDestroy(ref m_ReviseMaterialDialog);
        MemUtil.SafeDestroy(ref m_DropLocationDialog);
    }

    public void OnUpdate(MODE mode)
    {
        // A loop case whose guard is false matches nothing, so the mode stays as it is and is
        // tried again at the next call.
        switch (mode)
        {
            case MODE.CHARACTER_REVISE_MATERIAL_DIALOG_OPEN_INIT:
                m_ReviseMaterialDialog.OpenRq();
                common.mode = MODE.CHARACTER_REVISE_MATERIAL_DIALOG_OPEN_LOOP;
                break;
            case MODE.CHARACTER_REVISE_MATERIAL_DIALOG_OPEN_LOOP when m_ReviseMaterialDialog.IsOpen(): common.mode = MODE.INPUT_WAIT_INIT; break;
            case MODE.CHARACTER_REVISE_MATERIAL_DIALOG_CLOSE_INIT:
                m_ReviseMaterialDialog.CloseRq();
                common.mode = MODE.CHARACTER_REVISE_MATERIAL_DIALOG_CLOSE_LOOP;
                break;
            case MODE.CHARACTER_REVISE_MATERIAL_DIALOG_CLOSE_LOOP when m_ReviseMaterialDialog.IsClose(): resume(); break;

            case MODE.GET_DROP_LOCATION_INIT:
                common.m_Mode.Call(MODE.GET_DROP_LOCATION_LOOP, () => DropProxy.DropLocation(m_SearchDropId, m_DropLocationDialog.UpdateScrollList));
                break;
            case MODE.GET_DROP_LOCATION_LOOP: common.m_Mode.Await(DropProxy.m_DropLocation, MODE.DROP_LOCATION_DIALOG_OPEN_INIT); break;
            case MODE.DROP_LOCATION_DIALOG_OPEN_INIT:
                // The mode is set before OpenRq: set afterwards, it would overwrite
                // INPUT_WAIT_INIT if the callback ran at once. This loop mode has no case of its
                // own here and ends through that callback.
                common.mode = MODE.DROP_LOCATION_DIALOG_OPEN_LOOP;
                m_DropLocationDialog.OpenRq(() => common.mode = MODE.INPUT_WAIT_INIT);
                break;
            case MODE.DROP_LOCATION_DIALOG_CLOSE_INIT:
                m_DropLocationDialog.CloseRq(null);
                common.mode = MODE.DROP_LOCATION_DIALOG_CLOSE_LOOP;
                break;
            case MODE.DROP_LOCATION_DIALOG_CLOSE_LOOP when m_DropLocationDialog.IsClose(): common.mode = MODE.INPUT_WAIT_INIT; break;
        }
    }

    public void OnClickMaterialItem(ItemVO item) => ifFree(COMMON_SE_OPEN, () =>
    {
        // Filled before the mode changes, so that the dialog already holds the tapped item when
        // OpenRq is called.
        m_ReviseMaterialDialog.Make(item, false, OnCloseMaterialDialogButton, OnClickDropLocationButton);
        common.mode = MODE.CHARACTER_REVISE_MATERIAL_DIALOG_OPEN_INIT;
    });

    void OnCloseMaterialDialogButton() => ifFree(COMMON_SE_CLOSE, () => common.mode = MODE.CHARACTER_REVISE_MATERIAL_DIALOG_CLOSE_INIT);
    void OnClickCloseDropLocationDialogButton() => ifFree(COMMON_SE_CLOSE, () => common.mode = MODE.DROP_LOCATION_DIALOG_CLOSE_INIT);
    void OnClickGoToQuestPageButton() => LeaveTo(CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_QUEST);
    void OnClickGoToRequestPageButton() => LeaveTo(CharacterInfo_State_Scene_MoveMode.SCENE_MOVEMODE_REQUEST);

    /// <summary>What is known already isn't asked again.</summary>
    void OnClickDropLocationButton(string dropId) => ifFree(COMMON_SE_OPEN, () =>
    {
        m_SearchDropId = dropId;
        // If the dialog already holds the list for "A" and "A" is tapped again, it opens at once;
        // for another id the request comes first.
        common.mode = m_DropLocationDialog.DropID == dropId ? MODE.DROP_LOCATION_DIALOG_OPEN_INIT : MODE.GET_DROP_LOCATION_INIT;
    });

    void LeaveTo(CharacterInfo_State_Scene_MoveMode page) => ifFree(COMMON_SE_OK, () =>
    {
        // Both are set only if ifFree lets the tap through, the destination first, so that it
        // stands when CLOSE_INIT is handled.
        common.sceneMovemode = page;
        common.mode = MODE.CLOSE_INIT;
    });
}
