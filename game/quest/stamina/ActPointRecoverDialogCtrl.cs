/*
 * Lists the refill items of the master table with the player's counts, remembers the chosen one
 * and turns into a shop offer when nothing is left. Init builds m_UserItems, and OnUpdateItem
 * hands those same objects to the rows. A tap comes back through Choose, which stores the row and
 * id that the getters and UpdateSelectedContent rely on. Opening, closing and sounds come from the
 * base class.
 */
namespace Tomoshibi;

/// <summary>Everything that refills the lantern, with how much of it the player has.</summary>
public sealed class ActPointRecoverDialogCtrl : RefillDialogCtrl
{
    const float BOTTOM_OFFSET_WITH_BUTTON = -130f, BOTTOM_OFFSET_WITHOUT_BUTTON = -160f;
    const string RefillRow = "que", RefillItem = "quest_key";

    [Wired] Node m_ScrollRectTransform = null!;
    [Wired] ButtonCtrl m_ButtonYes = null!, m_ButtonNo = null!;
    [Wired] Text m_TextButtonYes = null!, m_TextButtonNo = null!, m_TextShopErrorMessage = null!, m_TextShopMessage = null!;
    Action? m_CallbackYes;
    List<ItemVO> m_UserItems = [];
    ActPointRecoverContentCtrl? m_SelectedContentCtrl;
    string m_SelectedItemId = "";

    public string GetSelectedItemId() => m_SelectedItemId;
    /// <summary>
    /// Null until an item of the list has been chosen. It returns the list's own object, so a count
    /// set by UpdateSelectedContent shows in it.
    /// </summary>
    public ItemVO? GetSelectedItemVo() => m_UserItems.Find(item => item.item_id == m_SelectedItemId);

    protected override void Awake()
    {
        base.Awake();
        m_TextButtonYes.Value = text_mast_Proxy.Get_string("TEXT_YES");
        m_TextButtonNo.Value = text_mast_Proxy.Get_string("TEXT_NO");
        m_TextTitle.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_TITLE");
        m_TextMessage.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_MESSAGE");
        m_TextShopErrorMessage.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_NOT_ENOUGH_ERROR_MESSAGE");
        m_TextShopMessage.Value = text_mast_Proxy.Get_string("ACT_RECOVER_DIALOG_NOT_ENOUGH_MESSAGE");
    }

    /// <param name="callbackYes">The way to the shop, offered when there is nothing left.</param>
    public void Init(Action? callbackContent, Action? callbackYes, Action? callbackClose)
    {
        m_ScrollRect.StopMovement();
        (m_CallbackContent, m_CallbackYes, m_CallbackClose) = (callbackContent, callbackYes, callbackClose);
        // Starts from the master rows rather than the player's stock, so that items the player
        // does not own are listed too.
        m_UserItems = item_mast_Proxy.GetItemsByItemType(RefillRow).ConvertAll(static row =>
        {
            var item = new ItemVO(row);
            // If the stock holds an id twice, the last entry wins. Its values go into a new
            // ItemVO, so later count changes here leave the player's own entry alone.
            if (SVO.item_list.items.FindLast(owned => owned.item_type == RefillItem && owned.item_id == row.item_id) is { } owned)
                (item.cnt, item.param) = (owned.cnt, owned.param);
            return item;
        });
        m_ButtonClose.SetOnPointerClickCallback(OnClickCloseButton);
        m_ButtonNo.SetOnPointerClickCallback(OnClickCloseButton);
        m_ButtonYes.SetOnPointerClickCallback(OnClickYesButton);
        // Also true for a list without rows. The shop is offered when nothing is left and
        // callbackYes exists; without that callback the error message appears, but the close
        // button stays.
        var isEmpty = m_UserItems.TrueForAll(static item => item.cnt == 0);
        ShowShopOffer(isEmpty, isEmpty && callbackYes is not null);
        m_InfiniteScroll.InitForLimited(this, m_ScrollRect, m_UserItems.Count);
        SetPlaySe(true);
    }

    public override void OnUpdateItem(int itemIndex, Node obj)
    {
        obj.Active = itemIndex >= 0 && itemIndex < m_UserItems.Count;
        if (obj.Active)
            obj.Get<ActPointRecoverContentCtrl>()!.Init(m_UserItems[itemIndex], Choose);
    }

    public void OnClickYesButton()
    {
        if (m_CallbackYes is null)
            return;
        m_CallbackYes();
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OK);
    }

    /// <summary>After something was used up.</summary>
    public void UpdateSelectedContent()
    {
        // Goes by the id in the result, not by the selection. Without a result, or with an id
        // outside the list, nothing changes.
        if (SVO.user_data.questkeyResult is not { } used || m_UserItems.Find(item => item.item_id == used.itemId) is not { } item)
            return;
        item.SetCount(used.cntAfter);
        if (m_SelectedContentCtrl != null)
            m_SelectedContentCtrl.UpdateStock();
    }

    void Choose(ActPointRecoverContentCtrl row, string itemId)
    {
        m_SelectedContentCtrl = row;
        // The callback runs before the id is stored, so it must not read GetSelectedItemId itself;
        // that belongs to a later step.
        m_CallbackContent?.Invoke();
        m_SelectedItemId = itemId;
    }

    void ShowShopOffer(bool isEmpty, bool isOffered)
    {
        // While the shop is offered a tap outside does nothing and the close button is hidden, so
        // the player answers with yes or no.
        m_OuterDialogButton.SetOnPointerClickCallback(isOffered ? null : OnClickCloseButton);
        m_TextMessage.Node.Active = !isEmpty;
        m_TextShopErrorMessage.Node.Active = isEmpty;
        m_TextShopMessage.Node.Active = m_ButtonYes.Node.Active = m_ButtonNo.Node.Active = isOffered;
        m_ButtonClose.Node.Active = !isOffered;
        // Without the two buttons the list may reach 30 units further down, from -130 to -160.
        m_ScrollRectTransform.OffsetMin = m_ScrollRectTransform.OffsetMin with { Y = isOffered ? BOTTOM_OFFSET_WITH_BUTTON : BOTTOM_OFFSET_WITHOUT_BUTTON };
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        m_CallbackYes = null;
    }
}
