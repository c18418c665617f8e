/*
 * Plays the equipment page from the first tap to the server's data: single slots, all slots at
 * once, the separate equipment of battle rooms, and the way back to where the player came from.
 * Each test starts its own server and a play that talks to it, taps through the page, and then
 * compares what the server has stored. Begin prepares the account and opens the page, UntilWaiting
 * holds each tap back until the page listens, and WornBy reads the result. Server and play are
 * disposed of when the test method ends, before Dispose deletes the device's directory.
 */
using SkiaSharp;
using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody is equipped, and the server knows it afterwards.</summary>
public sealed class EquipmentWalk : IDisposable
{
    const string Person = "c01001";
    const int RoomLesson = (int)TutorialManager.CATEGORY.CHARAINFO_EVENT_EQUIP;

    /// <summary>
    /// Both plays of a test get this directory, so the second one starts as the same player as the
    /// first.
    /// </summary>
    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    /// <summary>
    /// The page goes through other modes while it loads, moves or sends. The steps are wrapped in
    /// this so that a tap or a picture doesn't fall into one of them.
    /// </summary>
    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>By kind, as the server has them; empty for an empty slot.</summary>
    static string[] WornBy(OwnServer server, string person)
    {
        // The slots hold only ids, and the kinds lie in another record, so the roster has to be
        // read first. An id that isn't in the box, such as that of an empty slot, gives an empty
        // text.
        long[] slots = [];
        string[] kinds = [];
        server.Change<Roster>(OwnServer.First, roster => slots = roster.People.Find(one => one.Id == person)!.Slots);
        server.Change<AccessoryBox>(OwnServer.First, box => kinds = Array.ConvertAll(slots, id => box.Accessories.Find(owned => owned.Id == id)?.Kind ?? ""));
        return kinds;
    }

    /// <summary>
    /// The ids run from 900000 in the order of the kinds. A second call for the same player would
    /// give them out again, so it is called once per server.
    /// </summary>
    static void Own(OwnServer server, params string[] kinds) => server.Change<AccessoryBox>(OwnServer.First, box =>
        box.Accessories.AddRange(kinds.Select(static (kind, i) => new OwnedAccessory { Id = 900000 + i, Kind = kind })));

    Play Begin(OwnServer server, params string[] wishes)
    {
        // The first play brings the account as far as the party page and is closed again. Only
        // then is the data changed, and the second play finds it when it starts.
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        Own(server, "r00107", "r00104", "r00009");
        // With the lesson taken out of the profile, the page has to explain the rooms' equipment
        // when a room is opened.
        server.Change<Profile>(OwnServer.First, static profile => profile.Tutorials.Remove(RoomLesson));
        return server.Play(device, "SQ_CharacterInfo", ["person=" + Person, .. wishes]).UntilScene("SQ_CharacterInfo");
    }

    [Fact]
    public void A_slot_is_changed_and_emptied()
    {
        using var server = new OwnServer();
        using var play = Begin(server);
        UntilWaiting(UntilWaiting(play).Tap("Equip").Until("Slots"));
        UntilWaiting(play.Tap("Slots/Two").UntilShows("灯火の首かざり")).Picture("equip-list");
        UntilWaiting(play.Tap("Row/Sort").Step(5)).Picture("equip-sort");
        // The back key closes the paper for sorting and leaves the list open, as the next tap
        // needs a row of it.
        UntilWaiting(play.Back().Step(5));
        UntilWaiting(play.Tap("灯火の首かざり").UntilShows("これを身につけますか")).Picture("equip-question");
        UntilWaiting(play.Tap("EquipChange/Yes").Until("EquipConfirm")).Picture("equip-result");
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close")).Picture("equip");
        // The page alone could show a change that was never sent, so the server is asked.
        // Slots/Two is index 1.
        Assert.Equal("r00107", WornBy(server, Person)[1]);
        UntilWaiting(play.Tap("Slots/Two").UntilShows("はずす"));
        UntilWaiting(play.Tap("はずす").UntilShows("これをはずしますか"));
        UntilWaiting(play.Tap("EquipChange/Yes").Until("EquipConfirm"));
        // The result was closed by its button the first time. Here the back key has to do the
        // same.
        UntilWaiting(play.Back().UntilGone("EquipConfirm/Close"));
        Assert.Equal("", WornBy(server, Person)[1]);
        UntilWaiting(play.Back().Until("Status"));
    }

    /// <summary>What suits somebody shines in the list, but never through the paper that lies over it.</summary>
    [Fact]
    public void A_question_covers_what_shines_below()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = server.Play(device, "SQ_CharacterInfo", "person=c00570").UntilScene("SQ_CharacterInfo");
        UntilWaiting(UntilWaiting(play).Tap("Equip").Until("Slots"));
        UntilWaiting(play.Tap("Slots/Two/Select").UntilShows("はずす"));
        UntilWaiting(play.Tap("灯火の首かざり").UntilShows("ゆずってもらいますか")).Step(30);
        // Words are drawn finely from the second picture on.
        play.Picture("equip-covered", always: true);
        // The two pictures are taken at different moments, so a light that shone through would
        // have changed in between. Equal bytes mean that nothing moves within the paper.
        Assert.Equal(Paper(), Paper());

        byte[] Paper()
        {
            using var picture = SKBitmap.Decode(play.Step(7).Picture("equip-covered-later", always: true));
            using var part = new SKBitmap();
            Assert.True(picture.ExtractSubset(part, new(700, 100, 1230, 540)));
            // A subset shares its pixels with the whole picture. The copy has only the cut-out
            // part, 530 by 440 points, so nothing outside the paper is compared.
            using var paper = part.Copy();
            return paper.Bytes;
        }
    }

    /// <summary>Whoever came for that from the party goes back to it.</summary>
    [Fact]
    public void All_slots_change_at_once()
    {
        using var server = new OwnServer();
        // The wish decides where the back key leads at the end: to the party here, to the status
        // page in the first test.
        using var play = Begin(server, "page=EquipToParty");
        UntilWaiting(UntilWaiting(play).Tap("Buttons/Auto").UntilShows("攻めがいちばん上がる").Tap("はい").Until("EquipConfirm"));
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close"));
        // All three things given by Begin are used: the skill r00009 in the first slot, the other
        // two behind it, and three slots stay empty.
        Assert.Equal(["r00009", "r00107", "r00104", "", "", ""], WornBy(server, Person));
        UntilWaiting(play.Tap("Buttons/Release").UntilShows("すべてはずしますか").Tap("はい").Until("EquipConfirm"));
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close"));
        Assert.Equal(["", "", "", "", "", ""], WornBy(server, Person));
        play.Back().UntilScene("SQ_Party");
    }

    /// <summary>What people wear in battle rooms is explained once and kept apart, and a refused change can be sent again.</summary>
    [Fact]
    public void Rooms_have_equipment_of_their_own()
    {
        using var server = new OwnServer(AccountStart.Advanced);
        using var play = Begin(server, "page=EquipToQuest", "room=ev0015");
        UntilWaiting(play.UntilShows("灯台めぐりの身じたく").Until("Dots").Step(40).Back());
        // The lesson counts as read on the server, too, so it won't come again on another start.
        server.Change<Profile>(OwnServer.First, static profile => Assert.Equal((int)MemberProxy.TutorialStatus.TUTORIAL_END, profile.Tutorials[RoomLesson]));
        // Kept from before the change in the room, to show afterwards that the ordinary equipment
        // is still the same.
        var outside = WornBy(server, Person);
        UntilWaiting(play.Tap("Slots/One").UntilShows("影ふみ").Tap("影ふみ").Until("EquipChange/Yes"));
        // Only the next request to this path is refused. The player closes the error, chooses the
        // same skill again, and this time the real answer comes.
        server.Game.Trouble.AnswerNext("/api/continuousbattle/setslot", """{"status":"errors.parameter.invalid"}""");
        UntilWaiting(play.Tap("EquipChange/Yes").UntilShows("うまくいきませんでした").Tap("Paper/Close")).Tap("影ふみ").Until("EquipChange/Yes");
        UntilWaiting(UntilWaiting(play).Tap("EquipChange/Yes").Until("EquipConfirm")).Back().UntilGone("EquipConfirm/Close");
        // The page shows the room's slots, while WornBy reads the roster. After the change the
        // first has the new skill and the second is as before.
        Assert.Equal("r00006", play.Read<string>("SVO.on_view_chara.slot.0.accessory_id"));
        Assert.Equal(outside, WornBy(server, Person));
        UntilWaiting(play).Picture("equip-room");

        // Somebody who won a room has taken the skill along.
        var skill = 0L;
        server.Change<Roster>(OwnServer.First, roster => skill = roster.People.Find(static one => one.Id == Person)!.Slots[0]);
        // The room now holds the skill that the person wears outside, together with its keeper
        // c00130, so it can't be lent to this room any more.
        server.Change<EventBook>(OwnServer.First, book => book.Rooms["e01501-q00001"] = new() { Keepers = ["c00130"], Accessories = [skill] });
        UntilWaiting(play.Tap("Buttons/Sync").Until("EquipConfirm/Close")).Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close");
        UntilWaiting(play.UntilShows("いまは合わせられません").Tap("Paper/Close"));
        // Matching takes over what it can: the first slot stays empty because its skill is held
        // elsewhere, and the second gets the same kind as outside.
        Assert.Equal(("", outside[1]),
            (play.Read<string>("SVO.on_view_chara.slot.0.accessory_id"), play.Read<string>("SVO.on_view_chara.slot.1.accessory_id")));
    }

    /// <summary>The same party stands ready for the same quest afterwards.</summary>
    [Fact]
    public void A_skill_is_changed_before_setting_out()
    {
        using var server = new OwnServer();
        using var play = server.Play(device, "SQ_QuestPage").UntilQuestsListen();
        // The way leads from the chosen quest through its leader straight to the slots, without
        // the status page.
        play.Tap("坂の下の影").UntilQuestsListen().Tap("Leader/Skills").UntilScene("SQ_CharacterInfo");
        UntilWaiting(play.Until("Slots")).Tap("Slots/One").UntilShows("はずす");
        UntilWaiting(UntilWaiting(play).Tap("はずす").Until("EquipChange/Yes").Tap("EquipChange/Yes").Until("EquipConfirm/Close"))
            .Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close");
        UntilWaiting(play).Back().UntilScene("SQ_QuestPage").UntilQuestsListen().Picture("equip-quest");
        // The quest is still chosen after the return, and the button for leaving is there without
        // another tap on the list.
        play.Shows("坂の下の影").Until("Leave");
    }
}
