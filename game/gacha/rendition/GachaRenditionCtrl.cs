/*
 * Stands between the scene and the two parts that do the work: the field with its gate, circle and
 * effects, and the prizes. Most methods only pass a wish on. The class itself chooses and loads
 * the field for the kind of button pressed, and keeps track of whether it is ready. The scene
 * calls Init, waits for the loading to end, and then asks for movements and polls the matching Is
 * methods to learn when they are done.
 */
namespace Tomoshibi;

/// <summary>The stage of a draw as its scene sees it: gate, circle, whirls, petals, prizes and the buttons before them.</summary>
public sealed class GachaRenditionCtrl : Component
{
    [Wired] GachaRenditionField m_GachaRenditionField = null!;
    [Wired] GachaRenditionPrizeCtrl m_GachaRenditionPrizeCtrl = null!;
    [Wired] Node m_TapToNextIcon = null!;
    /// <summary>As large as the screen, over everything that the draw shows.</summary>
    [Wired] ButtonCtrl m_RenditionFinishButton = null!, m_RenditionNextButton = null!;

    /// <summary>
    /// The first tells that the loading has ended, also without success; the second that the last
    /// Init found its kind of field already in place.
    /// </summary>
    bool m_IsFieldLoadComplete, m_IsFieldLoadAlready;
    /// <summary>
    /// The kind asked for by the last Init, compared at the next one to save a second loading.
    /// </summary>
    RenditionFieldType m_CurrentFieldType;

    public bool IsShowItemComplete { get => m_GachaRenditionPrizeCtrl.IsShowItemComplete; set => m_GachaRenditionPrizeCtrl.IsShowItemComplete = value; }

    public Node GetTapToNextIcon() => m_TapToNextIcon;
    public ButtonCtrl GetGachaRenditionNextButton() => m_RenditionNextButton;
    public ButtonCtrl GetGachaRenditionFinishButton() => m_RenditionFinishButton;
    public ButtonCtrl GetGachaRenditionSkipButton() => m_GachaRenditionField.skipButton;
    public Animator renditionAnimator => m_GachaRenditionField.animator;

    /// <summary>
    /// Both buttons cover the screen and would catch every tap, so they stay off until the scene
    /// needs them.
    /// </summary>
    protected override void Awake() => m_RenditionFinishButton.Node.Active = m_RenditionNextButton.Node.Active = false;
    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    /// <summary>
    /// Gold and silver share a field, the three ticket buttons take the event field, and all other
    /// buttons fall to copper.
    /// </summary>
    public static RenditionFieldType GetGachaFieldType(GachaButtonType gachaButtonType) => gachaButtonType switch
    {
        GachaButtonType.GOLD_COIN_BUTTON or GachaButtonType.SILVER_COIN_BUTTON => RenditionFieldType.GOLD,
        GachaButtonType.GACHA_TICKET_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON
            or GachaButtonType.GACHA_TIKECT_NOT_BOX_BUTTON => RenditionFieldType.EVENT,
        _ => RenditionFieldType.COPPER,
    };

    public void Init(GachaButtonType gachaButtonType, List<RarityType> rarityList, bool loadCeilingRendition)
    {
        var kind = GetGachaFieldType(gachaButtonType);
        // Has to be compared before the new kind is stored in the next line, or it would always be
        // equal.
        m_IsFieldLoadAlready = kind == m_CurrentFieldType;
        m_CurrentFieldType = kind;
        // Runs for a kept field too, because the rarities and the ceiling belong to the single
        // draw and not to the field.
        m_GachaRenditionField.Init(kind, rarityList, loadCeilingRendition);
        if (m_IsFieldLoadAlready)
            return;
        // Taken down before the request, as the answer may come at once. When the field is kept
        // this line isn't reached, and the state of the earlier loading goes on.
        m_IsFieldLoadComplete = false;
        ResourceUtil.LoadRenditionFieldPrefab(kind == RenditionFieldType.EVENT
            ? OutGameConst.renditionEventFieldPath : OutGameConst.renditionFieldPath, template =>
            {
                // The scene may have been left while the prefab was loading; then there is no
                // place for a copy.
                if (this == null)
                    return;
                if (template == null)
                {
                    // A missing prefab ends the loading as well, or whoever polls IsLoadCompleted
                    // would wait forever.
                    EndLoading();
                    return;
                }
                // The prefab is only a template. Its copy gets the images of its kind, and
                // EndLoading is handed on as the callback for them, so the field isn't ready with
                // the copy alone.
                var place = Node.Copy(template, m_GachaRenditionField.fieldParent, keepPlace: false);
                if (kind == RenditionFieldType.EVENT)
                    OutGameUtility.SetGachaFieldImg(kind, place.Get<GachaEventField>()!, EndLoading);
                else
                    OutGameUtility.SetGachaFieldImg(kind, place.Get<GachaField>()!, EndLoading);
            });

        void EndLoading() => m_IsFieldLoadComplete = true;
    }

    /// <summary>
    /// Looks only at the field that this class loads; IsFieldLoadAlready also wants the rest of the
    /// stage to be ready.
    /// </summary>
    public bool IsLoadCompleted() => m_IsFieldLoadComplete;
    public bool IsFieldLoadAlready() => m_GachaRenditionField.IsFieldLoadAlready() && (m_IsFieldLoadAlready || m_IsFieldLoadComplete);

    public void CreateRenditionItems(GachaResultResponseVO answer, int rewardIndex)
    {
        // An index past the last prize makes nothing: with ten prizes, 0 to 9 are valid and 10 is
        // passed over.
        if (rewardIndex < answer.gacha.Count)
            m_GachaRenditionPrizeCtrl.Make(answer.gacha[rewardIndex]);
    }

    public void PrizeFadeOutRq() => m_GachaRenditionPrizeCtrl.PrizeFadeOutRq();
    public bool IsPrizeFadeOut() => m_GachaRenditionPrizeCtrl.IsPrizeFadeOut();
    public void PrizeNameFadeOutRq() => m_GachaRenditionPrizeCtrl.PrizeNameFadeOutRq();
    public void PrizeNameFadeInRq() => m_GachaRenditionPrizeCtrl.PrizeNameFadeInRq();
    public bool IsPrizeNameFadeOut() => m_GachaRenditionPrizeCtrl.IsPrizeNameFadeOut();
    public bool IsPrizeNameFadeIn() => m_GachaRenditionPrizeCtrl.IsPrizeNameFadeIn();

    /// <summary>
    /// Skips stage and prizes together, while SetSingleSkip leaves the prizes alone.
    /// </summary>
    public void SetSkip()
    {
        SetSingleSkip();
        m_GachaRenditionPrizeCtrl.SetSkip();
    }

    public void SetSingleSkip() => m_GachaRenditionField.SetSkip();

    public void DoorDefaultAnim() => m_GachaRenditionField.DoorDefaultAnim();
    public void DoorOpenAnim() => m_GachaRenditionField.DoorOpenAnim();
    public void DoorCertintyAnim() => m_GachaRenditionField.DoorCertintyAnim();
    public void MahojinStopAnim() => m_GachaRenditionField.MahojinStopAnim();
    public void MahojinStartAnim() => m_GachaRenditionField.MahojinStartAnim();
    public void MahojinDefaultAnim() => m_GachaRenditionField.MahojinDefaultAnim();
    public void MahojinChangeColorAnim(string anim, string complete) => m_GachaRenditionField.MahojinChangeColorAnim(anim, complete);
    public void MahojinBackAnim(string anim) => m_GachaRenditionField.MahojinBackAnim(anim);

    public void PlayTornado(RarityType rarity) => m_GachaRenditionField.PlayTornadoEffect(rarity);
    public void StopTornadoEffect() => m_GachaRenditionField.StopTornadoEffect();
    public void PlaySakuraEffect() => m_GachaRenditionField.PlaySakuraEffect();
    public void StopSakuraEffect() => m_GachaRenditionField.StopSakuraEffect();

    /// <param name="isFadeOut">The colour goes.</param>
    public void FadeRq(bool isFadeOut, float fadeSpeed, Action? onFinished, bool isBlackColor) =>
        m_GachaRenditionField.FadeRq(isFadeOut, fadeSpeed, onFinished, isBlackColor);

    /// <summary>
    /// Each request names a trigger of the animator and returns at once. The end is seen by
    /// polling: after Open the animator rests in OpenLoop, and the zooms work alike.
    /// </summary>
    public void RenditionOpenRq() => m_GachaRenditionField.Ask("Open");
    public void RenditionSummonZoomInRq() => m_GachaRenditionField.Ask("SummonZoomIn");
    /// <summary>
    /// The double zooms have no test of their own; RenditionIsSummonZoomIn and
    /// RenditionIsSummonZoomOut look at one resting state each.
    /// </summary>
    public void RenditionSummonZoomInDoubleRq() => m_GachaRenditionField.Ask("SummonZoomInDouble");
    public void RenditionSummonZoomOutRq() => m_GachaRenditionField.Ask("SummonZoomOut");
    public void RenditionSummonZoomOutDoubleRq() => m_GachaRenditionField.Ask("SummonZoomOutDouble");
    public bool RenditionIsOpen() => renditionAnimator.RestsIn("OpenLoop");
    public bool RenditionIsSummonZoomIn() => renditionAnimator.RestsIn("SummonZoomInLoop");
    public bool RenditionIsSummonZoomOut() => renditionAnimator.RestsIn("SummonZoomOutLoop");

    /// <summary>
    /// Asked before each use of the ceiling, since a draw may have none.
    /// </summary>
    public bool HasCeilingRendition => m_GachaRenditionField.GetCeilingRendition != null;

    /// <summary>
    /// Without a ceiling nothing is played and no callback comes, so a caller that waits for one
    /// has to ask HasCeilingRendition first.
    /// </summary>
    public void PlayCeilingRewardAnim()
    {
        if (HasCeilingRendition)
            m_GachaRenditionField.GetCeilingRendition!.PlaySpineMahojin();
    }

    /// <summary>
    /// Set these before PlayCeilingRewardAnim and again for each play, as each is used up by its
    /// call. Null leaves an earlier one in place, and without a ceiling both are dropped.
    /// </summary>
    public void SetCeilingRenditionAnimationCallback(Action? flashCompleteCallback, Action? mahojinCompleteCallback)
    {
        if (!HasCeilingRendition)
            return;
        m_GachaRenditionField.GetCeilingRendition!.SetFlashCompleteCallback(flashCompleteCallback);
        m_GachaRenditionField.GetCeilingRendition.SetMahojinCompleteCallback(mahojinCompleteCallback);
    }

    public void SetCeilingRenditionObjectActive(bool isActive)
    {
        if (HasCeilingRendition)
            m_GachaRenditionField.GetCeilingRendition!.Node.Active = isActive;
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        // Also called from OnDestroy, when the field or the prizes may be gone before this
        // component, so each is checked by itself.
        if (m_GachaRenditionField != null)
            m_GachaRenditionField.AllDestroyGameObjectAndCtrl();
        if (m_GachaRenditionPrizeCtrl != null)
            m_GachaRenditionPrizeCtrl.AllDestroyGameObjectAndCtrl();
    }
}
