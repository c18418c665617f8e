/*
 * Opens purchase dialogs straight from the gallery, taps their buttons and reads the words that
 * appear, so sums, limits and refusals are checked on screen.
 */
namespace Tomoshibi.Tests;

public sealed class PurchaseDialogWalk
{
    /// <summary>The dialog of the gallery opens again after each answer.</summary>
    [Fact]
    public void As_many_as_are_left_can_be_bought_with_either_coin()
    {
        using var play = Play.Start("Gallery/Purchase", null, "--installed");
        play.UntilShows("買いもの");
        // Ten more are asked for, but the count stops at 3: one less gives the ×2 below, at 100
        // silver each (12150 to 12250). The next PlusTen finds only 1 left.
        play.Tap("PlusTen").Shows("12150").Shows("2990").Shows("15");
        play.Tap("MinusOne").Shows("12250");
        play.Tap("BuySilver").Step(20).Shows("銀貨200枚で").Shows("×2");
        play.Tap("PlusTen").Tap("BuyGold").Step(20).Shows("金貨10枚で").Shows("×1");
        play.Tap("Info").Shows("g0005");
        play.Back().UntilGone("買いもの");
    }

    [Theory]
    [InlineData("PurchasePoor", "BuySilver", "")]
    [InlineData("PurchasePoor", "BuyGold", "足りません")]
    [InlineData("PurchaseLast", "BuySilver", "")]
    public void Nothing_is_bought_without_coins_or_goods(string scene, string button, string told)
    {
        using var play = Play.Start("Gallery/" + scene, null, "--installed");
        play.UntilShows("買いもの");
        play.Tap(button).Step(20);
        Assert.Equal(told.Length > 0 ? [told] : [], play.Texts("Told"));
    }
}
