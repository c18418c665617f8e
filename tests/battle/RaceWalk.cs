namespace Tomoshibi.Tests;

/// <summary>A race from its first picture to what it leads to.</summary>
public sealed class RaceWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    static string? Mode(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Mode") : null;

    static Play Begin(params string[] wishes)
    {
        var play = Play.From("SQ_Battle", wishes);
        return play.Until(() => Mode(play) == "BATTLE_LOOP", "the race", 60f);
    }

    /// <summary>Alone against one's own shadows: they arrive, too, everybody has a place, and the record goes to the results.</summary>
    [Theory]
    [InlineData("e02301-q00001", 285)]
    [InlineData("e02301-q00002", 278)]
    [InlineData("e02301-q00003", 232)]
    [InlineData("e02401-q00001", 240)]
    [InlineData("e02401-q00002", 250)]
    public void Every_course_can_be_run_to_its_end(string quest, int road)
    {
        using var play = Begin($"quest={quest}", $"road={road}");
        Assert.Equal((3, 3), (play.Read<int>(Battle + "FieldPlayers"), play.Read<int>(Battle + "AllPlayer")));
        play.Tap("Auto");
        play.Until(() => play.Read<bool>(Battle + "Player.PvpCtrl.IsGoal"), "the goal", 90f).Step(20).Picture($"race_{quest}");
        play.UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("clear", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
        var places = Enumerable.Range(0, 3).Select(racer => play.Read<int>($"SVO.m_QuestRegisterBattleVO.m_PvpVo.m_Pvp.{racer}.goal_order")).Order();
        Assert.Equal([0, 1, 2], places);
    }
}
