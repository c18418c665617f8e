using Tomoshibi.Backend;
using MODE = Tomoshibi.CharacterInfo_Common.MODE;

namespace Tomoshibi.Tests;

/// <summary>Somebody is equipped, and the server knows it afterwards.</summary>
public sealed class EquipmentWalk : IDisposable
{
    const string Person = "c01001";

    readonly string device = Directory.CreateTempSubdirectory("tomoshibi-device-").FullName;

    public void Dispose() => Directory.Delete(device, recursive: true);

    static Play UntilWaiting(Play play) => play.Until(() => play.Read<MODE>("SQ_CharacterInfoCtrl.mode") == MODE.INPUT_WAIT_LOOP, "the page waits");

    /// <summary>By kind, as the server has them; empty for an empty slot.</summary>
    static string[] WornBy(OwnServer server, string person)
    {
        long[] slots = [];
        string[] kinds = [];
        server.Change<Roster>(OwnServer.First, roster => slots = roster.People.Find(one => one.Id == person)!.Slots);
        server.Change<AccessoryBox>(OwnServer.First, box => kinds = Array.ConvertAll(slots, id => box.Accessories.Find(owned => owned.Id == id)?.Kind ?? ""));
        return kinds;
    }

    static void Own(OwnServer server, params string[] kinds) => server.Change<AccessoryBox>(OwnServer.First, box =>
        box.Accessories.AddRange(kinds.Select(static (kind, i) => new OwnedAccessory { Id = 900000 + i, Kind = kind })));

    Play Begin(OwnServer server, string page)
    {
        using (var first = server.Play(device, "SQ_Party"))
            first.UntilScene("SQ_Party");
        Own(server, "r00107", "r00104", "r00009");
        return UntilWaiting(server.Play(device, "SQ_CharacterInfo", "person=" + Person, "page=" + page).UntilScene("SQ_CharacterInfo"));
    }

    [Fact]
    public void A_slot_is_changed_and_emptied()
    {
        using var server = new OwnServer();
        using var play = Begin(server, "Normal");
        UntilWaiting(play.Tap("Equip").Until("Slots"));
        UntilWaiting(play.Tap("Slots/Two").UntilShows("灯火の首かざり")).Picture("equip-list");
        UntilWaiting(play.Tap("灯火の首かざり").UntilShows("これを身につけますか")).Picture("equip-question");
        UntilWaiting(play.Tap("EquipChange/Yes").Until("EquipConfirm")).Picture("equip-result");
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close")).Picture("equip");
        Assert.Equal("r00107", WornBy(server, Person)[1]);
        UntilWaiting(play.Tap("Slots/Two").UntilShows("はずす"));
        UntilWaiting(play.Tap("はずす").UntilShows("これをはずしますか"));
        UntilWaiting(play.Tap("EquipChange/Yes").Until("EquipConfirm"));
        UntilWaiting(play.Back().UntilGone("EquipConfirm/Close"));
        Assert.Equal("", WornBy(server, Person)[1]);
        UntilWaiting(play.Back().Until("Status"));
    }

    /// <summary>Whoever came for that from the party goes back to it.</summary>
    [Fact]
    public void All_slots_change_at_once()
    {
        using var server = new OwnServer();
        using var play = Begin(server, "EquipToParty");
        UntilWaiting(play.Tap("Buttons/Auto").UntilShows("いちばん力の出る").Tap("はい").Until("EquipConfirm"));
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close"));
        Assert.Equal(["r00009", "r00107", "r00104", "", "", ""], WornBy(server, Person));
        UntilWaiting(play.Tap("Buttons/Release").UntilShows("すべてはずしますか").Tap("はい").Until("EquipConfirm"));
        UntilWaiting(play.Tap("EquipConfirm/Close").UntilGone("EquipConfirm/Close"));
        Assert.Equal(["", "", "", "", "", ""], WornBy(server, Person));
        play.Back().UntilScene("SQ_Party");
    }
}
