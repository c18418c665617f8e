namespace Tomoshibi.Engine;

/// <summary>
/// A figure of bones and pictures, as it is stored. Lengths are pixels, y points up, the feet stand at (0, 0), the figure looks to the right;
/// angles are degrees, counterclockwise.
/// </summary>
public sealed class SkeletonData
{
    public string Name { get; set; } = "";
    /// <summary>Size of a pixel in the scene.</summary>
    public float UnitsPerPixel { get; set; } = 0.01f;
    /// <summary>Room that the standing figure takes: left, bottom, width, height.</summary>
    public float[] Bounds { get; set; } = [0, 0, 0, 0];
    public List<AtlasRegion> Regions { get; set; } = [];
    /// <summary>Parents stand before their children.</summary>
    public List<BoneData> Bones { get; set; } = [];
    /// <summary>From back to front.</summary>
    public List<SlotData> Slots { get; set; } = [];
    /// <summary>"default" holds what every skin shares; a worn skin's pictures come before it.</summary>
    public List<SkinData> Skins { get; set; } = [];
    public List<SkeletonAnimation> Animations { get; set; } = [];
}

/// <summary>A bone at rest, seen from its parent.</summary>
public sealed record BoneData(string Name, string Parent, float X = 0, float Y = 0, float Rotation = 0, float ScaleX = 1, float ScaleY = 1, float Length = 0);

/// <summary>A place in the drawing order that hangs on a bone and shows one picture, or none.</summary>
public sealed record SlotData(string Name, string Bone, string Picture = "", Blend Blend = Blend.Alpha);

/// <summary>What the slots can wear.</summary>
public sealed record SkinData(string Name, List<PictureData> Pictures);

/// <summary>A picture in a slot: its centre, angle and size, seen from the slot's bone. With a mesh it bends along several bones instead.</summary>
public sealed record PictureData(string Slot, string Name, string Region, float X,
    float Y, float Width, float Height, float Rotation = 0, MeshData? Mesh = null);

/// <summary>
/// A picture as a net of triangles. Positions are x, y pairs of the figure at rest; texture points run from (0, 0), the region's upper left, to (1, 1).
/// Each corner follows two bones (indices into the figure's bones), the second one by its share.
/// </summary>
public sealed record MeshData(float[] Positions, float[] TexturePoints, int[] Triangles, int[] FirstBones, int[] SecondBones, float[] SecondShares);

/// <summary>A named motion of a figure.</summary>
public sealed class SkeletonAnimation
{
    public string Name { get; set; } = "";
    public float Length { get; set; }
    /// <summary>What no track names stands at rest.</summary>
    public List<SkeletonKeys> Tracks { get; set; } = [];
    public List<PictureKey> Pictures { get; set; } = [];
    public List<OrderKey> Orders { get; set; } = [];
    public List<EventKey> Events { get; set; } = [];
}

/// <summary>What a track moves: the first five belong to a bone, the others tint a slot.</summary>
public enum SkeletonProperty { Rotation, X, Y, ScaleX, ScaleY, Red, Green, Blue, Alpha }

/// <summary>Keys of one property. Rotation, X and Y are added to the bone at rest, scales are multiplied with it, colours run from 0 to 1.</summary>
public sealed record SkeletonKeys(string Target, SkeletonProperty Property, Keys Keys);

/// <summary>From that time on the slot shows that picture; an empty name shows none.</summary>
public sealed record PictureKey(float Time, string Slot, string Picture);

/// <summary>From that time on the slots are drawn in that order; an empty list is the order at rest.</summary>
public sealed record OrderKey(float Time, List<string> Slots);

/// <summary>A mark that the player reports when it is passed.</summary>
public sealed record EventKey(float Time, string Name, string Text = "", int Integer = 0, float Number = 0);
