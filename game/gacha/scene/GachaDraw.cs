using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>A draw, from the press of its button to the page that tells what is left.</summary>
public sealed class GachaDraw(SceneModes<MODE> mode, GachaVisit visit, GachaTopScreenCtrl topScreen, GachaCarouselScroll carousel, Animator bell)
{
    public void OnClickGachaButton(GachaGroupVO a_GachaGroupVO, GachaButtonStruct a_GachaButtonStruct, bool a_CanGachaSpin)
    {
        if (visit.m_IsGachaAnimation)
            return;
        if (!a_CanGachaSpin)
        {
            if (a_GachaButtonStruct.buttonType == GachaButtonType.GOLD_COIN_BUTTON)
                OfferCoins();
            return;
        }
        visit.m_IsGachaAnimation = true;
        visit.m_GachaButtonType = a_GachaButtonStruct.buttonType;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        visit.m_GachaSpinStruct = GetGachaSpinStruct(a_GachaGroupVO, a_GachaButtonStruct);
        mode.Change(MODE.GACHA_SPIN_API_INIT);
    }

    public void AddGoldCoinCallback()
    {
        if (SVO.common_defines.is_obt_progress)
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
        else if (mode.Now == MODE.INPUT_WAIT_LOOP)
        {
            SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_DECIDE);
            mode.Change(MODE.SHOP_IAP_LIST_INIT);
        }
    }

    /// <summary>Over the gate, which shows each time what can be paid now.</summary>
    public void OpenIapList()
    {
        mode.Change(MODE.SHOP_API_LIST_LOOP);
        SQ_ShopDialogCtrl.Open(() => mode.Change(MODE.INPUT_WAIT_INIT), () =>
        {
            topScreen.UpdateButtonDisplay();
            topScreen.UpdateMoneyText("");
        });
    }

    void OfferCoins()
    {
        if (SVO.common_defines.is_obt_progress)
        {
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
            return;
        }
        visit.m_IsGachaAnimation = true;
        MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, "", text_mast_Proxy.Get_string("GACHA_DEFICIENT_GOLD_COIN"), left: Answer("GACHA_DONT_BUY_GOLD_COIN", COMMON_SE_CLOSE, MODE.INPUT_WAIT_INIT), right: Answer("GACHA_BUY_GOLD_COIN", COMMON_SE_OK, MODE.SHOP_IAP_LIST_INIT));

        MessageDialog.Choice Answer([TextKey(From = TextSource.Either)] string key, int sound, MODE next) => MessageDialog.Closing(key, sound, () =>
        {
            visit.m_IsGachaAnimation = false;
            mode.Change(next);
        });
    }

    public static GachaSpinStruct GetGachaSpinStruct(GachaGroupVO a_GachaGroupVO, GachaButtonStruct a_GachaButtonStruct)
    {
        var (step, type) = (a_GachaButtonStruct.gachaVO, a_GachaButtonStruct.buttonType);
        var times = type is GachaButtonType.COPPER_COIN_MANY_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON
            ? GachaUtil.RoundSpinCount(type, a_GachaGroupVO, step, a_GachaButtonStruct.isBoxGacha ? a_GachaButtonStruct.boxRemainCount : GachaUtil.NotABox, a_GachaButtonStruct.boxSpinType) : 1;
        var ticket = GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(type) != CurrencyType.GACHA_TICKET ? ""
            : a_GachaGroupVO.IsBox || a_GachaButtonStruct.isOneSpin ? step.use_item_id_one : step.use_item_id_n;
        return new(a_GachaGroupVO.gacha_control_id, step.step_no.ToString(CultureInfo.InvariantCulture), (uint)times, GachaFunctionPresenter.ConvertInfoFromGachaButtonType(type), ticket,
            a_GachaButtonStruct.isOneSpin, a_GachaButtonStruct.isDiscount, a_GachaButtonStruct.isFixed);
    }

    public void Spin()
    {
        bell.SetTrigger("Ring");
        SA.m_SoundManagerCtrl.PlaySE("draw_bell");
        mode.Call(MODE.GACHA_SPIN_API_LOOP, () => GachaProxy.GachaSpin(visit.m_GachaSpinStruct!, answer => visit.m_GachaResultResponseVO = answer), MODE.GACHA_LIST_API_INIT);
    }

    public void TakeAnswer()
    {
        topScreen.UpdateGachaContentDisplays(visit.m_GachaSpinStruct!.item_id);
        carousel.ResetButtonDisplay();
        mode.Change(visit.IsTutorial ? MODE.TUTORIAL_PROGRESS_API_INIT : MODE.GACHA_LIST_API_INIT);
    }
}
