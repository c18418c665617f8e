namespace Tomoshibi;

/// <summary>The row of marks that tells how often an accessory's limit was raised.</summary>
static class LimitMarks
{
    /// <param name="pictures">Not earned, earned before, added.</param>
    public static void Show(Image[] marks, Sprite[] pictures, int most, uint before, uint after)
    {
        foreach (var (i, mark) in marks.Index())
        {
            mark.Node.Active = i < most;
            mark.Sprite = pictures[i >= after ? 0 : i < before ? 1 : 2];
        }
    }
}
