using System.Numerics;

namespace Tomoshibi.Engine;

public sealed partial class Node
{
    Vector2 anchorMin = new(0.5f), anchorMax = new(0.5f), pivot = new(0.5f), anchoredPosition, sizeDelta;
    float depth;
    Quaternion localRotation = Quaternion.Identity;
    Vector3 localScale = Vector3.One;
    bool moved = true;
    Vector2 size, reference;
    Matrix4x4 toWorld = Matrix4x4.Identity;

    /// <summary>Rises whenever the object's place or size in the world may have changed.</summary>
    internal int PlaceVersion { get; private set; }

    /// <summary>Lower left corner of the part of the parent's rectangle that this one is fixed to, from 0 to 1.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Set(ref anchorMin, value); }
    public Vector2 AnchorMax { get => anchorMax; set => Set(ref anchorMax, value); }
    /// <summary>The point of the own rectangle that is placed, and about which it turns and scales.</summary>
    public Vector2 Pivot { get => pivot; set => Set(ref pivot, value); }
    /// <summary>Place of the pivot, from the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Set(ref anchoredPosition, value); }
    /// <summary>Size beyond the anchored part of the parent.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Set(ref sizeDelta, value); }

    /// <summary>Distance of the lower left corner from the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => anchoredPosition - sizeDelta * pivot;
        set
        {
            var change = value - OffsetMin;
            sizeDelta -= change;
            anchoredPosition += change * (Vector2.One - pivot);
            Moved();
        }
    }

    /// <summary>Distance of the upper right corner from the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => anchoredPosition + sizeDelta * (Vector2.One - pivot);
        set
        {
            var change = value - OffsetMax;
            sizeDelta += change;
            anchoredPosition += change * pivot;
            Moved();
        }
    }

    public Vector2 Size { get { Place(); return size; } }

    /// <summary>The own rectangle around the pivot.</summary>
    public Rect Rect { get { Place(); return new(-size.X * pivot.X, -size.Y * pivot.Y, size.X, size.Y); } }

    /// <summary>Sets the size along one axis, whatever the anchors are.</summary>
    public void SetSize(float? width = null, float? height = null)
    {
        var parent = ParentSize * (anchorMax - anchorMin);
        SizeDelta = new(width - parent.X ?? sizeDelta.X, height - parent.Y ?? sizeDelta.Y);
    }

    public Vector3 LocalPosition
    {
        get { Place(); return new(reference + anchoredPosition, depth); }
        set
        {
            Place();
            anchoredPosition = new Vector2(value.X, value.Y) - reference;
            depth = value.Z;
            Moved();
        }
    }

    public Quaternion LocalRotation { get => localRotation; set { localRotation = value; Moved(); } }

    /// <summary>Turns in degrees: about z first, then x, then y.</summary>
    public Vector3 LocalEulerAngles { get => Angles.Of(localRotation); set => LocalRotation = Angles.ToRotation(value); }
    public Vector3 LocalScale { get => localScale; set { localScale = value; Moved(); } }

    public Vector3 Position
    {
        get => ToWorld.Translation;
        set => LocalPosition = Parent is { } parent ? parent.InverseTransformPoint(value) : value;
    }

    public Quaternion Rotation
    {
        get => Parent is { } parent ? Quaternion.Normalize(parent.Rotation * localRotation) : localRotation;
        set => LocalRotation = Parent is { } parent ? Quaternion.Normalize(Quaternion.Inverse(parent.Rotation) * value) : value;
    }

    public Vector3 EulerAngles { get => Angles.Of(Rotation); set => Rotation = Angles.ToRotation(value); }

    /// <summary>The scales of this object and all above it multiplied; mirrored axes stay negative.</summary>
    public Vector3 WorldScale
    {
        get => Parent is { } parent ? parent.WorldScale * localScale : localScale;
        set => LocalScale = Parent is { } parent ? Divide(value, parent.WorldScale) : value;
    }

    public Matrix4x4 ToWorld { get { Place(); return toWorld; } }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, ToWorld);

    /// <summary>A world point seen from this object; an axis of scale 0 counts as 1.</summary>
    public Vector3 InverseTransformPoint(Vector3 world)
    {
        if (Matrix4x4.Invert(ToWorld, out var inverse))
            return Vector3.Transform(world, inverse);
        var parent = Parent is { } above ? above.InverseTransformPoint(world) : world;
        return Divide(Vector3.Transform(parent - LocalPosition, Quaternion.Inverse(localRotation)), localScale);
    }

    /// <summary>Turns the object's z axis toward a point, its y axis as near to <paramref name="up"/> as it can be.</summary>
    public void LookAt(Vector3 target, Vector3? up = null)
    {
        var forward = target - Position;
        if (forward.LengthSquared() > 0f)
            Rotation = Angles.Look(forward, up ?? Vector3.UnitY);
    }

    /// <summary>Stands in its parent as the other one does in its own.</summary>
    internal void TakePlace(Node other)
    {
        (anchorMin, anchorMax, pivot, anchoredPosition, sizeDelta) = (other.anchorMin, other.anchorMax, other.pivot, other.anchoredPosition, other.sizeDelta);
        (depth, localRotation, localScale) = (other.depth, other.localRotation, other.localScale);
        Moved();
    }

    /// <summary>Stands where its parent's anchors are, unturned and in its own size.</summary>
    internal void DropPlace()
    {
        anchoredPosition = Vector2.Zero;
        (depth, localRotation, localScale) = (0f, Quaternion.Identity, Vector3.One);
        Moved();
    }

    Vector2 ParentSize => Parent is { } parent ? parent.Size : Vector2.Zero;

    static Vector3 Divide(Vector3 value, Vector3 by) =>
        new(by.X == 0f ? value.X : value.X / by.X, by.Y == 0f ? value.Y : value.Y / by.Y, by.Z == 0f ? value.Z : value.Z / by.Z);

    void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        field = value;
        Moved();
    }

    /// <summary>An object that waits to be placed again has only such children, so the walk stops there.</summary>
    void Moved()
    {
        PlaceVersion++;
        if (moved)
            return;
        moved = true;
        foreach (var child in children)
            child.Moved();
    }

    void Place()
    {
        if (!moved)
            return;
        if (Parent is { } parent)
        {
            parent.Place();
            var anchored = parent.size * (anchorMax - anchorMin);
            size = anchored + sizeDelta;
            reference = parent.size * (anchorMin - parent.pivot) + anchored * pivot;
        }
        else
        {
            size = sizeDelta;
            reference = Vector2.Zero;
        }
        var turn = Matrix4x4.CreateFromQuaternion(localRotation);
        (turn.M11, turn.M12, turn.M21, turn.M22) = (Exact(turn.M11), Exact(turn.M12), Exact(turn.M21), Exact(turn.M22));
        var local = Matrix4x4.CreateScale(localScale) * turn;
        local.Translation = new(reference + anchoredPosition, depth);
        toWorld = Parent is { } above ? local * above.toWorld : local;
        moved = false;
    }

    /// <summary>Some devices distort a picture that the window cuts when an edge is upright but for the last digits, as after a quarter turn.</summary>
    static float Exact(float value) => MathF.Abs(value) < 1e-6f ? 0f : value;
}
