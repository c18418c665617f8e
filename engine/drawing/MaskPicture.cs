using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A picture whose opacity limits what is drawn: its edges stay smooth.</summary>
sealed class MaskPicture
{
    internal Texture Texture = Texture.White;
    /// <summary>From the world to 0..1 across the picture.</summary>
    internal Matrix4x4 FromWorld;
    /// <summary>Start and size of the picture in the device's coordinates of the texture.</summary>
    internal Vector4 Area;
    internal int TextureVersion;

    internal bool IsLike(MaskPicture other) =>
        ReferenceEquals(Texture, other.Texture) && Texture.Version == other.TextureVersion && FromWorld == other.FromWorld && Area == other.Area;
}
