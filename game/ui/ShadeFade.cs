namespace Tomoshibi;

/// <summary>The shade behind a dialog on its way to another colour.</summary>
public sealed class ShadeFade(float seconds)
{
    float elapsed;
    Color from, to;
    bool isRunning;
    Action? ended;

    /// <summary>From the present colour, also when another way isn't finished.</summary>
    public void Begin(Image shade, Color target, Action? whenEnded = null) =>
        (from, to, elapsed, isRunning, ended) = (shade.Color, target, 0f, true, whenEnded);

    public void Step(Image shade)
    {
        if (!isRunning)
            return;
        elapsed += Clock.Delta;
        isRunning = elapsed < seconds;
        shade.Color = isRunning ? Color.Lerp(from, to, elapsed / seconds) : to;
        if (!isRunning)
            ended?.Invoke();
    }
}
