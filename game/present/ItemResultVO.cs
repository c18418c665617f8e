namespace Tomoshibi;

/// <summary>An item that was used.</summary>
public sealed class ItemResultVO(string itemId, string itemType, int param, int cntBefore, int cntAfter)
{
    public string itemId { get; set; } = itemId;
    public string itemType { get; set; } = itemType;
    public int param { get; set; } = param;
    public int cntBefore { get; set; } = cntBefore;
    public int cntAfter { get; set; } = cntAfter;
}
