/*
 * Wraps one player's stored box of accessories and joins each piece with its table row to work out
 * level, limit, worth and the answer for the client. The box is read once, when the object is
 * made, and is changed in memory until it is written back whole. Pieces are handed out as the very
 * objects in the box, so a change to one is stored by the next save of this same object.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>A player's accessories with their rules. Changes last once <see cref="Save"/> was called.</summary>
public sealed class Accessories(Request request)
{
    /// <summary>
    /// Skills and equipment share this one curve, and AccessoryGrowth reads it too, so that exp and
    /// levels agree everywhere.
    /// </summary>
    public static readonly Levels Levels = new(50);

    /// <summary>
    /// Each Get makes a new box out of the stored text. Two of these objects for one player don't
    /// see each other's changes, and the later save wins.
    /// </summary>
    readonly AccessoryBox box = request.Player.Get<AccessoryBox>();

    /// <summary>What the tables no longer have stays in the box, and out of sight.</summary>
    public IReadOnlyList<OwnedAccessory> All => box.Accessories.FindAll(owned => RowOf(owned) is not null);

    public OwnedAccessory? Find(long id) => box.Accessories.Find(owned => owned.Id == id && RowOf(owned) is not null);
    public accessory_mast_VO? RowOf(OwnedAccessory owned) => request.Server.Masters.Find<accessory_mast_VO>(row => row.accessory_id == owned.Kind);

    public OwnedAccessory Give(string kind, int level = 1, int limitOver = 0)
    {
        // The id is drawn from a sequence in the store that all players share: 10001 first, then
        // 10002. The piece itself is stored only with the box.
        var owned = new OwnedAccessory
        {
            Id = request.Server.Store.Next("accessory"), Kind = kind, Exp = Levels.StartOf(level),
            LimitOver = limitOver, Time = request.Now.ToUnixTimeMilliseconds()
        };
        box.Accessories.Add(owned);
        return owned;
    }

    /// <summary>
    /// Pieces are compared as objects, not by id, so they must come from this same instance; others
    /// would stay in the box.
    /// </summary>
    public void Take(IEnumerable<OwnedAccessory> used) => box.Accessories.RemoveAll(used.ToHashSet().Contains);

    /// <summary>
    /// With lv_default 40, lv_per_maxlimit 5 and two limits raised, this is 40 + 5 * 2 = 50. A
    /// piece without a row counts as 1.
    /// </summary>
    public int HighestLevelOf(OwnedAccessory owned) => RowOf(owned) is { } row ? (int)(row.lv_default + row.lv_per_maxlimit * owned.LimitOver) : 1;
    public int LevelOf(OwnedAccessory owned) => Levels.Of(owned.Exp, HighestLevelOf(owned));

    /// <summary>Skills and equipment that a player holds.</summary>
    public static (int Skills, int Equipment) Count(Request request)
    {
        var accessories = new Accessories(request);
        var skills = accessories.All.Count(owned => accessories.RowOf(owned)?.accessory_type == "skl");
        // Whatever isn't "skl" is equipment: 7 pieces in sight with 3 skills give (3, 4).
        return (skills, accessories.All.Count - skills);
    }

    public void Save() => request.Player.Set(box);

    /// <summary>The form of every answer that names an accessory.</summary>
    public JsonObject Describe(OwnedAccessory owned, string? wearer)
    {
        var row = RowOf(owned);
        var level = LevelOf(owned);
        var highest = HighestLevelOf(owned);
        return new()
        {
            ["accessory_uqid"] = owned.Id,
            ["accessory_id"] = owned.Kind,
            ["is_protect"] = owned.Protected,
            ["is_busy"] = wearer is not null,
            ["get_time"] = owned.Time,
            ["level"] = level,
            ["max_level"] = highest,
            ["exp"] = owned.Exp,
            ["exp_table"] = Levels.Table(level, highest),
            ["material_exp"] = MaterialExpOf(owned),
            ["sale_price"] = row?.sell_price ?? 0,
            ["sale_exchange_ticket"] = row?.sell_exchange_ticket ?? 0,
            ["limit_over"] = owned.LimitOver,
            ["max_limit_over"] = row?.max_limit_over ?? 0,
            ["equip_chara_group_id"] = wearer ?? "",
            ["evolution_accessory_id"] = "",
        };
    }

    /// <summary>What it gives to another; what is made for that gives ten times as much.</summary>
    public long MaterialExpOf(OwnedAccessory owned) =>
        RowOf(owned) is not { } row ? 0 : row.accessory_sub_type == "exp" ? 50 * row.rarity : 5 * row.rarity + 10 * (LevelOf(owned) - 1);
}
