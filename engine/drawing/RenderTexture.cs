namespace Tomoshibi.Engine;

/// <summary>A texture that cameras draw into, with depth.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    public void Resize(int width, int height) { Width = width; Height = height; }
}
