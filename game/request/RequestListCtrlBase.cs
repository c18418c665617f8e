/*
 * Base for lists whose rows slide in: Add registers the slide part of a new row in Rows, which the
 * frame uses to tell whether the rows have arrived.
 */
namespace Tomoshibi;

/// <summary>A list that comes and goes while its rows follow one after another.</summary>
public abstract class RequestListCtrlBase : SlidingFrame, ISlidingList
{
    [Wired] protected Node m_ContentRoot = null!;

    protected override List<SlideContentCtrl> Rows { get; } = [];

    public bool IsCompleteSlide() => HaveRowsArrived();

    protected T Add<T>(Node template) where T : Component
    {
        var row = PrefabHolder.InstantiatePrefabTo<T>(template, m_ContentRoot);
        Rows.Add(row.Node.GetInChildren<SlideContentCtrl>(withInactive: true)!);
        return row;
    }

    protected void Clear<T>(List<T> rows) where T : Component
    {
        // Emptied together with the nodes, so no destroyed row is asked about its slide.
        Rows.Clear();
        foreach (var row in rows)
            EngineObject.Destroy(row.Node);
        rows.Clear();
    }
}
