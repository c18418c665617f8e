namespace Tomoshibi;

static class CanvasGroupExtension
{
    /// <summary>The canvas groups on the object and above it, nearest first.</summary>
    public static CanvasGroup[] GroupsAround(this Component component)
    {
        var groups = new List<CanvasGroup>();
        for (Node? node = component.Node; node != null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { } group)
                groups.Add(group);
        return [.. groups];
    }
}
