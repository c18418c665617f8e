/*
 * Overwrites the colour of each corner, alpha included, so what the corners had before is lost. In
 * each four corners, 1 and 2 are the upper ones and 0 and 3 the lower. Setting either colour calls
 * Changed.
 */
namespace Tomoshibi;

/// <summary>One colour for the upper edge of a picture and one for the lower.</summary>
public sealed class UiVerticalGradation2D : MeshEffect
{
    [Wired(Optional = true)] Color colorTop = Color.FromBytes(255, 0, 0);
    [Wired(Optional = true)] Color colorBottom = Color.FromBytes(0, 0, 255);

    public Color ColorTop { get => colorTop; set => Set(ref colorTop, value); }
    public Color ColorBottom { get => colorBottom; set => Set(ref colorBottom, value); }

    protected override void Modify(QuadMesh mesh)
    {
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i++)
            corners[i].Color = i % 4 is 1 or 2 ? colorTop : colorBottom;
    }

    void Set(ref Color field, Color value)
    {
        field = value;
        Changed();
    }
}
