/*
 * Works out by reflection which fields and properties of a type can be filled from markup or
 * carried over to a copy, and keeps the answer per type. Of builds a Shape on first use: the
 * constructor walks the classes from the base down, and MembersOf picks what counts at each level.
 * TreeBuilder and TreeCopy then go through Members in order, while Find serves names written in a
 * file. IsPlain and IsRecord tell values that can be shared from those taken apart member by
 * member.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>What a template can set on a class: marked fields of a component, every property of the engine's own ones, all fields of a record.</summary>
sealed class Shape
{
    /// <summary>
    /// DeclaredOnly gives one class at a time; private fields of a base class would not show up
    /// when asking the derived type.
    /// </summary>
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, Shape> shapes = new();
    /// <summary>
    /// IsPlain calls itself for the fields of a struct while an entry is being made; that ends,
    /// since a struct cannot contain itself and primitives are answered first.
    /// </summary>
    static readonly ConcurrentDictionary<Type, bool> plain = new();

    readonly Dictionary<string, Member> byName = new(StringComparer.Ordinal);

    Shape(Type type)
    {
        // For C derived from B derived from A, C is pushed first and A last, so the loop below
        // meets A, B, C.
        var lineage = new Stack<Type>();
        for (var level = type; level is not null && level != typeof(object)
            && level != typeof(ValueType) && level != typeof(EngineObject); level = level.BaseType)
            lineage.Push(level);
        // Bases come first and members in the order in which they are declared, so that a range is set before the value inside it.
        foreach (var level in lineage)
            foreach (var member in MembersOf(level, isRecord: !type.IsAssignableTo(typeof(EngineObject))))
            {
                // A name declared again further down replaces the base's member and takes its
                // place at the end, so Members and byName hold each name once and it is set once.
                if (byName.Remove(member.Name, out var hidden))
                    Members.Remove(hidden);
                Members.Add(member);
                byName[member.Name] = member;
            }
    }

    public List<Member> Members { get; } = [];

    public static Shape Of(Type type) => shapes.GetOrAdd(type, static type => new(type));

    /// <summary>By the name in the code; a property's may begin with a small letter.</summary>
    public Member? Find(string name) =>
        byName.TryGetValue(name, out var member)
        || (name.Length > 0 && byName.TryGetValue(char.ToUpperInvariant(name[0]) + name[1..], out member)) ? member : null;

    /// <summary>Values that a copy can share: numbers, texts, and assets such as textures.</summary>
    public static bool IsPlain(Type type) => plain.GetOrAdd(type, static type =>
        type.IsPrimitive || type.IsEnum || type == typeof(string) || type == typeof(decimal)
        || (type.IsValueType
            ? type.GetFields(Own).All(field => IsPlain(field.FieldType))
            : !type.IsInterface && !type.IsArray && !type.IsAssignableTo(typeof(EngineObject)) && !type.IsAssignableTo(typeof(IList)) && !IsRecord(type)));

    /// <summary>A plain class whose fields are data.</summary>
    public static bool IsRecord(Type type) =>
        !type.IsPrimitive && !type.IsEnum && !type.IsArray && type != typeof(object)
        && !type.IsAssignableTo(typeof(EngineObject)) && !type.IsAssignableTo(typeof(IList)) && !type.IsAssignableTo(typeof(Delegate))
        && type.Assembly != typeof(object).Assembly && !AssetSource.IsAsset(type)
        && (type.IsValueType
            || (!type.IsAbstract && type.GetConstructor(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic, []) is not null));

    static IEnumerable<Member> MembersOf(Type type, bool isRecord)
    {
        var isEngine = type.Assembly == typeof(Shape).Assembly;
        foreach (var field in type.GetFields(Own))
        {
            // Records offer their writable fields unasked, private ones too; others need the
            // attribute. A name starting with '<' is the hidden field of an auto property: a class
            // leaves it out because the property itself follows below, a struct keeps it because
            // its settable properties are skipped.
            var wired = field.GetCustomAttribute<WiredAttribute>();
            if (CanHold(field.FieldType) && (!field.Name.StartsWith('<') || type.IsValueType) && (wired is not null || (isRecord && !field.IsInitOnly)))
                yield return new FieldMember(field);
        }
        foreach (var property in type.GetProperties(Own))
        {
            var wired = property.GetCustomAttribute<WiredAttribute>();
            if (property.GetMethod is not { } get || property.GetIndexParameters().Length > 0
                || !CanHold(property.PropertyType) || property.Name == nameof(EngineObject.Name))
                continue;
            if (wired is null && !((isEngine || isRecord) && get.IsPublic && property.SetMethod is null or { IsPublic: true }))
                continue;
            if (property.SetMethod is null)
            {
                // Without a setter nothing can be assigned, so only a property declared as exactly
                // a List counts.
                if (property.PropertyType.IsGenericType && property.PropertyType.GetGenericTypeDefinition() == typeof(List<>))
                    yield return new ListMember(property);
            }
            else if (type.IsValueType)
            {
                continue;
            }
            else
            {
                yield return (Member)Activator.CreateInstance(typeof(PropertyMember<,>).MakeGenericType(type, property.PropertyType), property)!;
            }
        }
    }

    /// <summary>
    /// Ref structs and pointers cannot travel as plain objects, as values do here.
    /// </summary>
    static bool CanHold(Type type) =>
        !type.IsAssignableTo(typeof(Delegate)) && !type.IsAssignableTo(typeof(IDictionary)) && !type.IsPointer && !type.IsByRefLike;
}
