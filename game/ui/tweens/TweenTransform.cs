namespace Tomoshibi;

/// <summary>Takes the place, turn and scale of one object after the other.</summary>
public sealed class TweenTransform : TweenSteps
{
    [Wired] MoveData[] datas = [];
    [Wired(Optional = true)] bool playOnStart;

    public struct MoveData
    {
        public Node transform;
        public float time;
    }

    protected override void Start()
    {
        if (playOnStart)
            Play(null);
    }

    protected override int StepCount => datas.Length;

    /// <summary>The move reports the end, so it starts last: turn and scale have arrived then.</summary>
    protected override Tween Begin(int step)
    {
        var (target, time) = (datas[step].transform, datas[step].time);
        Tweens.Turn(Node, target.EulerAngles, time, inWorld: true);
        Tweens.Scale(Node, target.LocalScale, time);
        return Tweens.Move(Node, target.Position, time, ended: OnComplete, inWorld: true);
    }
}
