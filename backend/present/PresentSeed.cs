/*
 * Puts three welcome presents into the box of a new account and does nothing for any other start.
 * Add only fills the box; the Save after the loop stores it.
 */
namespace Tomoshibi.Backend;

/// <summary>What waits for who comes for the first time.</summary>
sealed class PresentSeed : IAccountSeed
{
    static readonly (string Words, string Reward)[] welcome =
    [
        ("荷物ではありません。ミオです。", "H:c01001"),
        ("だれかに。あなたでも。", "I:itm20013:3"),
        ("おつりです。なんの、とは聞かないで。", "C:3000"),
    ];

    public void Plant(Request request, AccountStart start)
    {
        if (start != AccountStart.New)
            return;
        var presents = new Presents(request);
        foreach (var (words, reward) in welcome)
            presents.Add(words, Reward.Read(reward));
        presents.Save();
    }
}
