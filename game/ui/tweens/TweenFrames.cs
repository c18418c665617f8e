namespace Tomoshibi;

/// <summary>Shows one thing after the other, each for its time; the last one stays.</summary>
public abstract class TweenFrames : TweenInterface
{
    bool isPlay;
    Action? onComplete;
    Tween? running;

    protected abstract int FrameCount { get; }
    protected abstract float TimeOf(int frame);
    protected abstract void Show(int frame);

    public override void Play(Action? onComplete)
    {
        running?.Stop();
        this.onComplete = onComplete;
        isPlay = true;
        var total = 0f;
        for (var i = 0; i < FrameCount; i++)
            total += TimeOf(i);
        running = Tweens.Value(Node, 0f, total, total, OnUpdate, delay: delay, loop: loopType, ended: OnComplete);
    }

    /// <summary>As the other kinds of tweens are played; a frame's end is not reported.</summary>
    public void Play(Action? onComplete, Action<int>? onSubComplete) => Play(onComplete);

    void OnUpdate(float value)
    {
        var end = 0f;
        for (var i = 0; i < FrameCount; i++)
        {
            end += TimeOf(i);
            if (end <= value)
                continue;
            Show(i);
            return;
        }
    }

    void OnComplete()
    {
        if (!isPlay)
            return;
        isPlay = false;
        var finished = onComplete;
        onComplete = null;
        finished?.Invoke();
    }
}
