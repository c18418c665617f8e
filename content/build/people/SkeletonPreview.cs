/*
 * Renders one frame of a skeleton motion onto a canvas from the packed sheet. Draw looks up the
 * motion, works out each bone's matrix at rest and at the given time, then paints the slots in
 * list order, each as textured triangles. Only the first skin is used, and nothing changes between
 * calls.
 */
using System.Numerics;
using SkiaSharp;
using Tomoshibi.Engine;

namespace Tomoshibi.Content;

/// <summary>Draws a figure at a moment of a motion, for proofs.</summary>
sealed class SkeletonPreview(SkeletonData data, byte[] png)
{
    readonly SKImage m_Sheet = SKImage.FromEncodedData(png).ToRasterImage(true);
    readonly Dictionary<string, AtlasRegion> m_Regions = data.Regions.ToDictionary(region => region.Name);

    /// <summary>The feet stand at (0, 0), up is up.</summary>
    public void Draw(SKCanvas canvas, string motion, float time)
    {
        var animation = data.Animations.Find(a => a.Name == motion) ?? throw new ArgumentException(motion);
        // Without a matching track the given rest value comes back: 0 for what is added to the
        // bone, 1 for what is multiplied.
        float Value(string target, SkeletonProperty property, float rest) =>
            animation.Tracks.Find(track => track.Target == target && track.Property == property)?.Keys.At(time) ?? rest;

        Matrix3x2[] Pose(bool rest)
        {
            var pose = new Matrix3x2[data.Bones.Count];
            foreach (var (i, bone) in data.Bones.Index())
            {
                float turn = bone.Rotation, x = bone.X, y = bone.Y, scaleX = bone.ScaleX, scaleY = bone.ScaleY;
                if (!rest)
                {
                    turn += Value(bone.Name, SkeletonProperty.Rotation, 0);
                    x += Value(bone.Name, SkeletonProperty.X, 0);
                    y += Value(bone.Name, SkeletonProperty.Y, 0);
                    scaleX *= Value(bone.Name, SkeletonProperty.ScaleX, 1);
                    scaleY *= Value(bone.Name, SkeletonProperty.ScaleY, 1);
                }
                // Vectors are rows here, so the order reads from left to right: scale, turn, move,
                // then the parent's matrix.
                pose[i] = Matrix3x2.CreateScale(scaleX, scaleY) * Matrix3x2.CreateRotation(turn * MathF.PI / 180) * Matrix3x2.CreateTranslation(x, y);
                if (bone.Parent != "")
                    pose[i] *= pose[data.Bones.FindIndex(b => b.Name == bone.Parent)];
            }
            return pose;
        }

        // Mesh points are stored in the figure's resting space; the inverse takes them back into
        // the bone's own space before the current pose is applied.
        var atRest = Pose(true).Select(matrix => Matrix3x2.Invert(matrix, out var inverse) ? inverse : default).ToArray();
        var now = Pose(false);
        foreach (var slot in data.Slots)
        {
            // The last key not later than time wins, which needs the keys sorted by time. Before
            // the first key the slot's own picture shows.
            var shown = animation.Pictures.LastOrDefault(key => key.Slot == slot.Name && key.Time <= time)?.Picture ?? slot.Picture;
            if (data.Skins[0].Pictures.Find(picture => picture.Slot == slot.Name && picture.Name == shown) is not { } picture)
                continue;
            var region = m_Regions[picture.Region];
            var bone = data.Bones.FindIndex(b => b.Name == slot.Bone);
            SKPoint[] points, texture;
            int[] triangles;
            if (picture.Mesh is { } mesh)
            {
                points = new SKPoint[mesh.FirstBones.Length];
                texture = new SKPoint[points.Length];
                triangles = mesh.Triangles;
                for (var i = 0; i < points.Length; i++)
                {
                    var at = new Vector2(mesh.Positions[i * 2], mesh.Positions[i * 2 + 1]);
                    // Both bones move the point, and the share mixes the results: 0.25 takes three
                    // quarters from the first bone and one from the second.
                    var moved = Vector2.Lerp(Vector2.Transform(at, atRest[mesh.FirstBones[i]] * now[mesh.FirstBones[i]]),
                        Vector2.Transform(at, atRest[mesh.SecondBones[i]] * now[mesh.SecondBones[i]]), mesh.SecondShares[i]);
                    points[i] = new(moved.X, moved.Y);
                    texture[i] = new(region.X + mesh.TexturePoints[i * 2] * region.Width, region.Y + mesh.TexturePoints[i * 2 + 1] * region.Height);
                }
            }
            else
            {
                float w = picture.Width / 2, h = picture.Height / 2;
                // The corners go top left, top right, bottom left, bottom right with y up, and the
                // texture points below must keep that order. These points are local to the bone,
                // so only its current matrix applies.
                points = [.. new[] { (-w, h), (w, h), (-w, -h), (w, -h) }
                    .Select(corner => Vector2.Transform(new(picture.X + corner.Item1, picture.Y + corner.Item2), now[bone]))
                    .Select(at => new SKPoint(at.X, at.Y))];
                texture = [new(region.X, region.Y), new(region.X + region.Width, region.Y),
                    new(region.X, region.Y + region.Height), new(region.X + region.Width, region.Y + region.Height)];
                triangles = [0, 1, 2, 1, 3, 2];
            }
            var alpha = Value(slot.Name, SkeletonProperty.Alpha, 1);
            if (alpha <= 0)
                continue;
            using var shader = m_Sheet.ToShader(SKShaderTileMode.Clamp, SKShaderTileMode.Clamp,
                new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            using var paint = new SKPaint
            {
                Shader = shader, Color = SKColors.White.WithAlpha((byte)(alpha * 255)),
                BlendMode = slot.Blend == Blend.Add ? SKBlendMode.Plus : SKBlendMode.SrcOver
            };
            // The skeleton's y points up and the canvas's down, so y is flipped only here, after
            // all the posing.
            using var vertices = SKVertices.CreateCopy(SKVertexMode.Triangles,
                [.. points.Select(at => new SKPoint(at.X, -at.Y))], texture, null, [.. triangles.Select(i => (ushort)i)]);
            canvas.DrawVertices(vertices, SKBlendMode.Dst, paint);
        }
    }
}
