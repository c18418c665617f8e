/*
 * Reads objects from small XML files and keeps each result under its path in one dictionary, which
 * Find and Define share. Find answers from there if it can; otherwise it loads the file and hands
 * its root element to the caller's reader. The attribute helpers serve such readers: a bad value
 * throws an XmlException with the element's place, which Find logs and turns into null.
 */
using System.Xml.Linq;

namespace Tomoshibi.Engine;

/// <summary>Finds state machines and effects by name: small XML files in the content folder, or in the sources that it was built from.</summary>
static class MotionFiles
{
    static readonly Dictionary<string, object?> known = [];

    /// <summary>Read once; a missing or broken file is logged, once too, and null.</summary>
    internal static T? Find<T>(string folder, string name, Func<XElement, T> read) where T : class
    {
        if (name == "")
            return null;
        var path = $"{folder}/{name}.xml";
        if (known.TryGetValue(path, out var found))
            return (T?)found;
        // Null goes in before the attempt, so a missing or broken file leaves it there, and later
        // calls neither touch the disk nor log again.
        known[path] = null;
        try
        {
            if (FullPath(path) is not { } file)
            {
                Log.Warning($"{path} is missing");
                return null;
            }
            var made = read(XDocument.Load(file, LoadOptions.SetLineInfo).Root!);
            known[path] = made;
            return made;
        }
        catch (Exception exception) when (exception is System.Xml.XmlException or FormatException or IOException)
        {
            Log.Error(path, exception);
            return null;
        }
    }

    /// <summary>
    /// Uses the same key as Find, which then returns this object without looking for a file.
    /// </summary>
    internal static void Define(string folder, string name, object made) => known[$"{folder}/{name}.xml"] = made;

    static string? FullPath(string path)
    {
        var packed = Path.Combine(Resources.Folder, path);
        return File.Exists(packed) ? packed : Resources.InProject(path);
    }

    internal static System.Xml.XmlException Fault(System.Xml.IXmlLineInfo element, string text) =>
        new(text + ".", null, element.LineNumber, element.LinePosition);

    internal static string Text(this XElement element, string attribute, string otherwise = "") => (string?)element.Attribute(attribute) ?? otherwise;

    /// <summary>
    /// An absent attribute gives the fallback, but an unreadable one throws: rate="fast" is a
    /// fault, not 0.
    /// </summary>
    internal static float Number(this XElement element, string attribute, float otherwise = 0f) =>
        element.Attribute(attribute) is not { } found ? otherwise
        : float.TryParse(found.Value, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number
        : throw Fault(element, $"{attribute}=\"{found.Value}\" is no number");

    internal static bool Flag(this XElement element, string attribute) => element.Text(attribute) switch
    {
        "" or "false" => false,
        "true" => true,
        var other => throw Fault(element, $"{attribute}=\"{other}\" is neither true nor false"),
    };
}
