/*
 * Walks through a list of fights in one running game, pauses each, begins it again where that is
 * offered, gives up and returns to the quest page, from which the next one starts. Begin waits
 * until a fight can be played, and Mode tells it when.
 */
namespace Tomoshibi.Tests;

/// <summary>One fight of every kind.</summary>
public sealed class KindsWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    static readonly string[] fights =
    [
        "a00002-q00001", "e01001-f00001", "e01101-q00001", "e01201-q00001", "e01301-q00001 difficulty=4", "e01401-q00001", "e01501-q00001", "e01601-q00001",
        "e01701-q00001", "e01801-q00001", "e01901-q00001", "e02001-q00001", "e02101-q00001", "e02201-q00001", "e02301-q00001", "e02401-q00001"
    ];

    [Fact]
    public void Each_can_be_paused_begun_anew_and_left()
    {
        using var play = Play.From("SQ_QuestPage");
        foreach (var fight in fights)
        {
            Begin(play.Enter("SQ_Battle", $"quest={fight}".Split(' ')));
            if (!play.Read<bool>(Battle + "IsCoop"))
            {
                // Waits for the old fight to leave its loop first; otherwise Begin would take it
                // for the new one and return at once.
                Begin(play.Tap("Pause").Tap("GoOn").UntilGone("GoOn").Tap("Pause").Tap("Again").Until(() => Mode(play) != "BATTLE_LOOP", "a new beginning"));
                // The question is declined once and then asked again, so that the common ending
                // below can accept it.
                play.Tap("Pause").Tap("GiveUp").Tap("いいえ").Tap("GiveUp");
            }
            else
                play.Tap("Pause").Tap("いいえ").UntilGone("いいえ").Tap("Pause");
            play.Tap("はい").Until("Home").Step(15).Tap("Home").UntilScene("SQ_QuestPage");
        }
    }

    static void Begin(Play play) =>
        play.UntilScene("SQ_Battle", 60f).PassStoriesUntil(() => Mode(play) == "BATTLE_LOOP", "the fight", 60f);

    static string? Mode(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Mode") : null;
}
