/*
 * Carries what an answer says of one used item; cntAfter is the count left, which ItemBoxProxy
 * writes over the held count instead of subtracting.
 */
namespace Tomoshibi;

/// <summary>An item that was used.</summary>
public sealed class ItemResultVO([Answered("item_id")] string itemId, [Answered("item_type")] string itemType,
    int param, [Answered("cnt_before")] int cntBefore, [Answered("cnt_after")] int cntAfter)
{
    public string itemId { get; set; } = itemId;
    public string itemType { get; set; } = itemType;
    public int param { get; set; } = param;
    public int cntBefore { get; set; } = cntBefore;
    public int cntAfter { get; set; } = cntAfter;
}
