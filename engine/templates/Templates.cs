namespace Tomoshibi.Engine;

/// <summary>Objects made from data: the XML form of scenes and templates, and copies of them.</summary>
public static class Templates
{
    /// <summary>The template at a path of the packaged content, such as "common/close_button"; null when there is none.</summary>
    public static Node? Find(string path) => Find(path, Resources.Source);

    internal static Node? Find(string path, AssetSource assets)
    {
        if (assets.Templates.TryGetValue(path, out var known))
            return known;
        if (assets.FindScreen(path) is not { } file || Read(file, assets, Refuse) is not { Name: "object" } markup)
            return null;
        markup.Attributes.TryAdd("name", path[(path.LastIndexOf('/') + 1)..]);
        var builder = new TreeBuilder(assets, Refuse, onlyCheck: false);
        var root = builder.Begin(markup)[0];
        // It stands in a scene of its own that is never shown, and never wakes. Nothing else holds it: it goes with whoever uses it.
        root.MoveTo(new("template"));
        // Known before it is filled: templates may name each other.
        assets.Templates[path] = root;
        builder.Finish();
        return root;
    }

    /// <summary>
    /// Copies a tree with every field that a template can set; references inside it point into the copy.
    /// The copy wakes when it is whole. It is named after its source with "(Clone)" behind.
    /// </summary>
    public static Node Copy(Node source, Node? parent, bool keepPlace)
    {
        var copy = new TreeCopy().Make(source, source.Name + "(Clone)", parent);
        if (!keepPlace)
            copy.DropPlace();
        copy.Release();
        return copy;
    }

    /// <summary>Makes the objects of a scene's file in the active scene. False when there is none.</summary>
    internal static bool BuildScene(string name)
    {
        AssetSource assets = Resources.Source;
        var file = assets.FindScreen(name);
        if (file is null && Bundle.WithScene(name) is var (bundle, path))
            (assets, file) = (bundle, bundle.FindScreen(path));
        if (file is null || Read(file, assets, Refuse) is not { } markup)
            return false;
        var builder = new TreeBuilder(assets, Refuse, onlyCheck: false);
        var tops = builder.Begin(markup);
        builder.Finish();
        foreach (var top in tops)
            top.Release();
        return true;
    }

    /// <summary>Everything that is wrong in a screen file.</summary>
    public static List<TemplateFault> Check(string file, AssetSource assets)
    {
        var faults = new List<TemplateFault>();
        if (Read(ScreenFile.At(file), assets, faults.Add) is not { } markup)
            return faults;
        if (markup.Name is not ("scene" or "object"))
            return [new(file, markup.Line, $"a screen is a scene or an object, not {markup.Name}")];
        if (markup["partial"] == "true")
            return faults;
        var builder = new TreeBuilder(assets, faults.Add, onlyCheck: true);
        var tops = builder.Begin(markup);
        var bin = new Scene("check");
        tops.ForEach(top => top.MoveTo(bin));
        builder.Finish();
        return faults;
    }

    static Markup? Read(ScreenFile file, AssetSource assets, Action<TemplateFault> report) =>
        Markup.Read(file, path => assets.FindScreen(path) ?? assets.Behind?.FindScreen(path), report);

    static void Refuse(TemplateFault fault) => Log.Error(fault.ToString());
}
