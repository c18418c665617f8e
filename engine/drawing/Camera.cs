using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>Draws the objects of its layers, into the window or into a texture.</summary>
public sealed class Camera : Component
{
    /// <summary>Cameras with lower depth draw first.</summary>
    public float Depth { get; set; }
    public CameraClear Clear { get; set; } = CameraClear.Color;
    public Color Background { get; set; } = Color.Black;
    public bool IsFlat { get; set; } = true;
    /// <summary>Half the height that a flat camera sees.</summary>
    public float FlatSize { get; set; } = Window.CanvasHeight / 2f;
    /// <summary>Vertical angle of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60f;
    /// <summary>What is nearer is cut off by a perspective camera; a flat one shows also what lies beside and behind it.</summary>
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 5000f;
    /// <summary>Layers of the objects that it draws; of a canvas only the outermost object's counts. Null sees all.</summary>
    public List<string>? Layers { get; set; }
    public RenderTexture? Target { get; set; }
    /// <summary>The part of the picture it fills, from 0 to 1.</summary>
    public Rect View { get; set; } = new(0, 0, 1, 1);

    /// <summary>The first active camera of the layer that most of the game lives on.</summary>
    public static Camera? Main => Display.MainCamera;

    /// <summary>From the world to the camera's own space, whatever the scale of its object.</summary>
    public Matrix4x4 ViewMatrix
    {
        get
        {
            var rotation = Matrix4x4.CreateFromQuaternion(Quaternion.Conjugate(Node.Rotation));
            return Matrix4x4.CreateTranslation(-Node.Position) * rotation;
        }
    }

    /// <summary>From the camera's space to -1..1 on every axis, near to far.</summary>
    public Matrix4x4 Projection
    {
        get
        {
            var aspect = Aspect;
            if (IsFlat)
                return new Matrix4x4(
                    1f / (FlatSize * aspect), 0, 0, 0,
                    0, 1f / FlatSize, 0, 0,
                    0, 0, 1f / Far, 0,
                    0, 0, 0, 1);
            var scale = 1f / MathF.Tan(FieldOfView * MathF.PI / 360f);
            return new Matrix4x4(
                scale / aspect, 0, 0, 0,
                0, scale, 0, 0,
                0, 0, (Far + Near) / (Far - Near), 1,
                0, 0, -2f * Far * Near / (Far - Near), 0);
        }
    }

    /// <summary>Width of its picture for each unit of height.</summary>
    public float Aspect => Area.Width / Math.Max(1f, Area.Height);

    /// <summary>Its part of the picture in pixels.</summary>
    internal Rect Area
    {
        get
        {
            var full = Target is { } target ? new Vector2(target.Width, target.Height) : Window.Size;
            return new(View.X * full.X, View.Y * full.Y, View.Width * full.X, View.Height * full.Y);
        }
    }

    /// <summary>In pixels from the lower left; z is the distance from the camera, negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 world)
    {
        var local = Vector3.Transform(world, ViewMatrix);
        var clip = Vector4.Transform(new Vector4(local, 1f), Projection);
        var w = clip.W == 0f ? 1e-6f : clip.W;
        var area = Area;
        return new(area.X + (clip.X / w + 1f) / 2f * area.Width, area.Y + (clip.Y / w + 1f) / 2f * area.Height, local.Z);
    }

    /// <summary>The world point that is seen there, at the distance z from the camera.</summary>
    public Vector3 ScreenToWorld(Vector3 screen)
    {
        var area = Area;
        var x = (screen.X - area.X) / area.Width * 2f - 1f;
        var y = (screen.Y - area.Y) / area.Height * 2f - 1f;
        var height = HeightAt(screen.Z) / 2f;
        return Node.Position + Vector3.Transform(new Vector3(x * height * Aspect, y * height, screen.Z), Node.Rotation);
    }

    /// <summary>From 0 to 1 across the camera's own picture; z is the distance.</summary>
    public Vector3 WorldToView(Vector3 world) => (WorldToScreen(world) - new Vector3(Area.Min, 0f)) / new Vector3(Area.Size, 1f);
    public Vector3 ViewToWorld(Vector3 view) => ScreenToWorld(new Vector3(Area.Min, 0f) + view * new Vector3(Area.Size, 1f));

    public (Vector3 Origin, Vector3 Direction) ScreenToRay(Vector2 screen)
    {
        var far = ScreenToWorld(new(screen, Near + 1f));
        var near = IsFlat ? ScreenToWorld(new(screen, 0f)) : Node.Position;
        return (near, Vector3.Normalize(far - near));
    }

    /// <summary>Height in units of what fills the picture at that distance.</summary>
    public float HeightAt(float distance) => IsFlat ? FlatSize * 2f : 2f * distance * MathF.Tan(FieldOfView * MathF.PI / 360f);

    public bool Sees(Node node) => Sees(node.Layer);
    internal bool Sees(string layer) => Layers is not { } layers || layers.Contains(layer);

    /// <summary>Draws one picture at once, also while disabled.</summary>
    public void Render() => Display.Render(this);
}
