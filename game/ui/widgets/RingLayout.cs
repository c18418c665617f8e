namespace Tomoshibi;

/// <summary>Children on a circle, clockwise from the top; one alone stands in the middle.</summary>
public sealed class RingLayout : Component
{
    [Wired] float m_Radius;
    /// <summary>The part of each child that points from there to the middle.</summary>
    [Wired(Optional = true)] string m_Spoke = "";

    const float Apart = 0.04f, Rise = 0.2f;

    int arranged;
    float? arriving;

    /// <summary>The children come up clockwise, one after the other.</summary>
    /// <param name="delay">Seconds until the first.</param>
    public void Arrive(float delay) => arriving = -delay;

    protected override void Update()
    {
        if (arriving is not { } time)
            return;
        arriving = time + Clock.Delta;
        var isOver = true;
        foreach (var (place, child) in Node.Children.Index())
        {
            var share = Math.Clamp((time - place * Apart) / Rise, 0f, 1f);
            isOver &= share >= 1f;
            if (child != null)
                child.LocalScale = new(1f - (1f - share) * (1f - share));
        }
        if (isOver)
            arriving = null;
    }

    protected override void LateUpdate()
    {
        var children = Node.Children;
        var count = children.Count(static child => child != null);
        if (count == arranged)
            return;
        arranged = count;
        var place = 0;
        foreach (var child in children)
        {
            if (child == null)
                continue;
            var turn = MathF.Tau * place++ / count;
            child.AnchoredPosition = count == 1 ? Vector2.Zero : m_Radius * new Vector2(MathF.Sin(turn), MathF.Cos(turn));
            if (m_Spoke.Length == 0 || child.Find(m_Spoke) is not { } spoke)
                continue;
            spoke.Active = count > 1;
            spoke.LocalEulerAngles = new(0f, 0f, -turn * 180f / MathF.PI);
        }
    }
}
