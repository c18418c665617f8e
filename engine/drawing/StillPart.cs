/*
 * Compares each batch with the one before and skips painting that would give the same result.
 * Steps are counted through all passes without a target of their own: each has a wipe, then its
 * calls. Paint first marks textures that are still good, then counts the equal steps, lets Plan
 * decide whether to keep a beginning, paints, and finally notes the versions used. The last batch
 * is held for comparison, so the next call needs a different one whose predecessor is left
 * unchanged.
 */
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Tomoshibi.Engine;

/// <summary>
/// Paints only what is not there yet. A picture that is the same as the last one is not painted again, and the part from its back
/// up to the first thing that moves is kept as one picture when that is cheaper.
/// </summary>
sealed class StillPart(RenderTexture picture)
{
    const int Patience = 10;

    readonly RenderTexture kept = new(1, 1);
    readonly Material copy = new(Shader.Default) { Blend = Blend.Opaque };
    Batch? before;
    int session;
    /// <summary>
    /// The kept picture holds the steps before keptSteps, 0 meaning none. steadySteps is the lowest
    /// count of equal steps since the current watch began, and steadyFrames is how many changed
    /// pictures it has lasted.
    /// </summary>
    int keptSteps, steadySteps, steadyFrames;

    /// <summary>The picture was painted on behind our back.</summary>
    internal void Forget()
    {
        before = null;
        keptSteps = steadySteps = steadyFrames = 0;
    }

    /// <summary>False when the picture has not changed.</summary>
    internal bool Paint(Batch batch)
    {
        if (session != Gpu.Session)
            Forget();
        session = Gpu.Session;

        // Must come before CountSame: it raises the version of each target to be painted, and by
        // that the calls that show the target are found to differ.
        var newTextures = MarkTextures(batch);
        var total = 0;
        foreach (var pass in batch.Passes)
            if (pass.Target is null)
                total += pass.Steps;
        var same = before is null ? 0 : CountSame(before, batch);
        // The last test catches steps that vanished from the end: if 12 became 9, all 9 are the
        // same and yet the picture differs.
        var changed = same < total || before is null || CountSteps(before) != total;
        if (changed || newTextures)
            Paint(batch, changed, Math.Min(same, total), total);
        Remember(batch);
        before = batch;
        return changed;
    }

    void Paint(Batch batch, bool changed, int same, int total)
    {
        var keep = 0;
        DrawPass? start = null;
        if (changed)
        {
            // Plan may drop the kept picture, so it runs before keptSteps is read, and Ground
            // comes before Send because the pass it returns is painted from the buffers that Send
            // fills.
            keep = Plan(batch, same);
            if (keptSteps > 0)
                start = batch.Ground(kept, copy);
        }

        Painter.Send(batch, picture);
        // Targets are painted first, since the steps of the picture may show them.
        foreach (var pass in batch.Passes)
            if (pass is { Target: not null, IsDone: false })
                Painter.Paint(pass, picture);
        if (!changed)
            return;

        if (start is not null)
        {
            Painter.Paint(start, picture);
            batch.GiveBack(start);
        }
        // With nothing kept, 40 to keep and 60 in all, steps 0 to 39 are painted and copied; Keep
        // sets keptSteps to 40, and the line after this block paints 40 to 59.
        if (keep > 0)
        {
            PaintSteps(batch, keptSteps, keep);
            Keep(keep);
        }
        PaintSteps(batch, keptSteps, total);
    }

    void PaintSteps(Batch batch, int from, int to)
    {
        // The range is shifted into each pass in turn. With passes of 5 and 10 steps, 3 to 8
        // paints steps 3 and 4 of the first, then becomes -2 to 3 and paints steps 0 to 2 of the
        // second.
        foreach (var pass in batch.Passes)
        {
            if (pass.Target is not null)
                continue;
            if (from < pass.Steps && to > 0)
                Painter.Paint(pass, picture, Math.Max(0, from), to);
            from -= pass.Steps;
            to -= pass.Steps;
        }
    }

    /// <summary>Decides up to which step the picture is worth keeping; 0 changes nothing.</summary>
    int Plan(Batch batch, int same)
    {
        if (same < keptSteps)
            keptSteps = 0;
        // A lower count begins the watch again, a higher one doesn't raise steadySteps. The tenth
        // picture in a row decides, and the zero set then makes the next one start a new watch,
        // which can find a longer beginning.
        if (same < steadySteps || steadyFrames == 0)
        {
            steadySteps = same;
            steadyFrames = 1;
            return 0;
        }
        if (++steadyFrames < Patience)
            return 0;
        steadyFrames = 0;
        // Only the steps beyond those already kept count as a saving, and they must cover more
        // than one whole picture.
        return steadySteps > keptSteps && Effort(batch, keptSteps, steadySteps) > 1f ? steadySteps : 0;
    }

    void Keep(int steps)
    {
        kept.Resize(picture.Width, picture.Height);
        var gl = Gpu.Api;
        // Both frames are fetched before either is bound, because making one binds it. Only colour
        // is copied, so painting can't go on from here within a pass that needs the earlier depth.
        var (from, to) = (picture.BindFrame(), kept.BindFrame());
        gl.BindFramebuffer(FramebufferTarget.ReadFramebuffer, from);
        gl.BindFramebuffer(FramebufferTarget.DrawFramebuffer, to);
        gl.BlitFramebuffer(0, 0, kept.Width, kept.Height, 0, 0, kept.Width, kept.Height, ClearBufferMask.ColorBufferBit, BlitFramebufferFilter.Nearest);
        keptSteps = steps;
    }

    /// <summary>Painted area in pictures; what is not blended counts a fifth.</summary>
    static float Effort(Batch batch, int from, int to)
    {
        var effort = 0f;
        foreach (var pass in batch.Passes)
        {
            if (pass.Target is not null)
                continue;
            // Step 0 is the wipe and has no call, so counting starts at 1.
            for (var step = Math.Max(1, from); step < Math.Min(pass.Steps, to); step++)
            {
                ref var call = ref CollectionsMarshal.AsSpan(pass.Calls)[step - 1];
                var area = 0f;
                for (var i = call.First; i < call.First + call.Count; i += 3)
                {
                    var corner = pass.ToPixels(batch.Corners[batch.Indices[i]].Place);
                    var first = pass.ToPixels(batch.Corners[batch.Indices[i + 1]].Place) - corner;
                    var second = pass.ToPixels(batch.Corners[batch.Indices[i + 2]].Place) - corner;
                    // Half the cross product of two edges is the triangle's area in pixels; a quad
                    // of 100 by 100 gives 5000 twice. Clips are not taken off.
                    area += MathF.Abs(first.X * second.Y - first.Y * second.X) / 2f;
                }
                effort += area * (call.Blend == Blend.Opaque ? 0.2f : 1f);
            }
            from -= pass.Steps;
            to -= pass.Steps;
        }
        return effort / (Window.Size.X * Window.Size.Y);
    }

    /// <summary>Finds textures that hold their picture already. True when one has to be painted.</summary>
    bool MarkTextures(Batch batch)
    {
        var any = false;
        for (var i = 0; i < batch.Passes.Count; i++)
        {
            var pass = batch.Passes[i];
            if (pass.Target is not { } target)
                continue;
            // The old content serves only if the pass wipes its target first, the target still
            // exists, no other pass in either batch draws into it, and every step is the same.
            pass.IsDone = before is not null && i < before.Passes.Count && ReferenceEquals(before.Passes[i].Target, target) && pass.Clear is not null
                && target.IsMade && IsOnlyOne(batch, pass) && IsOnlyOne(before, before.Passes[i])
                && before.Passes[i].Steps == pass.Steps && CountSame(before, before.Passes[i], batch, pass) == pass.Steps;
            if (pass.IsDone)
                continue;
            target.Version++;
            any = true;
        }
        return any;
    }

    static bool IsOnlyOne(Batch batch, DrawPass pass)
    {
        foreach (var other in batch.Passes)
            if (!ReferenceEquals(other, pass) && ReferenceEquals(other.Target, pass.Target))
                return false;
        return true;
    }

    static int CountSteps(Batch batch)
    {
        var steps = 0;
        foreach (var pass in batch.Passes)
            if (pass.Target is null)
                steps += pass.Steps;
        return steps;
    }

    /// <summary>Steps from the beginning that would paint the same again, up to a place where painting can go on.</summary>
    static int CountSame(Batch old, Batch now)
    {
        var steps = 0;
        var next = 0;
        foreach (var pass in now.Passes)
        {
            if (pass.Target is not null)
                continue;
            while (next < old.Passes.Count && old.Passes[next].Target is not null)
                next++;
            // A pass that builds on the depth of earlier ones can't be started from a kept
            // picture, which has colour only.
            if (next == old.Passes.Count || (pass.UsesDepth && !pass.ClearsDepth))
                return steps;
            var twin = old.Passes[next++];
            var same = CountSame(old, twin, now, pass);
            if (same == pass.Steps && twin.Steps == pass.Steps)
            {
                steps += same;
                continue;
            }
            // For the same reason a pass with depth counts whole or not at all; others count up to
            // the first difference.
            return pass.UsesDepth ? steps : steps + Math.Min(same, pass.Steps);
        }
        return steps;
    }

    static int CountSame(Batch old, DrawPass oldPass, Batch now, DrawPass pass)
    {
        if (oldPass.ViewProjection != pass.ViewProjection || oldPass.Viewport != pass.Viewport || oldPass.Clear != pass.Clear
            || oldPass.ClearsDepth != pass.ClearsDepth || oldPass.UsesDepth != pass.UsesDepth)
            return 0;
        var before = CollectionsMarshal.AsSpan(oldPass.Calls);
        var after = CollectionsMarshal.AsSpan(pass.Calls);
        // With equal settings the wipe is the same, so at least one step is.
        var safe = 1;
        for (var i = 0; i < after.Length; i++)
        {
            if (i == before.Length || !IsSame(old, before[i], now, after[i]))
                return safe;
            // A mask lives only while a pass is painted, so nothing can start within one.
            if (i + 1 == after.Length || after[i + 1] is { MaskDepth: 0, MaskStep: MaskStep.None })
                safe = i + 2;
        }
        return safe;
    }

    /// <summary>
    /// Equal objects are not enough, since textures and materials can change in place; their
    /// versions are compared with those noted by Remember. Shaders that use time never count as the
    /// same. Corners are compared byte by byte.
    /// </summary>
    static bool IsSame(Batch old, in DrawCall before, Batch now, in DrawCall after) =>
        ReferenceEquals(before.Texture, after.Texture) && before.TextureVersion == after.Texture.Version
        && ReferenceEquals(before.Shader, after.Shader) && !after.Shader.UsesTime
        && ReferenceEquals(before.Values, after.Values) && (after.Values is null || (before.ValuesVersion == after.Values.Version && !after.Values.HasLife))
        && before.Blend == after.Blend && before.Clip == after.Clip && before.MaskDepth == after.MaskDepth && before.MaskStep == after.MaskStep
        && before.WritesDepth == after.WritesDepth && before.First == after.First && before.Count == after.Count
        && before.FirstCorner == after.FirstCorner && before.CornerCount == after.CornerCount
        && (ReferenceEquals(before.Mask, after.Mask) || (before.Mask is not null && after.Mask is not null && after.Mask.IsLike(before.Mask)))
        && old.Indices.AsSpan(before.First, before.Count).SequenceEqual(now.Indices.AsSpan(after.First, after.Count))
        && MemoryMarshal.AsBytes(old.Corners.AsSpan(before.FirstCorner, before.CornerCount)).SequenceEqual(
            MemoryMarshal.AsBytes(now.Corners.AsSpan(after.FirstCorner, after.CornerCount)));

    /// <summary>
    /// Runs after painting, so the numbers stand for what was really painted, and a change made
    /// before the next batch shows.
    /// </summary>
    static void Remember(Batch batch)
    {
        foreach (var pass in batch.Passes)
            foreach (ref var call in CollectionsMarshal.AsSpan(pass.Calls))
            {
                call.TextureVersion = call.Texture.Version;
                call.ValuesVersion = call.Values?.Version ?? 0;
                if (call.Mask is not null)
                    call.Mask.TextureVersion = call.Mask.Texture.Version;
            }
    }
}
