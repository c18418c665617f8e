using System.Globalization;
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_GachaCtrl;

namespace Tomoshibi;

/// <summary>A draw, from the press of its button to the page that tells what is left.</summary>
public sealed class GachaDraw(SceneModes<MODE> mode, GachaVisit visit, GachaTopScreenCtrl topScreen, GachaCarouselScroll carousel, Animator bell)
{
    public void OnClickGachaButton(GachaGroupVO a_GachaGroupVO, GachaButtonStruct a_GachaButtonStruct, bool a_CanGachaSpin)
    {
        if (visit.m_IsGachaAnimation || !a_CanGachaSpin)
            return;
        visit.m_IsGachaAnimation = true;
        visit.m_GachaButtonType = a_GachaButtonStruct.buttonType;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        visit.m_GachaSpinStruct = GetGachaSpinStruct(a_GachaGroupVO, a_GachaButtonStruct);
        mode.Change(MODE.GACHA_SPIN_API_INIT);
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
