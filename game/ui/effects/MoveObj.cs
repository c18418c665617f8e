namespace Tomoshibi;

/// <summary>Moves its object by the same way each frame; what leaves the view comes in again at the other side.</summary>
public sealed class MoveObj : Component
{
    const float Low = -0.4f, High = 1.4f;

    Vector3 m_MovePower;

    public void SetMovePower(float x, float y, float z) => m_MovePower = new(x, y, z);
    public void SetMovePower(Vector3 power) => m_MovePower = power;

    protected override void Update()
    {
        Node.Position += Vector3.Transform(m_MovePower, Node.Rotation);
        var camera = Camera.Main;
        if (camera == null)
            return;
        var view = camera.WorldToView(Node.Position);
        if (view.X < Low)
            Put(view with { X = High });
        if (view.X > High)
            Put(view with { X = Low });
        if (view.Y < Low)
            Put(view with { Y = High });
        if (view.Y > High)
            Put(view with { Y = Low });

        void Put(Vector3 place) => Node.Position = camera.ViewToWorld(place);
    }
}
