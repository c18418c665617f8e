/*
 * Builds the nodes that gallery scenes are made of, either as copies of templates or from nothing.
 * Image and Label go through Place, which sets position and size, while Backdrop goes through
 * Fill, which stretches with its parent.
 */
namespace Tomoshibi.Gallery;

/// <summary>Short ways to put elements into a scene.</summary>
static class Build
{
    public static Node Canvas(string name = "Canvas", int order = 0)
    {
        var node = new Node(name);
        node.Add<Canvas>().SortingOrder = order;
        return node;
    }

    /// <summary>A copy of a template of the game.</summary>
    public static Node Copy(string template, Node? parent = null) => Node.Copy(Resources.Load<Node>(template)!, parent);
    /// <summary>
    /// T must sit on the template's topmost node, since children aren't searched; a missing one
    /// comes back as null in spite of the return type.
    /// </summary>
    public static T Copy<T>(string template, Node? parent = null) where T : class => Copy(template, parent).Get<T>()!;

    public static Camera Camera(string name = "Camera")
    {
        var camera = new Node(name).Add<Camera>();
        camera.Node.LocalPosition = new(0, 0, -1000);
        return camera;
    }

    public static Node Place(Node parent, string name, float x, float y, float width, float height) => new(name, parent)
    {
        AnchoredPosition = new(x, y),
        SizeDelta = new(width, height),
    };

    /// <summary>A picture with its middle at that point, counted from the parent's middle.</summary>
    public static Image Image(Node parent, Sprite? sprite, float x, float y, float? width = null, float? height = null, string name = "Image")
    {
        // Each side is settled separately: the given size, else the sprite's, else 100.
        var image = Place(parent, name, x, y, width ?? sprite?.Size.X ?? 100, height ?? sprite?.Size.Y ?? 100).Add<Image>();
        image.Sprite = sprite;
        return image;
    }

    public static Node Fill(Node parent, string name = "Fill") => new(name, parent) { AnchorMin = Vector2.Zero, AnchorMax = Vector2.One };

    public static Image Backdrop(Node parent, string colors = "#10142B #2B3566 #6B4C7D")
    {
        var image = Fill(parent, "Backdrop").Add<Image>();
        // A strip 16 wide is enough, as the colours are stretched over the whole parent.
        image.Sprite = Sketch.Draw(16, 512, canvas => canvas.Fill("M0 0H16V512H0Z", colors), scale: 1f);
        return image;
    }

    public static Text Label(Node parent, string text, float x, float y, int size = 20)
    {
        // The box is twice as high as the letters: size 20 gives 320 by 40.
        var label = Place(parent, "Label", x, y, 320, size * 2).Add<Text>();
        label.Value = text;
        label.Size = size;
        return label;
    }
}
