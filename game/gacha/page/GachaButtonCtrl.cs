/*
 * Draws one gacha button from its group, its button data and the player's present money. Init
 * stores the first two, which nearly everything here reads, so it has to come first; later changes
 * of money or draws show after another UpdateButtonDisplay. That method sets the currency, then
 * the number, then whether the button can be pressed, and the price last. Buttons for many go
 * through ShowMany on the way, which may hide them.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>
/// A draw button: how many prizes a press brings and what it costs.
/// It can be pressed while the money suffices; with gold always, since more can be had.
/// </summary>
public sealed class GachaButtonCtrl : ButtonCtrl
{
    /// <summary>Faces of what costs nothing.</summary>
    public enum FreeGachaButtonSpriteType { FIRST_FREE, TIMES_FREE, MAX }

    /// <summary>
    /// Eleven prizes have a finished label instead of digits. The second number is the largest
    /// prize count that is drawn, and also where the hundreds digit appears.
    /// </summary>
    const int GACHA_MULTI_LABEL_COUNT = 11, BOX_GACHA_MAX_COUNT = 100;
    /// <summary>The number ten has a picture of its own.</summary>
    const int Ten = 10;
    const int THREE_BUTTON_CURRENCY_TYPE_ICON_POS = -57;
    /// <summary>Where the word behind the number stands, after one, two and three digits.</summary>
    const float TEXT_POSITION_TO_LESS_THAN_TEN_BOX_SPIN = 21f, BOX_GACHA_TEN_SPIN_POS_X = 32.5f, BOX_GACHA_HUNDRED_SPIN_POS_X = 46f;
    static readonly Vector2 BUTTON_IMAGE_SIZE_DELTA = new(182f, 107f);
    static readonly Vector3 THREE_BUTTON_DOWN_ADD_POS = new(4.95f, -8f, 0f), SINGLE_SPIN_LABEL_SCALE = new(0.8f, 0.8f, 0f);
    static readonly Color INACTIVE_BUTTON_COLOR = new(0.5f, 0.5f, 0.5f), price = Color.FromBytes(67, 67, 67), inactivePrice = Color.FromBytes(86, 86, 86, 128);

    /// <summary>By the number of the currency.</summary>
    [Wired] Sprite[] m_GachaButtonSprite = [], m_CurrencyTypeIconSprite = [];
    [Wired(Optional = true)] Sprite[] m_FixedGachaLabelSprite = [];
    /// <summary>
    /// m_NumberSprite is indexed by digit, with the picture of ten at index 10, so it needs eleven
    /// entries.
    /// </summary>
    [Wired] Sprite[] m_FreeGachaButtonSprite = [], m_NumberSprite = [];
    [Wired] Image m_ButtonImage = null!, m_CurrencyTypeIcon = null!, m_SingleSpinLabel = null!,
        m_MultiSpinLabel = null!, m_Number = null!, m_TenNumber = null!, m_HundredNumber = null!;
    [Wired] Image m_OneDayOnceLabel = null!, m_FixedGachaLabel = null!;
    [Wired] Text m_PriceText = null!;
    [Wired] Node m_NumbersRectTransform = null!;
    /// <summary>What the price stands on, and what stands there when there is none.</summary>
    [Wired] Node m_Paid = null!, m_Free = null!;

    GachaGroupVO m_GachaGroupVO = null!;
    GachaButtonStruct m_ButtonStruct = null!;
    /// <summary>Of the very ticket that is taken.</summary>
    Sprite? ticketIcon;

    /// <summary>It can be pressed.</summary>
    public bool canGachaSpin { get; private set; }

    GachaVO Step => m_ButtonStruct.gachaVO;
    CurrencyType m_CurrencyType => GachaFunctionPresenter.ConvertGachaButtonTypeIntoCurrencyType(m_ButtonStruct.buttonType);
    int Prizes => m_ButtonStruct.isOneSpin ? Step.times_one : Step.times_n;
    bool IsMany => m_ButtonStruct.buttonType is GachaButtonType.COPPER_COIN_MANY_BUTTON or GachaButtonType.GACHA_TICKET_MANY_BUTTON;
    /// <summary>
    /// For a box the remaining count goes into the rounding; other gachas pass NotABox in its
    /// place.
    /// </summary>
    int Spins =>
        GachaUtil.RoundSpinCount(m_ButtonStruct.buttonType, m_GachaGroupVO, Step,
            m_ButtonStruct.isBoxGacha ? m_ButtonStruct.boxRemainCount : GachaUtil.NotABox, m_ButtonStruct.boxSpinType);

    /// <summary>What the player has of the currency.</summary>
    long Amount => m_CurrencyType switch
    {
        CurrencyType.GOLD_COIN => SVO.user_data.gold_coin,
        CurrencyType.SILVER_COIN => SVO.user_data.silver_coin,
        CurrencyType.COPPER_COIN => SVO.user_data.copper_coin,
        CurrencyType.GACHA_TICKET => SVO.item_list.GetItemVoFromId(m_ButtonStruct.isOneSpin ? Step.use_item_id_one : Step.use_item_id_n)?.cnt ?? 0,
        _ => 0,
    };

    /// <summary>
    /// The limit holds for normal gachas with a max_time above 0, and counts what this press would
    /// add. With max_time 10 and term_times 5, six prizes give 10 - 6 = 4 &lt; 5 and are over the
    /// limit, while five give 5 &lt; 5 and are not. Buttons for many count spins instead of prizes.
    /// </summary>
    bool IsOverLimit => m_GachaGroupVO is { gacha_type: GachaGroupVO.Normal, max_time: > 0 } group
        && group.max_time - (IsMany ? Spins : Prizes) < group.term_times;

    public GachaVO GetGachaVO() => Step;

    public void Init(GachaGroupVO gachaGroupVO, GachaButtonStruct buttonStruct)
    {
        (m_GachaGroupVO, m_ButtonStruct) = (gachaGroupVO, buttonStruct);
        UpdateButtonDisplay();
    }

    /// <summary>
    /// The money is compared at the press. The receiver has to handle false, because a gold button
    /// can be pressed without enough gold.
    /// </summary>
    public void SetGachaButtonCallback(Action<GachaButtonStruct, bool> callback) => SetOnPointerClickCallback(() => callback(m_ButtonStruct, IsEnoughMoney()));

    public bool IsEnoughMoney() => m_ButtonStruct.buttonType != GachaButtonType.UNDEFIND && Amount >= Step.GetGachaPriceToCheck(m_ButtonStruct);

    /// <summary>
    /// Kept in ticketIcon as well, since each redraw runs ShowCurrency, which would otherwise put
    /// the general sprite of the currency back.
    /// </summary>
    public void SetGachaButtonCurrencyIcon(Sprite? sprite) => m_CurrencyTypeIcon.Sprite = ticketIcon = sprite;

    /// <summary>Draws everything anew, and decides whether it can be pressed.</summary>
    public void UpdateButtonDisplay()
    {
        // Both flags are stored in the button data, which is later handed to the price lookup and
        // to the press callback, so they are set before either can use them.
        m_ButtonStruct.isDiscount = Step.isDiscountGacha;
        // A negative fixed price means none for this currency; a fixed price of 0 still counts.
        m_ButtonStruct.isFixed = Step.isFixedGacha && Step.GetFixedPrice(m_CurrencyType, m_ButtonStruct.isOneSpin) >= 0;
        Node.Active = true;
        // Hidden first, so that a redraw turns on just what applies now and nothing stays from the
        // last state.
        m_NumbersRectTransform.Active = m_MultiSpinLabel.Node.Active = m_OneDayOnceLabel.Node.Active = m_FixedGachaLabel.Node.Active = false;
        ShowCurrency();
        // Counts from 0 to 100 go on; others end here, before number, state and price are set.
        if (Prizes is < 0 or > BOX_GACHA_MAX_COUNT)
            return;
        // A free eleven is drawn in digits, since SetGachaPriceText may still hide or keep the
        // number for free draws.
        if (Prizes == GACHA_MULTI_LABEL_COUNT && !Step.IsFirstPriceZero())
            m_MultiSpinLabel.Node.Active = true;
        else
            DrawGachaSpinNumber(Prizes);
        if (m_CurrencyType == CurrencyType.UNDEFIND)
        {
            SetActiveGachaButton(false);
            return;
        }
        // A hidden button needs neither state nor price. One that stays has had its prize count
        // replaced by the number of spins.
        if (IsMany && !ShowMany())
            return;
        // The limit and an emptied box switch off even a gold button. After these, gold and a
        // first price of zero pass without a look at the money.
        SetActiveGachaButton(!IsOverLimit && m_ButtonStruct is not { isBoxGacha: true, boxRemainCount: < 1 }
            && (m_CurrencyType == CurrencyType.GOLD_COIN || Step.IsFirstPriceZero() || IsEnoughMoney()));
        SetGachaPriceText();
    }

    /// <summary>A button for many is there only while so many can be paid for.</summary>
    bool ShowMany()
    {
        // With a price of 200 and 7 spins the total is 1400: the button stays at 1500 coins and
        // goes at 1300. A total of 0 or a single spin hides it too. When it stays,
        // SetActiveGachaButton decides on canGachaSpin anew, because the limit may still apply.
        var total = Spins * Step.GetGachaPriceToDraw(m_CurrencyType, true);
        canGachaSpin = Node.Active = total > 0 && total <= Amount && Spins > 1;
        if (canGachaSpin)
            DrawGachaSpinNumber(Spins);
        return canGachaSpin;
    }

    void DrawGachaSpinNumber(int count)
    {
        m_MultiSpinLabel.Node.Active = false;
        m_NumbersRectTransform.Active = true;
        m_HundredNumber.Node.Active = count >= BOX_GACHA_MAX_COUNT;
        // Strictly above ten, because 10 is one picture in the place of the last digit.
        m_TenNumber.Node.Active = count > Ten;
        Show(m_HundredNumber, count / 100);
        // For 57 the digits are 5 and 7. For 100 this gives 100 / 10 % 10 = 0, between a 1 and
        // another 0.
        Show(m_TenNumber, count / 10 % 10);
        Show(m_Number, count <= Ten ? count : count % 10);
        var place = m_SingleSpinLabel.Node.LocalPosition;
        m_SingleSpinLabel.Node.LocalPosition = place with { X = GetGachaSpinPosition(count) };

        void Show(Image image, int digit)
        {
            image.Sprite = m_NumberSprite[digit];
            image.SetNativeSize();
        }
    }

    /// <summary>
    /// Ten already takes the place for two digits, although it is drawn as one picture.
    /// </summary>
    static float GetGachaSpinPosition(int count) =>
        count switch { < 10 => TEXT_POSITION_TO_LESS_THAN_TEN_BOX_SPIN, < 100 => BOX_GACHA_TEN_SPIN_POS_X, _ => BOX_GACHA_HUNDRED_SPIN_POS_X };

    void SetGachaPriceText()
    {
        var isFree = Step.IsFirstPriceZero();
        (m_Paid.Active, m_Free.Active) = (!isFree, isFree);
        if (isFree)
        {
            // Copper has a face of its own for free draws and shows no number on it; other
            // currencies share a face and keep the number. This has to run after
            // DrawGachaSpinNumber, which turns the number on.
            var isFirst = m_CurrencyType == CurrencyType.COPPER_COIN;
            m_NumbersRectTransform.Active = !isFirst;
            m_ButtonImage.Sprite = m_FreeGachaButtonSprite[(int)(isFirst ? FreeGachaButtonSpriteType.FIRST_FREE : FreeGachaButtonSpriteType.TIMES_FREE)];
            return;
        }
        var cost = Step.GetGachaPriceToCheck(m_ButtonStruct);
        // Icon types count from 1. A number outside the array, such as 0, which gives index -1,
        // yields null and so no label.
        if (m_ButtonStruct.isFixed && m_FixedGachaLabelSprite.ElementAtOrDefault(Step.k_gacha_icon_type - 1) is { } label)
        {
            m_FixedGachaLabel.Node.Active = true;
            m_FixedGachaLabel.Sprite = label;
        }
        // Yields to the fixed label, so the two are not shown together.
        m_OneDayOnceLabel.Node.Active = Step.isDiscountGacha && !m_FixedGachaLabel.Node.Active
            && Step.IsDiccountOneDayGacha(1, 1) && Step.IsDiscountPrice(cost, m_CurrencyType);
        // Special prices are told for one press.
        m_PriceText.Value = (IsMany && !Step.isDiscountGacha && !Step.isFixedGacha ? cost * Spins : cost).ToString(CultureInfo.InvariantCulture);
    }

    void ShowCurrency()
    {
        // The currency's number is the index, so both sprite arrays have to follow the order of
        // CurrencyType.
        m_ButtonImage.Sprite = m_GachaButtonSprite[(int)m_CurrencyType];
        m_CurrencyTypeIcon.Sprite = ticketIcon ?? m_CurrencyTypeIconSprite[(int)m_CurrencyType];
    }

    public void SetActiveGachaButton(bool enable)
    {
        canGachaSpin = enable;
        SetInteractive(enable);
        var shade = enable ? Color.White : INACTIVE_BUTTON_COLOR;
        foreach (var image in (Image[])[m_Number, m_TenNumber, m_HundredNumber, m_SingleSpinLabel, m_MultiSpinLabel, m_CurrencyTypeIcon])
            image.Color = shade;
        // Hidden words are included because the label is often off while digits are shown, and its
        // colour has to be right when it comes back.
        foreach (var word in m_MultiSpinLabel.Node.GetAll<Text>(withInactive: true))
            word.Color = shade;
        m_PriceText.Color = enable ? price : inactivePrice;
    }

    /// <summary>Smaller, for three beside each other.</summary>
    public void SetBoxGachaButtonToThreeButtons()
    {
        // UpdateButtonDisplay sets neither these scales nor the button's size or the icon's place,
        // so one call lasts through later redraws.
        m_NumbersRectTransform.LocalScale = m_Paid.LocalScale = SINGLE_SPIN_LABEL_SCALE;
        Node.SizeDelta = BUTTON_IMAGE_SIZE_DELTA;
        SetDownAddLocalPosition(THREE_BUTTON_DOWN_ADD_POS);
        m_CurrencyTypeIcon.Node.LocalPosition = m_CurrencyTypeIcon.Node.LocalPosition with { X = THREE_BUTTON_CURRENCY_TYPE_ICON_POS };
    }
}
