/*
 * Gathers what differs between the two kinds of rooms, so that the page can run one course for
 * both: the modes to go to, the server calls and the keys of the texts. There is one table for
 * fights and one for races, and Of picks between them by event type. A step uses a request's Call
 * to send it and its Slot to wait for the answer, as RoomMatching does when it searches for rooms
 * or registers one.
 */
using static Tomoshibi.QuestEventCommonMenuCtrl;
using static Tomoshibi.SQ_QuestPageCtrl;

namespace Tomoshibi;

/// <summary>
/// What a room of one kind asks the game's server.
/// Each request has a mode of its own and waits in the one after it; all else is the same for every kind.
/// </summary>
public sealed record RoomRequests
{
    /// <summary>
    /// The proxies' slots are read once, when the tables are built, so a slot replaced later would
    /// go unseen here.
    /// </summary>
    public static readonly RoomRequests OfFights = new()
    {
        Search = MODE.COOP_QUEST_ROOM_SEARCH_API_INIT,
        Create = MODE.COOP_QUEST_CREATE_ROOM_API_INIT,
        Start = MODE.COOP_QUEST_START_API_INIT,
        Ready = MODE.COOP_QUEST_READY_API_INIT,
        OwnerBeforeStart = MODE.COOP_CHANGE_OWNER_API_INIT,
        OwnerWhileIdle = MODE.COOP_ROOM_CHANGE_OWNER_API_INIT_FOR_CLICK_LOOP,
        OwnerWhileWaiting = MODE.COOP_ROOM_CHANGE_OWNER_API_INIT_FOR_START_WAIT,
        TellLost = MODE.PHOTON_DISCONNECTED_DIALOG_INIT,
        SearchRoomList = (CoopQuestProxy.m_SearchRoomList, CoopQuestProxy.SearchRoomList),
        CreateRoom = (CoopQuestProxy.m_CreateRoom, CoopQuestProxy.CreateRoom),
        QuestStart = (CoopQuestProxy.m_CoopQuestStart, CoopQuestProxy.CoopQuestStart),
        QuestReady = (CoopQuestProxy.m_CoopQuestReady, CoopQuestProxy.CoopQuestReady),
        ChangeOwner = (CoopQuestProxy.m_CoopChangeOwner, CoopQuestProxy.CoopChangeOwner),
        Title = "COOP_TITLE_LOBBY",
        AskAlone = "COOP_FORCE_START_DIALOG_TEXT",
        AskUseless = "COOP_EQUIP_DISABLE_DIALOG_TEXT",
    };

    public static readonly RoomRequests OfRaces = new()
    {
        Search = MODE.PVP_QUEST_ROOM_SEARCH_API_INIT,
        Create = MODE.PVP_QUEST_CREATE_ROOM_API_INIT,
        Start = MODE.PVP_QUEST_START_API_INIT,
        Ready = MODE.PVP_QUEST_READY_API_INIT,
        OwnerBeforeStart = MODE.PVP_CHANGE_OWNER_API_INIT,
        OwnerWhileIdle = MODE.PVP_ROOM_CHANGE_OWNER_API_INIT_FOR_CLICK_LOOP,
        OwnerWhileWaiting = MODE.PVP_ROOM_CHANGE_OWNER_API_INIT_FOR_START_WAIT,
        TellLost = MODE.PHOTON_PVP_DISCONNECTED_DIALOG_INIT,
        SearchRoomList = (PvpQuestProxy.m_SearchRoomList, PvpQuestProxy.SearchRoomList),
        CreateRoom = (PvpQuestProxy.m_CreateRoom, PvpQuestProxy.CreateRoom),
        QuestStart = (PvpQuestProxy.m_PvpQuestStart, PvpQuestProxy.PvpQuestStart),
        QuestReady = (PvpQuestProxy.m_PvpQuestReady, PvpQuestProxy.PvpQuestReady),
        ChangeOwner = (PvpQuestProxy.m_PvpChangeOwner, PvpQuestProxy.PvpChangeOwner),
        Title = "OSD_TITLE_LOBBY",
        AskAlone = "OSD_FORCE_START_DIALOG_TEXT",
        AskUseless = "OSD_EQUIP_DISABLE_DIALOG_TEXT",
    };

    /// <summary>
    /// Whatever IsOsd doesn't accept counts as a fight. RoomStay.Requests asks this anew on every
    /// read, so a change of event type takes effect at once.
    /// </summary>
    public static RoomRequests Of(string eventType) => CoopPartyVO.IsOsd(eventType) ? OfRaces : OfFights;

    /// <summary>
    /// Also the way back: RoomMatching returns here when the connection is lost or a room stays
    /// silent too long.
    /// </summary>
    public required MODE Search { get; init; }
    /// <summary>
    /// Comes after the network room has been made, and registers that room with the game's server.
    /// </summary>
    public required MODE Create { get; init; }
    public required MODE Start { get; init; }
    public required MODE Ready { get; init; }
    /// <summary>The same request on three ways: before the quest starts, while the player may tap, and while he waits for the start.</summary>
    public required MODE OwnerBeforeStart { get; init; }
    public required MODE OwnerWhileIdle { get; init; }
    public required MODE OwnerWhileWaiting { get; init; }
    public required MODE TellLost { get; init; }

    /// <summary>
    /// The list in the answer may be null, which RoomMatching takes as no rooms at all.
    /// </summary>
    public required (BaseProxy Slot, Action<QuestVO, string, JoinMutual, Action<List<string>?>?, Action?> Call) SearchRoomList { get; init; }
    public required (BaseProxy Slot, Action<QuestVO, string, JoinMutual, Action<long>?, Action?> Call) CreateRoom { get; init; }
    public required (BaseProxy Slot, Action<long, Action<long>?, Action?> Call) QuestStart { get; init; }
    public required (BaseProxy Slot, Action<long, Action?, Action?> Call) QuestReady { get; init; }
    /// <summary>
    /// Both numbers are longs, so the compiler doesn't notice when they are swapped.
    /// </summary>
    public required (BaseProxy Slot, Action<long, long, Action?, Action?> Call) ChangeOwner { get; init; }

    /// <summary>
    /// A key and not the text itself; RoomPanel looks it up when it sets the header.
    /// </summary>
    [TextKey] public required string Title { get; init; }
    [TextKey] public required string AskAlone { get; init; }
    [TextKey] public required string AskUseless { get; init; }
}
