/*
 * Gives TweenFrames the times and pictures of a flip-book; the same sprite is set again on each
 * update while its frame lasts.
 */
namespace Tomoshibi;

/// <summary>A flip-book of sprites on a picture.</summary>
public sealed class TweenSprite : TweenFrames
{
    [Wired] Image image = null!;
    [Wired] SpriteData[] datas = [];

    public struct SpriteData
    {
        public Sprite sprite;
        public float time;
    }

    protected override int FrameCount => datas.Length;
    protected override float TimeOf(int frame) => datas[frame].time;
    protected override void Show(int frame) => image.Sprite = datas[frame].sprite;
}
