/*
 * Draws a sprite as one quad, or as the texture's cells when it has them and the sprite covers the
 * whole texture. Draw takes the place from Extent, so pivot, trimming and flips are settled there.
 */
namespace Tomoshibi.Engine;

/// <summary>A sprite in the world.</summary>
public sealed class SpriteRenderer : Renderer
{
    public Sprite? Sprite { get; set; }
    public bool FlipX { get; set; }
    public bool FlipY { get; set; }

    public override Rect Extent
    {
        get
        {
            if (Sprite is not { } sprite)
                return default;
            // A full size of 100 with pivot 0.5 and a trim offset of 10 starts at -40, at one
            // pixel per unit.
            var corner = (sprite.TrimOffset - sprite.Pivot * sprite.FullSize) / sprite.PixelsPerUnit;
            var size = sprite.Area.Size / sprite.PixelsPerUnit;
            var place = new Rect(corner.X, corner.Y, size.X, size.Y);
            // Mirrors around the pivot: from -40 with width 80 becomes from 40 with width -80.
            if (FlipX)
                place = place with { X = -place.X, Width = -place.Width };
            if (FlipY)
                place = place with { Y = -place.Y, Height = -place.Height };
            return place;
        }
    }

    protected internal override void Draw(Batch batch)
    {
        if (Sprite is not { } sprite)
            return;
        if (sprite.Texture.Cells is { } cells && sprite.Area == new Rect(0, 0, sprite.Texture.Width, sprite.Texture.Height))
            batch.DrawCells(Extent, cells, Node.ToWorld, sprite.Texture, Material, Color);
        else
            batch.Draw(Extent, sprite.Uv, Node.ToWorld, sprite.Texture, Material, Color);
    }
}
