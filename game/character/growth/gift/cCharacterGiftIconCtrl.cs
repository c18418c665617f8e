/*
 * Shows one item of the gift shelf: a pooled icon, the count owned and a mark for how much it is
 * liked. Make borrows the icon on its first call and reuses it afterwards, and OnDestroy returns
 * it. The methods that count, colour or select work on that icon, so Make has to come first.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Something to give, with how much the viewed person likes it.</summary>
public sealed class cCharacterGiftIconCtrl : Component
{
    const string LIKE_KEY_1 = "success", LIKE_KEY_2 = "excellent", LIKE_KEY_3 = "marvelous";
    const int CountSize = 30;

    [Wired] Node m_Transform = null!;
    [Wired] ButtonCtrl m_ButtonCtrl = null!;
    [Wired] Node m_MaxCountObject = null!;
    [Wired] Image m_LikeIcon = null!;
    [Wired] Sprite? m_LikeIconSpriteSuccess, m_LikeIconSpriteExelent, m_LikeIconSpriteMarvelous;

    cItemIconController? m_Icon;
    string m_ItemId = "";

    public ItemVO? m_ItemVo { get; private set; }
    public bool m_IsLoadComplete { get; private set; }

    /// <param name="a_OnPointerClickCallback">Gets the number that the icon's object is named by.</param>
    public void Make(string a_item_id, Action<int, Sprite?> a_OnPointerClickCallback, string successDegree)
    {
        (m_ItemId, m_ItemVo) = (a_item_id, SVO.item_list.GetItemVoFromId(a_item_id));
        if (m_Icon == null)
            m_Icon = SA.m_ItemIconPoolCtrl.Request(m_Transform);
        CharacterGiftingDialogCtrl.Show(m_Icon, a_item_id);
        var count = m_ItemVo?.cnt ?? 0;
        // The name is read at the moment of the tap, so the node must be named with a whole number
        // by then. An item with count 0 gets no callback.
        if (count > 0)
            m_ButtonCtrl.SetOnPointerClickCallback(() => a_OnPointerClickCallback(int.Parse(Node.Name, CultureInfo.InvariantCulture), null));
        m_ButtonCtrl.SetInteractiveNoChangeColor(count > 0);
        m_Icon.SetDisabledColor(count < 1);
        m_Icon.SetItemFontSize(CountSize);
        SetItemCount(count);
        SetLikeIcon(successDegree);
        m_IsLoadComplete = true;
    }

    public void SetItemCount(int count)
    {
        m_MaxCountObject.Active = false;
        m_Icon!.SetItemCount(count, false);
    }

    public void SetLikeIcon(string successDegree)
    {
        m_LikeIcon.Sprite = successDegree switch
        {
            LIKE_KEY_3 => m_LikeIconSpriteMarvelous,
            LIKE_KEY_2 => m_LikeIconSpriteExelent,
            _ => m_LikeIconSpriteSuccess
        };
        // Any other degree, known or not, has its sprite set but stays hidden.
        m_LikeIcon.Node.Active = successDegree is LIKE_KEY_2 or LIKE_KEY_3;
    }

    /// <summary>
    /// Reads the count anew by id; m_ItemVo remains the one that Make found.
    /// </summary>
    public void UpdateInfomation() => SetItemCount(SVO.item_list.GetItemVoFromId(m_ItemId)?.cnt ?? 0);
    public void Select() => m_Icon!.SetColor(new(1f, 0f, 0f));

    public void Deselect()
    {
        // A button switched off by DisableSelect stays off here: only an enabled one with items
        // left turns white again.
        if (m_ItemVo is null or { cnt: < 1 } || !m_ButtonCtrl.Enabled)
            DisableSelect();
        else
            m_Icon!.SetColor(Color.White);
    }

    public void DisableSelect()
    {
        m_ButtonCtrl.Enabled = false;
        m_Icon!.SetDisabledColor(true);
    }

    protected override void OnDestroy()
    {
        // The pool may already be gone when the scene is torn down.
        if (SA.m_ItemIconPoolCtrl != null)
            SA.m_ItemIconPoolCtrl.Return(m_Icon);
    }
}
