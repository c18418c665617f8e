namespace Tomoshibi;

/// <summary>A movement in steps, one after the other. Playing it again begins anew, with the new callbacks.</summary>
public abstract class TweenSteps : TweenInterface
{
    int index = -1;
    int starts;
    Tween? running;
    Action? onComplete;
    Action<int>? onSubComplete;

    protected abstract int StepCount { get; }

    /// <summary>Starts one step, which calls <see cref="OnComplete"/> at its end.</summary>
    protected abstract Tween Begin(int step);

    public override void Play(Action? onComplete) => Play(onComplete, null);

    /// <param name="onComplete">Runs once, after the last step.</param>
    /// <param name="onSubComplete">Runs after each step, with its number.</param>
    public void Play(Action? onComplete, Action<int>? onSubComplete)
    {
        if (StepCount == 0)
            return;
        (this.onComplete, this.onSubComplete) = (onComplete, onSubComplete);
        index = 0;
        Begin();
    }

    protected void OnComplete()
    {
        if (index < 0)
            return;
        onSubComplete?.Invoke(index);
        if (++index < StepCount)
        {
            Begin();
            return;
        }
        index = -1;
        var finished = onComplete;
        onComplete = null;
        finished?.Invoke();
    }

    /// <summary>On a hidden object a step ends within its start, and the next one has begun before this one is known.</summary>
    void Begin()
    {
        var start = ++starts;
        running?.Stop();
        running = null;
        var begun = Begin(index);
        if (start == starts)
            running = begun;
        else
            begun.Stop();
    }
}
