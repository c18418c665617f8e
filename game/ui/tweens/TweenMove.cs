namespace Tomoshibi;

/// <summary>Moves its object from place to place within its parent.</summary>
public sealed class TweenMove : TweenSteps
{
    [Wired] MoveData[] datas = [];

    public struct MoveData
    {
        public Vector3 pos;
        public float time;
        public Ease easeType;
    }

    /// <summary>The steps themselves: their places may be set before they are played.</summary>
    public MoveData[] Datas => datas;

    protected override int StepCount => datas.Length;

    protected override Tween Begin(int step) => Tweens.Move(Node, datas[step].pos, datas[step].time, datas[step].easeType, loop: loopType, ended: OnComplete);
}
