using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>
/// Arranges its active children: when one comes, goes, changes its order or size, not every frame, so that a child may be moved meanwhile.
/// </summary>
public abstract class LayoutGroup : Component
{
    readonly List<Node> members = [];
    int arrangedWidth, arrangedHeight;

    /// <summary>Left, bottom, right, top; may be negative.</summary>
    public Vector4 Padding { get; set; }
    public TextPlace Align { get; set; } = TextPlace.UpperLeft;

    internal int Depth;

    protected internal override void OnEnable() => Layouts.Enter(this);
    protected internal override void OnDisable() => Layouts.Leave(this);

    /// <summary>What the group needs for all its children.</summary>
    internal abstract LayoutWish Wish(bool vertical);

    /// <summary>Everything that the arrangement along the axis depends on.</summary>
    internal abstract int Signature(bool vertical);

    internal abstract void Place(bool vertical);

    /// <summary>True when there was something to do.</summary>
    internal bool Arrange(bool vertical, bool force)
    {
        ref var arranged = ref vertical ? ref arrangedHeight : ref arrangedWidth;
        var signature = Signature(vertical);
        if (signature == arranged && !force)
            return false;
        arranged = signature;
        Place(vertical);
        return true;
    }

    /// <summary>The children that are arranged, in a list that is used again.</summary>
    private protected List<Node> Members()
    {
        members.Clear();
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i] is { Active: true, Destroyed: false } child && child.Get<LayoutElement>() is not { Ignored: true })
                members.Add(child);
        return members;
    }

    private protected float PaddingAlong(bool vertical) => vertical ? Padding.Y + Padding.W : Padding.X + Padding.Z;
    private protected float PaddingBefore(bool vertical) => vertical ? Padding.W : Padding.X;
    private protected float AlignAlong(bool vertical) => vertical ? (int)Align / 3 / 2f : (int)Align % 3 / 2f;
    private protected static float SizeOf(Node node, bool vertical) => vertical ? node.Size.Y : node.Size.X;

    private protected void AddTo(ref HashCode signature, bool vertical)
    {
        signature.Add(Padding);
        signature.Add(Align);
        signature.Add(SizeOf(Node, vertical));
    }

    /// <summary>Places a child by the distance of its left or upper edge from the group's.</summary>
    private protected static void Put(Node child, bool vertical, float start, float size)
    {
        if (vertical)
        {
            child.AnchorMin = child.AnchorMin with { Y = 1f };
            child.AnchorMax = child.AnchorMax with { Y = 1f };
            child.SizeDelta = child.SizeDelta with { Y = size };
            child.AnchoredPosition = child.AnchoredPosition with { Y = -start - size * (1f - child.Pivot.Y) };
        }
        else
        {
            child.AnchorMin = child.AnchorMin with { X = 0f };
            child.AnchorMax = child.AnchorMax with { X = 0f };
            child.SizeDelta = child.SizeDelta with { X = size };
            child.AnchoredPosition = child.AnchoredPosition with { X = start + size * child.Pivot.X };
        }
    }
}
