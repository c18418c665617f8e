/*
 * Fills one reusable icon and follows the loading of its picture. Both Initialize overloads lead
 * to InitializeAll, which clears the last use, stores id and callback, sets the layers and starts
 * loading through _setIcon. The picture comes back to LoadTextureCallBack, which takes it only if
 * its id is still the present one, and Answer then tells the caller. InitializeWithSprite goes the
 * same way without loading. Counts, greying and hidden parts are set after that, because
 * initializing resets several of them. The pool keeps its own records here: IsAlive, Lifetime and
 * IsSafeToDestroy.
 */
namespace Tomoshibi;

/// <summary>The square icon of whatever a player owns, gets or pays. Screens borrow theirs from <see cref="cItemIconPoolManager"/>.</summary>
public partial class cItemIconController : DimmingPartsCtrl
{
    public const int DEFAULT_FONT_SIZE_ITEM_COUNT = 26;

    const string ConditionNormal = "normal", ConditionFatigue = "fatigue", ConditionLeft = "left";
    const int CountDigits = 4, CurrencyCountDigits = 5;

    readonly BaseDebug m_BaseDebug = new();
    [Wired(Optional = true)] Vector2 CHARA_TYPE_ICON_POS_TYPE_CHARA = new(-29f, 60f);
    [Wired(Optional = true)] Vector2 CHARA_TYPE_ICON_POS_TYPE_ACCESSORY_EQUIP = new(-23.4f, 110f);
    [Wired] Node m_IconBaseGO = null!;
    [Wired] Image m_BaseImage = null!;
    [Wired] Image m_IconImage = null!;
    [Wired] Image m_FrameImage = null!;
    [Wired] Image m_RarityIconImage = null!;
    [Wired] Image m_ElementIconImage = null!;
    [Wired] Image m_CharaTypeIconImage = null!;
    [Wired] Image m_ExtraStatusImage = null!;
    [Wired] Image m_StatusImage = null!;
    /// <summary>
    /// Entry 0 tints the status image for "fatigue", entry 1 for "left", so it needs two.
    /// </summary>
    [Wired] Color[] m_StatusColor = new Color[2];
    [Wired] Node m_ItemCountObject = null!;
    [Wired] Text m_ItemCount = null!;
    [Wired(Optional = true)] Image? m_CharaStatusLabel;
    [Wired(Optional = true)] Text? m_CharaNameText;
    [Wired] Image m_ResonanceIcon = null!;
    bool m_IsResonanceEnabled = true;
    [Wired] Node m_LoadingIconObject = null!;
    [Wired] cItemIconResourceManager m_ResourceManager = null!;
    /// <summary>
    /// True as long as nothing is being loaded, so also before the first use.
    /// </summary>
    bool m_IsLoadComplete = true;
    Action? m_LoadCompleteCallback;
    int m_Lifetime;
    string m_ItemID = "";
    int m_ItemType;
    bool m_IsDisabled;

    /// <summary>The pool has lent it out.</summary>
    public bool IsAlive { get; set; }
    /// <summary>
    /// InitializeAll sets it, to false for costumes and backgrounds. Then neither SetItemCount nor
    /// SetActiveItemCountObject can bring the count up.
    /// </summary>
    public bool IsItemCountDisplay { get; set; }
    /// <summary>The pool is about to destroy it; nobody else may.</summary>
    public bool IsSafeToDestroy { get; set; }
    public bool IsLoadComplete => m_IsLoadComplete;
    /// <summary>How often it was given back since somebody last asked for it.</summary>
    public int Lifetime => m_Lifetime;

    public void ResetLifetime() => m_Lifetime = 0;
    /// <summary>
    /// The pool's ReturnAll counts spare icons as well. One that is requested (0), returned (1) and
    /// then left unused through two scene changes (2, 3) is over the limit of 2 and gets destroyed.
    /// </summary>
    public void AddLifetime() => m_Lifetime++;

    /// <summary>
    /// The overloads differ only in how they read the element, so they hand that step over as a
    /// delegate, and InitializeAll runs it in its place among the layers.
    /// </summary>
    public virtual void Initialize(int a_ItemType, string a_ItemId, Action? a_LoadCompleteCallback, RarityType a_Rarity, Element a_Element,
        CharacterType a_CharaType, CharacterStatusType a_CharaStatusType, string a_CharaName, string a_CharaConditionStatus, bool a_IsLoginBonus) =>
        InitializeAll(a_ItemType, a_ItemId, a_LoadCompleteCallback, a_Rarity, () => _setElementIcon(a_ItemType, a_Element, a_IsLoginBonus),
            a_CharaType, a_CharaStatusType, a_CharaName, a_CharaConditionStatus, a_IsLoginBonus);

    /// <param name="a_Element">Numbers of attack elements for a skill, else one of <see cref="Element"/>.</param>
    public virtual void Initialize(int a_ItemType, string a_ItemId, Action? a_LoadCompleteCallback, RarityType a_Rarity, IReadOnlyList<uint>? a_Element,
        CharacterType a_CharaType, CharacterStatusType a_CharaStatusType, string a_CharaName, string a_CharaConditionStatus, bool a_IsLoginBonus) =>
        InitializeAll(a_ItemType, a_ItemId, a_LoadCompleteCallback, a_Rarity, () => _setElementIconByInt(a_ItemType, a_Element, a_IsLoginBonus),
            a_CharaType, a_CharaStatusType, a_CharaName, a_CharaConditionStatus, a_IsLoginBonus);

    /// <summary>Exchange tickets are the only currency that is shown this way.</summary>
    public virtual void InitializeForCurrency(ItemInfoUtil.UserCurrencyType userCurrencyType) =>
        Initialize(TYPE_CURRENCY, OutGameConst.exchange_ticket, null, RarityType.NON, Element.NON,
            CharacterType.UNDEFINED, CharacterStatusType.None, "", ConditionNormal, false);

    void InitializeAll(int itemType, string itemId, Action? loadCompleteCallback, RarityType rarity, Action setElement, CharacterType charaType,
        CharacterStatusType charaStatusType, string charaName, string condition, bool isLoginBonus)
    {
        m_IsLoadComplete = false;
        m_StatusImage.Node.Active = false;
        // Without this, SwitchItemIconActive(true) could show the picture of the last item again.
        m_IconImage.Sprite = null;
        SwitchItemIconActive(false);
        // Comes before _setResonanceIcon, which would otherwise darken the sign by the old flag.
        SetDisabledColor(false);
        m_ItemCountObject.Active = false;
        SetActiveRarity(true);

        // Id and callback have to be in place before _setIcon: LoadTextureCallBack compares with
        // the id, and Answer takes the callback from its field.
        m_ItemID = itemId;
        m_ItemType = itemType;
        m_LoadCompleteCallback = loadCompleteCallback;
        IsItemCountDisplay = itemType is not (TYPE_ITEM_COSTUME or TYPE_ITEM_BG);

        _setBaseImage(itemType, itemId, rarity, isLoginBonus);
        // For an item without a picture the caller's callback already runs inside this call,
        // before the frame and the later layers are set.
        _setIcon(itemType, itemId);
        _setFrame(itemType, itemId, rarity, isLoginBonus);
        _setRarityIcon(itemType, rarity, isLoginBonus);
        setElement();
        _setTypeIcon(itemType, charaType, isLoginBonus);
        _setExtraStatus(itemType, itemId, rarity, isLoginBonus);
        _setResonanceIcon(itemType, itemId, isLoginBonus);
        _setCharaStatus(itemType, charaStatusType, condition);

        SetName(charaName);
        // Undoes a size that an earlier borrower chose.
        SetItemFontSize(DEFAULT_FONT_SIZE_ITEM_COUNT);
        Open();
    }

    /// <summary>Shows a picture that the caller has already.</summary>
    public virtual void InitializeWithSprite(int a_ItemType, string a_ItemId, Sprite? a_Sprite, RarityType a_Rarity, Element a_Element,
        CharacterType a_CharaType, CharacterStatusType a_CharaStatusType, string a_CharaName, string a_CharaConditionStatus)
    {
        // An answer to an earlier use must not replace the picture.
        (m_ItemID, m_ItemType, m_LoadCompleteCallback) = (a_ItemId, a_ItemType, null);
        // Nothing will be loaded, so screens that ask needn't wait for this icon.
        m_IsLoadComplete = true;
        m_StatusImage.Node.Active = false;
        m_ItemCountObject.Active = false;
        _setBaseImage(a_ItemType, a_ItemId, a_Rarity, false);
        SetDisabledColor(false);
        // Has to precede the switch below, which enables the image only if it holds a sprite.
        m_IconImage.Sprite = a_Sprite;
        SwitchItemIconActive(true);
        _setFrame(a_ItemType, a_ItemId, a_Rarity, false);
        _setRarityIcon(a_ItemType, a_Rarity, false);
        _setElementIcon(a_ItemType, a_Element, false);
        _setTypeIcon(a_ItemType, a_CharaType, false);
        _setExtraStatus(a_ItemType, a_ItemId, a_Rarity, false);
        _setCharaStatus(a_ItemType, a_CharaStatusType, a_CharaConditionStatus);
        _setResonanceIcon(a_ItemType, a_ItemId, false);
        SetName(a_CharaName);
        Open();
    }

    /// <summary>Starts loading the picture. What has none keeps the sign for one, and counts as loaded.</summary>
    protected virtual void _setIcon(int a_ItemType, string a_ItemId)
    {
        switch (a_ItemType)
        {
            case TYPE_CHARA:
                ResourceUtil.LoadCharaIconSpriteWithCheck(a_ItemId, LoadTextureCallBack, true);
                break;
            case TYPE_ACCESSORY_SKILL or TYPE_ACCESSORY_EQUIP:
                ResourceUtil.LoadAccessoryIconSpriteWithCheck(a_ItemId, LoadTextureCallBack);
                break;
            // Covers types 3 to 7. An id that the item table doesn't know fails the condition and
            // ends in the default case.
            case >= TYPE_ITEM_OTHER and <= TYPE_ITEM_CONSUME when item_mast_Proxy.GetItemMasterFromID(a_ItemId) is not null:
                ResourceUtil.LoadItemIconSpriteWithCheck(a_ItemId, LoadTextureCallBack, a_ItemType == TYPE_ITEM_BG ? OutGameConst.item_icon_bg : "", true);
                break;
            case TYPE_CURRENCY when a_ItemId is OutGameConst.gold_coin or OutGameConst.silver_coin or OutGameConst.copper_coin or OutGameConst.exchange_ticket:
                ResourceUtil.LoadItemIconSpriteWithCheck(a_ItemId, LoadTextureCallBack, "", true);
                break;
            case TYPE_AWARD:
                ResourceUtil.LoadAwardIconImage(a_ItemId, LoadTextureCallBack);
                break;
            // Reached by rarities, elements and fighting types, and by ids that the conditions
            // above turn down. Answering at once keeps the caller from waiting for a picture that
            // won't come.
            default:
                Answer();
                break;
        }
    }

    /// <summary>An answer for anything but the present id belongs to an earlier use of the icon.</summary>
    public virtual void LoadTextureCallBack(Sprite? a_Sprite, string a_ItemID)
    {
        // The test for null catches an icon that was destroyed while its picture was loading, as
        // ForgetDestroyed does in the pool.
        if (this == null || a_ItemID != m_ItemID)
            return;
        m_IconImage.Sprite = a_Sprite;
        Answer();
        SwitchItemIconActive(true);
    }

    /// <summary>Screens wait for their icons, so they hear of each one once, also when it has no picture.</summary>
    void Answer()
    {
        m_IsLoadComplete = true;
        var answer = m_LoadCompleteCallback;
        // Emptied before the call, so that a callback which initializes this icon again doesn't
        // have its new callback wiped, and a second answer reaches nobody.
        m_LoadCompleteCallback = null;
        answer?.Invoke();
    }

    /// <summary>
    /// Call it after initializing, which switches the count off.
    /// </summary>
    public void SetItemCount(int iValue, bool isLoginBonus)
    {
        m_ItemCountObject.Active = IsItemCountDisplay;
        // Zero or less leaves the text where it was.
        if (iValue > 0)
            m_ItemCount.Place = isLoginBonus ? TextPlace.LowerRight : TextPlace.LowerCenter;
        // A negative count is written as 0. The type must be known by now, because currency passes
        // 5 digits and the rest 4.
        var count = Math.Max(0, iValue).ToStringNumberDigit(m_ItemType == TYPE_CURRENCY ? CurrencyCountDigits : CountDigits);
        m_ItemCount.Value = text_mast_Proxy.Get_string("ITEM_ICON_COUNT").Replace("{0}", count, StringComparison.Ordinal);
    }

    public void SetItemFontSize(int size) => m_ItemCount.Size = size;

    /// <summary>The picture, or the sign that it loads.</summary>
    public void SwitchItemIconActive(bool _active)
    {
        // With a null sprite the image stays off, yet the loading sign still goes out, so an empty
        // answer leaves the plate without a picture.
        m_IconImage.Enabled = _active && m_IconImage.Sprite is not null;
        m_LoadingIconObject.Active = !_active;
    }

    /// <summary>
    /// This and the next four switch the node, while the _set methods decide over Enabled. A part
    /// needs both to be seen, so true can't bring up a mark that the type doesn't have. The pool's
    /// Request sets all five to true again.
    /// </summary>
    public void SetActiveRarity(bool isActive) => m_RarityIconImage.Node.Active = isActive;
    public void SetActiveTypeIcon(bool isActive) => m_CharaTypeIconImage.Node.Active = isActive;
    public void SetActiveElementIcon(bool isActive) => m_ElementIconImage.Node.Active = isActive;
    public void SetActiveFrame(bool isActive) => m_FrameImage.Node.Active = isActive;
    public void SetExtraStatusActive(bool isActive) => m_ExtraStatusImage.Node.Active = isActive;
    /// <summary>
    /// IsItemCountDisplay has the last word: true does nothing for a costume.
    /// </summary>
    public void SetActiveItemCountObject(bool isActive) => m_ItemCountObject.Active = isActive && IsItemCountDisplay;
    public void SetBackGroundColor(Color color) => m_BaseImage.Color = color;

    /// <summary>Icons of login presents never switch on their plate and frame themselves.</summary>
    internal void EnablePlate() => m_BaseImage.Enabled = m_FrameImage.Enabled = true;

    /// <summary>The picture alone.</summary>
    public void SetCharaOnly()
    {
        // The plate turns transparent but stays enabled; the pool's Request makes it white again.
        // Call this after initializing, which decides anew about the rarity mark and the frame.
        SetBackGroundColor(m_BaseImage.Color.WithAlpha(0f));
        m_RarityIconImage.Enabled = false;
        m_FrameImage.Enabled = false;
    }

    /// <summary>
    /// Both ways of initializing end with this, so a closed icon reappears with its next item.
    /// </summary>
    public void Open() => m_IconBaseGO.Active = true;
    public void Close() => m_IconBaseGO.Active = false;

    /// <summary>
    /// Runs at each return to the pool and once more on destruction. The images not listed here are
    /// released only in OnDestroy.
    /// </summary>
    public void AllSpriteRelease()
    {
        // A picture that is still on its way is for nobody.
        (m_ItemID, m_LoadCompleteCallback) = ("", null);
        foreach (var image in (Image[])[m_BaseImage, m_IconImage, m_FrameImage, m_RarityIconImage, m_ElementIconImage])
            MemUtil.SafeReleaseSprite(image);
    }

    /// <summary>
    /// The label is optional. An empty name hides it, which also removes the name of an earlier
    /// person; null isn't allowed where there is a label.
    /// </summary>
    void SetName(string name)
    {
        if (m_CharaNameText == null)
            return;
        m_CharaNameText.Value = name;
        m_CharaNameText.Node.Active = name.Length > 0;
    }

    protected override void OnDestroy()
    {
        // The pool sets the flag right before it destroys an icon. If a screen takes a borrowed
        // icon down with it, that is logged, and the sprites are released all the same.
        if (!IsSafeToDestroy)
            m_BaseDebug.LogError("アイコンが異常に削除されました！");
        AllSpriteRelease();
        foreach (var image in (Image?[])[m_CharaTypeIconImage, m_ExtraStatusImage, m_StatusImage, m_CharaStatusLabel, m_ResonanceIcon, .. m_ImageList])
            MemUtil.SafeReleaseSprite(image);
    }
}
