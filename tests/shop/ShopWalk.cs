namespace Tomoshibi.Tests;

public sealed class ShopWalk
{
    [Fact]
    public void Look()
    {
        using var play = Play.From("SQ_Shop");
        play.Until("Shelf").Step(90).Picture("shop", always: true);
        play.Tap("衣装").Step(60).Picture("shop-2", always: true);
        play.Tap("金貨").Step(60).Picture("shop-3", always: true);
        play.Tap("60枚").Step(60).Picture("shop-4", always: true);
    }
}
