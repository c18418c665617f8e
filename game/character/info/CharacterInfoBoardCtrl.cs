/*
 * Switches the board between its pages and fetches all but the first on demand. Awake puts the
 * wired first page in its slot. For any other page, LoadAsyncCtrl comes first, and once IsLoadCtrl
 * is false again ChangeInformation can show it. Take links the two: it stores the page's
 * controller in its property and returns the node that goes into m_StatusObjects, where
 * ChangeInformation switches it.
 */
namespace Tomoshibi;

/// <summary>The board beside the viewed person: who that is, or one of the pages that are fetched when they are first asked for.</summary>
public sealed partial class CharacterInfoBoardCtrl : BaseUI
{
    /// <summary>
    /// The slot of a page is its StatusType minus 1, because None has no page: Info is at 0 and
    /// EventEquip at 6. A slot is null until its page has been loaded.
    /// </summary>
    readonly Node?[] m_StatusObjects = new Node?[(int)StatusType.EventEquip];

    [Wired] Node m_StatusObject = null!;
    [Wired] Node m_CharactorViewButton = null!;
    [Wired] Node m_CharacterFacialExpressionAndSpeechButton = null!;
    [Wired] Image m_Background = null!;
    [Wired(Optional = true)] Node? m_IPhoneXCharacterInfoBoardBackgroundObject;

    public ChangeBackgroundCtrl? changeBackgroundCtrl { get; private set; }
    public ChangeCostumeCtrl? changeCostumeCtrl { get; private set; }
    public CharacterStoryListCtrl? characterStoryListCtrl { get; set; }
    public CharacterEquipInfoCtrl? characterEquipInfoCtrl { get; private set; }
    public CharacterGiftBoardCtrl? characterGiftBoardCtrl { get; private set; }

    /// <summary>A page is on its way.</summary>
    public bool IsLoadCtrl { get; private set; }

    protected override void Awake()
    {
        base.Awake();
        m_StatusObjects[0] = m_StatusObject;
        ShowBackground(true);
        foreach (var (label, key) in m_BoardTests.Zip(labels))
            label.Value = text_mast_Proxy.Get_string(key);
    }

    public void ChangeInformation(StatusType type)
    {
        // These two buttons belong to the first page only.
        m_CharactorViewButton.Active = m_CharacterFacialExpressionAndSpeechButton.Active = type == StatusType.Info;
        // Hides every loaded page but the wanted one. None matches no slot and hides them all; a
        // page not loaded yet is passed over, and nothing takes its place.
        foreach (var (i, page) in m_StatusObjects.Index())
            if (page != null)
                page.Active = (int)type == i + 1;
        ShowBackground(type is StatusType.Info or StatusType.Background or StatusType.Costume);
    }

    /// <summary>Fetches a page for the first time; wait until <see cref="IsLoadCtrl"/> is over.</summary>
    public void LoadAsyncCtrl(StatusType type)
    {
        IsLoadCtrl = true;
        ResourceUtil.LoadUIPrefab("CharacterInfo/Ctrl/" + TemplateOf(type), template =>
        {
            if (this == null)
                return;
            // A failed load leaves the slot empty, but IsLoadCtrl is still cleared below, so
            // whoever waits for it doesn't wait forever.
            if (template != null)
                m_StatusObjects[(int)type - 1] = Take(type, Node.Copy(template, Node, keepPlace: false));
            IsLoadCtrl = false;
        });
    }

    public override void AllDestroyGameObjectAndCtrl()
    {
        // The whole node of each page goes, not just its controller. The wired first page isn't in
        // this list and stays.
        foreach (var page in (Component?[])[changeBackgroundCtrl, changeCostumeCtrl, characterStoryListCtrl, characterEquipInfoCtrl, characterGiftBoardCtrl])
            if (page != null)
                Destroy(page.Node);
        MemUtil.SafeDestroy(ref m_ElementIconCtrl);
        (changeBackgroundCtrl, changeCostumeCtrl, characterStoryListCtrl, characterEquipInfoCtrl, characterGiftBoardCtrl) = (null, null, null, null, null);
    }

    /// <summary>
    /// Info is wired and None is no page, so asking to load either one throws.
    /// </summary>
    static string TemplateOf(StatusType type) => type switch
    {
        StatusType.Background => "ChangeBackgroundPrefab",
        StatusType.Costume => "ChangeCostumePrefab",
        StatusType.Story => "CharacterStoryListPrefab",
        StatusType.Equip => "CharacterEquipInfoPrefab",
        StatusType.Gift => "CharacterGiftBoardPrefab",
        StatusType.EventEquip => "CharacterEventEquipInfoPrefab",
        _ => throw new ArgumentOutOfRangeException(nameof(type), type, "no page of its own"),
    };

    /// <summary>
    /// Equip and EventEquip both end in characterEquipInfoCtrl, which therefore holds the one
    /// loaded last.
    /// </summary>
    Node? Take(StatusType type, Node page) => type switch
    {
        StatusType.Background => (changeBackgroundCtrl = page.Get<ChangeBackgroundCtrl>()!).statusObject,
        StatusType.Costume => (changeCostumeCtrl = page.Get<ChangeCostumeCtrl>()!).statusObject,
        StatusType.Story => (characterStoryListCtrl = page.Get<CharacterStoryListCtrl>()!).statusObject,
        StatusType.Gift => (characterGiftBoardCtrl = page.Get<CharacterGiftBoardCtrl>()!).m_StatusObject,
        _ => (characterEquipInfoCtrl = page.Get<CharacterEquipInfoCtrl>()!).m_StatusObject,
    };

    void ShowBackground(bool isShown)
    {
        // The two backgrounds exclude each other: the image serves ordinary screens and the
        // optional node serves the iPhone X.
        m_Background.Enabled = isShown && !SVO.IsIphoneX();
        if (m_IPhoneXCharacterInfoBoardBackgroundObject != null)
            m_IPhoneXCharacterInfoBoardBackgroundObject.Active = isShown && SVO.IsIphoneX();
    }
}
