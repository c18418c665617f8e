/*
 * Turns parsed markup into nodes and components in two passes. Begin makes every node, adds its
 * components and queues them in unfilled; Finish then fills the queue, so a reference may point to
 * an object that comes later in the file. The caller may move the top nodes in between, and
 * releases them itself if they are to wake. Fill matches attributes and child elements to the
 * members of a Shape, FromElement and FromText make the values, and Reference searches the markup
 * through parents and nodes. A fault goes to report and the work carries on, so one run can report
 * several.
 */
using System.Collections;

namespace Tomoshibi.Engine;

/// <summary>
/// Makes the objects of a screen file: first all of them with their components, then their fields, so that references find everything.
/// To check a file it does the same, but only asks whether assets exist.
/// </summary>
sealed class TreeBuilder(AssetSource assets, Action<TemplateFault> report, bool onlyCheck)
{
    /// <summary>Stands for an asset that exists and was not loaded, since the file is only checked.</summary>
    static readonly object Unloaded = new();

    readonly Dictionary<Markup, Node> nodes = [];
    /// <summary>
    /// Leads from an element to the one around it, and the file's root has no entry, which ends the
    /// climb in Reference. Elements inside a component are not entered; that is why the carrying
    /// object is handed down as place.
    /// </summary>
    readonly Dictionary<Markup, Markup> parents = [];
    readonly List<(Component Component, Markup Element, Markup Place)> unfilled = [];

    /// <summary>The objects of a file, still held and not yet filled: those of a scene, or a template's one.</summary>
    public List<Node> Begin(Markup file)
    {
        if (file.Name != "scene")
            return [MakeTop(file)];
        var tops = new List<Node>();
        foreach (var element in file.Children)
        {
            // Links top objects to the scene, so that a reference in one can climb up and find
            // another.
            parents.Add(element, file);
            if (element.Name == "object")
                tops.Add(MakeTop(element));
            else if (element.Name != "include")
                Report(element, $"a scene holds objects, not {element.Name}");
        }
        return tops;
    }

    Node MakeTop(Markup element)
    {
        // Held, so that nothing wakes while its fields are still empty.
        var top = Node.CreateHeld(NameOf(element));
        MakeObject(element, top, top.Layer);
        return top;
    }

    /// <summary>
    /// The fallback is only for the node: Collect compares the attribute itself, so an object
    /// without a name cannot be reached as #Object.
    /// </summary>
    static string NameOf(Markup element) => element["name"] ?? "Object";

    public void Finish()
    {
        // The habits of a graphic are applied only when its filling met no fault here, and after
        // all its members are set.
        foreach (var (component, element, place) in unfilled)
            if (Fill(component, element, place) && component is Graphic graphic)
                GraphicHabits.Apply(graphic, element, place);
        unfilled.Clear();
    }

    void MakeObject(Markup element, Node node, string layer)
    {
        nodes.Add(element, node);
        // The layer from above is set before placement, and children get node.Layer as it stands
        // afterwards, so they inherit the outcome.
        node.Layer = layer;
        if (!Placement.Apply(node, element, out var wrong))
            Report(element, wrong);
        foreach (var child in element.Children)
        {
            parents.Add(child, element);
            if (child.Name == "object")
                MakeObject(child, new Node(NameOf(child), node), node.Layer);
            else if (child.Name != "include")
                MakeComponent(child, node, element);
        }
    }

    void MakeComponent(Markup element, Node node, Markup place)
    {
        // The component is added now and filled later, so that a reference to it from anywhere in
        // the file finds it.
        if (ComponentTypes.Find(element.Name, out var isDouble) is { } type)
            unfilled.Add((node.Add(type), element, place));
        else
            Report(element, isDouble ? $"several classes are named {element.Name}" : $"no component class {element.Name}");
    }

    /// <summary>Fills a component or a record from an element. False after a fault.</summary>
    bool Fill(object owner, Markup element, Markup place)
    {
        var shape = Shape.Of(owner.GetType());
        // Keyed by member, not by name: "speed" and "Speed" can mean the same one. The last
        // mention wins, and a child element beats an attribute.
        var given = new Dictionary<Member, object>();
        var isWhole = true;
        foreach (var (name, text) in element.Attributes)
        {
            // A name that only GraphicHabits knows is no fault; it is left for Finish to apply.
            if (shape.Find(name) is { } member)
                given[member] = text;
            else if (!GraphicHabits.Knows(owner, name))
                Refuse($"{owner.GetType().Name} has no field {name} that a screen can fill");
        }
        foreach (var child in element.Children)
        {
            if (shape.Find(child.Name) is { } member)
                given[member] = child;
            else
                Refuse($"{owner.GetType().Name} has no field {child.Name} that a screen can fill", child);
        }

        // Follows the order of the members, not of the file: if a class declares max before value,
        // then value="5" max="10" still sets max first.
        foreach (var member in shape.Members)
        {
            if (!given.TryGetValue(member, out var source))
            {
                if (member.IsRequired)
                    Refuse($"{owner.GetType().Name}.{member.Name} is left empty");
                continue;
            }
            // Null means that the fault was already reported, so it only marks the owner as not
            // whole. Unloaded means that the asset exists but there is nothing to set. In both
            // cases the member keeps what it had.
            var value = source is Markup child ? FromElement(member.Type, child, place) : FromText(member.Type, (string)source, element, place);
            if (member.IsSortingLayer && value is string layer && !SortingLayers.Names.Contains(layer))
                Refuse($"no sorting layer {layer}: there are {string.Join(", ", SortingLayers.Names)}");
            else if (value is null)
                isWhole = false;
            else if (value != Unloaded)
                member.Set(owner, value);
        }
        return isWhole;

        void Refuse(string text, Markup? at = null)
        {
            isWhole = false;
            Report(at ?? element, text);
        }
    }

    object? FromElement(Type type, Markup element, Markup place)
    {
        // Each child is one item, whatever the child is called.
        if (ItemType(type) is { } itemType)
            return ToList(type, itemType, [.. element.Children.Select(child => FromElement(itemType, child, place))]);
        // Read with an empty text only to learn whether the type can be written as text; the
        // result is dropped.
        PlainValue.Read(type, "", out var hasShortForm);
        // Short means nothing but a "value" attribute or bare text. A lone x attribute is not
        // short, so such an element is filled as a record.
        var isShort = element.Children.Count == 0 && (element.Attributes.Count == 0 || (element.Attributes.Count == 1 && element["value"] is not null));
        if (!Shape.IsRecord(type) || (hasShortForm && isShort))
            return FromText(type, element["value"] ?? element.Text, element, place);
        // A struct is boxed here, and Fill sets the members of that same box. After a fault the
        // record is still returned with the members that could be set.
        var record = Activator.CreateInstance(type, nonPublic: true)!;
        Fill(record, element, place);
        return record;
    }

    object? FromText(Type type, string text, Markup element, Markup place)
    {
        // The order of the tests matters: plain types come first, so their text is never taken for
        // a reference or an asset, and lists are split before '#' is looked at, so "#a, #b" gives
        // two references.
        if (PlainValue.Read(type, text, out var isKnown) is { } value)
            return value;
        if (isKnown)
            return Refuse($"\"{text}\" is no {type.Name}");
        // Items that contain commas are parted by semicolons: "1,2; 3,4" is two items. Empty parts
        // are dropped, so "a, b," is two items and an empty text is an empty list, not a fault.
        if (ItemType(type) is { } itemType)
            return ToList(type, itemType,
                [.. text.Split(PlainValue.HasCommas(itemType) ? ';' : ',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
                    .Select(item => FromText(itemType, item, element, place))]);
        if (text.StartsWith('#'))
            return Reference(type, text[1..], element, place);
        if (text.Length == 0)
            return Refuse("an empty value");
        if (onlyCheck)
            return assets.Has(type, text) ? Unloaded : Refuse($"no {type.Name} {text}");
        // The file's own source is asked first, then the one behind it, then neighbouring bundles;
        // a fault is reported only when all of them have nothing.
        return assets.Load(type, text) ?? assets.Behind?.Load(type, text) ?? Bundle.LoadFromNeighbour(type, text) ?? Refuse($"no {type.Name} {text}");

        object? Refuse(string what)
        {
            Report(element, what);
            return null;
        }
    }

    static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.IsAssignableTo(typeof(IList)) ? type.GetGenericArguments()[0] : null;

    static object ToList(Type type, Type itemType, object?[] items)
    {
        // An array has a fixed length and is set by index, while a list grows by Add.
        var list = type.IsArray ? Array.CreateInstance(itemType, items.Length) : (IList)Activator.CreateInstance(type)!;
        for (var i = 0; i < items.Length; i++)
        {
            // Failed items keep their slot in an array but not in a list of value types, which
            // cannot take null: 1, a fault, 3 becomes 1, 0, 3 in an int array and 1, 3 in a List
            // of int.
            var item = items[i] == Unloaded ? null : items[i];
            if (type.IsArray)
                list[i] = item ?? (itemType.IsValueType ? Activator.CreateInstance(itemType) : null);
            else if (item is not null || !itemType.IsValueType)
                list.Add(item);
        }
        return list;
    }

    /// <summary>An object by name, or a component on it. The nearest object above the reference that knows the name decides.</summary>
    object? Reference(Type type, string path, Markup element, Markup place)
    {
        var steps = path.Split('/');
        // A bare # is the object that carries the component.
        var found = path.Length == 0 ? new List<Markup> { place } : [];
        // Searches the carrying object and all below it, then the object above, and so on; the
        // first level with any match settles it, even if there are several. Being open, the scope
        // shows its inside even when it was included.
        for (var scope = place; found.Count == 0 && scope is not null; scope = parents.GetValueOrDefault(scope))
            Collect(scope, steps[0], found, isOpen: true);
        // A step may lie at any depth below the match: #panel/label also finds a label two levels
        // down. It starts from the match's children, so naming an included object first is the way
        // to reach into it.
        foreach (var step in steps.Skip(1))
        {
            var inside = new List<Markup>();
            foreach (var child in found.SelectMany(match => match.Children))
                Collect(child, step, inside, isOpen: false);
            found = inside;
        }

        // Two matches are a fault rather than a choice of the first.
        if (found.Count != 1)
        {
            Report(element, found.Count == 0 ? $"no object #{path}" : $"#{path} names {found.Count} objects");
            return null;
        }
        var node = nodes[found[0]];
        if (type.IsInstanceOfType(node))
            return node;
        if (node.Get(type) is { } component)
            return component;
        Report(element, $"#{path} carries no {type.Name}");
        return null;
    }

    /// <summary>Names inside an included object count only when the search starts there.</summary>
    static void Collect(Markup element, string name, List<Markup> found, bool isOpen)
    {
        // Components may have a name attribute too, but only objects and scenes are searched.
        if (element.Name is not ("object" or "scene"))
            return;
        if (element["name"] == name)
            found.Add(element);
        // The search goes on below a match, so equal names inside each other count as two.
        if (!element.IsIncluded || isOpen)
            foreach (var child in element.Children)
                Collect(child, name, found, isOpen: false);
    }

    void Report(Markup element, string text) => report(new(element.File, element.Line, text));
}
