/*
 * Moves the shelf through its modes: greeting, opening the list, waiting for a choice, closing the
 * list. Step acts on mode.Now and is meant to be called again and again; m_View says which goods
 * are meant, and the list's active state decides whether new goods have to slide in. TurnTo lets
 * the present list slide out first, while ChangeView swaps the goods without closing it.
 */
using static Tomoshibi.SoundManagerCtrl;
using static Tomoshibi.SQ_ShopCtrl;
using static Tomoshibi.SQ_ShopCtrl.MODE;

namespace Tomoshibi;

/// <summary>
/// The shelf under its four tabs. For each of them the list goes, changes and comes again; the six steps of that follow each other among the modes.
/// </summary>
public sealed class ShopShelf(SceneModes<MODE> mode, PageFrame<MODE> page, ClickLock clickLock,
    Component scene, ShopItemListCtrl list, Shop_ExchangeTopButtons tabs, ShopKeeper keeper)
{
    readonly ListSlide slide = new();
    VIEW m_View = VIEW.ITEM;
    bool m_IsInitialize;

    public ShopItemListCtrl List => list;

    /// <summary>
    /// The list modes must stand in the same order in MODE for the four views, as code here adds to
    /// the opening mode: 1 is the opening loop, 2 the list, 4 the closing. For VIEW.ITEM, 2 gives
    /// ITEM_LIST_INIT and 4 gives ITEM_LIST_CLOSE_INIT.
    /// </summary>
    static MODE OpeningOf(VIEW view) =>
        view switch
        {
            VIEW.IAP => IAP_LIST_OPEN_INIT,
            VIEW.COSTUME => COSTUME_LIST_OPEN_INIT,
            VIEW.RECOMMENDED => RECOMMENDED_LIST_OPEN_INIT,
            _ => ITEM_LIST_OPEN_INIT
        };

    static ExchangerType TabOf(VIEW view) =>
        view switch
        {
            VIEW.IAP => ExchangerType.Gold,
            VIEW.COSTUME => ExchangerType.Costume,
            VIEW.RECOMMENDED => ExchangerType.Recommended,
            _ => ExchangerType.Item
        };

    public void Step()
    {
        switch (mode.Now)
        {
            case INPUT_WAIT_INIT: Greet(); break;
            case TOP_CLOSE_INIT: mode.Change(TOP_CLOSE_LOOP); break;
            case TOP_CLOSE_LOOP: Change(); break;
            case ITEM_LIST_OPEN_INIT or COSTUME_LIST_OPEN_INIT or RECOMMENDED_LIST_OPEN_INIT or IAP_LIST_OPEN_INIT: Open(); break;
            // The guard covers all four modes; until the slide is in, no case matches and the next
            // Step asks again.
            case ITEM_LIST_OPEN_LOOP or COSTUME_LIST_OPEN_LOOP or RECOMMENDED_LIST_OPEN_LOOP or IAP_LIST_OPEN_LOOP when slide.IsIn(list): EndOpening(); break;
            case ITEM_LIST_INIT or COSTUME_LIST_INIT or RECOMMENDED_LIST_INIT or IAP_LIST_INIT: page.Listen(mode.Now + 1); break;
            case ITEM_LIST_CLOSE_INIT or COSTUME_LIST_CLOSE_INIT or RECOMMENDED_LIST_CLOSE_INIT or IAP_LIST_CLOSE_INIT: Close(); break;
            case ITEM_LIST_CLOSE_LOOP or COSTUME_LIST_CLOSE_LOOP or RECOMMENDED_LIST_CLOSE_LOOP or IAP_LIST_CLOSE_LOOP when slide.IsOut(list):
                // The inactive node tells Change and Return that no list is standing, so the next
                // goods go through the opening modes.
                list.SetActive(false);
                mode.Change(TOP_OPEN_INIT);
                break;
        }
    }

    /// <summary>What is recommended comes first; without that, gold coins.</summary>
    public void ChooseFirstView() => m_View = Shop_ExchangeTopButtons.IsAnythingRecommended ? VIEW.RECOMMENDED : VIEW.IAP;

    /// <summary>Whatever the player did has ended: he chooses again.</summary>
    public void Return() => mode.Change(list.Node.Active ? OpeningOf(m_View) + 2 : INPUT_WAIT_INIT);

    /// <summary>The same goods, as the server has told them anew.</summary>
    public void Renew()
    {
        // Comes before ChangeList, which may filter these very goods into the shown list.
        SVO.shop_item_list.DeserializeRecommended(SVO.m_ShopRecommendedListVO);
        list.ChangeList(m_View);
        Return();
    }

    /// <summary>The present goods go, then those come.</summary>
    public void TurnTo(VIEW view)
    {
        // Taken before m_View changes, because the closing modes are those of the goods still on
        // show. From VIEW.ITEM to VIEW.IAP, ITEM_LIST_CLOSE_INIT follows first, and
        // IAP_LIST_OPEN_INIT comes later out of Change.
        var present = OpeningOf(m_View);
        m_View = view;
        mode.Change(present + 4);
    }

    /// <summary>The goods change at once. Nobody is sold coins while the store rests.</summary>
    public void ChangeView(VIEW view)
    {
        if (view == VIEW.IAP && SVO.common_defines.is_obt_progress)
        {
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
            Return();
            return;
        }
        m_View = view;
        mode.Change(TOP_CLOSE_INIT);
    }

    /// <summary>Takes what is sold out off the shelf.</summary>
    public void StockNumCheck(ShopItemListVO.ShopItemVO entry)
    {
        // The lock is held until the routine ends, as the rows move and change their places
        // meanwhile. The method itself returns without waiting for that.
        clickLock.IsHeld = true;
        scene.StartRoutine(Run());

        System.Collections.IEnumerator Run()
        {
            yield return scene.StartRoutine(list.CoRemove(entry));
            clickLock.IsHeld = false;
        }
    }

    void Greet()
    {
        // The tabs are set up at the first greeting only; the voice comes with each one.
        if (!m_IsInitialize)
        {
            m_IsInitialize = true;
            tabs.Init(TabOf(m_View), OnClickShopTypeButton, null);
            tabs.OpenRq();
        }
        keeper.PlayVoiceWithTopView();
        mode.Change(TOP_CLOSE_INIT);
    }

    /// <summary>
    /// A type without a view here keeps m_View, so the same goods go and come again.
    /// </summary>
    void OnClickShopTypeButton(ExchangerType type) => page.Take(COMMON_SE_TAB_TAP, () =>
    {
        tabs.ChangeDisplayExchangeType(type);
        TurnTo(type switch
        {
            ExchangerType.Gold => VIEW.IAP,
            ExchangerType.Item => VIEW.ITEM,
            ExchangerType.Costume => VIEW.COSTUME,
            ExchangerType.Recommended => VIEW.RECOMMENDED,
            _ => m_View
        });
    });

    void Change()
    {
        list.ChangeList(m_View);
        // Somebody who follows a banner finds the list open.
        mode.Change(list.Node.Active ? OpeningOf(m_View) + 2 : OpeningOf(m_View));
        // With the list already standing Open is skipped, so the tab has to be set here.
        if (list.Node.Active)
            tabs.ChangeDisplayExchangeType(TabOf(m_View));
    }

    void Open()
    {
        if (m_View == VIEW.IAP)
        {
            InstallAttribution.Track(OutGameConst.adjustEventKey_IAPList);
            // TurnTo can come without a tap on a tab, as from ShopPurchase for END.COINS; the
            // selected tab would then still be the old one.
            tabs.ChangeDisplayExchangeType(ExchangerType.Gold);
        }
        slide.Begin();
        list.SetActive(true);
        list.UpdateList(true);
        list.OpenRq();
        mode.Change(mode.Now + 1);
    }

    void EndOpening()
    {
        if (m_View == VIEW.ITEM)
            keeper.PlayVoiceWithItemListView();
        // Costumes and recommended goods are logged under the same name as gold coins.
        SA.m_HadoopLogManager.Add(m_View == VIEW.ITEM ? "SHOP_ITEM_LIST_VIEW" : "SHOP_PURCHASE_LIST_VIEW");
        mode.Change(mode.Now + 1);
    }

    void Close()
    {
        slide.Begin();
        list.CloseRq();
        mode.Change(mode.Now + 1);
    }
}
