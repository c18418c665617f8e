/*
 * Places the figure who speaks for the shop and picks what she says there. The inherited Keeper
 * takes the bank name, the leaving lines and the place from the overrides, and the play methods
 * hand their constants to the inherited Say. InitVoice() starts the voices anew for the character
 * named in the game constants.
 */
namespace Tomoshibi;

/// <summary>Who stands at the stall and at the exchange counter.</summary>
public sealed class ShopKeeper(EmoteRenderImageCtrl view, EmoteVoiceSynchronicity voices, CharacterViewMessageCtrl balloon) : Keeper(view, voices, balloon)
{
    /// <summary>The tabs stand over her hair.</summary>
    static readonly Vector3 belowBeam = new(0f, -44f, 0f);

    protected override string VoiceBank => "shop_character";
    protected override string[] LeaveVoices => OutGameConst.shopLeaveVoiceList;

    /// <summary>
    /// Adding binds tighter than the conditional, so belowBeam counts only at the exchange counter
    /// on other phones; the iPhone X position there is taken as it is.
    /// </summary>
    protected override Vector3 Place =>
        !SVO.m_TransformShopToExchange
        ? EmoteRenderImageCtrl.AT_SHOP_POSITION + new Vector3(SVO.IsIphoneX() ? SQ_ShopCtrl.EMOTE_IPHONEX_POSX_OFFSET : 0f, 0f, 0f)
        : SVO.IsIphoneX() ? EmoteRenderImageCtrl.AT_EXCHANGE_IPHONEX_POSITION : EmoteRenderImageCtrl.AT_EXCHANGE_POSITION + belowBeam;

    /// <summary>Somebody else may have spoken meanwhile.</summary>
    public void InitVoice()
    {
        // Goes before the inherited overload, which would otherwise start with another speaker's
        // voices still loaded.
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
        InitVoice(game_const_mast_Proxy.Get_string("NAVI_CHARA_ID"));
    }

    public void PlayVoiceWithTopView() => Say(OutGameConst.shopTopViewVoiceList);
    public void PlayVoiceWithItemListView() => Say(OutGameConst.shopItemListViewVoiceList);
    public void PlayVoiceAfterPurchase() => Say(OutGameConst.shopAfterPurchaseVoice);

    public void PlayVoiceWithExchangeTopView() => Say(OutGameConst.shopExchangeTopViewVoiceList);
    public void PlayVoiceAddedNewExchangeItem() => Say(OutGameConst.shopAddedNewExchangeItemVoiceList);
    public void PlayVoiceConfirmExchangeItem() => Say(OutGameConst.shopConfirmExchangeItem);
    public void PlayVoiceResultExchangeItem() => Say(OutGameConst.shopResultExchangeItem);
}
