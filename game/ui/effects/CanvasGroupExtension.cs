namespace Tomoshibi;

static class CanvasGroupExtension
{
    /// <summary>The canvas groups on the object and above it, nearest first.</summary>
    public static CanvasGroup[] GroupsAround(this Component component)
    {
        var groups = new List<CanvasGroup>();
        for (var node = component.Node; node is not null; node = node.Parent)
            if (node.Get<CanvasGroup>() is { } group)
                groups.Add(group);
        return [.. groups];
    }
}
