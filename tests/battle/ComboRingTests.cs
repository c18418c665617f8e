/*
 * Shows the ring, stops its player in the middle of a blow, and checks that closing still fades it
 * out.
 */
namespace Tomoshibi.Tests.Battle;

/// <summary>The ring around whoever could go on.</summary>
public sealed class ComboRingTests : Stage
{
    [Fact]
    public void It_goes_although_somebody_is_struck_in_the_middle_of_her_own_blow()
    {
        using var battle = new SmallBattle();
        var (ring, player) = (battle.AddDisplay(new Node("canvas").Add<Canvas>().Node).ComboRing, battle.AddPlayer());
        ring.Show(player, false, false, false, false, true, null);
        Step(5);
        Assert.False(ring.IsEnd);
        // The stop lasts longer than the two frames before Close, so the ring closes under it.
        player.SetHitStop(1f, default);
        Step(2);
        ring.Close();
        Step(30);
        Assert.Equal(0f, ring.Node.Get<CanvasGroup>()!.Alpha);
    }
}
