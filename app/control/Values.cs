using System.Collections;
using System.Globalization;
using System.Reflection;
using Tomoshibi.Engine;

namespace Tomoshibi.App.Control;

/// <summary>
/// Reads what no text on the screen tells: "BattleUI.m_Combo" begins at a component that is there, "SVO.battle_quest.quest_id" at a class
/// of the game. A number takes an entry of a list, a key one of a dictionary.
/// </summary>
static class Values
{
    const BindingFlags Public = BindingFlags.Public | BindingFlags.FlattenHierarchy;

    /// <summary>
    /// Numbers, texts and flags as they are, enumerations by name, lists by their count,
    /// anything else by its class; null is null, and so is what was destroyed.
    /// </summary>
    public static object? Read(string path, string? below)
    {
        var names = path.Split('.');
        var value = Begin(names[0], below);
        foreach (var name in names.Skip(1))
            if (value is not null)
                value = Next(value, name);
        return value switch
        {
            null or string => value,
            EngineObject one => one == null ? null : one.GetType().Name,
            Enum => value.ToString(),
            IConvertible => value,
            ICollection list => list.Count,
            _ => value.GetType().Name,
        };
    }

    static object Begin(string name, string? below)
    {
        if (below is not null && name == nameof(Node))
            return Finder.Shown(below);
        foreach (var node in below is null ? Finder.Shown() : Finder.Below(Finder.Shown(below)))
            foreach (var component in node.Components)
                for (var type = component.GetType(); type is not null; type = type.BaseType)
                    if (type.Name == name)
                        return component;
        return (below is null ? typeof(World).Assembly.GetType("Tomoshibi." + name) : null) ?? throw new ArgumentException($"no {name} is there");
    }

    static object? Next(object value, string name)
    {
        if (value is IList list && int.TryParse(name, NumberStyles.None, CultureInfo.InvariantCulture, out var index))
            return index < list.Count ? list[index] : null;
        if (value is IDictionary known && known.Contains(name))
            return known[name];
        var (type, kind) = value is Type owner
            ? (owner, Public | BindingFlags.Static)
            : (value.GetType(), Public | BindingFlags.Static | BindingFlags.Instance);
        return type.GetProperty(name, kind) is { } property ? property.GetValue(value)
            : type.GetField(name, kind) is { } field ? field.GetValue(value)
            : throw new ArgumentException($"{type.Name} has no public {name}");
    }
}
