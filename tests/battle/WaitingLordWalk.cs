/*
 * Fights one quest from its start to SQ_QuestResult and watches how its boss behaves. The test
 * first lets time pass without a blow, to see that the boss keeps its mode and does no harm. Then
 * it walks up and strikes in a loop, noting form, number of enemies and map level before each
 * blow, and judges these notes after the fight.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>The lord at the bridge's end, who begins nothing.</summary>
public sealed class WaitingLordWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.", Lord = Battle + "Map.BossEnemies.0.";

    [Fact]
    public void It_waits_to_be_struck_and_gets_up_when_three_coats_have_fallen()
    {
        using var play = Play.From("SQ_Battle", "quest=a00004-q00005", "level=70", "helper=false");
        while (play.Read<string>(Battle + "m_Mode") != "BATTLE_LOOP")
        {
            if (play.IsShown("Skip"))
                play.Tap("Skip");
            play.Step(5);
        }
        string Mode() => play.Read<string>(Lord + "Mode")!;
        play.Step(20);
        var waiting = Mode();
        Assert.Equal(waiting, play.Step(300).Read<string>(Lord + "Mode"));
        Assert.Equal(1f, play.Read<float>(Battle + "Player.HpRate"));

        // The wind comes back when it has turned round.
        Assert.Equal(0, play.Read<int>(Battle + "Map.Level"));

        List<int> forms = [], company = [], levels = [];
        for (var blow = 0; blow < 900 && play.Scene == "SQ_Battle" && play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP"; blow++)
        {
            // A form is noted when it differs from the last one, so 1, 1, 2, 2, 3 becomes 1, 2, 3,
            // and a step back would show as an extra entry.
            if (forms is not [.., var last] || last != play.Read<int>(Lord + "Form"))
                forms.Add(play.Read<int>(Lord + "Form"));
            company.Add(play.Read<int>(Battle + "EnemyNum"));
            levels.Add(play.Read<int>(Battle + "Map.Level"));
            // Positive means that the boss stands to the right.
            var way = play.Read<float>(Lord + "Node.Position.X") - play.Read<float>(Battle + "Player.Node.Position.X");
            if (MathF.Abs(way) > 1.3f)
                play.Key(way > 0f ? Key.Right : Key.Left, 4);
            play.Key(Key.Z, 2).Step(2).Key(Key.V, 2);
        }
        Assert.Equal([1, 2, 3], forms);
        Assert.Equal(4, company.Max());
        Assert.Contains(1, levels);
        play.UntilScene("SQ_QuestResult", 60f);
    }
}
