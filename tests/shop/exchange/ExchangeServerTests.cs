/*
 * Sends the game's own exchange calls to a server that runs in the test and compares the answers
 * with what the server stored. Each test opens a PlayerSession and puts a purse or a box into the
 * store for player 1. ExchangerProxy then asks, and session.Until waits for the answer or for the
 * error that is named. The results are read from the static SVO, which the answers fill, or
 * through Player from the store.
 */
using Tomoshibi.Backend;

namespace Tomoshibi.Tests;

/// <summary>The game's own calls against the server.</summary>
public sealed class ExchangeServerTests : Stage
{
    /// <summary>Twenty tickets for a wick, four wicks a week.</summary>
    [Fact]
    public void An_offer_takes_what_it_says_and_ends_with_its_stock()
    {
        using var session = new PlayerSession(AccountStart.Advanced);
        var player = new Player(session.Server.Store, 1);
        player.Set(new Purse { Tickets = 700 });
        var held = Held();

        // Two cost 40 of the 700 tickets, which leaves 660.
        Exchange(2);
        Assert.Equal((held + 2, 660L, 2), (Held(), SVO.user_data.exchange_ticket, Offer.term_times));
        Assert.Equal("itm40001", Assert.IsType<ItemRewardVO>(Assert.Single(SVO.m_ExchangeRewardList)).item_id);
        // With two taken, three more would make five of the four allowed, so they are refused
        // although 660 tickets would pay for them. Two more fill the stock and leave 620, and then
        // even one is refused.
        Exchange(3, "errors.parameter.invalid");
        Exchange(2);
        Exchange(1, "errors.parameter.invalid");
        Assert.Equal((held + 4, 620L), (player.Get<ItemBox>().Counts["itm40001"], player.Get<Purse>().Tickets));

        int Held() => player.Get<ItemBox>().Counts.GetValueOrDefault("itm40001");

        void Exchange(int count, string? error = null)
        {
            ExchangerProxy.Execute("x0001", count);
            session.Until(ExchangerProxy.m_ExchangerExecute, error);
            // Offer reads term_times from the list, so the list is asked for again after each
            // exchange, refused ones included.
            ExchangerProxy.List();
            session.Until(ExchangerProxy.m_ExchangerList);
        }
    }

    [Fact]
    public void Nobody_is_offered_a_background_twice()
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        player.Set(new ItemBox());
        player.Set(new Purse { Tickets = 60 });
        // The first round finds the offer and takes it; in the second it must be gone from the
        // list, and asking for it all the same is refused.
        foreach (var error in (string?[])[null, "errors.exchange.expired"])
        {
            ExchangerProxy.List();
            session.Until(ExchangerProxy.m_ExchangerList);
            Assert.Equal(error is null, SVO.m_ExchangerList.Exists(static offer => offer.exchange_id == "x0008"));
            ExchangerProxy.Execute("x0008", 1);
            session.Until(ExchangerProxy.m_ExchangerExecute, error);
        }
    }

    [Fact]
    public void A_ticket_brings_whom_the_player_chose()
    {
        using var session = new PlayerSession();
        var player = new Player(session.Server.Store, 1);
        player.Set(new ItemBox { Counts = { ["itm60001"] = 1 } });
        ExchangerProxy.List();
        session.Until(ExchangerProxy.m_ExchangerList);
        Assert.Equal(12, SVO.m_CharaSurpriseTicketExchangerList.Select(static offer => offer.chara_id).Distinct().Count());

        // The box holds one ticket. The refusal of "nobody" must leave it there, or the next call
        // would fail.
        ExchangerProxy.ExecuteSummon("itm60001", "nobody", 1);
        session.Until(ExchangerProxy.m_ExchangerExecute, "errors.parameter.invalid");
        ExchangerProxy.ExecuteSummon("itm60001", "c00210", 1);
        session.Until(ExchangerProxy.m_ExchangerExecute);
        Assert.Equal("c00210", Assert.IsType<CharaRewardVO>(Assert.Single(SVO.m_ExchangeRewardList)).chara_id);
        Assert.Contains(SVO.chara_list.chara, static chara => chara.chara_id == "c00210");
        ExchangerProxy.ExecuteSummon("itm60001", "c00210", 1);
        session.Until(ExchangerProxy.m_ExchangerExecute, "errors.parameter.invalid");
    }

    static ExchangerVO Offer => SVO.m_ExchangerList.Find(static offer => offer.exchange_id == "x0001")!;
}
