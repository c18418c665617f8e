namespace Tomoshibi.Tests;

/// <summary>Ways through the first screens that many walks take.</summary>
static class Ways
{
    public static Play ToTitle(this Play play) => play.UntilScene("SQ_Logo").Step(5).Tap("ButtonPlane").UntilScene("SQ_GameStart");

    /// <summary>The quest page listens whenever one of its lists rests.</summary>
    public static Play UntilQuestsListen(this Play play) => play.UntilScene("SQ_QuestPage", 60f).Until(() => !play.Step(2).Read<bool>("SQ_QuestPageCtrl.ClickLock"), "a list that listens", 30f);

    /// <summary>The player's people fight by themselves.</summary>
    public static Play WinByThemselves(this Play play) =>
        play.UntilScene("SQ_Battle", 60f).Until(() => play.Read<string>("SQ_BattleCtrl.Instance.m_Mode") == "BATTLE_LOOP", "the fight", 60f).Tap("Auto").UntilScene("SQ_QuestResult", 180f);

    /// <summary>Taps wherever the result is empty, as impatient players do, until the way on lies open.</summary>
    public static Play HurryThroughResult(this Play play) => play.Until(() =>
    {
        play.Step(4).TapIn("Title", 600f, -260f);
        return play.Read<bool>("QuestResultScreenCtrl.m_NextButton.Interactive");
    }, "everything shown", 90f);

    /// <summary>The title listens once its buttons stand still.</summary>
    public static Play UntilTitleListens(this Play play) => play.Until("Start").Step(12);
}
