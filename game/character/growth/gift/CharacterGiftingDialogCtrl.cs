/*
 * Fills the yes/no dialog that asks how many pieces of one gift item to hand over. Init wires both
 * buttons, sets the texts, takes an item icon from the shared pool and bounds the number selector.
 * From then on the selector's callback rewrites the stock before and after giving through
 * SetItemCountText. The icon is kept between calls of Init and goes back to the pool in OnDestroy.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>How many of a gift are given.</summary>
public sealed class CharacterGiftingDialogCtrl : BaseDialogCtrl
{
    [Wired] Text m_Title = null!, m_Description = null!;
    [Wired] ButtonCtrl m_YesButton = null!, m_NoButton = null!;
    [Wired] Node m_IconParent = null!;
    [Wired] CommonSelectNumButtonCtrl m_SelectNumButton = null!;
    [Wired] Text m_GiftItemName = null!, m_GiftItemInfoText = null!, m_GiftItemCntTitle = null!, m_GiftItemCntBefore = null!, m_GiftItemCntAfter = null!;

    cItemIconController? m_Icon;

    public CommonSelectNumButtonCtrl SelectNumButton => m_SelectNumButton;

    protected override void Awake()
    {
        base.Awake();
        m_Title.Value = text_mast_Proxy.Get_string("TEXT_PRESENT");
        m_GiftItemCntTitle.Value = text_mast_Proxy.Get_string("TEXT_STOCK_NUM");
    }

    public void Init(string item_id, string message, Action yesCallback, Action noCallback, Sprite? sprite, int itemCnt, string itemName, string itemInfo)
    {
        m_YesButton.SetOnPointerClickCallback(yesCallback, text_mast_Proxy.Get_string("TEXT_YES"));
        m_NoButton.SetOnPointerClickCallback(noCallback, text_mast_Proxy.Get_string("TEXT_NO"));
        m_Description.Value = message;
        // Requested on the first Init and reused by later ones, so the dialog holds one pool entry
        // at most.
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_IconParent);
        if (sprite is null)
            Show(m_Icon, item_id);
        else
            m_Icon.InitializeWithSprite(cItemIconController.TYPE_ITEM_GIFT, item_id, sprite, RarityType.N,
                Element.NON, CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL);
        m_SelectNumButton.Init(_ => SetItemCountText(itemCnt, m_SelectNumButton.SelectedCount));
        // The smaller of stock and limit is the maximum: a stock of 5 with a limit of 3 would
        // allow 1 to 3. Until the CHARAINFO tutorial is finished, one piece is the only choice.
        m_SelectNumButton.SetRange(1, SVO.user_data.IsFinishedTutorial(TutorialManager.CATEGORY.CHARAINFO) ? Math.Min(itemCnt, SVO.MaxGiftCnt) : 1);
        SetItemCountText(itemCnt, 1);
        (m_GiftItemName.Value, m_GiftItemInfoText.Value) = (itemName, itemInfo);
    }

    public void SetItemCountText(int itemCnt, int nowGiftCnt)
    {
        // Without stock both texts stay as they were. Otherwise a stock of 5 with 2 chosen shows 5
        // and 3.
        if (itemCnt < 1)
            return;
        m_GiftItemCntBefore.Value = itemCnt.ToString(CultureInfo.InvariantCulture);
        m_GiftItemCntAfter.Value = (itemCnt - nowGiftCnt).ToString(CultureInfo.InvariantCulture);
    }

    internal static void Show(cItemIconController icon, string item_id) =>
        icon.Initialize(cItemIconController.TYPE_ITEM_GIFT, item_id, null, RarityType.N, Element.NON,
            CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);

    protected override void OnDestroy()
    {
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
    }
}
