/*
 * Turns decoded JSON dictionaries into typed records by reflection. Read and Fill ask PlanOf for
 * the type's plan, which is kept in the shared plans table after the first use. PlanOf chooses
 * between the constructor and the members and takes a reader for each from ReaderOf. Nested
 * records call Read again only when an answer is read, not while the plan is built, so a type may
 * refer to itself. A member type that no answer can hold is thrown at the first use of the record
 * type.
 */
using System.Collections;
using System.Collections.Concurrent;
using System.Reflection;

namespace Tomoshibi;

/// <summary>
/// Fills records from decoded JSON by name and type: the members marked <see cref="AnsweredAttribute"/>, or the parameters of a record that can only
/// be constructed whole. Values read as <see cref="DictionaryUtil"/> reads them: what is missing becomes the type's own nothing, also where the record
/// had a value, and what does not read as the type is thrown. All other members stay as they are.
/// </summary>
public static class AnswerReader
{
    delegate object? Reader(Dictionary<string, object?> data, string key);

    /// <summary>
    /// Set does nothing for a constructor parameter, whose value goes in by position instead.
    /// </summary>
    sealed record Member(string Key, Reader Read, Action<object, object?> Set);

    /// <summary>
    /// With a constructor, Members stand in the order of its parameters, because Read passes their
    /// values by position.
    /// </summary>
    sealed record Plan(ConstructorInfo? Constructor, Member[] Members);

    static readonly ConcurrentDictionary<Type, Plan> plans = new();

    /// <summary>
    /// Looked up by exact type before any other rule. An enum's underlying type must have an entry
    /// here too. Readers of value types are lambdas because a method group that returns one doesn't
    /// convert to a delegate returning object.
    /// </summary>
    static readonly Dictionary<Type, Reader> values = new()
    {
        [typeof(string)] = DictionaryUtil.GetString,
        [typeof(int)] = static (data, key) => DictionaryUtil.GetInt(data, key),
        [typeof(uint)] = static (data, key) => DictionaryUtil.GetUInt(data, key),
        [typeof(long)] = static (data, key) => DictionaryUtil.GetLong(data, key),
        [typeof(ulong)] = static (data, key) => DictionaryUtil.GetULong(data, key),
        [typeof(float)] = static (data, key) => DictionaryUtil.GetFloat(data, key),
        [typeof(double)] = static (data, key) => DictionaryUtil.GetDouble(data, key),
        [typeof(bool)] = static (data, key) => DictionaryUtil.GetBool(data, key),
        [typeof(DateTime)] = static (data, key) => DictionaryUtil.GetDateTimeAddMilliseconds(data, key),
        [typeof(Dictionary<string, object?>)] = DictionaryUtil.GetDictionary,
        [typeof(List<string>)] = DictionaryUtil.GetListString,
        [typeof(List<int>)] = DictionaryUtil.GetListInt,
        [typeof(List<uint>)] = DictionaryUtil.GetListUInt,
        [typeof(List<long>)] = DictionaryUtil.GetListLong,
        [typeof(List<ulong>)] = DictionaryUtil.GetListULong,
        [typeof(List<float>)] = DictionaryUtil.GetListFloat,
        [typeof(List<double>)] = DictionaryUtil.GetListDouble,
        [typeof(List<bool>)] = DictionaryUtil.GetListBool,
        [typeof(List<Dictionary<string, object?>>)] = static (data, key) => DictionaryUtil.GetObjects(data, key).ToList(),
    };

    public static T Read<T>(Dictionary<string, object?> data) => (T)Read(typeof(T), data);

    /// <summary>The records of a list; what is none is left out.</summary>
    public static List<T> ReadList<T>(Dictionary<string, object?> data, string key) => [.. DictionaryUtil.GetObjects(data, key).Select(Read<T>)];

    /// <summary>Renews a record that others hold.</summary>
    public static void Fill(object record, Dictionary<string, object?> data)
    {
        // Renews only types with a parameterless constructor and structs; the setters of other
        // plans do nothing.
        foreach (var member in PlanOf(record.GetType()).Members)
            member.Set(record, member.Read(data, member.Key));
    }

    public static object Read(Type type, Dictionary<string, object?> data)
    {
        var plan = PlanOf(type);
        // An exception from the constructor reaches the caller as itself, not inside a
        // TargetInvocationException.
        if (plan.Constructor is { } constructor)
            return constructor.Invoke(BindingFlags.DoNotWrapExceptions, null, Array.ConvertAll(plan.Members, member => member.Read(data, member.Key)), null);
        // Accepts a non-public constructor, as the check in PlanOf does. Held as object, a struct
        // stays in one box, which Fill changes and the caller unboxes.
        var record = Activator.CreateInstance(type, true)!;
        Fill(record, data);
        return record;
    }

    static Plan PlanOf(Type type) => plans.GetOrAdd(type, static type =>
    {
        const BindingFlags Anywhere = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        if (!type.IsValueType && type.GetConstructor(Anywhere, []) is null)
        {
            // Throws unless there is exactly one public constructor; the copy constructor of a
            // record isn't public and doesn't count.
            var constructor = type.GetConstructors().Single();
            return new(constructor, Array.ConvertAll(constructor.GetParameters(), static parameter => new Member(
                NameOf(parameter, parameter.Name!),
                ReaderOf(parameter.ParameterType, () => new NullabilityInfoContext().Create(parameter)), static (_, _) => { })));
        }

        var all = type.IsDefined(typeof(AnsweredAttribute));
        // A mark on the field itself admits private and readonly ones; a mark on the class admits
        // just those that are public and writable.
        var fields = type.GetFields(Anywhere).Where(field => IsAnswered(field, field is { IsPublic: true, IsInitOnly: false }))
            .Select(static field =>
                new Member(NameOf(field, field.Name), ReaderOf(field.FieldType, () => new NullabilityInfoContext().Create(field)), field.SetValue));
        // Under a mark on the class the getter must be public, but the setter may be private or
        // init.
        var properties = type.GetProperties(Anywhere).Where(property => IsAnswered(property, property is { CanWrite: true, GetMethod.IsPublic: true }))
            .Select(static property => new Member(NameOf(property, property.Name),
                ReaderOf(property.PropertyType, () => new NullabilityInfoContext().Create(property)), SetterOf(property)));
        Member[] members = [.. fields, .. properties];
        // Throwing inside GetOrAdd stores no plan, so the next use of the type throws again.
        return members.Length > 0 ? new(null, members) : throw new NotSupportedException($"{type.Name} has no member that an answer fills");

        bool IsAnswered(MemberInfo member, bool isOpen) => member.IsDefined(typeof(AnsweredAttribute)) || all && isOpen;
    });

    static string NameOf(ICustomAttributeProvider member, string name) =>
        member.GetCustomAttributes(typeof(AnsweredAttribute), false) is [AnsweredAttribute { Name: { } other }] ? other : name;

    static Action<object, object?> SetterOf(PropertyInfo property)
    {
        var setter = MethodInvoker.Create(property.SetMethod
            ?? throw new NotSupportedException($"{property.DeclaringType?.Name}.{property.Name} can't be set"));
        return (record, value) => setter.Invoke(record, value);
    }

    /// <summary>
    /// Nullability comes as a function because just the last case, a nested record, needs it.
    /// </summary>
    static Reader ReaderOf(Type type, Func<NullabilityInfo> nullability)
    {
        if (values.TryGetValue(type, out var reader))
            return reader;
        // The number is converted without asking whether the enum names it: 7 becomes (E)7 even if
        // E has no such member. A name as text doesn't parse and is thrown.
        if (type.IsEnum)
        {
            var number = values[type.GetEnumUnderlyingType()];
            return (data, key) => Enum.ToObject(type, number(data, key)!);
        }
        if (type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>))
        {
            var element = type.GetGenericArguments()[0];
            // An element type with its own public ReadList decides by itself how its lists are
            // read.
            if (element.GetMethod(nameof(IAnsweredInLists<object>.ReadList)) is { } own)
                return own.CreateDelegate<Reader>();
            // A missing list becomes an empty one, and entries that are no objects are dropped.
            return (data, key) =>
            {
                var list = (IList)Activator.CreateInstance(type)!;
                foreach (var entry in DictionaryUtil.GetObjects(data, key))
                    list.Add(Read(element, entry));
                return list;
            };
        }
        // Stops system types without an entry in values, such as int? or int[], from being taken
        // for records.
        if (type.Assembly != typeof(AnswerReader).Assembly && type.Namespace?.StartsWith(nameof(System), StringComparison.Ordinal) == true)
            throw new NotSupportedException($"No answer has a {type}");
        // Without an object under the key, a member declared Foo? becomes null, and one declared
        // Foo becomes a record read from an empty dictionary. A member of its own record's type
        // must therefore be nullable, or reading would recurse without end.
        var mayBeNull = nullability().WriteState == NullabilityState.Nullable;
        return (data, key) => DictionaryUtil.GetDictionary(data, key) is { } entry ? Read(type, entry) : mayBeNull ? null : Read(type, []);
    }
}
