/*
 * Offers a choice between two soul items, each with icon, name, stock and button, and dims the one
 * the player doesn't have. Init writes the texts and callbacks, takes two icons from the pool and
 * calls Offer for each side. It can be called again with new counts: the icons are kept and set up
 * only once, while Offer runs each time. OnDestroy gives the icons back.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Which of two items opens the next sheet.</summary>
public sealed class CharacterReviseRankupSRDialogCtrl : BaseDialogCtrl
{
    [Wired] ButtonCtrl m_SRCharaSoulButtonCtrl = null!, m_URCharaSoulButtonCtrl = null!, m_CloseButtonCtrl = null!;
    [Wired] Text m_SRSoulName = null!, m_URSoulName = null!, m_SRNum = null!, m_URNum = null!, m_Description = null!;
    /// <summary>These and the following: of the small one, of the large one.</summary>
    [Wired] Text[] m_StockTitles = [], m_ContentsDescs = [];
    /// <summary>
    /// Index 0 belongs to the SR side and 1 to the UR side, as in m_ContentsDescs, so both arrays
    /// need two entries in that order.
    /// </summary>
    [Wired] Node[] m_Parents = [];
    [Wired] Image m_SRNumBG = null!, m_URNumBG = null!;
    [Wired(Optional = true)] Color m_TextBGColor = Color.FromBytes(233, 215, 225), m_NumTextColorDisable = Color.FromBytes(188, 43, 44);

    bool m_IsInitialized;
    cItemIconController? m_SRIcon, m_URIcon;

    public void Init(Action srCallback, Action urCallback, Action closeCallback, int srNum, int urNum)
    {
        m_SRSoulName.Value = text_mast_Proxy.Get_string("CHARA_SR_SOUL");
        m_URSoulName.Value = text_mast_Proxy.Get_string("CHARA_UR_SOUL");
        m_Description.Value = text_mast_Proxy.Get_string("CHARACTER_REVISE_SR_CHARA_UR_SOUL_DIALOG_DESC");
        foreach (var title in m_StockTitles)
            title.Value = text_mast_Proxy.Get_string("TEXT_STOCK_NUM");
        m_SRCharaSoulButtonCtrl.SetOnPointerClickCallback(srCallback);
        m_URCharaSoulButtonCtrl.SetOnPointerClickCallback(urCallback);
        m_CloseButtonCtrl.SetOnPointerClickCallback(closeCallback, text_mast_Proxy.Get_string("TEXT_CLOSE"));

        if (m_SRIcon == null)
            m_SRIcon = SA.m_ItemIconPoolCtrl.Request(m_Parents[0]);
        if (m_URIcon == null)
            m_URIcon = SA.m_ItemIconPoolCtrl.Request(m_Parents[1]);
        if (!m_IsInitialized)
        {
            Show(m_SRIcon, OutGameConst.charaSoulID);
            Show(m_URIcon, OutGameConst.charaSpecialSoulID);
            m_IsInitialized = true;
        }
        // Comes after Show, so that the disabled colour is put on an icon that has already been
        // set up.
        Offer(srNum, m_SRCharaSoulButtonCtrl, m_SRSoulName, m_SRNum, m_SRNumBG, m_ContentsDescs[0], m_SRIcon);
        Offer(urNum, m_URCharaSoulButtonCtrl, m_URSoulName, m_URNum, m_URNumBG, m_ContentsDescs[1], m_URIcon);

        static void Show(cItemIconController icon, string id) =>
            icon.Initialize(cItemIconController.TYPE_ITEM_CONSUME, id, null, RarityType.N, Element.NON,
                CharacterType.UNDEFINED, CharacterStatusType.None, "", CharaVO.STATUS_NORMAL, false);
    }

    /// <summary>What the player doesn't have is there, but dark.</summary>
    void Offer(int count, ButtonCtrl button, Text name, Text number, Image back, Text words, cItemIconController icon)
    {
        var isOwned = count > 0;
        number.Value = count.ToString(CultureInfo.InvariantCulture);
        // The text carries its colour as a code inside the string, so the shading has to be done
        // before the formatting.
        words.Value = text_mast_Proxy.Format("CHARACTER_REVISE_SR_CHARA_UR_SOUL_DIALOG_CONTENTS_DESC", Code(Shade(OutGameConst.textColorOrange)));
        name.Color = Shade(OutGameConst.textColorPurple);
        number.Color = Shade(isOwned ? OutGameConst.textColorBlack : m_NumTextColorDisable);
        back.Color = Shade(m_TextBGColor);
        button.SetInteractive(isOwned);
        button.Enabled = isOwned;
        icon.SetDisabledColor(!isOwned);

        // Halves alpha along with red, green and blue, so the side that isn't owned turns fainter
        // as well as darker.
        Color Shade(Color color) => isOwned ? color : color * new Color(0.5f, 0.5f, 0.5f, 0.5f);
        // Gives #RRGGBBAA, two hex digits for each part. A colour of 1, 0.5, 0, 1 becomes
        // #FF8000FF, since 0.5 times 255 is 127.5, which rounds to 128, or 80 in hex.
        static string Code(Color color) =>
            "#" + string.Concat(new[] { color.R, color.G, color.B, color.A }
                .Select(static part => ((int)MathF.Round(part * 255f)).ToString("X2", CultureInfo.InvariantCulture)));
    }

    protected override void OnDestroy()
    {
        if (SA.m_ItemIconPoolCtrl == null)
            return;
        SA.m_ItemIconPoolCtrl.Return(m_SRIcon);
        SA.m_ItemIconPoolCtrl.Return(m_URIcon);
    }
}
