namespace Tomoshibi.Backend;

/// <summary>Who has the lessons behind them has rung the first bell.</summary>
sealed class GachaSeed : IAccountSeed
{
    public void Plant(Request request, AccountStart start)
    {
        if (start == AccountStart.New)
            return;
        var gachas = new Gachas(request);
        gachas.Book.Presses[Gachas.First] = 1;
        gachas.Save();
    }
}
