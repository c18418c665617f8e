namespace Tomoshibi;

/// <summary>
/// Finds a purchase that was paid for and never arrived, and has it credited. Each scene takes the steps in its own order, from modes of its own.
/// What is known of the purchase stays stored until then, so that the search can be repeated anywhere.
/// </summary>
/// <param name="failed">For everything that is refused, unless a step brings its own.</param>
public sealed class PurchaseRecovery<TMode>(SceneModes<TMode> mode, Action<GlimmetError> failed) where TMode : struct, Enum
{
    BaseProxy credit = new();

    /// <summary>Whether the store has a purchase that broke off.</summary>
    public void AskStatus(TMode waiting, Action<bool> then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, GlimmetAPIProxy.GetInAppPurchasingStatus, answer =>
        {
            var isAborted = GlimmetAPIProxy.IsExistTransaction(answer);
            if (isAborted)
                OpenPurchase.NotePaid(GlimmetAPIProxy.GetProductIdByResponse(answer));
            then(isAborted);
        }, refused ?? failed);

    /// <summary>Whether the last payment was for what was tried last.</summary>
    public void AskPayments(TMode waiting, Action<bool> then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, static (answered, refused) => GlimmetAPIProxy.InAppGetPayments("", answered, refused),
            answer => then(OpenPurchase.NoteLastPayment(answer)), refused ?? failed);

    public void AskProducts(TMode waiting, Action then, Action<GlimmetError>? refused = null) =>
        mode.Ask(waiting, GlimmetAPIProxy.GetInAppGetProducts, answer =>
        {
            SVO.shop_iap_list = new(answer, ShopItemListVO.ViewType.IapItem);
            then();
        }, refused ?? failed);

    /// <summary>The platform counts it as settled after this, whatever comes next.</summary>
    public void Recover(TMode waiting, TMode next) => mode.Ask(waiting, GlimmetAPIProxy.InAppRecover, answer =>
    {
        OpenPurchase.NotePaid(GlimmetAPIProxy.GetProductIdByResponseRecover(answer));
        mode.Change(next);
    }, failed);

    public void Sync(TMode waiting)
    {
        mode.Change(waiting);
        mode.Call(() => credit = OpenPurchase.Sync());
    }

    /// <summary>Every frame while the game's server is asked for the credit.</summary>
    public void AwaitCredit(Action credited, Action<string> refused) => mode.Await(credit, () =>
    {
        OpenPurchase.Close();
        credited();
    }, refused);
}
