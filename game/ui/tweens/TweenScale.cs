/*
 * Supplies TweenSteps with scale tweens, each of which reports its end to the inherited
 * OnComplete, so that the next entry of datas begins.
 */
namespace Tomoshibi;

/// <summary>Scales its object from step to step.</summary>
public sealed class TweenScale : TweenSteps
{
    [Wired] MoveData[] datas = [];

    public struct MoveData
    {
        public Vector3 scale;
        public float time;
        public Ease easeType;
    }

    protected override int StepCount => datas.Length;

    protected override Tween Begin(int step) =>
        Tweens.Scale(Node, datas[step].scale, datas[step].time, datas[step].easeType, loop: loopType, ended: OnComplete);
}
