/*
 * Uploads a batch's corners and indices to the device, then turns its passes into draw calls,
 * changing only the state that differs from the call before. Send must come before Paint: it fills
 * the buffers and makes the frames and textures that Paint relies on. After that, Paint may run
 * several times over different step ranges of the same batch. Buffers, vertex array and the copy
 * of the background are static and belong to one device session, which Prepare checks. Paint ends
 * with the write masks open and the tests off, so that later clears reach everything.
 */
using System.Numerics;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>Hands a finished <see cref="Batch"/> to the device.</summary>
static unsafe class Painter
{
    static uint arrays, corners, indices, behind;
    static int session;
    static ClipArea behindSize;

    /// <summary>Sends the triangles and everything that they need; nothing is painted yet.</summary>
    internal static void Send(Batch batch, RenderTexture? picture)
    {
        var gl = Gpu.Api;
        Prepare(gl);
        foreach (var pass in batch.Passes)
        {
            // NeedDepth makes the colour texture and frame as well, so one of the two calls is
            // enough. With neither a target nor a picture the pass goes to the window, which needs
            // nothing made.
            if (pass.UsesDepth || pass.UsesMasks)
                (pass.Target ?? picture)?.NeedDepth();
            else
                _ = (pass.Target ?? picture)?.BindFrame();
            // A render texture that is made here binds its own frame and turns the scissor test
            // off. In the middle of Paint that would send the following calls to the wrong place,
            // so all are touched beforehand.
            foreach (ref var call in CollectionsMarshal.AsSpan(pass.Calls))
            {
                call.Texture.Bind();
                call.Mask?.Texture.Bind();
            }
        }

        gl.BindVertexArray(arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        gl.BufferData(BufferTargetARB.ArrayBuffer, (ReadOnlySpan<BatchCorner>)batch.Corners.AsSpan(0, batch.CornerCount), BufferUsageARB.StreamDraw);
        gl.BindBuffer(BufferTargetARB.ElementArrayBuffer, indices);
        gl.BufferData(BufferTargetARB.ElementArrayBuffer, (ReadOnlySpan<int>)batch.Indices.AsSpan(0, batch.IndexCount), BufferUsageARB.StreamDraw);
    }

    static void Prepare(GL gl)
    {
        // Device names count only in the session that made them. A new session gets new buffers,
        // and behind returns to 0 so that CopyBehind makes its texture again.
        if (session == Gpu.Session)
            return;
        session = Gpu.Session;
        behind = 0;
        behindSize = default;
        arrays = gl.GenVertexArray();
        corners = gl.GenBuffer();
        indices = gl.GenBuffer();
        gl.BindVertexArray(arrays);
        gl.BindBuffer(BufferTargetARB.ArrayBuffer, corners);
        var size = (uint)sizeof(BatchCorner);
        // The offsets must match the layout of BatchCorner and the locations in the vertex shader:
        // place in bytes 0 to 11, colour in 12 to 15, uv from 16, uv2 from 24. The colour's bytes
        // are normalised, so 255 arrives as 1.0.
        gl.VertexAttribPointer(0, 3, VertexAttribPointerType.Float, false, size, (void*)0);
        gl.VertexAttribPointer(1, 4, VertexAttribPointerType.UnsignedByte, true, size, (void*)12);
        gl.VertexAttribPointer(2, 2, VertexAttribPointerType.Float, false, size, (void*)16);
        gl.VertexAttribPointer(3, 2, VertexAttribPointerType.Float, false, size, (void*)24);
        for (uint i = 0; i < 4; i++)
            gl.EnableVertexAttribArray(i);
    }

    /// <summary>
    /// Paints some steps of a pass: 0 wipes, the others are its calls.
    /// Without a target of its own it goes into <paramref name="picture"/>, or into the window.
    /// </summary>
    internal static void Paint(DrawPass pass, RenderTexture? picture, int from = 0, int to = int.MaxValue)
    {
        var gl = Gpu.Api;
        gl.BindFramebuffer(FramebufferTarget.Framebuffer, (pass.Target ?? picture)?.BindFrame() ?? 0);
        var view = pass.Viewport;
        gl.Viewport(view.X, view.Y, (uint)view.Width, (uint)view.Height);
        // A clear ignores the viewport but obeys the scissor, so without this a pass with a small
        // viewport would wipe the whole frame.
        gl.Enable(EnableCap.ScissorTest);
        gl.Scissor(view.X, view.Y, (uint)view.Width, (uint)view.Height);
        if (from == 0)
            Clear(gl, pass, view);

        // With these three at zero, w is the same for every point (M44), so values can run evenly
        // over the picture and perspective correction would change nothing.
        var flat = pass.ViewProjection is { M14: 0, M24: 0, M34: 0 } ? ShaderSwitches.Flat : ShaderSwitches.None;
        // What the device was last told. The nulls and the mask depth -1 make the first call set
        // its state, while ClipArea.None already matches the scissor set above.
        GpuProgram? program = null;
        Material? values = null;
        Texture? texture = null;
        MaskPicture? shape = null;
        Blend? blend = null;
        var clip = ClipArea.None;
        var mask = (-1, MaskStep.None);
        bool? depth = null;
        var calls = CollectionsMarshal.AsSpan(pass.Calls);
        // Step n is call n - 1, and the end is exclusive: from 3 to 6 paints calls 2, 3 and 4.
        // From 0 to 1 only wipes. An end of 0 would give a negative index, so callers must pass at
        // least 1.
        foreach (ref readonly var call in calls[Math.Max(0, from - 1)..Math.Min(calls.Length, to - 1)])
        {
            if (call.Clip.IsEmpty)
                continue;
            // Copied anew for each such call, since the calls before it may have changed what lies
            // behind.
            if (call.Blend >= Blend.Negative && call.Blend != Blend.Opaque)
                CopyBehind(gl, view);

            var next = call.Shader.Program(Switches(call) | flat);
            if (!ReferenceEquals(next, program))
            {
                // Uniforms belong to a program, so after a switch the material's values and the
                // mask must be sent again. Texture bindings belong to the context and outlive it.
                program = next;
                values = null;
                shape = null;
                program.Use();
                program.Set("viewProjection", pass.ViewProjection);
                program.Set("viewport", new Vector4(view.X, view.Y, view.Width, view.Height));
                program.Set("time", Clock.Time);
            }
            if (call.Values is not null && !ReferenceEquals(call.Values, values))
            {
                values = call.Values;
                program.Set(values);
                // Forgotten so that the call's own texture is bound to unit 0 after the material's
                // values are set.
                texture = null;
            }
            if (call.Mask is not null && !ReferenceEquals(call.Mask, shape))
            {
                shape = call.Mask;
                gl.ActiveTexture(TextureUnit.Texture2);
                gl.BindTexture(TextureTarget.Texture2D, shape.Texture.Bind());
                gl.ActiveTexture(TextureUnit.Texture0);
                program.Set("maskFromWorld", shape.FromWorld);
                program.Set("maskArea", shape.Area);
            }
            if (!ReferenceEquals(call.Texture, texture))
            {
                texture = call.Texture;
                gl.ActiveTexture(TextureUnit.Texture0);
                gl.BindTexture(TextureTarget.Texture2D, texture.Bind());
            }
            if (blend != call.Blend)
                Use(gl, (blend = call.Blend).Value);
            if (clip != call.Clip)
            {
                clip = call.Clip;
                // A clip counts from the viewport's corner: with a view at (100, 50), a clip at
                // (10, 20) becomes a scissor at (110, 70), cut to the view.
                var area = (clip == ClipArea.None ? view : clip with { X = clip.X + view.X, Y = clip.Y + view.Y }).Inside(view);
                gl.Scissor(area.X, area.Y, (uint)area.Width, (uint)area.Height);
            }
            if (mask != (call.MaskDepth, call.MaskStep))
                Use(gl, mask = (call.MaskDepth, call.MaskStep));
            // Less-or-equal lets a later call at the same depth paint over an earlier one. A call
            // that doesn't write depth is still hidden by what lies in front.
            if (pass.UsesDepth && depth != call.WritesDepth)
            {
                depth = call.WritesDepth;
                gl.Enable(EnableCap.DepthTest);
                gl.DepthFunc(DepthFunction.Lequal);
                gl.DepthMask(call.WritesDepth);
            }
            // The last argument is an offset in bytes: First = 6 starts at byte 24.
            gl.DrawElements(PrimitiveType.Triangles, (uint)call.Count, DrawElementsType.UnsignedInt, (void*)(call.First * sizeof(int)));
        }
        // Clears obey the write masks, so a colour mask left shut by a mask step would make the
        // next wipe do nothing.
        gl.Disable(EnableCap.DepthTest);
        gl.Disable(EnableCap.StencilTest);
        gl.Disable(EnableCap.ScissorTest);
        gl.ColorMask(true, true, true, true);
        gl.DepthMask(true);
        gl.StencilMask(0xFF);
    }

    static void Clear(GL gl, DrawPass pass, in ClipArea view)
    {
        ClearBufferMask what = 0;
        if (pass.Clear is { } color)
        {
            // Colours in the frame are premultiplied: red 1 with alpha 0.5 is stored as 0.5.
            gl.ClearColor(color.R * color.A, color.G * color.A, color.B * color.A, color.A);
            what |= ClearBufferMask.ColorBufferBit;
        }
        // A target whose pass uses neither depth nor masks was not given depth memory by Send, so
        // there is nothing to wipe for it.
        if (pass.ClearsDepth && (pass.Target is null || pass.UsesDepth || pass.UsesMasks))
        {
            gl.DepthMask(true);
            gl.StencilMask(0xFF);
            what |= ClearBufferMask.DepthBufferBit | ClearBufferMask.StencilBufferBit;
        }
        if (what == 0)
            return;
        if (pass.Wiped != ClipArea.None)
            gl.Scissor(pass.Wiped.X, pass.Wiped.Y, (uint)pass.Wiped.Width, (uint)pass.Wiped.Height);
        gl.Clear(what);
        // Paint takes the scissor to be the whole view when its first call has no clip.
        gl.Scissor(view.X, view.Y, (uint)view.Width, (uint)view.Height);
    }

    /// <summary>
    /// A mask step writes no colour, so its blend doesn't matter; Cut drops points below half
    /// alpha, and only the visible shape reaches the stencil. Masked is added independently of
    /// either.
    /// </summary>
    static ShaderSwitches Switches(in DrawCall call) => (call.Mask is null ? ShaderSwitches.None : ShaderSwitches.Masked)
        | (call.MaskStep != MaskStep.None ? ShaderSwitches.Cut : call.Blend switch
        {
            Blend.Multiply2 => ShaderSwitches.Twice,
            Blend.Negative => ShaderSwitches.Negative,
            Blend.Monochrome => ShaderSwitches.Monochrome,
            Blend.Sepia => ShaderSwitches.Sepia,
            _ => ShaderSwitches.None,
        });

    static void Use(GL gl, Blend blend)
    {
        if (blend == Blend.Opaque)
        {
            gl.Disable(EnableCap.Blend);
            return;
        }
        gl.Enable(EnableCap.Blend);
        gl.BlendEquationSeparate(blend == Blend.Subtract ? BlendEquationModeEXT.FuncReverseSubtract : BlendEquationModeEXT.FuncAdd,
            BlendEquationModeEXT.FuncAdd);
        // Sources are premultiplied. Multiply with 0.5 at full alpha turns 0.8 into 0.4. Multiply2
        // adds source times target twice, so 0.5 leaves 0.8 as it is; the shader's Twice addition
        // lifts transparent points to that neutral 0.5.
        var (source, target) = blend switch
        {
            Blend.Subtract => (BlendingFactor.One, BlendingFactor.One),
            Blend.Multiply => (BlendingFactor.DstColor, BlendingFactor.OneMinusSrcAlpha),
            Blend.Multiply2 => (BlendingFactor.DstColor, BlendingFactor.SrcColor),
            _ => (BlendingFactor.One, BlendingFactor.OneMinusSrcAlpha),
        };
        // These blends darken or lighten what is there without covering more of it, so the
        // target's alpha stays.
        var changesLightOnly = blend is Blend.Subtract or Blend.Multiply or Blend.Multiply2;
        gl.BlendFuncSeparate(source, target, changesLightOnly ? BlendingFactor.Zero : BlendingFactor.One,
            changesLightOnly ? BlendingFactor.One : BlendingFactor.OneMinusSrcAlpha);
    }

    static void Use(GL gl, (int Depth, MaskStep Step) mask)
    {
        gl.ColorMask(mask.Step == MaskStep.None, mask.Step == MaskStep.None, mask.Step == MaskStep.None, mask.Step == MaskStep.None);
        if (mask == (0, MaskStep.None))
        {
            gl.Disable(EnableCap.StencilTest);
            return;
        }
        gl.Enable(EnableCap.StencilTest);
        // The stencil holds how many masks enclose a point. Deeper at depth 0 raises 0 to 1 under
        // the shape, calls at depth 1 then paint only there, and Flatter at depth 1 lowers it to 0
        // again. A nested Deeper at depth 1 can touch only points inside the first mask.
        gl.StencilFunc(StencilFunction.Equal, mask.Depth, 0xFF);
        gl.StencilMask(0xFF);
        gl.StencilOp(StencilOp.Keep, StencilOp.Keep, mask.Step switch
        {
            MaskStep.Deeper => StencilOp.Incr,
            MaskStep.Flatter => StencilOp.Decr,
            _ => StencilOp.Keep,
        });
    }

    /// <summary>Some blends work on what is already there, which the device can't read while it writes.</summary>
    static void CopyBehind(GL gl, in ClipArea view)
    {
        gl.ActiveTexture(TextureUnit.Texture1);
        if (behind == 0)
            behind = gl.GenTexture();
        gl.BindTexture(TextureTarget.Texture2D, behind);
        // Only the size matters: the copy is always put at 0, 0, and the shader subtracts the
        // viewport's corner when it reads.
        if (behindSize.Width != view.Width || behindSize.Height != view.Height)
        {
            behindSize = view;
            Texture.Configure(gl, false);
            gl.TexImage2D(TextureTarget.Texture2D, 0, InternalFormat.Rgba8, (uint)view.Width,
                (uint)view.Height, 0, PixelFormat.Rgba, PixelType.UnsignedByte, null);
        }
        gl.CopyTexSubImage2D(TextureTarget.Texture2D, 0, 0, 0, view.X, view.Y, (uint)view.Width, (uint)view.Height);
        gl.ActiveTexture(TextureUnit.Texture0);
    }
}
