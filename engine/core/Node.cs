namespace Tomoshibi.Engine;

/// <summary>An object of the scene tree: its place, its rectangle and its components. x runs right, y up, z away from the viewer.</summary>
public sealed partial class Node : EngineObject
{
    readonly List<Node> children = [];
    readonly List<Component> components = [];
    bool active = true;
    bool activeInScene;

    /// <summary>While true (on itself or above), components are added but not woken.</summary>
    bool held;

    public Node(string name = "", Node? parent = null) : this(name, parent, false) { }

    internal Node(string name, Node? parent, bool held)
    {
        Name = name;
        this.held = held;
        Scene = Scenes.Active;
        if (parent != null)
        {
            Parent = parent;
            parent.children.Add(this);
            Scene = parent.Scene;
        }
        else
        {
            Scene.Tops.Add(this);
        }
        RefreshActive();
    }

    /// <summary>A new object whose components wake only at <see cref="Release"/>, when all their fields are filled.</summary>
    public static Node CreateHeld(string name, Node? parent = null) => new(name, parent, true);

    public Scene Scene { get; private set; }
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => children;
    public IReadOnlyList<Component> Components => components;
    /// <summary>For the walks of every frame, which make no garbage.</summary>
    internal List<Node> ChildList => children;
    internal List<Component> ComponentList => components;
    public Node Root => Parent is { } parent ? parent.Root : this;
    public string Path => Parent is { } parent ? $"{parent.Path}/{Name}" : Name;
    /// <summary>Decides which cameras see the object.</summary>
    public string Layer { get; set; } = "Default";

    /// <summary>The object's own switch.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value)
                return;
            active = value;
            RefreshActive();
        }
    }

    /// <summary>Active, and so is everything above it.</summary>
    public bool ActiveInScene => activeInScene;

    /// <summary>Place among its siblings; the last is drawn in front.</summary>
    public int SiblingIndex
    {
        get => Siblings.IndexOfSame(this);
        set
        {
            var siblings = Siblings;
            siblings.RemoveSame(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            OrderChanged();
        }
    }

    List<Node> Siblings => Parent is { } parent ? parent.children : Scene.Tops;

    public void MoveToFront() => SiblingIndex = int.MaxValue;
    public void MoveToBack() => SiblingIndex = 0;

    /// <summary>Hangs the object under another one, or at the top of its scene. Its place in the world stays, or its place in the parent.</summary>
    public void SetParent(Node? parent, bool keepWorldPlace = true)
    {
        if (ReferenceEquals(parent, Parent))
            return;
        for (var above = parent; above is not null; above = above.Parent)
            if (ReferenceEquals(above, this))
                throw new InvalidOperationException($"{Path} can't hang below itself");

        var position = Position;
        var rotation = Rotation;
        var scale = WorldScale;
        Siblings.RemoveSame(this);
        Parent = parent;
        Siblings.Add(this);
        if (parent is not null)
            MoveTo(parent.Scene);
        Moved();
        if (keepWorldPlace)
        {
            Rotation = rotation;
            WorldScale = scale;
            Position = position;
        }
        RefreshActive();
        Visit(static node =>
        {
            foreach (var component in node.components.ToArray())
                component.OnParentChanged();
        });
        OrderChanged();
    }

    public T Add<T>() where T : Component, new() => (T)Add(new T());

    public Component Add(Type type) => Add((Component)Activator.CreateInstance(type)!);

    Component Add(Component component)
    {
        component.Node = this;
        components.Add(component);
        if (!IsHeld)
            component.Refresh();
        return component;
    }

    /// <summary>Wakes the components of a held tree, parents first, in the order in which they were added.</summary>
    public void Release()
    {
        held = false;
        if (!IsHeld)
            RefreshActive(force: true);
    }

    bool IsHeld => held || Parent is { IsHeld: true };

    public T? Get<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found && !component.Destroyed)
                return found;
        return null;
    }

    public Component? Get(Type type) => components.Find(component => type.IsInstanceOfType(component) && !component.Destroyed);

    /// <summary>The component, added when it is missing.</summary>
    public T Ensure<T>() where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first of its kind on this object or below it, depth first.</summary>
    public T? GetInChildren<T>(bool withInactive = false) where T : class
    {
        if (!withInactive && !activeInScene)
            return null;
        if (Get<T>() is { } own)
            return own;
        foreach (var child in children)
            if (!child.Destroyed && child.GetInChildren<T>(withInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>Everything of a kind on this object and below it, depth first.</summary>
    public List<T> GetAll<T>(bool withInactive = false) where T : class
    {
        var found = new List<T>();
        Collect(found, withInactive);
        return found;
    }

    void Collect<T>(List<T> found, bool withInactive) where T : class
    {
        if (Destroyed || (!withInactive && !activeInScene))
            return;
        foreach (var component in components)
            if (component is T match && !component.Destroyed)
                found.Add(match);
        foreach (var child in children)
            child.Collect(found, withInactive);
    }

    public T? GetInParents<T>() where T : class
    {
        for (var node = this; node is not null; node = node.Parent)
            if (node.Get<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>A direct child by name, or a deeper one by a path with slashes.</summary>
    public Node? Find(string path)
    {
        var node = this;
        foreach (var name in path.Split('/'))
        {
            node = node.children.Find(child => child.Name == name && !child.Destroyed);
            if (node is null)
                return null;
        }
        return node;
    }

    /// <summary>The first active object of that name in any scene.</summary>
    public static Node? FindAnywhere(string name)
    {
        foreach (var scene in Scenes.Loaded.Append(Scenes.Resident))
            foreach (var top in scene.Tops)
                if (top.FindBelow(name) is { } found)
                    return found;
        return null;
    }

    Node? FindBelow(string name)
    {
        if (Destroyed || !activeInScene)
            return null;
        if (Name == name)
            return this;
        foreach (var child in children)
            if (child.FindBelow(name) is { } found)
                return found;
        return null;
    }

    /// <summary>Calls a method by name with one text on the components that have it. False when none has.</summary>
    public bool Send(string method, string argument)
    {
        var reached = false;
        foreach (var component in components.ToArray())
        {
            const System.Reflection.BindingFlags Any = System.Reflection.BindingFlags.Instance
                | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic;
            if (component.GetType().GetMethod(method, Any, [typeof(string)]) is not { } target)
                continue;
            reached = true;
            target.Invoke(component, [argument]);
        }
        return reached;
    }

    /// <summary>Calls the action on this object and on everything below it, depth first.</summary>
    public void Visit(Action<Node> action)
    {
        action(this);
        for (var i = 0; i < children.Count; i++)
            children[i].Visit(action);
    }

    /// <summary>Copies a template or a live object under a parent. Without keeping the place, position, turn and scale become the parent's own.</summary>
    public static Node Copy(Node source, Node? parent = null, bool keepPlace = true) => Templates.Copy(source, parent, keepPlace);

    internal void MoveTo(Scene scene)
    {
        if (ReferenceEquals(Scene, scene))
            return;
        if (Parent is null)
        {
            Scene.Tops.RemoveSame(this);
            scene.Tops.Add(this);
        }
        Visit(node => node.Scene = scene);
    }

    internal void Forget(Component component) => components.RemoveSame(component);

    /// <summary>Hooks of this object, then of what still hangs below it, then the end.</summary>
    internal void End()
    {
        if (ended)
            return;
        ended = true;
        foreach (var component in components.ToArray())
            component.End();
        while (children.Count > 0)
        {
            var last = children[^1];
            if (last.ended)
                children.RemoveSame(last);
            else
                last.End();
        }
        Destroyed = true;
        Siblings.RemoveSame(this);
        OrderChanged();
    }

    bool ended;

    void RefreshActive(bool force = false)
    {
        var now = active && !ended && (Parent is null || Parent.activeInScene);
        var changed = now != activeInScene;
        activeInScene = now;
        if (changed)
            OrderChanged();
        if (IsHeld || !(changed || force))
            return;

        foreach (var component in components.ToArray())
        {
            component.Refresh();
            if (activeInScene || !changed)
                continue;
            Routines.StopAll(component);
            component.OnHidden();
        }
        foreach (var child in children.ToArray())
            child.RefreshActive(force);
    }

    /// <summary>What is drawn, or its order, is no longer what it was.</summary>
    void OrderChanged() => Display.TreeChanged();
}
