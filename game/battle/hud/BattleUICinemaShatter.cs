namespace Tomoshibi;

/// <summary>Two bars that close over the top and the bottom of the screen while something is told.</summary>
public sealed class BattleUICinemaShatter : Component
{
    /// <summary>Also the groups of the bars' movements.</summary>
    public enum CINEMA_SHATTER_MODE { CINEMA = 10, CINEMA_DEEP = 11, OPEN = 20, CLOSE = 30, FAST_CLOSE = 130 }

    [Wired] Node m_TweenTop = null!, m_TweenBottom = null!;

    /// <summary>Open bars lie just outside the canvas, however high it is.</summary>
    protected override void Awake()
    {
        if (GetInParents<Canvas>() is not { } canvas)
            return;
        var edge = canvas.Root.Node.Rect.Height / 2f;
        Place(m_TweenTop, edge);
        Place(m_TweenBottom, -edge);
    }

    static void Place(Node bar, float edge)
    {
        foreach (var move in MovesOf(bar, CINEMA_SHATTER_MODE.OPEN))
            for (var i = 0; i < move.Datas.Length; i++)
                move.Datas[i].pos = new(move.Datas[i].pos.X, edge, 0f);
    }

    static IEnumerable<TweenMove> MovesOf(Node bar, CINEMA_SHATTER_MODE mode) => bar.Components.OfType<TweenMove>().Where(move => move.GroupId == (int)mode);

    public void ChangeCinemaShatter(CINEMA_SHATTER_MODE mode)
    {
        if (mode != CINEMA_SHATTER_MODE.FAST_CLOSE)
        {
            TweenInterface.PlayGroup(Node, (int)mode, null);
            return;
        }
        foreach (var bar in (Node[])[m_TweenTop, m_TweenBottom])
            foreach (var move in MovesOf(bar, CINEMA_SHATTER_MODE.CLOSE))
                if (move.Datas is [.., var last])
                {
                    Tweens.Stop(bar);
                    bar.LocalPosition = last.pos;
                }
    }
}
