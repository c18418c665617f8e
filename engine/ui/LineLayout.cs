/*
 * Shares the room of a group among its children, one axis at a time. Arrange in the base class
 * compares the hash from Signature and calls Place when it differs or is forced. Place then
 * spreads the children along the line or fits each one across it, depending on IsVertical.
 * Measuring and placing both read a child through WishOf, so the total and the single rooms agree.
 */
namespace Tomoshibi.Engine;

/// <summary>Children in one row or column.</summary>
public abstract class LineLayout : LayoutGroup
{
    /// <summary>May be negative: children overlap.</summary>
    public float Spacing { get; set; }
    /// <summary>Gives children the size that they ask for, instead of leaving them their own.</summary>
    public bool ControlsWidth { get; set; }
    public bool ControlsHeight { get; set; }
    /// <summary>Shares room that is left over among the children.</summary>
    public bool ExpandsWidth { get; set; }
    public bool ExpandsHeight { get; set; }

    private protected abstract bool IsVertical { get; }

    internal override LayoutWish Wish(bool vertical)
    {
        float min = 0f, preferred = 0f, flexible = 0f;
        var count = 0;
        // Members refills one list per group, so nothing in this loop may call it on this group
        // again; a nested group has its own list.
        foreach (var child in Members())
        {
            var wish = WishOf(child, vertical);
            if (vertical == IsVertical)
            {
                min += wish.Min;
                preferred += wish.Preferred;
                flexible += wish.Flexible;
                count++;
            }
            else
            {
                min = Math.Max(min, wish.Min);
                preferred = Math.Max(preferred, wish.Preferred);
                flexible = Math.Max(flexible, wish.Flexible);
            }
        }
        // Three children have two gaps, none have no gap. Across the line count stays 0, so only
        // padding is added.
        var around = PaddingAlong(vertical) + Spacing * Math.Max(0, count - 1);
        return new(min + around, Math.Max(min, preferred) + around, flexible);
    }

    /// <summary>
    /// Whatever Place reads must go into this hash, or a change of it alone would not move the
    /// children.
    /// </summary>
    internal override int Signature(bool vertical)
    {
        var signature = new HashCode();
        AddTo(ref signature, vertical);
        signature.Add(Spacing);
        signature.Add((ControlsWidth, ControlsHeight, ExpandsWidth, ExpandsHeight));
        foreach (var child in Members())
        {
            signature.Add(child.Number);
            signature.Add(WishOf(child, vertical));
        }
        return signature.ToHashCode();
    }

    internal override void Place(bool vertical)
    {
        var size = SizeOf(Node, vertical);
        if (vertical == IsVertical)
            PlaceAlong(vertical, size, Wish(vertical));
        else
            PlaceAcross(vertical, size);
    }

    void PlaceAlong(bool vertical, float size, LayoutWish total)
    {
        var left = size - total.Preferred;
        // With a size of 130, 110 preferred and flexible wishes of 1 and 3, the share is 5 and the
        // children gain 5 and 15.
        var share = left > 0f && total.Flexible > 0f ? left / total.Flexible : 0f;
        // Minimum 50, preferred 110 and size 80 give 0.5: each child gets half of the way to its
        // preferred size. Equal totals give 1, which avoids a division by zero.
        var ratio = total.Preferred > total.Min ? Math.Clamp((size - total.Min) / (total.Preferred - total.Min), 0f, 1f) : 1f;
        var position = PaddingBefore(vertical);
        // Flexible children use up the room that is left, so it is aligned only without them.
        // Controlled children shrink first, and only what their minimum sizes overflow is aligned.
        if (total.Flexible <= 0f || left < 0f)
            position += (left < 0f && Controls(vertical) ? Math.Min(0f, size - total.Min) : left) * AlignAlong(vertical);

        foreach (var child in Members())
        {
            var wish = WishOf(child, vertical);
            var room = wish.Min + (wish.Preferred - wish.Min) * ratio + wish.Flexible * share;
            PutInside(child, vertical, position, room);
            position += room + Spacing;
        }
    }

    void PlaceAcross(bool vertical, float size)
    {
        var inside = size - PaddingAlong(vertical);
        foreach (var child in Members())
        {
            var wish = WishOf(child, vertical);
            // With 100 inside, a child of minimum 30 and preferred 150 gets 100; with 20 inside it
            // gets 30 and sticks out.
            var room = Math.Max(wish.Min, wish.Flexible > 0f ? inside : Math.Min(inside, wish.Preferred));
            if (!Controls(vertical) && wish.Flexible <= 0f)
                room = wish.Preferred;
            PutInside(child, vertical, PaddingBefore(vertical) + (inside - room) * AlignAlong(vertical), room);
        }
    }

    /// <summary>A child that keeps its own size is aligned in its room.</summary>
    void PutInside(Node child, bool vertical, float start, float room)
    {
        if (Controls(vertical))
        {
            Put(child, vertical, start, room);
            return;
        }
        var own = SizeOf(child, vertical);
        Put(child, vertical, start + (room - own) * AlignAlong(vertical), own);
    }

    LayoutWish WishOf(Node child, bool vertical)
    {
        LayoutWish wish;
        if (Controls(vertical))
            wish = LayoutWish.Of(child, vertical);
        else
            wish = new(SizeOf(child, vertical), SizeOf(child, vertical), 0f);
        // The floor of 1 gives children without a flexible wish equal shares, while one that asks
        // for 3 still gets three times as much.
        return Expands(vertical) ? wish with { Flexible = Math.Max(1f, wish.Flexible) } : wish;
    }

    bool Controls(bool vertical) => vertical ? ControlsHeight : ControlsWidth;
    bool Expands(bool vertical) => vertical ? ExpandsHeight : ExpandsWidth;
}

public sealed class HorizontalLayout : LineLayout
{
    private protected override bool IsVertical => false;
}

public sealed class VerticalLayout : LineLayout
{
    private protected override bool IsVertical => true;
}
