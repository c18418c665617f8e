/*
 * Starts its wired particle systems and lets callers switch, reorder or fade them together.
 */
namespace Tomoshibi;

/// <summary>A background with lights that move.</summary>
public sealed class CommonBGCtrl : Component
{
    [Wired] List<ParticleSystem> m_Paticles = [];

    protected override void Start()
    {
        foreach (var particles in m_Paticles)
            particles.Play();
    }

    public void EnabledParticles(bool enabled)
    {
        foreach (var particles in m_Paticles)
            if (enabled)
            {
                particles.Node.Active = true;
                particles.Play();
            }
            else
            {
                // Switching off mirrors switching on: stopped before its node is hidden, shown
                // before it is played.
                particles.Stop();
                particles.Node.Active = false;
            }
    }

    public void ParticlesRendarerChange(int layerNum)
    {
        foreach (var particles in m_Paticles)
            particles.SortingOrder = layerNum;
    }

    /// <summary>Lights that are on their way fade with the new ones.</summary>
    public void ChangeAlphaColor(float nowAlpha)
    {
        foreach (var particles in m_Paticles)
        {
            // The start colour reaches only particles yet to come, so living ones are changed
            // below, by reference because a copy would lose the change.
            particles.StartColor = particles.StartColor with { A = nowAlpha };
            foreach (ref var particle in particles.Particles)
                particle.Color = particle.Color with { A = nowAlpha };
        }
    }
}
