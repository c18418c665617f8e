/*
 * Gives an account its first belongings and standing, in three grades of wealth. Profile and purse
 * are changed through Members and saved by it, while things go into an ItemBox that is saved
 * separately at the end. An advanced start passes through both blocks of settings, the second
 * overwriting silver and copper from the first.
 */
using Tomoshibi.Tables;

namespace Tomoshibi.Backend;

sealed class MemberSeed : IAccountSeed
{
    /// <summary>Requests, accessories, exchange, people, battle, home, burnishing, the warning on requests, equipment for events.</summary>
    static readonly int[] lessons = [1001, 2001, 3001, 4001, 8001, 9001, 10001, 11001, 12001];

    /// <summary>The first lesson about people ends with it.</summary>
    const string FirstGift = "itm20013";

    public void Plant(Request request, AccountStart start)
    {
        var member = new Members(request);
        member.Profile.LastPlay = request.Now.ToUnixTimeMilliseconds();
        if (start != AccountStart.New)
        {
            member.Profile.Name = request.Server.Masters.Find<game_const_mast_VO>(static row => row.id == "DEFAULT_PLAYER_NAME")?.param ?? "旅人";
            foreach (var lesson in lessons)
                member.Profile.Tutorials[lesson] = MemberOperations.Finished;
            (member.Purse.Silver, member.Purse.Copper) = (500, 10_000);
        }
        if (start == AccountStart.Advanced)
        {
            // Must come before the stocks are filled, because the most action points are 60 plus
            // the rank: 140 at rank 80.
            member.Profile.Exp = Members.Ranks.StartOf(80);
            (member.Purse.Gold, member.Purse.Silver, member.Purse.Copper, member.Purse.Tickets) = (5_000, 50_000, 9_000_000, 3_000);
            (member.Profile.SkillBox, member.Profile.EquipBox) = (Members.BoxLimit, Members.BoxLimit);
        }
        member.FillStocks();
        member.Save();

        var items = request.Player.Get<ItemBox>();
        // What somebody wears by nature comes first, and is nobody's thing.
        var clothes = request.Server.Masters.Rows<chara_mast_VO>().SelectMany(static row => row.costume_id.Split(',').Skip(1)).ToHashSet();
        // Who comes for the first time has nothing yet that can be bought.
        var bought = request.Server.Masters.Rows<shop_mast_VO>().Select(static row => row.item_info)
            .Concat(request.Server.Masters.Rows<exchange_mast_VO>().Select(static row => row.goods_info))
            .SelectMany(Reward.Read).Select(static goods => goods.Id).ToHashSet();
        // The first branch that fits decides, and it sets the count instead of adding to it. For a
        // new account, a "cos" or "bg" that can be bought fits no branch and is left out, unless
        // it is the first gift. That gift comes once, except where an earlier branch has already
        // given 5 or 50 of it.
        foreach (var row in request.Server.Masters.Rows<item_mast_VO>().Where(row => row.item_type != "cos" || clothes.Contains(row.item_id)))
            if (row.item_type is "cos" or "bg" && (start != AccountStart.New || !bought.Contains(row.item_id)))
                items.Counts[row.item_id] = 1;
            else if (start == AccountStart.Advanced)
                items.Counts[row.item_id] = 50;
            else if (start == AccountStart.Ready && row.item_type is "mat" or "gft" or "que" && row.rarity <= 20 && !Events.IsFind(row.item_id))
                items.Counts[row.item_id] = 5;
            else if (row.item_id == FirstGift)
                items.Counts[row.item_id] = 1;
        request.Player.Set(items);
    }
}
