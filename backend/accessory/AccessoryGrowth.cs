/*
 * Carries out the operations that use accessories up: feeding them to another, raising a limit
 * with them, and selling them. Each operation reads the box and the purse anew, refuses what
 * breaks a rule, and only then changes them in memory. Finish comes after the last check and
 * writes both, so a refusal before it leaves box and purse as they were stored. The two check
 * operations change nothing and only tell the client what to expect.
 */
using System.Text.Json.Nodes;
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

/// <summary>Accessories are made stronger out of others. The client says what it wants to use; prices and gains are worked out here.</summary>
static class AccessoryGrowth
{
    /// <summary>
    /// The client is told this rate by PowerUpCheck and PowerUp reckons with it, so its forecast
    /// and the real gain rest on one number.
    /// </summary>
    const float ElementBonus = 1.5f;
    /// <summary>One time in so many it goes very well, and gives half as much again.</summary>
    const int ExcellentIn = 10;
    /// <summary>
    /// Spare holds to this for feeding, limits and sales alike.
    /// </summary>
    const int MostAtOnce = 50;

    [Operation("/api/accessory/powerupcheck")]
    static JsonObject PowerUpCheck(Request request)
    {
        var accessories = new Accessories(request);
        var owned = Wanted(accessories, request.Number("base_accessory_uqid"));
        // The same test as in PowerUp, so a piece that can't grow is refused before materials are
        // chosen.
        if (accessories.LevelOf(owned) >= accessories.HighestLevelOf(owned))
            throw new Refusal("errors.powerupaccessory.alreadymaxlevel");
        return new()
        {
            ["consume_copper_coin_par_material"] = PriceOfMaterial(request, accessories, owned),
            ["exp_element_bonus_rate"] = ElementBonus,
            ["exp_table"] = new JsonArray([.. Enumerable.Range(1, accessories.HighestLevelOf(owned))
                .Select(level => (JsonNode)Accessories.Levels.StartOf(level))]),
        };
    }

    [Operation("/api/accessory/powerup")]
    static JsonObject PowerUp(Request request)
    {
        var accessories = new Accessories(request);
        var member = new Members(request);
        var owned = Wanted(accessories, request.Number("base_accessory_uqid"));
        // Taken before anything changes: the piece and the purse are altered in place, and the
        // answer needs the old values beside the new ones.
        var (level, exp, highest, copper) = (accessories.LevelOf(owned), owned.Exp, accessories.HighestLevelOf(owned), member.Purse.Copper);
        if (level >= highest)
            throw new Refusal("errors.powerupaccessory.alreadymaxlevel");
        // The piece itself is passed along so that it can't be named as its own material.
        var materials = Spare(request, accessories, "material_accessory_uqid", owned);
        // Skills feed only skills and equipment only equipment. Pieces of sub type "rnk" are kept
        // out here; LimitOver is where they are accepted.
        if (!materials.TrueForAll(material => IsSkill(accessories, material) == IsSkill(accessories, owned)
            && accessories.RowOf(material) is { accessory_sub_type: not "rnk" }))
            throw new Refusal("errors.parameter.invalid");
        // The price is that of the level before the gain, for each piece. At 200 a piece, three
        // cost 600, however many levels they bring.
        Pay(member, PriceOfMaterial(request, accessories, owned) * materials.Count);

        // Only equipment gains more from what is of its own light.
        var element = IsSkill(accessories, owned) ? 0 : accessories.RowOf(owned)?.element_type;
        // The bonus is rounded up for each piece before summing: one worth 15 gives 22.5, so 23.
        // Element 0 never earns it, which is how skills are left out.
        var gain = materials.Sum(material => element != 0 && accessories.RowOf(material)?.element_type == element
            ? (long)MathF.Ceiling(ElementBonus * accessories.MaterialExpOf(material)) : accessories.MaterialExpOf(material));
        var excellent = request.Random.Next(ExcellentIn) == 0;
        // Multiplying comes before the whole-number division, so a gain of 45 becomes 67. Exp
        // stops where the highest level starts, and what goes beyond is lost: 900 + 67 with a top
        // of 950 leaves 950.
        owned.Exp = Math.Min(owned.Exp + (excellent ? gain * 3 / 2 : gain), Accessories.Levels.StartOf(highest));
        // Only now may the materials go, since their worth had to be worked out first.
        Finish(accessories, member, materials);
        Deeds.Add(request.Player, IsSkill(accessories, owned) ? Deed.SkillPowerUp : Deed.EquipPowerUp);
        return new()
        {
            ["success_degree"] = excellent ? "excellent" : "success",
            ["copper_coin_before"] = copper,
            ["copper_coin_after"] = member.Purse.Copper,
            ["accessory"] = new JsonObject
            {
                ["accessory_uqid"] = owned.Id,
                ["accessory_id"] = owned.Kind,
                ["level_before"] = level,
                ["level_after"] = accessories.LevelOf(owned),
                ["exp_before"] = exp,
                ["exp_after"] = owned.Exp,
                ["material_exp"] = accessories.MaterialExpOf(owned),
                ["max_level"] = highest,
                ["exp_table"] = Accessories.Levels.Table(level, accessories.LevelOf(owned), highest),
            },
        };
    }

    [Operation("/api/accessory/limitovercheck")]
    static JsonObject LimitOverCheck(Request request)
    {
        var accessories = new Accessories(request);
        var owned = Wanted(accessories, request.Number("base_accessory_uqid"));
        // Read only; the client learns from the difference how many pieces it may still use.
        return new() { ["limit_over"] = owned.LimitOver, ["max_limit_over"] = accessories.RowOf(owned)?.max_limit_over ?? 0 };
    }

    /// <summary>Each further piece of the same kind, or one that stands for any of that rarity, raises the limit by one.</summary>
    [Operation("/api/accessory/limitover")]
    static JsonObject LimitOver(Request request)
    {
        var accessories = new Accessories(request);
        var member = new Members(request);
        var owned = Wanted(accessories, request.Number("base_accessory_uqid"));
        // Kept for the answer and for the price, because LimitOver is raised in place further
        // down.
        var (highest, limit, copper) = (accessories.HighestLevelOf(owned), owned.LimitOver, member.Purse.Copper);
        var row = accessories.RowOf(owned) ?? throw new Refusal("errors.parameter.invalid");
        var materials = Spare(request, accessories, "material_accessory_uqid", owned);
        // A piece counts as one step, whatever its own limit. From 2 of at most 4, two pieces pass
        // and three are refused. A "rnk" piece must match in type and rarity, but its element
        // isn't compared.
        if (limit + materials.Count > row.max_limit_over || !materials.TrueForAll(material => material.Kind == owned.Kind
            || accessories.RowOf(material) is { accessory_sub_type: "rnk" } other && other.accessory_type == row.accessory_type && other.rarity == row.rarity))
            throw new Refusal("errors.parameter.invalid");
        // The row is chosen by the limit before the change, and its price holds for each piece:
        // from limit 1, three pieces cost three times the row for 1, not the rows for 1, 2 and 3.
        var price = request.Server.Masters.Find<accessory_rebirth_cost_mast_VO>(cost => cost.rarity == row.rarity && cost.limit_over_count == limit)
            ?? throw new Refusal("errors.parameter.invalid");
        // Widened to long before multiplying, so that the product is reckoned in long.
        Pay(member, (long)price.rebirth_cost * materials.Count);

        // Exp stays as it is; only the highest level that it may reach moves up.
        owned.LimitOver += materials.Count;
        Finish(accessories, member, materials);
        Deeds.Add(request.Player, IsSkill(accessories, owned) ? Deed.SkillLimitOver : Deed.EquipLimitOver);
        return new()
        {
            ["copper_coin_before"] = copper,
            ["copper_coin_after"] = member.Purse.Copper,
            ["accessory"] = new JsonObject
            {
                ["accessory_uqid"] = owned.Id,
                ["accessory_id"] = owned.Kind,
                ["max_level_before"] = highest,
                ["max_level_after"] = accessories.HighestLevelOf(owned),
                ["limit_over_before"] = limit,
                ["limit_over_after"] = owned.LimitOver,
                ["exp_table"] = Accessories.Levels.Table(accessories.LevelOf(owned), accessories.HighestLevelOf(owned)),
            },
        };
    }

    [Operation("/api/accessory/sale")]
    static JsonObject Sale(Request request)
    {
        var accessories = new Accessories(request);
        var member = new Members(request);
        // No piece is being improved here, so there is none to keep back; protected and worn ones
        // are refused all the same.
        var sold = Spare(request, accessories, "accessory_uqid", null);
        var (copper, tickets) = (member.Purse.Copper, member.Purse.Tickets);
        member.Purse.Copper += sold.Sum(owned => accessories.RowOf(owned)?.sell_price ?? 0);
        member.Purse.Tickets += sold.Sum(owned => accessories.RowOf(owned)?.sell_exchange_ticket ?? 0);
        Finish(accessories, member, sold);
        return new()
        {
            ["success_degree"] = "success",
            ["copper_coin_before"] = copper,
            ["copper_coin_after"] = member.Purse.Copper,
            ["exchange_ticket_before"] = tickets,
            ["exchange_ticket_after"] = member.Purse.Tickets,
        };
    }

    static bool IsSkill(Accessories accessories, OwnedAccessory owned) => accessories.RowOf(owned)?.accessory_type == "skl";

    /// <summary>
    /// Only the player's own box is searched, so an id of somebody else's piece is refused like one
    /// that doesn't exist.
    /// </summary>
    static OwnedAccessory Wanted(Accessories accessories, long id) => accessories.Find(id) ?? throw new Refusal("errors.parameter.invalid");

    /// <summary>What the request names to be used up: each once, and nothing that is protected or worn, in a room neither.</summary>
    static List<OwnedAccessory> Spare(Request request, Accessories accessories, string name, OwnedAccessory? kept)
    {
        // What characters wear and what is worn in rooms is kept in different places, so both
        // lists of ids are joined.
        var worn = new Characters(request).Wearers().Keys.Concat(request.Player.Get<EventBook>().WornInRooms()).ToHashSet();
        var named = request.Numbers(name).ConvertAll(id => Wanted(accessories, id));
        // One bad entry refuses the whole request instead of being left out. An id named twice
        // finds the same object twice, so Distinct makes the count smaller and shows it.
        return named.Count is > 0 and <= MostAtOnce && named.Distinct().Count() == named.Count
            && !named.Exists(owned => owned == kept || owned.Protected || worn.Contains(owned.Id))
            ? named
            : throw new Refusal("errors.parameter.invalid");
    }

    static long PriceOfMaterial(Request request, Accessories accessories, OwnedAccessory owned)
    {
        // The level table has its own words for the two types, "skill" and "equip", where the
        // accessory rows say "skl". A level without a row is refused rather than given for
        // nothing.
        var table = IsSkill(accessories, owned) ? "skill" : "equip";
        var level = accessories.LevelOf(owned);
        return request.Server.Masters.Find<accessory_level_mast_VO>(row => row.exp_table_type == table && row.level == level)?.reinforce_cost
            ?? throw new Refusal("errors.parameter.invalid");
    }

    static void Pay(Members member, long price)
    {
        // A purse that holds exactly the price is enough and ends at 0. The coins are taken in
        // memory only, until Finish saves them.
        if (member.Purse.Copper < price)
            throw new Refusal("errors.parameter.invalid");
        member.Purse.Copper -= price;
    }

    static void Finish(Accessories accessories, Members member, List<OwnedAccessory> used)
    {
        // The pieces must leave the box before it is saved, or they would still be there at the
        // next request.
        accessories.Take(used);
        accessories.Save();
        member.Save();
    }
}
