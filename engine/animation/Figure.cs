/*
 * Turns a skeleton's data and its sheet into tables that can be played by number instead of by
 * name. The constructor does all the work in an order that matters: bones come before slots, and
 * picture numbers before the parts and motions that use them. The class writes none of these
 * tables afterwards, which is what lets several skeletons use one figure. Callers look names up
 * with the Find methods, which give null for an unknown one, and fetch what a slot shows with
 * PartOf.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A figure of bones with its sheet of parts, made ready for playing. All skeletons that show it share it.</summary>
public sealed class Figure
{
    /// <summary>A picture in a slot as the player draws it.</summary>
    internal sealed class Part
    {
        internal required Vector2[] Places;
        internal required Vector2[] Uvs;
        internal required int[] Triangles;
        /// <summary>Null for a plain picture, whose corners hang on the slot's bone.</summary>
        internal MeshData? Mesh;
    }

    /// <summary>
    /// In Motion.Tints the field Bone holds the number of a slot, not of a bone.
    /// </summary>
    internal readonly record struct BoneKeys(int Bone, SkeletonProperty Property, Keys Keys);
    /// <summary>
    /// Picture is -1 when the key names no known picture, and PartOf then gives null.
    /// </summary>
    internal readonly record struct ShowKey(float Time, int Slot, int Picture);
    internal readonly record struct OrderOfSlots(float Time, int[] Slots);

    internal sealed class Motion
    {
        internal required string Name;
        internal required float Length;
        internal required BoneKeys[] Bones;
        internal required BoneKeys[] Tints;
        internal required ShowKey[] Shows;
        internal required OrderOfSlots[] Orders;
        internal required EventKey[] Events;
    }

    /// <summary>
    /// Goes round the corners in the order lower left, upper left, upper right, lower right. All
    /// plain pictures share this array, so nobody may write to it.
    /// </summary>
    static readonly int[] quad = [0, 1, 2, 2, 3, 0];

    readonly Dictionary<string, int> bones = [], skins = [], pictures = [];
    readonly Dictionary<string, Motion> motions = [];
    readonly Part?[][] worn;
    readonly Matrix3x2[] fromRest;

    public Figure(SkeletonData data, Texture texture)
    {
        Data = data;
        Texture = texture;
        Name = data.Name;
        for (var i = 0; i < data.Bones.Count; i++)
            bones.TryAdd(data.Bones[i].Name, i);
        // A parent name that fits no bone gives -1, which makes the bone a root.
        Parents = [.. data.Bones.Select(bone => bones.GetValueOrDefault(bone.Parent, -1))];
        // With each parent before its children, one pass from the front can build on finished
        // matrices.
        if (Parents.Where((parent, bone) => parent >= bone).Any())
            throw new FormatException($"{data.Name}: a bone stands before its parent");

        fromRest = new Matrix3x2[Parents.Length];
        var atRest = new Matrix3x2[Parents.Length];
        for (var i = 0; i < atRest.Length; i++)
        {
            var bone = data.Bones[i];
            atRest[i] = Matrix3x2.CreateScale(bone.ScaleX, bone.ScaleY)
                * Matrix3x2.CreateRotation(bone.Rotation * (MathF.PI / 180f)) * Matrix3x2.CreateTranslation(bone.X, bone.Y);
            // The bone's own matrix goes first, then the way its parent already leads to the
            // figure.
            if (Parents[i] >= 0)
                atRest[i] *= atRest[Parents[i]];
            _ = Matrix3x2.Invert(atRest[i], out fromRest[i]);
        }

        var slots = new Dictionary<string, int>();
        for (var i = 0; i < data.Slots.Count; i++)
            slots.TryAdd(data.Slots[i].Name, i);
        SlotBones = [.. data.Slots.Select(slot => BoneIndex(slot.Bone))];
        RestOrder = [.. Enumerable.Range(0, data.Slots.Count)];

        // A slot and picture that several skins have get one number, so a number means the same in
        // every skin. Doubles don't raise Count, which leaves the numbers without gaps.
        foreach (var picture in data.Skins.SelectMany(skin => skin.Pictures))
            pictures.TryAdd(KeyOf(picture.Slot, picture.Name), pictures.Count);
        RestPictures = [.. data.Slots.Select(slot => PictureIndex(slot.Name, slot.Picture))];

        var regions = data.Regions.ToDictionary(region => region.Name);
        // The first index is the skin, the second the picture's number; null where the skin has no
        // such picture or its region is missing.
        worn = new Part?[data.Skins.Count][];
        for (var i = 0; i < worn.Length; i++)
        {
            skins.TryAdd(data.Skins[i].Name, i);
            worn[i] = new Part?[pictures.Count];
            foreach (var picture in data.Skins[i].Pictures)
                if (regions.TryGetValue(picture.Region, out var region))
                    worn[i][PictureIndex(picture.Slot, picture.Name)] = PartOf(picture, region);
        }
        // Runs after all skins are filled, since the skin "default" lends its parts wherever
        // another has none.
        if (skins.TryGetValue("default", out var shared))
            foreach (var skin in worn)
                for (var i = 0; i < skin.Length; i++)
                    skin[i] ??= worn[shared][i];

        // Tracks are split by the order of SkeletonProperty: up to ScaleY they move bones, and an
        // unknown bone throws; those above it belong to slots, and unknown slots are dropped. Keys
        // are sorted by time, equal times keeping their order. Of two animations with one name the
        // last stays.
        foreach (var animation in data.Animations)
            motions[animation.Name] = new()
            {
                Name = animation.Name,
                Length = animation.Length,
                Bones = [.. animation.Tracks.Where(track => track.Property <= SkeletonProperty.ScaleY)
                    .Select(track => new BoneKeys(BoneIndex(track.Target), track.Property, track.Keys))],
                Tints = [.. animation.Tracks.Where(track => track.Property > SkeletonProperty.ScaleY && slots.ContainsKey(track.Target))
                    .Select(track => new BoneKeys(slots[track.Target], track.Property, track.Keys))],
                Shows = [.. animation.Pictures.Where(key => slots.ContainsKey(key.Slot)).OrderBy(key => key.Time)
                    .Select(key => new ShowKey(key.Time, slots[key.Slot], PictureIndex(key.Slot, key.Picture)))],
                Orders = [.. animation.Orders.OrderBy(key => key.Time).Select(key => new OrderOfSlots(key.Time, OrderOf(key.Slots, slots)))],
                Events = [.. animation.Events.OrderBy(key => key.Time)],
            };
    }

    public string Name { get; }
    public SkeletonData Data { get; }
    public Texture Texture { get; }
    public IReadOnlyCollection<string> Animations => motions.Keys;

    internal int[] Parents { get; }
    internal int[] SlotBones { get; }
    internal int[] RestOrder { get; }
    internal int[] RestPictures { get; }

    /// <summary>From a file as <see cref="FigureFile"/> writes it; null when it is none.</summary>
    public static Figure? Read(string name, byte[] file) =>
        FigureFile.Open<SkeletonData>(name, file) is var (data, sheet) ? new(data, sheet) : null;

    internal int? FindBone(string name) => bones.TryGetValue(name, out var index) ? index : null;
    internal int? FindSkin(string name) => skins.TryGetValue(name, out var index) ? index : null;
    internal Motion? FindMotion(string name) => motions.GetValueOrDefault(name);
    internal Part? PartOf(int skin, int picture) => picture < 0 || skin >= worn.Length ? null : worn[skin][picture];

    /// <summary>Leads a point of the figure at rest to how that bone sees it.</summary>
    internal Matrix3x2 FromRest(int bone) => fromRest[bone];

    int BoneIndex(string name) => bones.TryGetValue(name, out var index) ? index : throw new FormatException($"{Name}: there is no bone \"{name}\"");
    int PictureIndex(string slot, string name) => pictures.GetValueOrDefault(KeyOf(slot, name), -1);
    /// <summary>
    /// The line break keeps slot "a" with picture "bc" apart from slot "ab" with picture "c".
    /// </summary>
    static string KeyOf(string slot, string picture) => slot + "\n" + picture;

    /// <summary>Slots that the list leaves out come first, in their order at rest.</summary>
    int[] OrderOf(List<string> names, Dictionary<string, int> slots)
    {
        // With slots 0 to 3 at rest and a list naming 2, then 0, the result is 1, 3, 2, 0. A list
        // without known names returns RestOrder itself, not a copy.
        int[] named = [.. names.Where(slots.ContainsKey).Select(name => slots[name])];
        return named.Length == 0 ? RestOrder : [.. RestOrder.Except(named), .. named];
    }

    Part PartOf(PictureData picture, AtlasRegion region)
    {
        float width = Texture.Width, height = Texture.Height;
        if (picture.Mesh is { } mesh)
        {
            var count = mesh.Positions.Length / 2;
            var places = new Vector2[count];
            var uvs = new Vector2[count];
            for (var i = 0; i < count; i++)
            {
                places[i] = new(mesh.Positions[i * 2], mesh.Positions[i * 2 + 1]);
                // Texture points are shares of the region, counted from its top, while v runs
                // upwards: halfway down a region at Y 0, 128 high on a sheet of 256, v is 1 - 64 /
                // 256 = 0.75.
                uvs[i] = new((region.X + mesh.TexturePoints[i * 2] * region.Width) / width,
                    1f - (region.Y + mesh.TexturePoints[i * 2 + 1] * region.Height) / height);
            }
            return new() { Places = places, Uvs = uvs, Triangles = mesh.Triangles, Mesh = mesh };
        }

        // Turned first and moved after, so that the picture turns around its own middle.
        var place = Matrix3x2.CreateRotation(picture.Rotation * (MathF.PI / 180f)) * Matrix3x2.CreateTranslation(picture.X, picture.Y);
        var half = new Vector2(picture.Width, picture.Height) / 2f;
        var low = new Vector2(region.X / width, 1f - (region.Y + region.Height) / height);
        var high = new Vector2((region.X + region.Width) / width, 1f - region.Y / height);
        return new()
        {
            Places = [Vector2.Transform(-half, place), Vector2.Transform(new(-half.X, half.Y), place),
                Vector2.Transform(half, place), Vector2.Transform(new(half.X, -half.Y), place)],
            Uvs = [low, new(low.X, high.Y), high, new(high.X, low.Y)],
            Triangles = quad,
        };
    }
}
