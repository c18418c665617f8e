namespace Tomoshibi.Tests;

/// <summary>Three games in one room.</summary>
public sealed class FightOfThreeWalk
{
    [Theory]
    [InlineData("stays")]
    [InlineData("leaves")]
    [InlineData("puts the window away")]
    public void They_win_whatever_the_master_does(string deed)
    {
        using var server = new OwnServer();
        var games = ((string[])["c01001", "c00570", "c01630"]).Select(person => server.Play(null, "SQ_Battle", $"party={person}", "room=fight", "level=20")).ToList();
        try
        {
            StepUntil("BATTLE_LOOP");
            var master = games.Find(static game => game.Read<bool>("SVO.battle_coop_party.player.master_client"))!;
            if (deed == "leaves")
            {
                games.Remove(master);
                master.Dispose();
            }
            else if (deed != "stays")
                master.Pause(true).Pause(false);
            foreach (var game in games)
                game.Tap("Auto");
            StepUntil("CLEAR_MAP_INIT");
            Assert.Equal(deed == "stays" ? 3 : 2, games.Find(game => game != master)!.Read<int>("SA.m_PhotonNetworkCtrl.Rooms.Members"));
        }
        finally
        {
            games.ForEach(static game => game.Dispose());
        }

        void StepUntil(string mode)
        {
            for (var frames = 0; games.Exists(game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode") != mode); frames++)
            {
                Assert.True(frames < 3000, $"{string.Join(", ", games.Select(static game => game.Read<string>("SQ_BattleCtrl.Instance.m_Mode")))}, not {mode}");
                Parallel.ForEach(games, static game => game.Step());
            }
        }
    }
}
