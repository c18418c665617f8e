using static Tomoshibi.SQ_ShopCtrl;
using static Tomoshibi.SQ_ShopCtrl.MODE;

namespace Tomoshibi;

/// <summary>The exchange counter. It has the modes from <see cref="ITEMBOXLIST_API_INIT"/>, where it begins, to <see cref="EXCHANGE_DIALOG_CLOSE_LOOP"/>, and the lessons.</summary>
public sealed class ShopCounter(SceneModes<MODE> mode, PageFrame<MODE> page)
{
    public void Step()
    {
        if (mode.Now == ITEMBOXLIST_API_INIT)
            page.Listen(EXCHANGE_LIST_LOOP);
    }
}
