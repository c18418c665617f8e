/*
 * Plays whole fights through keys, pad and touches, and follows them to the result page, a lost
 * fight, the store or a retry. Begin starts the scene and waits until blows count. After that the
 * tests give input, let steps pass and read the running battle by the path of its fields. Two
 * states matter side by side: Mode is what the fight does, Asked is which question lies over it.
 * Every Until has a purpose and mostly a limit, so a fight that hangs fails with a name.
 */
using Tomoshibi.Engine;

namespace Tomoshibi.Tests;

/// <summary>A fight from its first picture to where it leads.</summary>
public sealed class BattleWalk
{
    const string Battle = "SQ_BattleCtrl.Instance.";

    /// <summary>
    /// Returns only once the fight runs. Quests with a story before the first blow cannot begin
    /// this way.
    /// </summary>
    static Play Begin(params string[] wishes)
    {
        var play = Play.From("SQ_Battle", wishes);
        return play.Until(() => Mode(play) == "BATTLE_LOOP", "the fight", 60f);
    }

    /// <summary>
    /// Counts those who stand there and those still to come, as Shades does.
    /// </summary>
    const int ShadesOfTheFirstMap = 11;

    /// <summary>
    /// Null outside the battle scene, so it can be polled while the scene changes.
    /// </summary>
    static string? Mode(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Mode") : null;
    static string? Asked(Play play) => play.Scene == "SQ_Battle" ? play.Read<string>(Battle + "m_Dmode") : null;
    /// <summary>
    /// Enemies come in waves. Without those still waiting, the sum would be 0 between two waves.
    /// </summary>
    static int Shades(Play play) => play.Read<int>(Battle + "EnemyNum") + play.Read<int>(Battle + "Map.MapEnemyReadyNum");

    /// <summary>
    /// Strikes until the fight is decided or 600 strikes are spent. In the latter case shades are
    /// left, and the first assertion fails.
    /// </summary>
    static void Finish(Play play, Action<Play> strike)
    {
        for (var blow = 0; blow < 600 && Mode(play) is not (null or "DIALOG_MODE_WAIT"); blow++)
            strike(play);
        Assert.Equal(0, Shades(play));
        play.Picture("battle_won");
        play.UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("clear", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
    }

    [Fact]
    public void Keys_win_a_fight()
    {
        using var play = Begin();
        Assert.Equal(ShadesOfTheFirstMap, Shades(play));
        Finish(play, static play => play.Key(Key.Right, 4).Key(Key.Z, 3).Step(4));
    }

    [Fact]
    public void A_game_pad_wins_a_fight()
    {
        using var play = Begin();
        // Some shades keep their distance, also behind whoever only walks on.
        var blows = 0;
        // In turns of 40 strikes, 28 go right and 12 left, so she gains ground but also turns to
        // those behind her.
        Finish(play, play => play.Tilt(blows++ % 40 < 28 ? 0.9f : -0.9f, 0f).Pad("EAST", 3).Step(4));
    }

    [Fact]
    public void Two_thumbs_win_a_fight()
    {
        // They come to whoever only walks on.
        using var play = Begin("foes=o00010:2,o00010:2,o00010:2");
        // The first thumb stays down at full tilt while the second one taps, so both touches are
        // handled at once.
        play.Hold("Stick", right: 60f).Drag("Stick", 0f, 60f, 3);
        Assert.Equal(1f, play.Read<float>("BattleUI.Instance.StickController.InputVector.X"));
        Finish(play, static play => play.Tap("Attack").Step(3));
    }

    /// <summary>Even a press while the picture stands still for the bite.</summary>
    [Fact]
    public void A_press_right_after_a_bite_becomes_a_blow()
    {
        // No helper is there to keep the foes away, so the bite is sure to reach her.
        using var play = Begin("party=c01001", "helper=false", "level=30", "foes=o00010:30");
        string Doing() => play.Read<string>(Battle + "Player.Mode")!;
        // The key goes down in the moment the bite is first seen, when no blow can begin. It has
        // to be remembered until the pain ends and show as a blow two steps later.
        play.Until(() => Doing() == "DAMAGE", "a bite", 30f).Key(Key.Z)
            .Until(() => !play.Read<bool>(Battle + "Player.IsDamage"), "the end of the pain", 2f).Step(2);
        Assert.StartsWith("ATTACK1", Doing());
    }

    /// <summary>Nobody waits until she stands.</summary>
    [Theory]
    [InlineData(Key.X, "SKILL1")]
    [InlineData(Key.V, "SUPER_SKILL")]
    public void An_art_called_for_while_she_gets_up_begins_at_once(Key key, string deed)
    {
        using var play = Begin("helper=false", "level=14", "art=true", "foes=o07120:10");
        string Doing() => play.Read<string>(Battle + "Player.Mode")!;
        // She runs into the foe and is thrown down. The key comes four steps into getting up, and
        // six steps later the art must be running, not waiting for the end of WAKE_1.
        play.Key(Key.Right, 16).Until(() => Doing() == "WAKE_1", "getting up", 30f).Step(4).Key(key).Step(6);
        // Only the beginning is compared, since the names of the modes go on with the phase of the
        // deed.
        Assert.StartsWith(deed, Doing());
    }

    /// <summary>Also the one of her helper's figure.</summary>
    [Fact]
    public void Whoever_cuts_her_great_art_short_lands_all_its_blows()
    {
        using var play = Begin("party=c00440", "sheets=2", "art=true", "helper=false", "level=60", "foes=o07120:60");
        float Place(string whose) => play.Read<float>(Battle + whose + ".Node.Position.X");
        // Close enough for the art to reach, she begins it, and the touch 24 steps later cuts it
        // short.
        play.Until(() => Place("Enemies.0") - Place("Player") < 2.5f, "the lord", 20f).Key(Key.V).Step(24).TapIn("Canvas", 300f, 300f);
        Assert.Equal("SUPER_SKILL_SKIP_START", play.Read<string>(Battle + "Player.Mode"));
        // The blows still outstanding have to land after the cut, and the count must stand at
        // exactly six.
        play.Until(() => play.Read<int>(Battle + "ComboNum") == 6, "six blows", 2f);
    }

    [Fact]
    public void What_helps_all_helps_whoever_waits_for_her_turn()
    {
        using var play = Begin("party=c01630,c00570", "helper=false", "level=20");
        int Spells() => play.Read<int>(Battle + "BackGroundPlayers.0.Buff.BuffList.Count");
        // Only the difference counts, as she may carry spells from the start. The skill must add
        // two to the one in the background, who is not fighting.
        var before = Spells();
        play.Key(Key.X).Until(() => Spells() == before + 2, "sheltered", 3f);
    }

    [Fact]
    public void A_skill_that_can_be_used_again_rings_and_looks_it()
    {
        using var play = Begin("level=20");
        // What rang up to here is dropped, so the sound awaited below belongs to the skill's being
        // ready again.
        play.Key(Key.X).Heard();
        play.Until(() => play.Heard().Contains("s015"), "a skill that is ready", 30f).Picture("battle-ready");
        Assert.Equal(1f, play.Step(2).Read<float>("Image.Color.A", "SkillOne/Icon"));
    }

    [Fact]
    public void Whoever_falls_may_get_up_for_silver_and_go_home_the_second_time()
    {
        // Level 1 against difficulty 3 makes sure that she falls.
        using var play = Begin("party=c01001", "level=1", "helper=false", "difficulty=3");
        play.Until(() => Asked(play) == "GAME_OVER_LOOP", "the question", 90f).Step(15).Picture("battle_lost");
        float Light() => play.Read<float>("SpriteRenderer.Color.A", "Shadow/Light");
        Assert.Equal(0f, Light());
        var silver = play.Read<int>("SVO.user_data.silver_coin");
        // The fight going on and the question gone are two separate states, and both must be
        // reached before she counts as back.
        play.Tap("BySilver").Until("はい").Step(10).Tap("はい").Until(() => Mode(play) == "BATTLE_LOOP" && Asked(play) == "NONE", "on her feet", 30f);
        // The price is left open: it is enough that silver was paid.
        Assert.True(play.Read<int>("SVO.user_data.silver_coin") < silver);
        Assert.True(play.Read<float>(Battle + "Player.Hp") > 0f);
        play.Until(() => Light() == 1f, "her light", 2f);

        // She falls again by herself. Giving up takes a confirmation and then the way home, and
        // the result must be a failure.
        play.Until(() => Asked(play) == "GAME_OVER_LOOP", "the question again", 90f).Step(15);
        play.Tap("GiveUp").Until("はい").Step(10).Tap("はい").Until("Home").Step(15).Tap("Home").UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("failure", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
    }

    [Fact]
    public void A_friend_who_fell_too_gets_up_with_whoever_pays()
    {
        using var play = Begin("party=c01001", "level=1", "difficulty=3");
        bool IsFriendDown() => play.Read<string>(Battle + "Friend.Mode") == "DEAD_END_LAST";
        bool wasDown;
        // The friend does not fall every time she does. The fight is paid for again and again
        // until a question finds both down.
        do
        {
            play.Until(() => Asked(play) == "GAME_OVER_LOOP", "the question", 90f).Step(15);
            // Noted before paying, since afterwards he is meant to stand again.
            wasDown = IsFriendDown();
            play.Tap("BySilver").Until("はい").Step(10).Tap("はい").Until(() => Mode(play) == "BATTLE_LOOP" && Asked(play) == "NONE", "on her feet", 30f);
        }
        while (!wasDown);
        Assert.False(IsFriendDown());
    }

    /// <summary>One of them copies whoever helps, and may not take his figure away for it.</summary>
    [Fact]
    public void A_helper_is_seen_beside_whoever_copies_him()
    {
        using var play = Begin("party=c00570");
        // A second fight is entered out of the first. The way out has to be seen first, or the
        // wait for SQ_Battle would be met by the old scene.
        play.Enter("SQ_Battle", "party=c00440").Until(() => play.Scene != "SQ_Battle", "the way out").UntilScene("SQ_Battle")
            .Until(() => Mode(play) == "BATTLE_LOOP", "the next fight", 60f);
        Assert.NotNull(play.Read<string>(Battle + "Friend.Anim"));
    }

    [Fact]
    public void Whoever_runs_out_of_time_is_told_so_and_may_have_it_again()
    {
        using var play = Begin("quest=e02001-q00001", "level=90", "helper=false");
        // A change of fighters is begun in the last third of a second, so that the time runs out
        // in the middle of it.
        play.Until(() => play.Read<float>(Battle + "Map.GameTime") > 59.7f, "the last moment", 70f).TapIn("SwitchOne", 30f, 30f);
        play.Until(() => Mode(play) != "BATTLE_LOOP", "the end of the time").Step(10).Shows("00:00");
        Assert.True(play.IsShown("Over"));
        // She has no gold coins: the store opens, and the question comes again.
        play.Until("ByGold").Step(15).Tap("ByGold").Until("はい").Step(10).Tap("はい").UntilShows("60枚").Picture("battle_store");
        // Coming back from the store must bring the question again. Paid in silver, the clock
        // starts from a full minute.
        play.Back().UntilGone("60枚").Until("BySilver").Step(15).Tap("BySilver").Until("はい").Step(10).Tap("はい")
            .Until(() => Mode(play) == "BATTLE_LOOP" && Asked(play) == "NONE", "the fight again", 30f).Step(5).Shows("01:00");
        // The change that the end of the time interrupted must not be left hanging.
        Assert.False(play.Read<bool>(Battle + "IsSwitching"));
    }

    [Fact]
    public void The_world_stands_still_in_a_pause_and_a_retry_begins_anew()
    {
        using var play = Begin();
        play.Tap("Pause").Until("GoOn").Step(10);
        // The same value after 30 steps shows that the clock stands; a greater one after "Back"
        // shows that it runs again.
        var time = play.Read<float>(Battle + "GameTime");
        play.Step(30).Picture("battle_pause");
        Assert.Equal(time, play.Read<float>(Battle + "GameTime"));
        play.Back().UntilGone("GoOn").Step(30);
        Assert.True(play.Read<float>(Battle + "GameTime") > time);
        // The steps after the touch let the old fight go before its mode is read.
        play.Tap("Pause").Until("Again").Step(10).Tap("Again").Step(5).Until(() => Mode(play) == "BATTLE_LOOP", "the same fight anew", 60f);
        Assert.Equal(ShadesOfTheFirstMap, Shades(play));
    }

    [Fact]
    public void A_story_comes_before_the_first_blow_and_can_be_left()
    {
        // Not through Begin, which would wait for a fight that the story holds back.
        using var play = Play.From("SQ_Battle", "quest=a00001-q00001");
        play.Until("とばす", 60f).Step(60).Tap("とばす").Until(() => Mode(play) == "BATTLE_LOOP", "the fight", 30f);
        // The story's scene must be gone and not just hidden.
        Assert.Equal(["SQ_Battle"], play.Scenes);
    }

    /// <summary>Guard a fire for a minute, bring down a lord, and get round the boats that stand in the way: whoever fights by himself does it.</summary>
    [Theory]
    [InlineData("a00002-q00003", 1)]
    [InlineData("a00002-q00005", 1)]
    [InlineData("a00003-q00002", 29)]
    public void Automatic_fights_keep_to_what_the_place_asks_for(string quest, int dice)
    {
        using var play = Begin("quest=" + quest, "level=13", $"dice={dice}");
        play.Tap("Auto").Until(() =>
        {
            // The stories are skipped from within the condition, because they may come at any time
            // during the wait.
            if (play.IsShown("Skip"))
                play.Tap("Skip");
            // The pattern binds before &&, so all three must hold: the fight waits at its end, no
            // question is open, and every stage is done. A lost fight therefore does not pass as
            // an end.
            return Mode(play) is null or "DIALOG_MODE_WAIT" && Asked(play) == "NONE" && play.Read<bool>(Battle + "IsAllStageEnd");
        }, "the end", 120f);
        play.UntilScene("SQ_QuestResult", 60f);
        Assert.Equal("clear", play.Read<string>("SVO.m_QuestRegisterBattleVO.m_QuestResult"));
    }
}
