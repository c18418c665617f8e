/*
 * Plays the tutorial quests in a running game through keys, taps and texts, and checks that a
 * lesson shows its words, holds the player back and lets go in time. A walk opens with Begin,
 * which ends in the running fight; Strike and WalkOn carry it on, and Win closes those walks that
 * end in a victory. The Play is handed from call to call, so the order of calls is the order of
 * the lesson: a text waited for at the wrong moment is missed and the wait runs out.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>Somebody who has never fought is shown how, and does it.</summary>
public sealed class LessonWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    /// <summary>
    /// Null outside the battle scene, where the path under Instance isn't asked for. So the
    /// question can be put while scenes change, and a loop that compares with BATTLE_LOOP ends
    /// there as well.
    /// </summary>
    static string? Mode(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Mode") : null;
    static string Fighter(Play play) => play.Read<string>(Battle + "Player.Id")!;

    static Play Begin(params string[] wishes)
    {
        var play = Play.From("SQ_Battle", wishes);
        play.Until(() => Mode(play) == "BATTLE_LOOP" || play.IsShown("とばす"), "the fight or a story", 60f);
        // A story may come before the fight and is skipped by its button. Either way the Play
        // comes back with the mode at BATTLE_LOOP.
        return play.IsShown("とばす") ? play.Step(60).Tap("とばす").Until(() => Mode(play) == "BATTLE_LOOP", "the fight", 40f) : play;
    }

    /// <summary>Goes to whoever is next and strikes, the drum first.</summary>
    static Play Strike(Play play)
    {
        // Ends when the mode leaves BATTLE_LOOP, or after 400 blows without a complaint; the wait
        // that follows in the caller has to notice a fight that isn't over.
        for (var blow = 0; blow < 400 && Mode(play) == "BATTLE_LOOP"; blow++)
        {
            var place = play.Read<float>(Battle + "Player.Node.Position.X");
            var ways = new[] { "Map.EnemyGimmicks", "Enemies" }.Select(list => Enumerable.Range(0, play.Read<int>(Battle + list))
                .Select(i => play.Read<float>($"{Battle}{list}.{i}.Node.Position.X") - place).OrderBy(MathF.Abs).FirstOrDefault()).ToArray();
            // FirstOrDefault gives 0 for an empty list, so 0 means that no drum is left. With no
            // gimmick and enemies at 3 and -2 from the player, way is -2 and she goes left.
            var way = ways[0] != 0f ? ways[0] : ways[1];
            if (MathF.Abs(way) > 0.9f)
                play.Key(way > 0f ? Key.Right : Key.Left, 4);
            play.Key(Key.Z, 3).Step(3);
        }
        return play;
    }

    static Play WalkOn(Play play, string words) => play.Hold(Key.Right).UntilShows(words, 40f).LetGo(Key.Right);

    static void Win(Play play)
    {
        play.UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("clear", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
    }

    [Fact]
    public void The_practice_lets_one_strike_walk_cast_dodge_and_rest()
    {
        using var play = Begin("quest=t00001-q00001");
        play.UntilShows("灯りをふって");
        // Nothing else works yet.
        var place = play.Read<float>(Battle + "Player.Node.Position.X");
        // The four keys are pressed while the first lesson stands: the fighter and AutoMode must
        // be as before, and the place no further right.
        play.Key(Key.Right, 15).Key(Key.V).Key(Key.X).Key(Key.A).Step(10);
        Assert.Equal(("c00570", "NON"), (Fighter(play), play.Read<string>(Battle + "AutoMode")));
        // A shade may have pushed her back.
        Assert.InRange(play.Read<float>(Battle + "Player.Node.Position.X"), place - 1f, place);
        // Nobody talks across the menu of the pause.
        play.Back().UntilShows("ひとやすみ");
        Assert.DoesNotContain(play.Texts(), static text => text.Contains("灯りをふって", StringComparison.Ordinal));
        play.Back().UntilShows("灯りをふって");

        play.Then(Strike).UntilShows("右へ行こう");
        WalkOn(play, "技でまとめて");
        play.Picture("lesson_skill");
        Assert.Equal(6f, play.Read<float>(Battle + "Player.Node.Position.X"), 0.5f);
        // The condition presses X itself at each check, until the skill has begun.
        play.Until(() => play.Key(Key.X).Read<bool>(Battle + "Player.IsSkill"), "the skill").UntilShows("さっとはじいて").Then(Strike);
        play.Hold(Key.Right).Until(() => Mode(play) == "WAVE_OUT_LOOP", "the way out").LetGo(Key.Right);

        play.UntilShows("「手で」にふれて", 60f).Tap("Auto");
        play.UntilShows("もう一度ふれると", 60f).Tap("Auto");
        Assert.Equal("SPEED_2", play.Read<string>(Battle + "AutoMode"));
        play.UntilShows("よけるのは", 60f).Press("Attack").Release().UntilShows("「見切り」").Press("Attack").Release().Step(20);
        Assert.Equal(("NON", false), (play.Read<string>(Battle + "AutoMode"), play.Read<bool>(Battle + "IsTutorialPause")));
        // There is somebody to try it on.
        play.Hold(Key.Right).Step(20).LetGo(Key.Right).Until(() =>
        {
            // The condition plays as well as asks: when an enemy is in ATTACK1 it waits nine steps
            // and pulls the stick to the left, and does so again at a later attack if the word for
            // a dodge in time hasn't come.
            if (Enumerable.Range(0, play.Read<int>(Battle + "Enemies")).Any(i => play.Read<string>($"{Battle}Enemies.{i}.Mode") == "ATTACK1"))
                play.Step(9).Drag("Stick", -60f, 0f, 2).Step(5);
            return play.Texts().Contains("見切り！");
        }, "a dodge in time").Key(Key.Z).Then(Strike);
        Win(play);
    }

    [Fact]
    public void Two_take_turns_and_leave_the_red()
    {
        using var play = Begin("quest=a00001-q00001");
        play.UntilShows("交代しましょうか", 30f).Until("タップ").Step(10).Picture("lesson_switch");
        // The wrong one is welcome, too.
        play.Tap("SwitchTwo").Until(() => Fighter(play) == "c01630", "Gantetsu").Step(60);
        // SwitchOne is tapped at each check, five steps apart, until the change has taken place.
        play.Until(() => play.Tap("SwitchOne").Step(5).Read<string>(Battle + "Player.Id") == "c02350", "Shizuku", 15f).UntilShows("潮が苦手").Then(Strike);
        play.UntilGone("この影、潮が苦手なの。\n……顔に書いてあるわ。").Hold(Key.Right).Until("DangerIcon", 40f)
            .LetGo(Key.Right).Step(8).Shows("もうすぐ痛いところ").Picture("lesson_danger");
        play.UntilGone("DangerIcon").Then(Strike);
        Win(play);
    }

    [Fact]
    public void A_great_art_ends_the_paper_lord()
    {
        using var play = Begin("quest=a00001-q00002", "map=2");
        play.UntilShows("よく見て、よけろ").Then(static play =>
        {
            // Strike would go on as long as BATTLE_LOOP lasts; here the blows have to stop when
            // the prompt to tap appears.
            for (var blow = 0; blow < 300 && !play.IsShown("タップ"); blow++)
                play.Key(Key.Right, 2).Key(Key.Z, 3).Step(3);
            return play;
        });
        play.UntilShows("しまいにするぞ").Picture("lesson_art");
        // The lord has 1 health left, and it takes the tap on Super to end him.
        Assert.Equal((0f, 1f), (play.Read<float>(Battle + "Player.Node.Position.X"), play.Read<float>(Battle + "Enemies.0.Hp")));
        play.Tap("Super").UntilGone("タップ");
        Win(play);
    }

    [Fact]
    public void Shades_stop_coming_with_the_drum()
    {
        using var play = Begin("quest=a00001-q00003");
        play.UntilShows("止めなきゃ").Step(15).Picture("lesson_drum");
        play.Tap("Auto");
        Assert.Equal("NON", play.Read<string>(Battle + "AutoMode"));
        play.Hold(Key.Right).Step(60).LetGo(Key.Right).Then(Strike);
        Win(play);
    }

    [Fact]
    public void The_last_word_is_short()
    {
        using var play = Begin("quest=a00001-q00004");
        play.UntilShows("あとは楽をおし").Tap("Auto").UntilGone("あとは楽をおし。\n「自動」も、りっぱな腕だよ。", 6f).Until(() => Mode(play) == "NEXT_MAP_GUID_LOOP", "the first map", 60f);
        Win(play);
    }

    [Fact]
    public void Whoever_only_watches_falls_and_the_next_one_learns()
    {
        using var play = Begin("quest=t00001-q00001");
        // No key is pressed until the first fighter has fallen and c02350 stands in her place; the
        // lesson must then lead on to the same next words.
        play.Until(() => Fighter(play) == "c02350", "Akari's fall", 120f).Step(30).Then(Strike).UntilShows("右へ行こう");
    }

    [Fact]
    public void A_lost_practice_can_be_left()
    {
        using var play = Begin("quest=t00001-q00001");
        play.Until("OK", 500f).Step(30);
        Assert.DoesNotContain(play.Texts(), static text => text.Contains("灯りをふって", StringComparison.Ordinal));
        play.Tap("OK").Until(() => play.Scene != "SQ_Battle", "the way out", 30f);
    }
}
