/*
 * Shows two lists with one pool of items: the owned clothes of the viewed person, and the person's
 * forms. Make stores the forms and draws the open tab; a tap on the other tab switches
 * m_CostumeListType and draws again. Both ways end in Fill, which enlarges the pool if needed,
 * hides the surplus and sets up the rest. A tap on an item goes to the handler from
 * SetButtonCallback, and the mark moves only if that answers true.
 */
namespace Tomoshibi;

/// <summary>The clothes that the player owns for the viewed person, and behind a second tab the person's other forms. It marks and tells the choice.</summary>
public sealed class ChangeCostumeCtrl : Component
{
    public enum CostumeListType { NORMAL, SPECIAL }

    [Wired] Node m_ChangeCostumeItemPrefab = null!;
    [Wired] Node m_StatusObject = null!;
    [Wired] Node m_Parent = null!;
    [Wired] ButtonCtrl m_DecisionButtonCtrl = null!, m_CancelButtonCtrl = null!;
    [Wired] ButtonCtrl m_NomalCostumeButton = null!, m_SpecialCostumeButton = null!;
    /// <summary>Of the tab behind, and of the open one.</summary>
    [Wired] Sprite?[] m_CostumeButtonSprite = [];

    /// <summary>Both lists use the same ones.</summary>
    readonly List<ChangeCostumeItem> m_ChangeCostumeItems = [];
    /// <summary>
    /// The first holds owned clothes without the basic ones, the second the forms given to Make.
    /// </summary>
    List<string> m_ItemVOs = [], m_CharaIdList = [];
    /// <summary>
    /// m_SelectCharaId is the person for whom m_ItemVOs was gathered, not a choice of the player.
    /// </summary>
    string m_CostumeKey = "", m_SelectCharaId = "";
    /// <summary>False when the choice is not taken.</summary>
    Func<string, bool>? m_ItemClickAction;

    public Node statusObject => m_StatusObject;
    public CostumeListType m_CostumeListType { get; private set; }
    /// <summary>With the one that everybody has.</summary>
    public int NormalCostumeCount => m_ItemVOs.Count + 1;

    static CharaVO Person => SVO.on_view_chara;

    protected override void Awake()
    {
        m_CostumeKey = game_const_mast_Proxy.Get_string("ITEM_TYPE_COSTUME");
        m_NomalCostumeButton.SetOnPointerClickCallback(OnClickNormalCostumeButton, text_mast_Proxy.Get_string("CHARACTER_INFO_COSTUME_NORMAL"));
        m_SpecialCostumeButton.SetOnPointerClickCallback(OnClickSpecialCostumeButton, text_mast_Proxy.Get_string("CHARACTER_INFO_COSTUME_SPECIAL"));
        // The type starts as NORMAL, the enum's zero value, so this draws the normal tab as the
        // open one.
        UpdateButton();
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_CostumeButtonSprite);

    public void SetButtonCallback(Action decision, Action cancel, Func<string, bool> itemClick)
    {
        m_DecisionButtonCtrl.SetOnPointerClickCallback(decision);
        m_CancelButtonCtrl.SetOnPointerClickCallback(cancel);
        m_ItemClickAction = itemClick;
    }

    /// <param name="charaIdList">All forms of the person.</param>
    public void Make(List<string>? charaIdList)
    {
        // Null or empty leaves the present list standing instead of clearing it.
        if (charaIdList is not { Count: > 0 })
            return;
        m_CharaIdList = charaIdList;
        UpdateList();
    }

    void OnClickNormalCostumeButton() => ChangeList(CostumeListType.NORMAL);
    void OnClickSpecialCostumeButton() => ChangeList(CostumeListType.SPECIAL);

    void ChangeList(CostumeListType type)
    {
        // A tap on the open tab ends here, without sound or redrawing.
        if (type == m_CostumeListType)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_HORIZONTAL_TAB_TAP);
        m_CostumeListType = type;
        UpdateButton();
        UpdateList();
    }

    void UpdateButton()
    {
        // Sprite 1 is for the open tab, 0 for the one behind: with SPECIAL open this button gets 0
        // and the other 1.
        m_NomalCostumeButton.SetImageSprite(m_CostumeButtonSprite[m_CostumeListType == CostumeListType.NORMAL ? 1 : 0]);
        m_SpecialCostumeButton.SetImageSprite(m_CostumeButtonSprite[m_CostumeListType == CostumeListType.SPECIAL ? 1 : 0]);
    }

    void UpdateList()
    {
        if (m_CostumeListType == CostumeListType.SPECIAL)
            SetupSpecialCostumeList();
        else
            SetupNormalCostumeList();
    }

    void SetupNormalCostumeList()
    {
        // Switching tabs for the same person reuses the ids; only another person starts a new
        // search.
        if (m_SelectCharaId != Person.chara_id)
        {
            m_SelectCharaId = Person.chara_id;
            // Without ids from the master data nothing matches, and the basic clothes stand alone.
            var own = Person.GetMasterCostumeIds() ?? [];
            m_ItemVOs = [.. SVO.item_list.items.Where(item => item.item_type == m_CostumeKey && own.Contains(item.item_id))
                .Select(static item => item.item_id)];
        }
        Fill(NormalCostumeCount, InitNormalCostumeItem);
    }

    void SetupSpecialCostumeList() => Fill(m_CharaIdList.Count, InitSpecialCostumeItem);

    /// <summary>
    /// With 5 items in the pool and a count of 3, items 0 to 2 are set up and 3 and 4 hidden; with
    /// a count of 7, two are added first. Hidden items must not be passed to init, which would read
    /// past the end of its list.
    /// </summary>
    void Fill(int count, Action<int> init)
    {
        while (m_ChangeCostumeItems.Count < count)
            CreateAddListItem();
        foreach (var (i, item) in m_ChangeCostumeItems.Index())
        {
            item.Node.Active = i < count;
            if (i < count)
                init(i);
        }
    }

    void CreateAddListItem() => m_ChangeCostumeItems.Add(Node.Copy(m_ChangeCostumeItemPrefab, m_Parent).Get<ChangeCostumeItem>()!);

    void InitNormalCostumeItem(int i)
    {
        // Entry 0 is the basic clothing, whose id is the person's own chara_id. The owned ones are
        // therefore shifted by one: i = 3 takes m_ItemVOs[2].
        var costume = i == 0 ? Person.chara_id : m_ItemVOs[i - 1];
        m_ChangeCostumeItems[i].Init(i, Person.chara_id, costume, HasMusic(costume), SelectListContents);
        m_ChangeCostumeItems[i].ChangeSprite(Person.costume_id == costume);
    }

    void InitSpecialCostumeItem(int i)
    {
        var form = m_CharaIdList[i];
        m_ChangeCostumeItems[i].Init(i, form, HasMusic(form), SelectListContents);
        // A form has a chara_id of its own, so the mark follows that and not the costume.
        m_ChangeCostumeItems[i].ChangeSprite(Person.chara_id == form);
    }

    static bool HasMusic(string costume) => chara_bgm_mast_Proxy.GetCostumeBgmMast(costume) is not null;

    void SelectListContents(int index, string costume_id)
    {
        if (m_ItemClickAction?.Invoke(costume_id) != true)
            return;
        // Hidden items are called too; init sets their mark anew when Fill shows them again.
        foreach (var (i, item) in m_ChangeCostumeItems.Index())
            item.ChangeSprite(i == index);
    }
}
