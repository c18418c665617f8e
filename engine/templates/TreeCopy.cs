/*
 * Copies a tree of nodes in two passes. CopyObject first makes a counterpart for each living node
 * and component and enters it in copies; only then does Make copy the members, handing this object
 * to each so that Of can translate values. One instance serves one copy, since the same source
 * cannot be entered twice. The root comes back held, and the caller releases it.
 */
using System.Collections;

namespace Tomoshibi.Engine;

/// <summary>One copy of a tree: what stood inside it is replaced by its counterpart, what stood outside is shared.</summary>
sealed class TreeCopy
{
    /// <summary>
    /// Compared by identity, so that two records with equal contents still get a copy each.
    /// </summary>
    readonly Dictionary<object, object> copies = new(ReferenceEqualityComparer.Instance);
    readonly List<(Component From, Component To)> components = [];

    /// <summary>The copy, still held.</summary>
    public Node Make(Node source, string name, Node? parent)
    {
        var root = Node.CreateHeld(name, parent);
        CopyObject(source, root);
        // Begins when the whole tree is entered; otherwise a reference to a later sibling would
        // still lead to the source's object.
        foreach (var (from, to) in components)
            foreach (var member in Shape.Of(from.GetType()).Members)
                member.Copy(from, to, this);
        return root;
    }

    void CopyObject(Node from, Node to)
    {
        copies.Add(from, to);
        to.TakePlace(from);
        to.Layer = from.Layer;
        to.Active = from.Active;
        foreach (var component in from.Components)
        {
            // What is destroyed has no counterpart, so a reference to it keeps pointing at the
            // source's.
            if (component.Destroyed)
                continue;
            var copy = to.Add(component.GetType());
            copies.Add(component, copy);
            components.Add((component, copy));
        }
        foreach (var child in from.Children)
            if (!child.Destroyed)
                CopyObject(child, new Node(child.Name, to));
    }

    /// <summary>The value as the copy must hold it.</summary>
    public object? Of(object? value)
    {
        switch (value)
        {
            case null or string:
                return value;
            case EngineObject:
                // No entry means that the object stands outside the tree, and it is shared.
                return copies.GetValueOrDefault(value, value);
            case Array array:
                // Clone copies only the slots, which is enough for plain items; others are
                // translated one by one. Arrays and lists are not entered in copies, so two fields
                // with the same list get one each.
                var items = (Array)array.Clone();
                if (!Shape.IsPlain(array.GetType().GetElementType()!))
                    for (var i = 0; i < items.Length; i++)
                        items.SetValue(Of(items.GetValue(i)), i);
                return items;
            case IList list:
                var copy = (IList)Activator.CreateInstance(list.GetType())!;
                foreach (var item in list)
                    copy.Add(Of(item));
                return copy;
        }

        var type = value.GetType();
        if (Shape.IsPlain(type))
            return value;
        if (copies.TryGetValue(value, out var known))
            return known;
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        // Entered before it is filled, so that records pointing at each other in a ring come to an
        // end, and two fields with the same record share one copy. A boxed struct has no identity
        // to keep.
        if (!type.IsValueType)
            copies.Add(value, record);
        // Fields that are not in the Shape keep what the constructor gave them.
        foreach (var member in Shape.Of(type).Members)
            member.Copy(value, record, this);
        return record;
    }
}
