/*
 * Looks through the particles in LateUpdate and moves the newborn ones to the target. A particle
 * counts as newborn while its remaining lifetime is still near its start lifetime.
 */
namespace Tomoshibi;

/// <summary>Lets new particles begin at a target, unless they begin near it.</summary>
public sealed class ParticleCentering : Component
{
    [Wired] ParticleSystem m_Particle = null!;
    [Wired] Node m_ParticleEndPos = null!;
    [Wired(Optional = true)] float m_LimitSqrMag;

    protected override void LateUpdate()
    {
        Vector3? target = null;
        foreach (ref var particle in m_Particle.Particles)
        {
            if (!MathUtil.IsNear(particle.StartLifetime, particle.RemainingLifetime))
                continue;
            // Reckoned once a frame at most, and only when there is a newborn particle.
            target ??= Node.InverseTransformPoint(m_ParticleEndPos.Position);
            // The limit is a squared distance: 4 spares particles within 2 units.
            if (Vector3.DistanceSquared(particle.Position, target.Value) > m_LimitSqrMag)
                particle.Position = target.Value;
        }
    }
}
