/*
 * Lets the second member of a room send race messages and looks at the purses the first member's
 * side then shows. The constructor gathers two members and gives each a racer with 100 coins. Each
 * of the Tales names a message, its values and both purses afterwards. What is not believed leaves
 * them at "100 100".
 */
using Tomoshibi.BattleDefine;
using static Tomoshibi.BattlePvpPlayerCtrl;

namespace Tomoshibi.Tests.Pvp;

/// <summary>Two members, and what the first believes of the second.</summary>
public sealed class RaceMessageTests : Stage
{
    /// <summary>
    /// These are places in m_Racers. The messages are sent by m_Members[1], so Own is the sender's
    /// racer and Other the one of the first member.
    /// </summary>
    const short Own = 1, Other = 0;

    readonly MasterTables m_Tables = new();
    readonly RoomStage m_Room = new();
    readonly RoomStage.Member[] m_Members;
    readonly RaceStage m_Race;
    readonly BattlePlayer[] m_Racers;

    public RaceMessageTests()
    {
        AddServices();
        m_Members = m_Room.Gather(2);
        m_Race = new();
        m_Race.Coins.Enabled = false;
        m_Racers = [.. m_Members.Select(member => m_Race.AddRacer(member.Account))];
    }

    public override void Dispose()
    {
        m_Race.Dispose();
        m_Room.Dispose();
        m_Tables.Dispose();
        // NewLine is static, so it is set back for the tests that come after.
        PhotonNetworkCtrl.NewLine = static () => new UdpRoomLine();
        base.Dispose();
    }

    /// <summary>
    /// He may report a loss for himself but not for the other, and only with a known kind, a
    /// positive sum and a place that is a number within reach. Damage to the other counts at 10 but
    /// not at 90. Coin 0 can be taken for 10, not for 100, and coin 5 doesn't exist.
    /// </summary>
    public static TheoryData<string, object[], string> Tales => new()
    {
        { "GetLostCoin", [Own, Vector3.Zero, 10, 0f, ADD_COIN_TYPE.SKILL], "100 90" },
        { "GetLostCoin", [Other, Vector3.Zero, 10, 0f, ADD_COIN_TYPE.SKILL], "100 100" },
        { "GetLostCoin", [Own, Vector3.Zero, 10, 0f, ADD_COIN_TYPE.MAX], "100 100" },
        { "GetLostCoin", [Own, Vector3.Zero, -10, 0f, ADD_COIN_TYPE.SKILL], "100 100" },
        { "GetLostCoin", [Own, new Vector3(float.NaN, 0f, 0f), 10, 0f, ADD_COIN_TYPE.SKILL], "100 100" },
        { "GetLostCoin", [Own, new Vector3(1e9f, 0f, 0f), 10, 0f, ADD_COIN_TYPE.SKILL], "100 100" },
        { "GetDamageCoin", [Other, Vector3.Zero, 10], "90 100" },
        { "GetDamageCoin", [Other, Vector3.Zero, 90], "100 100" },
        { "GetRemoveCoin", [Own, 0, 10], "100 110" },
        { "GetRemoveCoin", [Own, 0, 100], "100 100" },
        { "GetRemoveCoin", [Own, 5, 10], "100 100" },
        { "GetRemoveCoin", [Other, 0, 10], "100 100" },
    };

    [Theory]
    [MemberData(nameof(Tales))]
    public void A_peer_speaks_only_for_himself_and_sense(string tale, object[] values, string purses)
    {
        m_Race.Coins.CreateCoin(default, 20, 0f, null, false, 1f);
        // Taking a coin is told twice, and the purse has to stop at 110: what is gone can't be
        // taken again.
        for (var twice = 0; twice < (tale == "GetRemoveCoin" ? 2 : 1); twice++)
            m_Members[1].Do(ctrl => ctrl.Tell(tale, values));
        // Messages reach the others only while the room runs.
        m_Room.Run(0.5);
        Assert.Equal(purses, string.Join(' ', m_Racers.Select(static player => player.PvpCtrl!.Coin)));
    }
}
