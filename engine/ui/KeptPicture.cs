using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>An element's finished picture on a <see cref="PictureSheet"/>.</summary>
sealed class KeptPicture
{
    /// <summary>Corners from which on one quad of a texture is cheaper.</summary>
    internal const int WorthKeeping = 64;

    static readonly Material eraser = new(Shader.Default) { Blend = Blend.Opaque };

    PictureSheet? sheet;
    int drawnVersion = -1, keptVersion = -1;
    int width, height;
    float windowHeight;
    Rect place, uv;

    /// <summary>False while the element still changes with every picture: then it is drawn as it is.</summary>
    internal bool Draw(Graphic graphic, QuadMesh mesh, int version, Batch batch, in Matrix4x4 toWorld)
    {
        if (keptVersion != version || sheet!.IsLeft || windowHeight != Window.Size.Y)
        {
            var rests = drawnVersion == version;
            drawnVersion = version;
            if (!rests || !Keep(graphic, mesh, batch))
                return false;
            keptVersion = version;
        }
        batch.Draw(place, uv, toWorld, sheet!.Texture, graphic.Material, graphic.Tint);
        return true;
    }

    bool Keep(Graphic graphic, QuadMesh mesh, Batch batch)
    {
        sheet?.Free(width, height);
        sheet = null;
        keptVersion = -1;

        // Whole pixels around the object's own origin, and one free one at each side.
        var scale = graphic.PixelsPerUnit();
        var bounds = graphic.Bounds;
        var (left, bottom) = ((int)MathF.Floor(bounds.X * scale) - 1, (int)MathF.Floor(bounds.Y * scale) - 1);
        width = (int)MathF.Ceiling(bounds.XMax * scale) + 1 - left;
        height = (int)MathF.Ceiling(bounds.YMax * scale) + 1 - bottom;
        if (PictureSheet.Reserve(width, height) is not var (found, x, y))
            return false;
        sheet = found;
        windowHeight = Window.Size.Y;

        var texture = found.Texture;
        batch.Begin(texture, new(2f / texture.Width, 0, 0, 0, 0, 2f / texture.Height, 0, 0, 0, 0, 0, 0, -1, -1, 0, 1), null);
        batch.Draw(new Rect(x, y, width, height), new(0, 0, 1, 1), Matrix4x4.Identity, null, eraser, Color.Clear);
        var toSheet = Matrix4x4.CreateScale(scale, scale, 0f);
        toSheet.Translation = new(x - left, y - bottom, 0f);
        batch.Draw(mesh.Corners, mesh.Indices, toSheet, graphic.Texture, null, Color.White);
        batch.End();

        place = new(left / scale, bottom / scale, width / scale, height / scale);
        uv = new((float)x / texture.Width, (float)y / texture.Height, (float)width / texture.Width, (float)height / texture.Height);
        return true;
    }
}
