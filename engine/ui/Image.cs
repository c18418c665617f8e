/*
 * Builds the mesh of a picture according to its kind, leaving bordered and tiled pictures to
 * ImageCells and partial ones to ImageFill. The properties that shape the mesh store through Set,
 * which calls Changed only for a different value; Graphic then calls Fill again when it next needs
 * the mesh. Fill first fits the rectangle to the aspect, if asked, and Trim then narrows it to the
 * pixels the sprite really has.
 */
using System.Numerics;

namespace Tomoshibi.Engine;

/// <summary>A sprite on a canvas; without one, a plain rectangle.</summary>
public class Image : Graphic
{
    Sprite? sprite;
    ImageKind kind;
    FillWay fillWay;
    int fillOrigin;
    bool fillClockwise = true, keepsAspect;
    float fillAmount = 1f;

    public Sprite? Sprite { get => sprite; set => Set(ref sprite, value); }
    public ImageKind Kind { get => kind; set => Set(ref kind, value); }
    public FillWay FillWay { get => fillWay; set => Set(ref fillWay, value); }
    /// <summary>Which side or corner a fill starts from: 0 is bottom, left or lower left, then around clockwise.</summary>
    public int FillOrigin { get => fillOrigin; set => Set(ref fillOrigin, value); }
    public bool FillClockwise { get => fillClockwise; set => Set(ref fillClockwise, value); }
    public float FillAmount { get => fillAmount; set => Set(ref fillAmount, Math.Clamp(value, 0f, 1f)); }
    public bool KeepsAspect { get => keepsAspect; set => Set(ref keepsAspect, value); }
    public override Texture? Texture => sprite?.Texture;
    public override Vector2 PreferredSize => sprite?.Size ?? Vector2.Zero;

    /// <summary>Gives the object the sprite's own size.</summary>
    public void SetNativeSize()
    {
        if (sprite is not null)
            Node.SetSize(sprite.Size.X, sprite.Size.Y);
    }

    protected internal override void Fill(QuadMesh mesh)
    {
        var rect = Node.Rect;
        if (keepsAspect && sprite is not null && kind is ImageKind.Simple or ImageKind.Filled)
            rect = FitAspect(rect);
        switch (kind)
        {
            // Without a sprite there are no borders or tiles to work with, so these kinds fall
            // through to the plain rectangle.
            case ImageKind.Sliced or ImageKind.Tiled when sprite is not null: ImageCells.Fill(mesh, rect, sprite, kind == ImageKind.Tiled, Color); break;
            case ImageKind.Filled when fillWay == FillWay.Horizontal && sprite is not null && sprite.Border != default:
                // A bordered bar is laid out at full width and then cut, so its borders keep their
                // size while it grows. An amount of 0.3 shows the shares 0 to 0.3 from origin 0,
                // and 0.7 to 1 from any other.
                ImageCells.Fill(mesh, rect, sprite, false, Color, fillOrigin == 0 ? 0f : 1f - fillAmount, fillOrigin == 0 ? fillAmount : 1f);
                break;
            case ImageKind.Filled: ImageFill.Fill(mesh, Trim(rect), sprite?.Uv ?? default, fillWay, fillOrigin, fillClockwise, fillAmount, Color); break;
            default: mesh.AddPicture(Trim(rect), sprite?.Uv ?? default, Color); break;
        }
    }

    /// <summary>The part of the rectangle that is left of the picture after its empty edges were cut off.</summary>
    Rect Trim(Rect rect)
    {
        if (sprite is null || sprite.FullSize == sprite.Area.Size)
            return rect;
        // With a full size of 100 x 50, an area 80 wide at offset 10 and a rectangle of 200 x 100,
        // the scale is 2: the picture starts 20 further right and is 160 wide.
        var scale = rect.Size / sprite.FullSize;
        return new(rect.X + sprite.TrimOffset.X * scale.X, rect.Y + sprite.TrimOffset.Y * scale.Y, sprite.Area.Width * scale.X, sprite.Area.Height * scale.Y);
    }

    Rect FitAspect(Rect rect)
    {
        var own = sprite!.FullSize;
        // The tighter axis decides: a 200 x 100 sprite in a 100 x 100 rectangle gets scale 0.5 and
        // becomes 100 x 50. The signs keep a mirrored rectangle mirrored, and the pivot divides
        // the 50 left over.
        var scale = Math.Min(Math.Abs(rect.Width) / own.X, Math.Abs(rect.Height) / own.Y);
        var size = new Vector2(own.X * scale * MathF.Sign(rect.Width), own.Y * scale * MathF.Sign(rect.Height));
        var rest = rect.Size - size;
        return new(rect.X + rest.X * Node.Pivot.X, rect.Y + rest.Y * Node.Pivot.Y, size.X, size.Y);
    }

    void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        Changed();
    }
}
