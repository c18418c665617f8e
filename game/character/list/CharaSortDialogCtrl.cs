/*
 * Drives the dialog for sort order and filters on a working copy of the list's settings,
 * m_SortVO_Temp. Init must come first, since it supplies the list and the two callbacks; OpenRq
 * then refreshes the copy and redraws the buttons. Taps change the copy alone and repaint the
 * images from it. Only the decision button writes the copy back to the list, sorts it and tells
 * the scene, which is then expected to call CloseRq. Demands fixed from outside take the place of
 * the player's own filters in the display and lock those buttons.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>Where the player chooses how a list of people is sorted and who is left out. Nothing changes before he decides.</summary>
public sealed class CharaSortDialogCtrl : BaseDialogCtrl
{
    /// <summary>The title of the orders and that of the filters.</summary>
    [Wired] Text[] m_TitleTexts = null!;
    [Wired] ButtonCtrl m_ReturnButton = null!, m_OuterDialogButton = null!, m_ResetButton = null!, m_DecisionButton = null!;
    [Wired] ButtonCtrl[] m_SortButton = null!, m_ElementButton = null!, m_RarityButton = null!, m_TypeFilterButton = null!;
    /// <summary>
    /// Each on image has its off image at the same index, and that index is also the button's, so
    /// these arrays must be wired in the same order.
    /// </summary>
    [Wired] Image[] m_SortImage = null!, m_SortOffOffImage = null!, m_ElementImage = null!, m_ElementOffImage = null!,
        m_RarityImage = null!, m_RarityOffImage = null!, m_TypeImage = null!, m_TypeOffImage = null!;
    [Wired] Text[] m_SortTexts = null!, m_TypeText = null!;
    [Wired] Node m_FixedElementFilterCover = null!, m_FixedRarityFilterCover = null!, m_FixedTypeFilterCover = null!;

    /// <summary>
    /// Built on first use through m_Switch. OnDestroy asks this field instead, so that destroying a
    /// dialog nobody used doesn't create a switch just to close it.
    /// </summary>
    PanelSwitch? panel;
    Action? m_OnReturnButtonCallback, m_OnDecisionButtonCallback;
    CharaSortVO m_SortVO_Temp = new();
    SortableCharaListCtrl m_SortAbleCharaListCtrl = null!;

    PanelSwitch m_Switch => panel ??= new(Get<Animator>(), back: OnReturnButtonCallback);

    protected override void Awake()
    {
        base.Awake();
        m_ReturnButton.SetOnPointerClickCallback(OnReturnButtonCallback, text_mast_Proxy.Get_string("TEXT_OK"));
        m_OuterDialogButton.SetOnPointerClickCallback(OnReturnButtonCallback);
        m_ResetButton.SetOnPointerClickCallback(OnResetButtonCallback, text_mast_Proxy.Get_string("RESET_BUTTON_CAPTION"));
        m_DecisionButton.SetOnPointerClickCallback(OnDecesionButtonCallback, text_mast_Proxy.Get_string("DECIDE_BUTTON_CAPTION"));
        m_TitleTexts[0].Value = text_mast_Proxy.Get_string("CHARACTER_SORT_KIND_TITLE");
        m_TitleTexts[1].Value = text_mast_Proxy.Get_string("CHARACTER_SORT_FILTER_TITLE");
        // The index of a label is its sort kind, so label 3 gets the text CHARACTER_SORT_TITLE_3.
        for (var kind = 0; kind < m_SortTexts.Length; kind++)
            m_SortTexts[kind].Value = text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"CHARACTER_SORT_TITLE_{kind}"));
        Bind(m_SortButton, OnSortButtonCallback);
        Bind(m_ElementButton, OnElementButtonCallback);
        Bind(m_RarityButton, OnRarityButtonCallback);
        Bind(m_TypeFilterButton, OnTypeButtonCallback);
    }

    protected override void OnDestroy() => panel?.CloseRq();

    protected override void Update() => m_Switch.Serve(Open, Close);

    /// <param name="onReturn">Closes the dialog; nothing has changed.</param>
    /// <param name="onDecision">The list is sorted anew; saves the settings and closes the dialog.</param>
    public void Init(Action? onReturn, Action? onDecision, SortableCharaListCtrl list)
    {
        (m_OnReturnButtonCallback, m_OnDecisionButtonCallback, m_SortAbleCharaListCtrl) = (onReturn, onDecision, list);
        m_SortVO_Temp.Copy(list.GetCharaSortVO());
    }

    public void OpenRq()
    {
        // The scene switches the node off once the dialog has closed, so opening must switch it on
        // again.
        Node.Active = true;
        m_Switch.OpenRq();
        // Taken anew at each opening: this drops choices left over from a cancelled visit and
        // picks up an order switched on the list meanwhile.
        m_SortVO_Temp.Copy(m_SortAbleCharaListCtrl.GetCharaSortVO());
        SortRaidio();
        FilterDisp();
    }

    public void CloseRq() => m_Switch.CloseRq();
    public bool IsOpen() => m_Switch.IsOpen;
    public bool IsClose() => m_Switch.IsClose;
    public void Open() => Get<Animator>()!.SetTrigger("Open");
    public void Close() => Get<Animator>()!.SetTrigger("Close");

    public void OnReturnButtonCallback() => m_OnReturnButtonCallback?.Invoke();

    public void OnResetButtonCallback()
    {
        // Puts default settings into the working copy but carries the fixed demands over, because
        // they belong to the context and not to the player. The list itself keeps its settings
        // until the decision button is tapped.
        m_SortVO_Temp.Copy(new() { m_FixedSortFilter = m_SortVO_Temp.m_FixedSortFilter });
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_RESET);
        SortRaidio();
        FilterDisp();
    }

    public void OnDecesionButtonCallback()
    {
        // The settings must be written before Sort, which reads them, and Sort must run before the
        // callback, in which the scene saves and closes. Without a callback the settings are still
        // written, but the list isn't sorted here.
        m_SortAbleCharaListCtrl.GetCharaSortVO().Copy(m_SortVO_Temp);
        if (m_OnDecisionButtonCallback is null)
            return;
        m_SortAbleCharaListCtrl.Sort();
        m_OnDecisionButtonCallback();
    }

    public void OnSortButtonCallback(int kind)
    {
        m_SortVO_Temp.m_SortKind = kind;
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_CHECKBOX);
        SortRaidio();
    }

    /// <summary>
    /// The index goes straight into the flags, so the element and rarity filters need an entry for
    /// each wired button.
    /// </summary>
    public void OnElementButtonCallback(int index) => Toggle(m_SortVO_Temp.m_ElementFilter, index);
    public void OnRarityButtonCallback(int index) => Toggle(m_SortVO_Temp.m_RarityFilter, index);

    public void OnTypeButtonCallback(int index)
    {
        // There may be more buttons than types: with 4 types, a tap on button 5 does nothing
        // instead of running past the end of the flags.
        if (index < m_SortVO_Temp.m_TypeFilter.Count)
            Toggle(m_SortVO_Temp.m_TypeFilter, index);
    }

    static void Bind(ButtonCtrl[] buttons, Action<int> tapped)
    {
        for (var i = 0; i < buttons.Length; i++)
        {
            // A for loop has one variable for all its rounds. Without this copy the callbacks
            // would share it, and each button would report buttons.Length.
            var index = i;
            buttons[i].SetOnPointerClickCallback(() => tapped(index));
        }
    }

    void Toggle(List<bool> flags, int index)
    {
        flags[index] = !flags[index];
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_SORT_CHECKBOX);
        FilterDisp();
    }

    void SortRaidio()
    {
        // Comparing each index with the one chosen kind makes the row behave as radio buttons:
        // kind 2 lights image 2 and shows the off image of the others.
        for (var kind = 0; kind < m_SortImage.Length; kind++)
            Show(m_SortImage, m_SortOffOffImage, kind, kind == m_SortVO_Temp.m_SortKind);
    }

    void FilterDisp()
    {
        var demands = m_SortVO_Temp.m_FixedSortFilter;
        SetElementButton(demands);
        SetCharaTypeButton(demands);
        SetRarityButton(demands);
    }

    /// <summary>
    /// Under a fixed demand the row shows what is demanded, otherwise the player's own flags, which
    /// stay untouched beneath. The button index is cast to the enum, so the buttons must be wired
    /// in the order of its values.
    /// </summary>
    void SetElementButton(FixedSortFilter demands) =>
        SetButtons(m_ElementButton, m_ElementImage, m_ElementOffImage, m_FixedElementFilterCover, demands.isElementFilter,
            i => demands.isElementFilter ? demands.m_ElementList.Contains((CharaSortVO.eCharaSortElement)i) : m_SortVO_Temp.m_ElementFilter[i]);

    void SetRarityButton(FixedSortFilter demands) =>
        SetButtons(m_RarityButton, m_RarityImage, m_RarityOffImage, m_FixedRarityFilterCover, demands.isRarityFilter,
            i => demands.isRarityFilter ? demands.m_RarityList.Contains((CharaSortVO.eCharaSortRarity)i) : m_SortVO_Temp.m_RarityFilter[i]);

    void SetCharaTypeButton(FixedSortFilter demands) =>
        SetButtons(m_TypeFilterButton, m_TypeImage, m_TypeOffImage, m_FixedTypeFilterCover, demands.isTypeFilter, i =>
        {
            // Past the last known type the name is null, which empties the label. The text is
            // written while the state is being worked out, so each redraw of this row also renews
            // its labels.
            var name = m_SortVO_Temp.m_CharaFilterType.ElementAtOrDefault(i);
            m_TypeText[i].Value = name ?? "";
            // Null, not false, past the last flag: false would show an off image there and leave
            // the button open to taps.
            return i >= m_SortVO_Temp.m_TypeFilter.Count ? null : demands.isTypeFilter ? name is not null && demands.m_CharaTypeList.Contains(name)
                : m_SortVO_Temp.m_TypeFilter[i];
        });

    /// <param name="isOn">Null for a button that stands for nothing.</param>
    static void SetButtons(ButtonCtrl[] buttons, Image[] images, Image[] offImages, Node cover, bool isFixed, Func<int, bool?> isOn)
    {
        cover.Active = isFixed;
        for (var i = 0; i < buttons.Length; i++)
        {
            var state = isOn(i);
            Show(images, offImages, i, state);
            // A button can be tapped only if its row isn't fixed and it stands for something.
            buttons[i].SetInteractiveExceptColor(!isFixed && state is not null);
        }
    }

    /// <summary>
    /// Null equals neither true nor false, so a button without meaning shows neither image;
    /// otherwise exactly one of the two is shown.
    /// </summary>
    static void Show(Image[] images, Image[] offImages, int index, bool? isOn) =>
        (images[index].Node.Active, offImages[index].Node.Active) = (isOn == true, isOn == false);
}
