namespace Tomoshibi.Tests;

/// <summary>What lies on the road of a race, in the hands of somebody who runs alone.</summary>
public sealed class RaceItemsWalk
{
    const string Racer = "SQ_BattleCtrl.Instance.Player.PvpCtrl.";

    /// <summary>Each has its button, its price and its victim.</summary>
    [Fact]
    public void What_was_found_is_used()
    {
        using var play = Play.From("SQ_Battle", "quest=e02301-q00001", "party=c01001", "dice=7");
        play.Until(() => play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the race", 60f);
        play.Tap("Auto");
        var used = new List<string>();
        while (play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP" && !play.Read<bool>(Racer + "IsGoal"))
        {
            play.Step(10);
            if (play.Read<string>(Racer + "PvpItem") is not { } item || item == "NON")
                continue;
            play.Picture($"race_{item}_held");
            play.Tap("Super").Until(() => play.Read<string>(Racer + "PvpItem") == "NON", "free hands", 10f);
            play.Step(20);
            play.Picture($"race_{item}_used");
            used.Add(item);
            Assert.Equal(used.Count, play.Read<int>(Racer + "TotalItemUseCount"));
        }
        Assert.NotEmpty(used);
    }
}
