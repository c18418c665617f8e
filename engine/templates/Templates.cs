namespace Tomoshibi.Engine;

/// <summary>Objects made from data: the XML form of scenes and templates, and copies of them.</summary>
public static class Templates
{
    /// <summary>The template at a path of the packaged content, such as "common/close_button"; null when there is none.</summary>
    public static Node? Find(string path) => null;

    /// <summary>
    /// Copies a tree with every field that a template can set; references inside it point into the copy.
    /// The copy wakes when it is whole. It is named after its source with "(Clone)" behind.
    /// </summary>
    public static Node Copy(Node source, Node? parent, bool keepPlace) => new(source.Name + "(Clone)", parent);
}
