/*
 * Plays a small effect defined in the test and counts its live particles as frames of a thirtieth
 * of a second go by. Make builds the system for both tests. One follows it from playing through
 * its end to a stop, the other writes directly to the live particles and checks their order
 * afterwards.
 */
namespace Tomoshibi.Tests;

public sealed class ParticleTests : Stage
{
    /// <summary>Ten at once, three a second for a second, each living two seconds.</summary>
    static ParticleSystem Make()
    {
        ParticleEffect.Define("test/cloud",
            """<effect duration="1" gravity="10" maximum="15"><source picture="dot" bursts="0: 10" rate="3" life="2" speed="0"/></effect>""");
        var system = new Node("cloud").Add<ParticleSystem>();
        system.Effect = "test/cloud";
        return system;
    }

    [Fact]
    public void An_effect_plays_until_its_last_particle_is_gone()
    {
        var system = Make();
        // After half a second there are the burst of 10 and one more, due at a third of a second.
        Step(15);
        Assert.Equal(11, system.Count);
        Step(40);
        Assert.True(system.IsPlaying && !system.IsStopped);
        // Now 91 frames, or 3.03 seconds, have passed: emission ends at 1 and the last particle
        // two seconds later.
        Step(36);
        Assert.True(!system.IsPlaying && system.IsStopped && system.Count == 0);

        system.BurstCount = 4;
        system.Speed = 0.5f;
        system.Play();
        Step(2);
        Assert.Equal(4, system.Count);
        system.Stop();
        // Stop ends the emission only; the four live particles keep the system from being stopped.
        Assert.True(!system.IsPlaying && !system.IsStopped);
        system.Node.Active = false;
        Assert.True(system.IsStopped);
    }

    [Fact]
    public void Live_particles_can_be_marked_moved_and_ended_and_new_ones_come_last()
    {
        var system = Make();
        system.PlaysOnAwake = false;
        system.Stop(clear: true);
        system.Emit(3, new(5, 6, 0));
        for (var i = 0; i < 3; i++)
            system.Particles[i].Seed = (uint)(40 + i);
        system.Particles[1].RemainingLifetime = 0f;
        system.Particles[2].Velocity = new(30, 0, 0);
        Step();
        // Two particles survived the Step, so only 13 of these 20 fit under the maximum of 15.
        system.Emit(20);

        Assert.Equal(15, system.Count);
        Assert.Equal([40u, 42u], system.Particles[..2].ToArray().Select(particle => particle.Seed));
        // At 30 a second, one frame moves it from 5 to 6. It has also moved up from index 2.
        Assert.Equal(6f, system.Particles[1].Position.X, 4);
        Assert.True(system.Particles[0].Position.Y < 6f);
    }
}
