using System.Collections;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>A field or property that a template can set.</summary>
abstract class Member(string name, Type type, MemberInfo source)
{
    public string Name { get; } = name;
    public Type Type { get; } = type;
    /// <summary>A template that leaves it empty is refused.</summary>
    public bool IsRequired { get; } = source.GetCustomAttribute<WiredAttribute>() is { Optional: false };
    public bool IsSortingLayer { get; } = source.IsDefined(typeof(SortingLayerAttribute));

    public abstract object? Get(object owner);
    public abstract void Set(object owner, object? value);
    public virtual void Copy(object from, object to, TreeCopy copy) => Set(to, copy.Of(Get(from)));
}

/// <summary>A field; one that a property of a value type stands on goes by the property's name.</summary>
sealed class FieldMember(FieldInfo field) : Member(field.Name.Split('<', '>') is [_, var property, _] ? property : field.Name, field.FieldType, field)
{
    public override object? Get(object owner) => field.GetValue(owner);
    public override void Set(object owner, object? value) => field.SetValue(owner, value);
}

/// <summary>A property; it is only set where the value differs, since setting may have effects.</summary>
sealed class PropertyMember<TOwner, TValue>(PropertyInfo property) : Member(property.Name, property.PropertyType, property) where TOwner : class
{
    readonly Func<TOwner, TValue> get = property.GetMethod!.CreateDelegate<Func<TOwner, TValue>>();
    readonly Action<TOwner, TValue> set = property.SetMethod!.CreateDelegate<Action<TOwner, TValue>>();
    readonly bool isPlain = Shape.IsPlain(property.PropertyType);

    public override object? Get(object owner) => get((TOwner)owner);
    public override void Set(object owner, object? value) => set((TOwner)owner, (TValue)value!);

    public override void Copy(object from, object to, TreeCopy copy)
    {
        var value = get((TOwner)from);
        if (!isPlain)
            value = (TValue)copy.Of(value)!;
        if (!EqualityComparer<TValue>.Default.Equals(value, get((TOwner)to)))
            set((TOwner)to, value);
    }
}

/// <summary>A list that its owner made and that is only filled.</summary>
sealed class ListMember(PropertyInfo property) : Member(property.Name, property.PropertyType, property)
{
    public override object? Get(object owner) => property.GetValue(owner);

    public override void Set(object owner, object? value)
    {
        var list = (IList)property.GetValue(owner)!;
        list.Clear();
        foreach (var item in (IList)value!)
            list.Add(item);
    }
}
