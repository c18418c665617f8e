using System.Xml;

namespace Tomoshibi.Engine;

/// <summary>An element of a screen file with its place in it. Includes are already taken in.</summary>
sealed class Markup(string name, string file, int line)
{
    public string Name { get; } = name;
    public string File { get; private set; } = file;
    public int Line { get; private set; } = line;
    public Dictionary<string, string> Attributes { get; private init; } = [];
    public List<Markup> Children { get; private init; } = [];
    public string Text { get; private set; } = "";

    /// <summary>The object came from another file: names inside it are reached through its own.</summary>
    public bool IsIncluded { get; private set; }

    public string? this[string attribute] => Attributes.GetValueOrDefault(attribute);
    public bool IsObject => Name is "object" or "include";

    /// <summary>Reads a file. What is wrong is reported, and the rest is read on where possible; null when it is no XML.</summary>
    public static Markup? Read(ScreenFile file, Func<string, ScreenFile?> find, Action<TemplateFault> report, int depth = 0)
    {
        try
        {
            using var stream = file.Open();
            using var reader = XmlReader.Create(stream,
                new() { DtdProcessing = DtdProcessing.Prohibit, IgnoreComments = true, IgnoreProcessingInstructions = true, IgnoreWhitespace = true });
            reader.MoveToContent();
            var root = ReadElement(reader, file.Name);
            return root.TakeIncludes(find, report, depth);
        }
        catch (XmlException exception)
        {
            report(new(file.Name, exception.LineNumber, exception.Message));
            return null;
        }
        catch (IOException exception)
        {
            report(new(file.Name, 0, exception.Message));
            return null;
        }
    }

    static Markup ReadElement(XmlReader reader, string file)
    {
        var element = new Markup(reader.Name, file, ((IXmlLineInfo)reader).LineNumber);
        var isEmpty = reader.IsEmptyElement;
        while (reader.MoveToNextAttribute())
            element.Attributes[reader.Name] = reader.Value;
        if (isEmpty)
            return element;
        while (reader.Read() && reader.NodeType != XmlNodeType.EndElement)
        {
            if (reader.NodeType == XmlNodeType.Element)
                element.Children.Add(ReadElement(reader, file));
            else if (reader.NodeType is XmlNodeType.Text or XmlNodeType.CDATA)
                element.Text += reader.Value;
        }
        return element;
    }

    Markup TakeIncludes(Func<string, ScreenFile?> find, Action<TemplateFault> report, int depth)
    {
        for (var i = 0; i < Children.Count; i++)
            Children[i] = Children[i].TakeIncludes(find, report, depth);
        if (Name != "include")
            return this;

        if (this["file"] is not { } file)
        {
            report(new(File, Line, "an include names its file"));
            return this;
        }
        if (depth > 20)
        {
            report(new(File, Line, $"{file} includes itself"));
            return this;
        }
        if (find(file) is not { } included)
        {
            report(new(File, Line, $"no screen file {file}"));
            return this;
        }
        if (Read(included, find, report, depth + 1) is not { } root)
            return this;
        if (root.Name != "object")
        {
            report(new(File, Line, $"{file} is a whole scene and can't be included"));
            return this;
        }
        root.Attributes.TryAdd("name", file[(file.LastIndexOf('/') + 1)..]);
        root.IsIncluded = true;
        Attributes.Remove("file");
        root.Overlay(this);
        return root;
    }

    /// <summary>
    /// Takes the other's attributes, and its elements: an object goes onto the one of its name, a component onto the one of its class,
    /// a list or a record takes the place of the old one. What has no counterpart is added.
    /// </summary>
    void Overlay(Markup other)
    {
        File = other.File;
        Line = other.Line;
        foreach (var (key, value) in other.Attributes)
            Attributes[key] = value;
        foreach (var child in other.Children)
        {
            var match = child.IsObject && !child.IsIncluded
                ? FindObject(child["name"])
                : Children.Find(mine => !mine.IsObject && mine.Name == child.Name);
            if (match is null)
            {
                Children.Add(child);
            }
            else if (IsObject)
            {
                match.Overlay(child);
            }
            else
            {
                Children[Children.IndexOf(match)] = child;
            }
        }
    }

    Markup? FindObject(string? name)
    {
        if (name is null)
            return null;
        foreach (var child in Children)
        {
            if (!child.IsObject)
                continue;
            if (child["name"] == name)
                return child;
            if (!child.IsIncluded && child.FindObject(name) is { } found)
                return found;
        }
        return null;
    }
}
