namespace Tomoshibi;

/// <summary>What the waiting screens have in common: one of their lantern-bearers, and the band that he walks on.</summary>
static class LoadingCharas
{
    public static void Pick(Node[] characters)
    {
        foreach (var character in characters)
            character.Active = false;
        if (characters.Length > 0)
            characters[Dice.Range(0, characters.Length)].Active = true;
    }
}
