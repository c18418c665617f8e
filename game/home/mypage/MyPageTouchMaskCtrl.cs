using static Tomoshibi.SQ_MyPageCtrl;

namespace Tomoshibi;

/// <summary>The shade that lies over the home page while the guide shows one button.</summary>
public sealed class MyPageTouchMaskCtrl : Component
{
    const int DEFULT_ORDER_IN_LAYER = 6;
    const int TUTORIAL_ORDER_IN_LAYER = -99;

    [Wired] CanvasGroupTweenAlpha m_CanvasGroupAlpha = null!;
    [Wired] Canvas m_Canvas = null!;

    public void SetActive(bool active) => Node.Active = active;
    public void OpenRq(Action? callbackFinished) => m_CanvasGroupAlpha.OpenRq(callbackFinished);
    public void CloseRq() => m_CanvasGroupAlpha.CloseRq(null);
    public bool IsOpen() => m_CanvasGroupAlpha.IsOpen();
    public bool IsClose() => m_CanvasGroupAlpha.IsClose();

    public void SetOrderInLayer(MyPageTouchMaskOrder order) => m_Canvas.SortingOrder = order switch
    {
        MyPageTouchMaskOrder.TUTORIAL => TUTORIAL_ORDER_IN_LAYER,
        MyPageTouchMaskOrder.DEFULT => DEFULT_ORDER_IN_LAYER,
        _ => m_Canvas.SortingOrder,
    };
}
