/*
 * Wraps a player's PresentBox: adds presents, finds them, moves them from waiting to opened and
 * describes them for the answers. Making one drops what has expired, so callers see only what can
 * still be taken. Rewards are kept as text, written by Reward.ToString and read back by
 * Reward.Read wherever they are needed.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's present box with its rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Presents
{
    const int KeptInHistory = 100;

    readonly Request request;
    readonly PresentBox box;

    public Presents(Request request)
    {
        this.request = request;
        box = request.Player.Get<PresentBox>();
        var now = request.Now.ToUnixTimeMilliseconds();
        // A present that expires at this very millisecond is already gone. An Expires of 0 must be
        // spared here, or it would count as long past.
        box.Waiting.RemoveAll(present => present.Expires != 0 && present.Expires <= now);
    }

    public IReadOnlyList<Present> Waiting => box.Waiting;
    public IReadOnlyList<Present> Opened => box.Opened;

    /// <summary>One present for each reward; a reward of several accessories or people makes as many.</summary>
    public void Add(string message, IEnumerable<Reward> rewards)
    {
        // A reward of three accessories becomes three presents with a count of 1, each with its
        // own id, so they can be taken or sold singly. 3000 copper stays one present.
        foreach (var reward in rewards)
            for (var i = 0; i < (reward.Kind is 'A' or 'H' ? reward.Count : 1); i++)
                box.Waiting.Add(new()
                {
                    Id = request.Server.Store.Next("present"),
                    Message = message,
                    Time = request.Now.ToUnixTimeMilliseconds(),
                    Reward = (reward.Kind is 'A' or 'H' ? reward with { Count = 1 } : reward).ToString(),
                });
    }

    /// <summary>
    /// Looks only among those waiting; an opened or expired present gives null.
    /// </summary>
    public Present? Find(long id) => box.Waiting.Find(present => present.Id == id);

    public void Open(Present present, bool sold = false)
    {
        box.Waiting.Remove(present);
        (present.OpenTime, present.Sold) = (request.Now.ToUnixTimeMilliseconds(), sold);
        // The newest stands at the front, so the one at index 100 is the oldest. One removal is
        // enough, since each call adds just one.
        box.Opened.Insert(0, present);
        if (box.Opened.Count > KeptInHistory)
            box.Opened.RemoveAt(KeptInHistory);
    }

    public void Save() => request.Player.Set(box);

    public JsonObject Describe(Present present) => new()
    {
        ["present_id"] = present.Id,
        ["message"] = present.Message,
        ["receive_time"] = present.Time,
        ["expire_time"] = present.Expires,
        ["open_time"] = present.OpenTime,
        ["reward_order"] = new JsonArray("present"),
        ["receive_status"] = present.Sold ? "S" : "N",
        ["present"] = Reward.DescribeAll(Reward.Read(present.Reward), request.Server.Masters, present: true),
    };

    /// <summary>People, skills, equipment, and all else.</summary>
    public string KindOf(Present present)
    {
        // The first reward decides the kind. An accessory without a row counts as equipment.
        var reward = Reward.Read(present.Reward)[0];
        return reward.Kind switch
        {
            'H' => "chara",
            'A' => request.Server.Masters.Find<accessory_mast_VO>(row => row.accessory_id == reward.Id)?.accessory_type ?? "equ",
            _ => "etc",
        };
    }
}
