/*
 * Binds a member path such as "Image.Color.A" to one object and moves that member through a common
 * Vector4, or through text for what can't glide. Of finds the member by reflection and picks the
 * slot: NumberSlot for numbers, vectors and colours, ThingSlot for the rest. Set then writes whole
 * values and Add lays a changeable amount over what is there. Both remember what they last gave
 * and skip a repeat.
 */
using System.Numerics;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>A field or property that a state machine moves, on one object.</summary>
abstract class MachineSlot
{
    const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    Vector4? written;
    string? writtenText;
    /// <summary>
    /// The share of the present value that came from Add.
    /// </summary>
    Vector4 added;

    /// <summary>What the object had before anything moved it.</summary>
    internal Vector4 Original { get; private set; }

    protected abstract Vector4 Read();
    protected abstract void Write(Vector4 value);
    /// <summary>Values that don't glide, such as texts and pictures.</summary>
    internal virtual bool GoesByText => false;
    protected virtual void Write(string text) { }

    /// <summary>Written only when it changes, so what stands still leaves the field to others.</summary>
    internal void Set(Vector4 value, string text)
    {
        if (GoesByText)
        {
            if (writtenText == text)
                return;
            writtenText = text;
            Write(text);
            return;
        }
        // Compares with this slot's last write, not with the object, so a change made by others
        // stays until the value differs or Forget is called.
        if (written == value)
            return;
        written = value;
        Write(value);
    }

    internal void Add(Vector4 value)
    {
        if (value == added)
            return;
        var now = Read();
        // Takes the earlier amount out before putting the new one in: 10 with Add 2 is 12, then
        // Add 5 makes 15, and Add 0 returns to 10.
        Write(now - added + value);
        added = value;
    }

    /// <summary>The next value is written in any case.</summary>
    internal void Forget()
    {
        written = null;
        writtenText = null;
    }

    /// <summary>"Alpha" is the object's own, "Image.Color.A" belongs to a component. Null when the object has no such member.</summary>
    internal static MachineSlot? Of(Node node, string member)
    {
        var names = member.Split('.');
        object owner = node;
        var next = 0;
        // The node's own members win over a component of the same name.
        if (MemberOf(typeof(Node), names[0]) is null)
        {
            // Comes before the search, which sees only what is in Components by then.
            if (names[0] == nameof(CanvasGroup))
                _ = node.Ensure<CanvasGroup>();
            var component = node.Components.FirstOrDefault(component => IsNamed(component.GetType(), names[0]));
            if (component is null || names.Length < 2)
                return null;
            owner = component;
            next = 1;
        }
        if (MemberOf(owner.GetType(), names[next]) is not { } found)
            return null;
        var type = found is PropertyInfo property ? property.PropertyType : ((FieldInfo)found).FieldType;
        // The remainder folds RGBA onto XYZW, so "A" is 7 % 4 = 3, like "W". A letter that isn't
        // found stays -1 and means the whole member.
        var part = next + 1 < names.Length ? "XYZWRGBA".IndexOf(names[next + 1], StringComparison.Ordinal) % 4 : -1;
        // Single numbers fill all four places and are read back from X. Whole numbers drop their
        // fraction, so 2.9 writes 2, and a bool is true from 0.5.
        MachineSlot slot = type == typeof(float) ? new NumberSlot<float>(owner, found, part, static v => new(v), static v => v.X)
            : type == typeof(int) ? new NumberSlot<int>(owner, found, part, static v => new(v), static v => (int)v.X)
            : type == typeof(bool) ? new NumberSlot<bool>(owner, found, part, static v => new(v ? 1f : 0f), static v => v.X >= 0.5f)
            : type == typeof(Vector2) ? new NumberSlot<Vector2>(owner, found, part, static v => new(v, 0f, 0f), static v => new(v.X, v.Y))
            : type == typeof(Vector3) ? new NumberSlot<Vector3>(owner, found, part, static v => new(v, 0f), static v => new(v.X, v.Y, v.Z))
            : type == typeof(Vector4) ? new NumberSlot<Vector4>(owner, found, part, static v => v, static v => v)
            : type == typeof(Color) ? new NumberSlot<Color>(owner, found, part, static v => new(v.R, v.G, v.B, v.A), static v => new(v.X, v.Y, v.Z, v.W))
            : new ThingSlot(owner, found, type);
        // Must be read before the slot is handed out and can write. Text slots keep a zero
        // Original.
        if (!slot.GoesByText)
            slot.Original = slot.Read();
        return slot;
    }

    /// <summary>
    /// Climbs the base types, so a base class's name also finds a component derived from it.
    /// </summary>
    static bool IsNamed(Type? type, string name) => type is not null && (type.Name == name || IsNamed(type.BaseType, name));

    static MemberInfo? MemberOf(Type? type, string name)
    {
        for (; type is not null && type != typeof(object); type = type.BaseType)
        {
            // Looking at one type at a time reaches private members of base types and lets the
            // nearest declaration win. A property without a setter is passed over and the search
            // goes on.
            if (type.GetProperty(name, Any | BindingFlags.DeclaredOnly) is { CanRead: true, CanWrite: true } property)
                return property;
            if (type.GetField(name, Any | BindingFlags.DeclaredOnly) is { } field)
                return field;
        }
        return null;
    }

    sealed class NumberSlot<T> : MachineSlot where T : struct
    {
        readonly Func<T> get;
        readonly Action<T> set;
        readonly int part;
        readonly Func<T, Vector4> spread;
        readonly Func<Vector4, T> gather;

        internal NumberSlot(object owner, MemberInfo member, int part, Func<T, Vector4> spread, Func<Vector4, T> gather)
        {
            (this.part, this.spread, this.gather) = (part, spread, gather);
            if (member is PropertyInfo property)
            {
                // Delegates bound to the owner spare the reflection call on each access, but need
                // T to be exactly the property's type.
                get = property.GetMethod!.CreateDelegate<Func<T>>(owner);
                set = property.SetMethod!.CreateDelegate<Action<T>>(owner);
            }
            else
            {
                var field = (FieldInfo)member;
                get = () => (T)field.GetValue(owner)!;
                set = value => field.SetValue(owner, value);
            }
        }

        /// <summary>
        /// A single part is spread over all four places, as a plain float is, so callers can use X
        /// for both.
        /// </summary>
        protected override Vector4 Read() => part < 0 ? spread(get()) : new(spread(get())[part]);

        protected override void Write(Vector4 value)
        {
            if (part >= 0)
            {
                // Reads the whole value first so that the other parts survive: writing 0.5 to
                // "Color.A" leaves R, G and B as they are.
                var whole = spread(get());
                whole[part] = value.X;
                value = whole;
            }
            set(gather(value));
        }
    }

    /// <summary>Texts, names of an enumeration, and assets by their path.</summary>
    sealed class ThingSlot(object owner, MemberInfo member, Type type) : MachineSlot
    {
        /// <summary>
        /// Keeps each parsed or loaded thing by its text, even a null result, so a text is resolved
        /// once per slot.
        /// </summary>
        readonly Dictionary<string, object?> things = [];

        internal override bool GoesByText => true;
        /// <summary>
        /// With nothing to read and an empty Write for numbers, Add leaves such a member alone.
        /// </summary>
        protected override Vector4 Read() => default;
        protected override void Write(Vector4 value) { }

        protected override void Write(string text)
        {
            // Enum.Parse heeds upper and lower case and throws on an unknown name, before anything
            // is stored. Load is generic, so it is closed over the member's type at run time.
            if (!things.TryGetValue(text, out var thing))
                things[text] = thing = type == typeof(string) ? text
                    : type.IsEnum ? Enum.Parse(type, text)
                    : typeof(Resources).GetMethod(nameof(Resources.Load))!.MakeGenericMethod(type).Invoke(null, [text]);
            if (member is PropertyInfo property)
                property.SetValue(owner, thing);
            else
                ((FieldInfo)member).SetValue(owner, thing);
        }
    }
}
