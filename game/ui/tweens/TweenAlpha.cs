/*
 * Makes one opacity tween for each entry of datas. Begin starts from the opacity the object has at
 * that moment, so a step carries on from wherever the last one left it. Each value of the tween is
 * written to both image and text.
 */
namespace Tomoshibi;

/// <summary>Fades the picture and the text on its object from step to step.</summary>
public sealed class TweenAlpha : TweenSteps
{
    [Wired] AlphaData[] datas = [];

    public struct AlphaData
    {
        public float alpha;
        public float time;
        public Ease easeType;
    }

    protected override int StepCount => datas.Length;

    protected override Tween Begin(int step)
    {
        // The text's opacity goes before the image's; with neither, the tween starts at 0.
        var from = Get<Text>() is { } text ? text.Color.A : Get<Image>() is { } image ? image.Color.A : 0f;
        return Tweens.Value(Node, from, datas[step].alpha, datas[step].time, OnUpdateTweenAlpha, datas[step].easeType, loop: loopType, ended: OnComplete);
    }

    void OnUpdateTweenAlpha(float value)
    {
        if (Get<Image>() is { } image)
            image.Color = image.Color.WithAlpha(value);
        if (Get<Text>() is { } text)
            text.Color = text.Color.WithAlpha(value);
    }
}
