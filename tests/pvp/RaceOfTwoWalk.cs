namespace Tomoshibi.Tests;

/// <summary>Two games in one race, over a line that is late and loses things.</summary>
public sealed class RaceOfTwoWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    /// <summary>They only hear the same messages. What one of them counted wrongly would never get right again.</summary>
    [Fact]
    public void All_have_the_same_coins_everywhere()
    {
        using var company = new Company(["c01001", "c00570"], "quest=e02301-q00001", "line=100,30,2");
        company.UntilMode("BATTLE_LOOP");
        foreach (var game in company.Games)
            game.Tap("Auto");
        company.Step(1500);
        company.Until(_ => company.Games.ConvertAll(Purses).Distinct().Count() == 1, "of one mind", 10);
        company.Master.Picture("race_of_two");
        company.Until(static game => game.Read<bool>(Battle + "PvpManager.IsPvpClear"), "at the goal", 150);
        company.Until(_ => company.Games.ConvertAll(Purses).Distinct().Count() == 1, "of one mind at the end", 10);
    }

    /// <summary>His person runs on, and nobody waits for what he can no longer tell.</summary>
    [Fact]
    public void Who_is_left_by_the_first_of_the_room_still_arrives()
    {
        using var company = new Company(["c01001", "c00570"], "quest=e02301-q00001", "road=285");
        company.UntilMode("BATTLE_LOOP");
        foreach (var game in company.Games)
            game.Tap("Auto");
        company.Step(120);
        company.Lose(company.Master);
        company.UntilWon();
        Assert.Equal(3, company.Master.Read<int>("SVO.m_QuestRegisterBattleVO.m_PvpVo.m_Pvp"));
    }

    static string Purses(Play game) => string.Join(' ', Enumerable.Range(0, 3).Select(place => game.Read<int>($"{Battle}AllPlayer.{place}.PvpCtrl.Coin")));
}
