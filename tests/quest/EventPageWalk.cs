/*
 * Walks through the pages of a story event in the running game, from the list through its first
 * explanation to its rewards, its lord and its chapters, and takes pictures on the way. Each tap
 * is followed by a wait until the page listens again, since a tap in between would be lost.
 */
namespace Tomoshibi.Tests;

/// <summary>Into an event, as somebody who has never seen one.</summary>
public sealed class EventPageWalk
{
    [Fact]
    public void A_story_event_is_explained_and_has_gifts_and_a_lord()
    {
        using var play = Play.From("SQ_QuestPage").UntilQuestsListen().Tap("イベント").UntilQuestsListen();
        play.Picture("event_list");
        // The event lies further down the list; two drags with time to settle bring it into sight.
        play.Drag("Events/Frame", 0f, 500f).Step(30).Drag("Events/Frame", 0f, 500f).Step(40)
            .Tap("Events/Frame/Scroll/View/Content/5").Until("Help/Right").Step(20);
        // The explanation can't be closed before its pages have been turned: the closing button
        // comes after a tap to the right.
        Assert.False(play.IsShown("Help/Close"));
        play.Tap("Help/Right").Until("Help/Close").Step(20).Tap("Help/Close").UntilQuestsListen().Shows("一座をさがせ").Picture("event_story");

        play.Tap("ごほうびを見る").UntilShows("銅貨 ×1000").UntilQuestsListen().Picture("event_rewards");
        play.Back().UntilShows("一座をさがせ").UntilQuestsListen().Tap("主にいどむ").UntilShows("ハリボテ").UntilQuestsListen().Picture("event_lord");
        play.Tap("Info").UntilShows("はじめての勝利").UntilQuestsListen().Back().Step(20).UntilQuestsListen();
        play.Back().UntilShows("一座をさがせ").UntilQuestsListen().Tap("一座をさがせ").UntilQuestsListen().Shows("笛吹きは坂の下");
        play.Back().UntilShows("あつめもの").UntilQuestsListen().Tap("あつめもの").UntilQuestsListen().Tap("Events/Frame/Scroll/View/Content/3").UntilQuestsListen();
    }
}
