/*
 * Shortens changes to single components of a node's place, scale and angles. The vectors are
 * values, so a component can't be set through the property: each setter reads the whole vector,
 * swaps one part with "with" and assigns the result back. Reset and SetParentAndReset put a node
 * back to its neutral pose, and FindChildRecursive searches the tree below it.
 */
namespace Tomoshibi;

public static class TransformExtension
{
    public static void SetPositionX(this Node node, float x) => node.Position = node.Position with { X = x };
    public static void SetPositionY(this Node node, float y) => node.Position = node.Position with { Y = y };
    public static void SetLocalPosition(this Node node, float x, float y, float z) => node.LocalPosition = new(x, y, z);
    public static void SetLocalPositionX(this Node node, float x) => node.LocalPosition = node.LocalPosition with { X = x };
    public static void SetLocalPositionY(this Node node, float y) => node.LocalPosition = node.LocalPosition with { Y = y };
    public static void SetLocalPositionZ(this Node node, float z) => node.LocalPosition = node.LocalPosition with { Z = z };
    /// <summary>
    /// Moves by x along the local axis and leaves the other two as they are: from (1, 2, 3), adding
    /// 2 gives (3, 2, 3).
    /// </summary>
    public static void AddLocalPositionX(this Node node, float x) => node.LocalPosition += new Vector3(x, 0f, 0f);
    public static void AddLocalPositionZ(this Node node, float z) => node.LocalPosition += new Vector3(0f, 0f, z);
    public static void SetLocalScale(this Node node, float x, float y, float z) => node.LocalScale = new(x, y, z);
    public static void SetLocalScaleX(this Node node, float x) => node.LocalScale = node.LocalScale with { X = x };
    public static void SetLocalScaleY(this Node node, float y) => node.LocalScale = node.LocalScale with { Y = y };
    public static void SetLocalScaleZ(this Node node, float z) => node.LocalScale = node.LocalScale with { Z = z };
    public static void SetLocalEulerAnglesX(this Node node, float x) => node.LocalEulerAngles = node.LocalEulerAngles with { X = x };
    public static void SetLocalEulerAnglesY(this Node node, float y) => node.LocalEulerAngles = node.LocalEulerAngles with { Y = y };

    public static void Reset(this Node node)
    {
        node.LocalPosition = default;
        node.LocalRotation = Quaternion.Identity;
        node.LocalScale = Vector3.One;
    }

    /// <summary>
    /// The reset comes last so that it overwrites whatever local values SetParent leaves; swapped,
    /// the node could end up off its new parent's origin.
    /// </summary>
    public static void SetParentAndReset(this Node node, Node? parent)
    {
        node.SetParent(parent);
        node.Reset();
    }

    /// <summary>The first of that name, beginning with the object itself, depth first.</summary>
    public static Node? FindChildRecursive(this Node node, string name)
    {
        if (node.Name == name)
            return node;
        // A child's whole branch is searched before its next sibling, so a deep match in the first
        // branch wins over a direct child further on.
        foreach (var child in node.Children)
        {
            var found = child.FindChildRecursive(name);
            if (found != null)
                return found;
        }
        return null;
    }
}
