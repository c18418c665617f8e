/*
 * Converts the text of an attribute into a value of the type asked for. Read tries the types one
 * after another and falls back to a class's own implicit conversion from string; vectors and the
 * like go through Floats, other numbers through Number. Numbers are read with the invariant
 * culture, so the system's language does not change them. Text that does not fit gives null, not
 * an exception, in Floats and Number.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Tomoshibi.Engine;

/// <summary>Reads numbers, vectors, colours, enumerations and texts as screen files write them.</summary>
public static class PlainValue
{
    /// <summary>Null when the text is no such value; <paramref name="isKnown"/> tells whether the type is one of these.</summary>
    public static object? Read(Type type, string text, out bool isKnown)
    {
        // Null with isKnown true means that the text is bad; only a type that passes every test
        // below gets false.
        isKnown = true;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type == typeof(string))
            return text;
        // Case is ignored only for enumerations of this assembly. TryParse also takes bare
        // numbers, so undefined ones are refused, except for flags, whose combinations need not be
        // defined themselves.
        if (type.IsEnum)
            return Enum.TryParse(type, text, ignoreCase: type.Assembly == typeof(PlainValue).Assembly, out var named)
                && (Enum.IsDefined(type, named) || type.IsDefined(typeof(FlagsAttribute), false)) ? named : null;
        if (type == typeof(bool))
            return text switch { "true" => true, "false" => false, _ => null };
        if (type == typeof(char))
            return text.Length == 1 ? text[0] : null;
        if (type == typeof(Color))
            return Color.TryParse(text, out var color) ? color : null;
        if (type == typeof(Vector2))
            return Floats(text, 2) is { } v ? new Vector2(v[0], v[1]) : null;
        if (type == typeof(Vector3))
            return Floats(text, 3) is { } v ? new Vector3(v[0], v[1], v[2]) : null;
        if (type == typeof(Vector4))
            return Floats(text, 4) is { } v ? new Vector4(v[0], v[1], v[2], v[3]) : null;
        if (type == typeof(Rect))
            return Floats(text, 4) is { } v ? new Rect(v[0], v[1], v[2], v[3]) : null;
        if (type == typeof(Quaternion))
            return Floats(text, 3) is { } v ? Angles.ToRotation(new(v[0], v[1], v[2])) : null;
        if (type == typeof(Font))
            return text is "Bold" or "Medium" ? Font.Find(text) : null;
        if (type == typeof(DropdownOption))
            return new DropdownOption { Text = text };
        // Types bool and char are primitive too and have to be dealt with above, or Number would
        // convert them by looser rules.
        if (type.IsPrimitive)
            return Number(type, text);
        if (FromText(type) is { } convert)
            return convert.Invoke(null, [text]);
        isKnown = false;
        return null;
    }

    /// <summary>Values that have commas of their own.</summary>
    public static bool HasCommas(Type type) => type == typeof(string) || type == typeof(Vector2) || type == typeof(Vector3)
        || type == typeof(Vector4) || type == typeof(Rect) || type == typeof(Quaternion) || FromText(type) is not null;

    /// <summary>The class's own way to be made from a text.</summary>
    static MethodInfo? FromText(Type type) => type.IsClass ? type.GetMethod("op_Implicit", [typeof(string)]) : null;

    /// <summary>That many numbers; a single one counts for all.</summary>
    public static float[]? Floats(string text, int count)
    {
        var parts = text.Split(',');
        if (parts.Length != count && parts.Length != 1)
            return null;
        var numbers = new float[count];
        // For a count of 3, "2" gives 2, 2, 2 and "1,2" gives null. Spaces around a number are
        // allowed, but NaN and infinity parse as floats and are refused here.
        for (var i = 0; i < count; i++)
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i])
                || !float.IsFinite(numbers[i]))
                return null;
        return numbers;
    }

    static object? Number(Type type, string text)
    {
        try
        {
            if (type == typeof(float) || type == typeof(double))
                return double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && double.IsFinite(number)
                    ? Convert.ChangeType(number, type, CultureInfo.InvariantCulture) : null;
            // Whole numbers must fit their type: "1.5" for an int and "300" for a byte both throw
            // and so end as null.
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception exception) when (exception is FormatException or OverflowException)
        {
            return null;
        }
    }
}
