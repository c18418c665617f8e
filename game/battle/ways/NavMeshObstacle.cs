namespace Tomoshibi;

/// <summary>Cuts a piece out of the plan of ways while it is there. Seen from above: a box, or a round one.</summary>
public sealed class NavMeshObstacle : Component
{
    static readonly List<NavMeshObstacle> all = [];

    internal static IReadOnlyList<NavMeshObstacle> All => all;

    public Vector3 Center { get; set; }
    public Vector3 Size { get; set; } = Vector3.One;
    /// <summary>Above 0 it is round.</summary>
    public float Radius { get; set; }

    protected override void OnEnable() => all.Add(this);
    protected override void OnDisable() => all.Remove(this);

    /// <summary>Whether somebody of that radius touches it there.</summary>
    internal bool IsHit(float x, float z, float radius)
    {
        var middle = Node.Position + Center;
        var (right, far) = (MathF.Abs(x - middle.X), MathF.Abs(z - middle.Z));
        return Radius > 0f ? right * right + far * far < (Radius + radius) * (Radius + radius) : right < Size.X / 2f + radius && far < Size.Z / 2f + radius;
    }

    internal Rect Bounds(float radius)
    {
        var middle = Node.Position + Center;
        var half = Radius > 0f ? new Vector2(Radius + radius) : new(Size.X / 2f + radius, Size.Z / 2f + radius);
        return new(middle.X - half.X, middle.Z - half.Y, 2f * half.X, 2f * half.Y);
    }
}
