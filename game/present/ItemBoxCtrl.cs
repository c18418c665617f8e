namespace Tomoshibi;

/// <summary>The tabs of the page of everything that the player has. Nobody opens it yet.</summary>
public sealed class ItemBoxCtrl : Component
{
    /// <summary>Some of a stack have been used up.</summary>
    public void UsedItemUpdate(string itemId) { }
}
