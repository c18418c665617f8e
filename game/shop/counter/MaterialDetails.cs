/*
 * Leads from a material to the places where it drops. The item dialog opens first; its drop button
 * requests the places, and the answer fills a list dialog, from which the player can go to another
 * scene. The owner must call Await every frame while IsBusy is true, because the end or failure of
 * the request is noticed only there.
 */
using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>What a material is for and where it can be found, over whoever asks. It is busy until the player has closed all of it.</summary>
/// <param name="leave">The player goes where it can be found.</param>
public sealed class MaterialDetails(ItemBoxDialog dialog, Node layer, Action<SQ> leave)
{
    DropLocationListDialog? m_DropLocationDialog;
    bool isAsking;

    /// <summary>
    /// A dialog counts until IsClose says so, not just until CloseRq is called. The list dialog is
    /// asked only once it has been made.
    /// </summary>
    public bool IsBusy => isAsking || !dialog.IsClose() || m_DropLocationDialog != null && !m_DropLocationDialog.IsClose();

    public void OnMaterialItemButton(ItemVO? item, ItemInfoUtil.UserCurrencyType currency)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        dialog.Node.Active = true;
        // No item means a currency, whose button leads to the accessory scene instead of the drop
        // places.
        if (item is null)
            dialog.MakeForCurrency(currency, OnCloseMaterialDialogButton, OnClickGoToSQAccessory);
        else
            dialog.Make(item, false, OnCloseMaterialDialogButton, OnClickDropLocationButton);
        dialog.Node.MoveToFront();
        dialog.OpenRq();
    }

    void OnCloseMaterialDialogButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        dialog.CloseRq();
    }

    void OnClickDropLocationButton(string dropId)
    {
        // One request at a time: further taps are ignored until Await has cleared isAsking.
        if (isAsking)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OPEN);
        var places = GetPlaces();
        // The list still holds the places of this dropId, so it is shown without another request.
        if (places.DropID == dropId)
        {
            Show(places);
            return;
        }
        isAsking = true;
        SA.m_APILoadingCtrl.OpenRq();
        DropProxy.DropLocation(dropId, answer =>
        {
            places.UpdateScrollList(answer);
            Show(places);
        });
    }

    /// <summary>Every frame while it is busy.</summary>
    public void Await()
    {
        // A failure must clear isAsking too, or IsBusy would stay true and the drop button would
        // stay dead.
        if (isAsking)
            DropProxy.m_DropLocation.Await(() => isAsking = false, code =>
            {
                isAsking = false;
                SA.m_APIErrorDialogCtrl.OpenErrorDialog(code, static _ => { }, "", true);
            });
    }

    static void Show(DropLocationListDialog places)
    {
        // The item dialog is still open at this point, so the list has to be brought in front of
        // it.
        places.Node.MoveToFront();
        places.OpenRq(null);
    }

    DropLocationListDialog GetPlaces()
    {
        // Made once in the given layer and then reused, so its callbacks are set only here.
        if (m_DropLocationDialog != null)
            return m_DropLocationDialog;
        m_DropLocationDialog = PrefabHolder.InstantiatePrefabTo<DropLocationListDialog>("itembox/DropLocationListDialogPrefab", layer);
        m_DropLocationDialog.Init(OnClickGoToQuestPageButton, OnClickGoToRequestPageButton);
        m_DropLocationDialog.SetCloseButtonCallback(OnClickCloseDropLocationDialogButton);
        return m_DropLocationDialog;
    }

    void OnClickCloseDropLocationDialogButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CLOSE);
        m_DropLocationDialog!.CloseRq(null);
    }

    void OnClickGoToSQAccessory() => Leave(SQ.ACCESSORY);
    void OnClickGoToQuestPageButton() => Leave(SQ.QUEST_PAGE);
    void OnClickGoToRequestPageButton() => Leave(SQ.REQUEST);

    void Leave(SQ scene)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        leave(scene);
    }
}
