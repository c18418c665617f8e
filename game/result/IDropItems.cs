namespace Tomoshibi;

/// <summary>Chests in the order of the rewards. Whoever asks for one that has no place is not held up.</summary>
public interface IDropItems
{
    void SetCallbackFinishedSpine(int index, Action? finished);
    void Open(int index);
    /// <summary>With the light for something that the player has never had.</summary>
    void OpenNewItem(int index);
    bool IsFinishEffect();
    void DropItemAnimSkip(int index);
}
