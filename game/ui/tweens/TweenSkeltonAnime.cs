/*
 * Maps each timed frame to a motion name on one skeleton, while TweenFrames picks the frame from
 * the running time.
 */
namespace Tomoshibi;

/// <summary>A sequence of a figure's motions.</summary>
public sealed class TweenSkeltonAnime : TweenFrames
{
    [Wired] Skeleton skeltonAnime = null!;
    [Wired] SpriteData[] datas = [];

    public struct SpriteData
    {
        public string animeName;
        public float time;
    }

    protected override int FrameCount => datas.Length;
    protected override float TimeOf(int frame) => datas[frame].time;

    protected override void Show(int frame)
    {
        // Show runs again on each update within a frame, so an unchanged name is not assigned
        // anew.
        if (skeltonAnime.AnimationName != datas[frame].animeName)
            skeltonAnime.AnimationName = datas[frame].animeName;
    }
}
