namespace Tomoshibi;

public sealed partial class ScrollSelector
{
    /// <summary>The page at a place of an endless row.</summary>
    public static int PageOf(int place, int count) => (place % count + count) % count;

    /// <summary>Pages from the first one on, with arrows and dots; <paramref name="shown"/> hears which page comes.</summary>
    public void InitPages(int count, ButtonCtrl previous, ButtonCtrl next, Pager pager, Action<int>? shown = null)
    {
        Init(count, 1, previous, next, 0, 0);
        SetCallbackStartMove(() =>
        {
            Show();
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_PAGE_CHANGE);
        });
        // A slow drag starts no move.
        SetCallbackEndMove(Show);
        previous.SetOnPointerClickCallback(() => Turn(OnHorizontalPrev));
        next.SetOnPointerClickCallback(() => Turn(OnHorizontalNext));
        pager.Reset();
        pager.Init(count, 0);
        Show();

        void Turn(Action<bool> step)
        {
            step(false);
            Show();
        }

        void Show()
        {
            pager.SetPageDisplayFromIndex(m_CurrentHorizontalIndex);
            shown?.Invoke(m_CurrentHorizontalIndex);
        }
    }
}
