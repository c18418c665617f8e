/*
 * Negates the X drift of the particle systems below the node when the owner's side differs from
 * the remembered one. isMirrored keeps a repeated init from turning the drift back, and a missing
 * RootParent counts as not left.
 */
namespace Tomoshibi;

/// <summary>Particles drift to the other side when their owner faces left.</summary>
public sealed class BattleParticleWorldVelocity : Component
{
    bool isMirrored;

    public void OnEffectBaseInit(BattleEffectBase parent)
    {
        var isLeft = parent.RootParent != null && parent.RootParent.IsLeft;
        if (isLeft == isMirrored)
            return;
        isMirrored = isLeft;
        foreach (var particles in Node.GetAll<ParticleSystem>(withInactive: true))
        {
            particles.MinimumDrift = particles.MinimumDrift with { X = -particles.MinimumDrift.X };
            particles.MaximumDrift = particles.MaximumDrift with { X = -particles.MaximumDrift.X };
        }
    }
}
