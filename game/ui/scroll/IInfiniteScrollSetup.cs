namespace Tomoshibi;

/// <summary>Gives a recycling list its rows.</summary>
public interface IInfiniteScrollSetup
{
    /// <summary>
    /// Every object exists and is filled: time to listen to <see cref="InfiniteScroll.onUpdateItem"/>, which tells of those that scrolling moves.
    /// </summary>
    void OnPostSetupItems();

    /// <summary>The object now stands for that row; the owner fills it, or hides it when there is no such row.</summary>
    void OnUpdateItem(int itemIndex, Node obj);
}
