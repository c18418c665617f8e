/*
 * Shows what it costs in silver and gold to bring a character home at once, beside the coins the
 * user has. SetInfomation fills the dialog for one slot and loads the character's icon in the
 * background. The two paying buttons are handed out for the owner to bind, while SetCloseCallback
 * joins all closing buttons and the back key to one action.
 */
namespace Tomoshibi;

/// <summary>A coach brings somebody home at once, for silver or gold.</summary>
public sealed class RequestTimeReductionDialogCtrl : BaseUI
{
    const int CoinDigits = 6;

    [Wired] ButtonCtrl m_RunTimeRedctionBySilverButton = null!, m_RunTimeRedctionByGoldButton = null!,
        m_DialogCloseButton = null!, m_CloseButton = null!, m_ModalButton = null!;
    [Wired] Text m_DescriptionText = null!, m_UserSilverCoinCntText = null!, m_UserGoldCoinCntText = null!;
    [Wired] Image m_CharaIconImage = null!, m_CharaIconFlameImage = null!, m_CharaIconLoadImage = null!;
    /// <summary>Silver for SR, gold for UR.</summary>
    [Wired] Sprite[] m_CharaIconFlameSprites = [];
    Action? closed;
    /// <summary>
    /// Id of the character asked for last; an icon that arrives late is measured against it.
    /// </summary>
    string shown = "";

    public ButtonCtrl RunTimeRedctionBySilverButton => m_RunTimeRedctionBySilverButton;
    public ButtonCtrl RunTimeRedctionByGoldButton => m_RunTimeRedctionByGoldButton;

    /// <summary>
    /// Looks up the callback when the key is pressed, so one set later still counts; before that
    /// the key does nothing.
    /// </summary>
    protected override Action BackKey => () => closed?.Invoke();

    protected override void Awake()
    {
        base.Awake();
        m_RunTimeRedctionBySilverButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_TIME_REDUCTION_SILVER_BUTTON_TEXT"));
        m_RunTimeRedctionByGoldButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_TIME_REDUCTION_GOLD_BUTTON_TEXT"));
        m_DialogCloseButton.SetTitle(text_mast_Proxy.Get_string("REQUEST_TIME_REDUCTION_CLOSE_BUTTON_TEXT"));
    }

    public void SetCloseCallback(Action close)
    {
        closed = close;
        m_DialogCloseButton.SetOnPointerClickCallback(close);
        m_CloseButton.SetOnPointerClickCallback(close);
        m_ModalButton.SetOnPointerClickCallback(close);
    }

    /// <summary>Gold can always be bought; silver is there or not.</summary>
    public void SetInfomation(RequestSlotVO slot)
    {
        // A fee equal to the purse can be paid: with 300 silver a fee of 300 leaves the button
        // usable, 301 doesn't.
        m_RunTimeRedctionBySilverButton.SetInteractive(slot.return_fee_silver_coin <= SVO.user_data.silver_coin);
        m_UserSilverCoinCntText.Value = NumberExtension.ToStringNumberDigit(SVO.user_data.silver_coin, CoinDigits);
        m_UserGoldCoinCntText.Value = NumberExtension.ToStringNumberDigit(SVO.user_data.gold_coin, CoinDigits);
        m_DescriptionText.Value = text_mast_Proxy.Format("REQUEST_TIME_REDUCTION_DESC", slot.return_fee_silver_coin, slot.return_fee_gold_coin);
        // The local copy belongs to this request, while the field moves on with the next call.
        var asked = shown = slot.chara_id;
        // A character without a master row counts as rarity 0. Rarities other than SR and UR keep
        // the frame that is already there.
        m_CharaIconFlameImage.Sprite = (RarityType)(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(asked)?.rarity ?? 0) switch
        {
            RarityType.SR => m_CharaIconFlameSprites[0],
            RarityType.UR => m_CharaIconFlameSprites[1],
            _ => m_CharaIconFlameImage.Sprite,
        };
        // Hides the portrait of the previous slot until the new one has arrived.
        m_CharaIconImage.Enabled = false;
        m_CharaIconLoadImage.Node.Active = true;
        ResourceUtil.LoadCharaIconSprite(asked, picture =>
        {
            // The dialog may be gone or showing somebody else by now. If A is asked for and then
            // B, A's picture finds B in the field and is dropped. Without a picture the loading
            // image stays.
            if (this == null || picture is null || asked != shown)
                return;
            m_CharaIconImage.Sprite = picture;
            m_CharaIconImage.Enabled = true;
            m_CharaIconLoadImage.Node.Active = false;
        }, true);
    }
}
