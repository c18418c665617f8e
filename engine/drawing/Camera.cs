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
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 5000f;
    /// <summary>Null sees every layer.</summary>
    public List<string>? Layers { get; set; }
    public RenderTexture? Target { get; set; }
    /// <summary>The part of the picture it fills, from 0 to 1.</summary>
    public Rect View { get; set; } = new(0, 0, 1, 1);

    /// <summary>The first active camera of the layer that most of the game lives on.</summary>
    public static Camera? Main => null;

    public Matrix4x4 ViewMatrix => Matrix4x4.Identity;
    public Matrix4x4 Projection => Matrix4x4.Identity;

    /// <summary>In pixels from the lower left; z is the distance from the camera, negative behind it.</summary>
    public Vector3 WorldToScreen(Vector3 world) => default;
    public Vector3 ScreenToWorld(Vector3 screen) => default;
    public (Vector3 Origin, Vector3 Direction) ScreenToRay(Vector2 screen) => default;
    /// <summary>Draws one picture at once, also while disabled.</summary>
    public void Render() { }
}
