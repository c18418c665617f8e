/*
 * Draws the given quads with MonoGame's SpriteBatch into a render target and times it with
 * Measure. The whole measurement happens in the first Update, which then ends the game, so
 * Milliseconds holds its result once the game has run.
 */
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;

namespace Tomoshibi.Bench;

/// <summary>The same quads through the sprite batch that many games use.</summary>
sealed class MonoGameQuads : Game
{
    readonly GraphicsDeviceManager graphics;
    readonly (int Width, int Height) size;
    readonly byte[] pixels;
    readonly Microsoft.Xna.Framework.Vector2[] places;

    public MonoGameQuads(int width, int height, byte[] pixels, IEnumerable<System.Numerics.Vector2> places)
    {
        graphics = new(this) { PreferredBackBufferWidth = width, PreferredBackBufferHeight = height, SynchronizeWithVerticalRetrace = false };
        size = (width, height);
        this.pixels = pixels;
        this.places = [.. places.Select(place => new Microsoft.Xna.Framework.Vector2(place.X, place.Y))];
    }

    public double Milliseconds { get; private set; }

    protected override void Update(GameTime gameTime)
    {
        using var batch = new SpriteBatch(GraphicsDevice);
        using var picture = new Texture2D(GraphicsDevice, 32, 32);
        using var target = new RenderTarget2D(GraphicsDevice, size.Width, size.Height);
        // The texture has 32 by 32 pixels of four bytes, so exactly 4096 bytes are needed.
        picture.SetData(pixels);
        var read = new byte[size.Width * size.Height * 4];
        Milliseconds = Measure.Milliseconds(() =>
        {
            GraphicsDevice.SetRenderTarget(target);
            GraphicsDevice.Clear(Microsoft.Xna.Framework.Color.Black);
            // AlphaBlend takes colours as already multiplied by their alpha.
            batch.Begin(blendState: BlendState.AlphaBlend);
            foreach (var place in places)
                batch.Draw(picture, place, Microsoft.Xna.Framework.Color.White);
            batch.End();
            // Reading the target back, as finish does, waits for the graphics device; it must no
            // longer be set as target then.
            GraphicsDevice.SetRenderTarget(null);
        }, seconds: 1.5, finish: () => target.GetData(read));
        Exit();
    }
}
