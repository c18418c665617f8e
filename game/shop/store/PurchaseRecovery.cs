namespace Tomoshibi;

/// <summary>
/// Finds a purchase that was paid for and never arrived, and has it credited. Each scene takes the steps in its own order, from modes of its own.
/// What is known of the purchase stays stored until then, so that the search can be repeated anywhere.
/// </summary>
/// <param name="failed">For everything that is refused, unless a step brings its own.</param>
public sealed class PurchaseRecovery<TMode>(SceneModes<TMode> mode, Action<GlimmetError> failed) where TMode : struct, Enum
{
    BaseProxy credit = new();
    /// <summary>The coins came before the player was told that they are found.</summary>
    bool isCredited;

    /// <summary>The platform says itself that a purchase broke off.</summary>
    bool isAborted;

    /// <summary>Whether the store has a purchase that broke off.</summary>
    public void AskStatus(TMode waiting, Action<bool> then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, GlimmetAPIProxy.GetInAppPurchasingStatus, answer =>
        {
            isAborted = GlimmetAPIProxy.IsExistTransaction(answer);
            if (isAborted)
                NoteAborted(GlimmetAPIProxy.GetProductIdByResponse(answer));
            then(isAborted);
        }, refused ?? failed);

    /// <summary>Once the platform has settled it, only this note still has the coins asked for.</summary>
    public void NoteAborted(string? product = null)
    {
        isAborted = true;
        OpenPurchase.NotePaid(product);
    }

    /// <summary>Whether the last payment was for what was tried last.</summary>
    public void AskPayments(TMode waiting, Action<bool> then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, static (answered, refused) => GlimmetAPIProxy.InAppGetPayments("", answered, refused),
            answer => then(OpenPurchase.NoteLastPayment(answer)), refused ?? failed);

    /// <summary>Of coins that have come already the list only tells the price: they are delivered without it, too.</summary>
    public void AskProducts(TMode waiting, Action then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, GlimmetAPIProxy.GetInAppGetProducts, answer =>
        {
            SVO.shop_iap_list = new(answer, ShopItemListVO.ViewType.IapItem);
            then();
        }, isCredited ? _ => then() : refused ?? failed);

    /// <summary>
    /// Before the player is told that a purchase never arrived. What the device remembers is no proof: the last payment may be an earlier one for the same
    /// product, and the answer to a credit may have been lost. So the game's server is asked for the coins first, and they are found if they come.
    /// </summary>
    public void Confirm(TMode waiting, Action found, Action nothing, Action<string> refused)
    {
        mode.Change(waiting);
        if (isAborted)
        {
            found();
            return;
        }
        mode.Call(() => credit = OpenPurchase.Sync(() =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            isCredited = SVO.purchase_sync_response.Coins > 0;
            if (isCredited)
            {
                found();
            }
            else
            {
                OpenPurchase.Close();
                nothing();
            }
        }, () =>
        {
            SA.m_APILoadingCtrl.CloseRq();
            refused(credit.GetErrorCode());
        }));
    }

    /// <summary>The platform counts it as settled after this, whatever comes next. Coins that have come already leave nothing to do.</summary>
    public void Recover(TMode waiting, TMode next)
    {
        if (isCredited)
        {
            mode.Change(next);
            return;
        }
        mode.Ask(waiting, GlimmetAPIProxy.InAppRecover, answer =>
        {
            OpenPurchase.NotePaid(GlimmetAPIProxy.GetProductIdByResponseRecover(answer));
            mode.Change(next);
        }, failed);
    }

    public void Sync(TMode waiting)
    {
        mode.Change(waiting);
        if (!isCredited)
            mode.Call(() => credit = OpenPurchase.Sync());
    }

    /// <summary>Every frame while the game's server is asked for the credit.</summary>
    public void AwaitCredit(Action credited, Action<string> refused) => mode.Await(credit, () =>
    {
        isCredited = false;
        OpenPurchase.Close();
        credited();
    }, refused);
}
