/*
 * Sends the game's accessory calls to a test server and compares the answers with what the client
 * then holds. Load fetches the list and picks the pieces a test works with. After that a test
 * starts a call through AccessoryProxy and waits with session.Until, which takes the expected
 * error as its second argument when the call is to be refused. The results land in the shared SVO
 * and in the very accessory objects that were passed in, so values needed for comparison are saved
 * before a call.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class AccessoryServerTests : Stage
{
    [Fact]
    public void Accessories_grow_out_of_others()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        var (worn, lamp, powders) = Load(session);
        // A wrong amount on purpose: the later check of the coins passes only if the answer has
        // written the real one here.
        SVO.user_data.copper_coin = -1;

        // A skill grows out of skills.
        AccessoryProxy.PowerUp(lamp,
            [new() { AccessoryVo = SVO.accessory_list.accessory.Find(static accessory => accessory is { accessory_id: "r00902", is_busy: false })! }]);
        session.Until(AccessoryProxy.m_PowerUp, "errors.parameter.invalid");
        AccessoryProxy.PowerUpCheck(lamp);
        session.Until(AccessoryProxy.m_PowerUpCheck);
        AccessoryProxy.PowerUp(lamp, powders);
        session.Until(AccessoryProxy.m_PowerUp);

        var result = SVO.m_AccessoryPowerUpResponseVO;
        Assert.Equal((1, lamp.level, lamp.exp), (result.level_before, result.level_after, result.exp_after));
        // The table now holds the bounds of the new level, so the experience lies from the first
        // entry up to, but not including, the second.
        Assert.True(lamp.level > 1 && lamp.exp_table[0] <= lamp.exp && lamp.exp < lamp.exp_table[1]);
        // Two powders at 50 coins each. The starting amount comes from the answer, as the client's
        // own was spoiled above.
        Assert.Equal(result.copper_coin_before - 2 * 50, SVO.user_data.copper_coin);
        Assert.DoesNotContain(powders[0].AccessoryVo, SVO.accessory_list.accessory);
        MemberProxy.GetMemberRecordData(MemberProxy.Self);
        session.Until(MemberProxy.m_MemberRecordData);
        Assert.Equal((1, 0), (SVO.m_MemberRecord.skill_powerup_cnt, SVO.m_MemberRecord.equip_powerup_cnt));

        // What is used up is gone on the server too, and what somebody wears is never used up.
        AccessoryProxy.Sale(powders);
        // The client still holds the used powders as objects, so it can ask to sell them; the
        // refusal comes from the server.
        session.Until(AccessoryProxy.m_Sale, "errors.parameter.invalid");
        AccessoryProxy.Sale([new() { AccessoryVo = worn }]);
        session.Until(AccessoryProxy.m_Sale, "errors.parameter.invalid");
    }

    /// <summary>The page adds up what materials give before the server does.</summary>
    [Fact]
    public void What_has_grown_gives_more_at_once()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        var (_, lamp, powders) = Load(session);
        // Kept as a number, since PowerUp changes the lamp object itself.
        var before = lamp.material_exp;
        AccessoryProxy.PowerUp(lamp, powders);
        session.Until(AccessoryProxy.m_PowerUp);
        // With the flag cleared the list is fetched anew. The lamp in hand, which the client
        // worked out, can then be compared with the one the server sent.
        SVO.m_CallAccessoryProxyList = false;
        Load(session);
        Assert.Equal((true, SVO.accessory_list.GetAccessoryVOByUqid(lamp.accessory_uqid)!.material_exp), (lamp.material_exp > before, lamp.material_exp));
    }

    [Fact]
    public void A_limit_rises_with_each_piece_of_the_same_kind()
    {
        using var session = new PlayerSession();
        // Ids and coins beyond 32 bits are nothing special.
        session.Server.Store.Run("UPDATE sequence SET last = 5000000000");
        // The sequence has been raised by now, so the things of the account made at the next login
        // get ids above 5,000,000,000.
        session.Server.NextStart = AccountStart.Advanced;
        session.LogIn("second");
        var player = new Player(session.Server.Store, 2);
        // Written straight to the store before Load; 9,000,000,000 does not fit into 32 bits
        // either.
        player.Set(new Purse { Copper = 9_000_000_000 });
        var (_, lamp, powders) = Load(session);
        // Has to be another piece of the same kind that nobody wears, as it is used up.
        var twin = SVO.accessory_list.accessory.Find(other => other != lamp && other.accessory_id == lamp.accessory_id && !other.is_busy)!;
        var highest = lamp.max_level;

        // Powders are no pieces of the same kind and are refused. The lamp must come through that
        // unchanged, for the next call starts from limit 0.
        AccessoryProxy.LimitOver(lamp, powders);
        session.Until(AccessoryProxy.m_LimitOver, "errors.parameter.invalid");
        AccessoryProxy.LimitOver(lamp, [new() { AccessoryVo = twin }]);
        session.Until(AccessoryProxy.m_LimitOver);
        // One piece raises the limit by 1 and the highest level by 10; the level itself stays at
        // 1.
        Assert.Equal((1u, highest + 10, 1), (lamp.limit_over, lamp.max_level, lamp.level));
        Assert.Equal((player.Get<Purse>().Copper, true), (SVO.user_data.copper_coin, lamp.accessory_uqid > 5_000_000_000));
    }

    [Fact]
    public void What_is_protected_is_not_sold()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        var (_, lamp, _) = Load(session);
        AccessoryProxy.Protect(lamp, true);
        session.Until(AccessoryProxy.m_Protect);
        AccessoryProxy.Sale([new() { AccessoryVo = lamp }]);
        session.Until(AccessoryProxy.m_Sale, "errors.parameter.invalid");

        // The same sale succeeds once the protection is lifted, so it was the protection that
        // stopped it.
        AccessoryProxy.Protect(lamp, false);
        session.Until(AccessoryProxy.m_Protect);
        AccessoryProxy.Sale([new() { AccessoryVo = lamp }]);
        session.Until(AccessoryProxy.m_Sale);
        var sale = SVO.m_AccessorySaleResponseVO;
        Assert.Equal((sale.copper_coin_before + lamp.sale_price, sale.exchange_ticket_after), (SVO.user_data.copper_coin, SVO.user_data.exchange_ticket));
        Assert.DoesNotContain(lamp, SVO.accessory_list.accessory);
    }

    /// <summary>One that somebody wears, a new one that nobody does, and two that are made to be used up.</summary>
    static (AccessoryVO Worn, AccessoryVO Lamp, List<AccessoryData> Powders) Load(PlayerSession session)
    {
        // Needs an account that owns all of these: a missing single piece would come back as null,
        // and fewer than two powders make the range throw.
        AccessoryProxy.List();
        session.Until(AccessoryProxy.m_List);
        var owned = SVO.accessory_list.accessory;
        return (owned.Find(static accessory => accessory.is_busy)!,
            owned.Find(static accessory => accessory is { accessory_id: "r00001", level: 1, limit_over: 0, is_busy: false })!,
            owned.FindAll(static accessory => accessory.accessory_id == "r00901")[..2]
                .ConvertAll(static accessory => new AccessoryData { AccessoryVo = accessory }));
    }
}
