/*
 * Calls one frame method on the components whose class takes part in it, in a fixed order. Add
 * only queues a component; the next Run merges and sorts the queue, then calls Start on those not
 * yet started before their step. Remove leaves a null in the running list, so the loop's indexes
 * stay valid when a step removes components.
 */
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>The components that take part in one frame step, in the order of their class and creation.</summary>
sealed class StepList(string method, Action<Component> step)
{
    /// <summary>
    /// The lower order goes first, so -5 runs before 0; on a tie the lower Number decides, since
    /// Sort alone doesn't keep equal items in place.
    /// </summary>
    static readonly Comparison<Component> order = (left, right) =>
        OrderOf(left) is var a && OrderOf(right) is var b && a != b ? a.CompareTo(b) : left.Number.CompareTo(right.Number);
    static readonly Dictionary<Type, int> orders = [];

    readonly Dictionary<Type, bool> takesPart = [];
    readonly List<Component?> running = [];
    readonly List<Component> arriving = [];

    internal void Add(Component component)
    {
        if (TakesPart(component.GetType()))
            arriving.Add(component);
    }

    internal void Remove(Component component)
    {
        if (!TakesPart(component.GetType()))
            return;
        if (arriving.IndexOfSame(component) is >= 0 and var waiting)
            arriving.RemoveAt(waiting);
        else if (running.IndexOfSame(component) is >= 0 and var index)
            running[index] = null;
    }

    internal void Run()
    {
        if (arriving.Count > 0)
        {
            // Nulls must go before the sort, because the comparison reads the components.
            running.RemoveAll(static component => component is null);
            running.AddRange(arriving);
            arriving.Clear();
            running.Sort(order!);
        }

        for (var i = 0; i < running.Count; i++)
        {
            if (running[i] is not { } component)
                continue;
            try
            {
                if (!component.Started)
                {
                    // Set before the call, so a Start that throws isn't repeated; only this Run's
                    // step is skipped with it.
                    component.Started = true;
                    component.Start();
                    if (running[i] is null)
                        continue;
                }
                step(component);
            }
            catch (Exception exception)
            {
                Frame.Fail(component, method, exception);
            }
        }
    }

    static int OrderOf(Component component)
    {
        var type = component.GetType();
        if (!orders.TryGetValue(type, out var order))
            orders[type] = order = type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0;
        return order;
    }

    bool TakesPart(Type type)
    {
        if (takesPart.TryGetValue(type, out var known))
            return known;
        var overrides = type.GetMethod(method, BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
        // A class that overrides Start but not Update still joins the Update list, because Run is
        // what calls its Start.
        var starts = method == nameof(Component.Update)
            && type.GetMethod(nameof(Component.Start),
                BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public)!.DeclaringType != typeof(Component);
        return takesPart[type] = overrides || starts;
    }
}
