namespace Tomoshibi.Engine;

/// <summary>Active components of one kind. Coming and going costs nothing, the order is free.</summary>
sealed class Roster<T> where T : Component
{
    internal readonly List<T> Members = [];

    internal void Add(T component)
    {
        component.Slot = Members.Count;
        Members.Add(component);
    }

    internal void Remove(T component)
    {
        if (component.Slot < 0)
            return;
        var last = Members[^1];
        Members[component.Slot] = last;
        last.Slot = component.Slot;
        Members.RemoveAt(Members.Count - 1);
        component.Slot = -1;
    }
}
