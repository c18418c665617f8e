/*
 * Turns vectors into unit directions and flattens them onto the ground plane, working on copies.
 */
namespace Tomoshibi;

public static class VectorExtension
{
    /// <summary>
    /// Compared with the squared length, so vectors shorter than about 0.00001 count as nothing.
    /// </summary>
    const float Nothing = 1e-10f;

    /// <summary>Of length 1; nothing stays nothing.</summary>
    public static Vector3 Direction(this Vector3 vector) => vector.LengthSquared() < Nothing ? default : Vector3.Normalize(vector);
    public static Vector2 Direction(this Vector2 vector) => vector.LengthSquared() < Nothing ? default : Vector2.Normalize(vector);

    public static Vector3 OnGround(this Vector3 vector) => vector with { Y = 0f };
}
