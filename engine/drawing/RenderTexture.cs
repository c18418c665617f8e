/*
 * Holds a colour texture with its framebuffer and, on demand, a combined depth and stencil buffer.
 * Bind, BindFrame and NeedDepth all go through Make, which builds them when they are missing or
 * come from another device session. Resize and Empty only drop them and raise Version; the next
 * use makes them at the current size, wiped to transparent.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>A texture that cameras draw into. Depth and masks get their memory when something needs them.</summary>
public sealed class RenderTexture(int width, int height) : Texture(width, height)
{
    static readonly Rect everything = new(0, 0, 1, 1);

    uint color, depth, frame;
    int session;

    ~RenderTexture() => Release();

    public void Resize(int width, int height)
    {
        if (Width == width && Height == height)
            return;
        // The device takes no texture without area, so sizes of zero or less become 1.
        Width = Math.Max(1, width);
        Height = Math.Max(1, height);
        Empty();
    }

    /// <summary>Nothing is to be seen on it until somebody draws again.</summary>
    internal void Empty()
    {
        Release();
        Painted = everything;
        Version++;
    }

    /// <summary>Outside this part, from 0 to 1, nothing was drawn since it was last wiped.</summary>
    internal Rect Painted { get; set; } = everything;
    internal bool IsMade => color != 0 && session == Gpu.Session;
    internal override bool IsOpaque => false;
    /// <summary>Its content changes too often for smaller copies.</summary>
    internal override void Shrink() { }
    internal override Vector4 UvMap => new(1, 1, 0, 0);

    internal override uint Bind()
    {
        Make();
        return color;
    }

    /// <summary>
    /// Returns the frame's name; it is bound only as a side effect of being made, so callers bind
    /// it themselves.
    /// </summary>
    internal uint BindFrame()
    {
        Make();
        return frame;
    }

    internal void NeedDepth()
    {
        Make();
        // Make sets depth to 0 for a new session, so an old name can't pass this test.
        if (depth != 0)
            return;
        var gl = Gpu.Api;
        depth = gl.GenRenderbuffer();
        gl.BindRenderbuffer(RenderbufferTarget.Renderbuffer, depth);
        gl.RenderbufferStorage(RenderbufferTarget.Renderbuffer, InternalFormat.Depth24Stencil8, (uint)Width, (uint)Height);
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferRenderbuffer(FramebufferTarget.Framebuffer, FramebufferAttachment.DepthStencilAttachment, RenderbufferTarget.Renderbuffer, depth);
        // New memory has undefined content, and a scissor left on would limit the wipe to a part
        // of it.
        gl.Disable(EnableCap.ScissorTest);
        gl.Clear(ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit);
    }

    protected override unsafe byte[]? Pixels()
    {
        // Doesn't call Make, which would only give an empty picture in place of one lost with its
        // session.
        if (!Gpu.IsOpen || session != Gpu.Session)
            return null;
        Gpu.Api.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        return Display.ReadPixels(0, 0, Width, Height);
    }

    unsafe void Make()
    {
        if (color != 0 && session == Gpu.Session)
            return;
        var gl = Gpu.Api;
        session = Gpu.Session;
        color = gl.GenTexture();
        gl.ActiveTexture(TextureUnit.Texture0);
        gl.BindTexture(TextureTarget.Texture2D, color);
        Configure(gl, false);
        gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)Width, (uint)Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        depth = 0;
        frame = gl.GenFramebuffer();
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, frame);
        gl.FramebufferTexture2D(FramebufferTarget.Framebuffer, FramebufferAttachment.ColorAttachment0, TextureTarget.Texture2D, color, 0);
        gl.Disable(EnableCap.ScissorTest);
        gl.ClearColor(0, 0, 0, 0);
        gl.Clear(ClearBufferMask.ColorBufferBit);
    }

    /// <summary>
    /// The session goes along because the same number may name something else in a later one.
    /// </summary>
    void Release()
    {
        Gpu.Release(Gpu.Kind.Texture, color, session);
        Gpu.Release(Gpu.Kind.Renderbuffer, depth, session);
        Gpu.Release(Gpu.Kind.Framebuffer, frame, session);
        color = depth = frame = 0;
    }
}
