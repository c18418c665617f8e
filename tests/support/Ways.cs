using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>Ways through the first screens that many walks take.</summary>
static class Ways
{
    const string Guide = "Front/Touch";
    const string Battle = "SQ_BattleCtrl.Instance.";

    public static Play ToTitle(this Play play) => play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart");

    /// <summary>The quest page listens whenever one of its lists rests.</summary>
    public static Play UntilQuestsListen(this Play play) =>
        play.UntilScene("SQ_QuestPage", 60f).Until(() => !play.Step(2).Read<bool>("SQ_QuestPageCtrl.ClickLock"), "a list that listens", 30f);

    /// <summary>Leaves the story that begins now, and again after its choice.</summary>
    public static Play PassStory(this Play play)
    {
        play.Until("Skip", 30f).Tap("Skip").Until("Answers");
        return play.Tap(play.Texts("Answers")[0]).Until("Skip").Tap("Skip");
    }

    /// <summary>Leaves every story that comes up on the way.</summary>
    public static Play PassStoriesUntil(this Play play, Func<bool> reached, string what, float seconds = 300f) => play.Until(() =>
    {
        if (play.IsShown("Skip"))
            play.Tap("Skip").Step(30);
        else if (play.IsShown("Answers"))
            play.Tap(play.Texts("Answers")[0]).Step(30);
        play.Step(5);
        return reached();
    }, what, seconds);

    /// <summary>The player's people fight by themselves.</summary>
    public static Play LetThemFight(this Play play)
    {
        play.UntilScene("SQ_Battle", 60f).PassStoriesUntil(() => play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP", "the fight", 60f);
        // Who fought so last time does it again.
        return play.Read<string>(Battle + "AutoMode") == "NON" ? play.Tap("Auto") : play;
    }

    public static Play WinByThemselves(this Play play) => play.LetThemFight().UntilScene("SQ_QuestResult", 180f);

    /// <summary>Does in the first fight what its guide asks for.</summary>
    public static Play Practise(this Play play)
    {
        Strike(play.UntilScene("SQ_Battle", 60f).UntilShows("灯りをふって", 60f).Step(10))
            .UntilShows("右へ行こう", 30f).Hold(Key.Right).UntilShows("技でまとめて", 40f).LetGo(Key.Right);
        play.Until(() => play.Key(Key.X).Read<bool>(Battle + "Player.IsSkill"), "the skill");
        Strike(play.UntilShows("さっとはじいて")).Hold(Key.Right).Until(() => play.Read<string>(Battle + "m_Mode") == "WAVE_OUT_LOOP", "the way out").LetGo(Key.Right);
        play.UntilShows("「手で」にふれて", 60f).Tap("Auto").UntilShows("もう一度ふれると", 60f).Tap("Auto").UntilShows("よけるのは", 60f)
            .Press("Attack").Release().UntilShows("打たれる寸前に").Press("Attack").Release().Step(20);
        return Strike(play.Hold(Key.Right).Step(20).LetGo(Key.Right));
    }

    static Play Strike(Play play)
    {
        for (var blow = 0; blow < 200 && play.Scene == "SQ_Battle" && play.Read<string>(Battle + "m_Mode") == "BATTLE_LOOP"; blow++)
            play.Key(Key.Z, 3).Step(3);
        return play;
    }

    /// <summary>A hand that goes to the nearest shade and strikes, with a skill now and then, until the fight is over or something is to be seen.</summary>
    public static Play FightByHand(this Play play, string until = "nothing")
    {
        for (var step = 0; play.Scene == "SQ_Battle" && !play.IsShown(until) && !play.IsShown("Skip"); step++)
        {
            Assert.True(step < 3000, "the fight never ends");
            if (play.Read<string>(Battle + "m_Mode") != "BATTLE_LOOP" || FindShade(play) is not { } shade)
                play.Key(Key.Right, 10);
            else if (MathF.Abs(shade.X) > 0.9f)
                play.Key(shade.X > 0f ? Key.Right : Key.Left, 4);
            else if (MathF.Abs(shade.Y) > 0.4f)
                play.Key(shade.Y > 0f ? Key.Up : Key.Down, 3);
            else
                play.Key(step % 20 == 5 ? Key.X : Key.Z, 3).Step(3);
        }
        return play;
    }

    /// <summary>How far away the nearest one stands, to the side and in depth.</summary>
    static Vector2? FindShade(Play play)
    {
        Vector2 Place(string who) => new(play.Read<float>($"{Battle}{who}.Node.Position.X"), play.Read<float>($"{Battle}{who}.Node.Position.Z"));
        var own = Place("Player");
        var shades = Enumerable.Range(0, play.Read<int>(Battle + "Enemies"))
            .Where(i => play.Read<float>($"{Battle}Enemies.{i}.Hp") > 0f).Select(i => Place($"Enemies.{i}") - own).ToList();
        return shades.Count > 0 ? shades.MinBy(static shade => MathF.Abs(shade.X)) : null;
    }

    /// <summary>Taps wherever the result is empty, as impatient players do, until the way on lies open.</summary>
    public static Play HurryThroughResult(this Play play) => play.Until(() =>
    {
        play.Step(4).TapIn("Title", 600f, -260f);
        if (play.IsShown("AskFollow/Frame"))
            play.Tap("AskFollow/Frame/Body/No");
        return play.Read<bool>("QuestResultScreenCtrl.m_NextButton.Interactive");
    }, "everything shown", 90f);

    /// <summary>Hears what the day brings, and goes on to the home page.</summary>
    public static Play PassLoginBonus(this Play play) => play.UntilScene("SQ_LoginBonus").Until(() =>
    {
        if (play.Step(5).Scene != "SQ_LoginBonus")
            return true;
        if (play.IsShown("Message/Parent") && !play.IsShown("ChangeCover"))
            play.Tap("Canvas/Screen");
        return false;
    }, "the way home");

    /// <summary>The title listens once its buttons stand still.</summary>
    public static Play UntilTitleListens(this Play play) => play.Until("Start").Step(12);

    /// <summary>A new player's first draw, with what is said before it and after it.</summary>
    public static Play RingFirstBell(this Play play) =>
        play.UntilShows("やった", 60f).Tap(Guide).UntilShows("もっと仲間がほしい").Tap(Guide).UntilGone(Guide).Step(5).Tap("お代はいりません");

    public static Play EndFirstDraw(this Play play) => play.UntilShows("いいめぐり会いだね", 60f).Tap(Guide);

    /// <summary>Opens the gate, passes the stage, meets everybody, and leaves the list of what came.</summary>
    public static Play PassDraw(this Play play)
    {
        play.Until("Sign", 40f).Tap("Front/Next").Tap("Front/Skip");
        return play.Until(() =>
        {
            // Who has just been met is on his way out.
            if (play.IsShown("Page/Next") && play.Step(30).IsShown("Page/Next"))
                play.Tap("Page/Next");
            return play.Step(3).IsShown("Finish");
        }, "the list of what came", 200f).Tap("Finish").Until(() => !play.Scenes.Contains("SQ_GachaRendition"), "the page").UntilGone("ChangeCover");
    }
}
