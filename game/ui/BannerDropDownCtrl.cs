using static Tomoshibi.SoundManagerCtrl;

namespace Tomoshibi;

/// <summary>A choice among pictures: the present one moves up and opens the others below itself. Each tells how much waits behind it.</summary>
public abstract class BannerDropDownCtrl<TBanner> : Component where TBanner : class
{
    const float dropdownMaxYPosition = 171.5f, BannerHeight = 84f, MoveTime = 0.1f;

    [Wired] protected PravostDropDown m_Dropdown = null!;
    /// <summary>How much waits behind the present one.</summary>
    [Wired] protected NewCtrl m_NewCtrl = null!;
    /// <summary>The word that asks to choose.</summary>
    [Wired] protected Node m_Select = null!;
    [Wired] protected Text m_SelectText = null!;
    [Wired] protected Sprite m_NonSprite = null!;
    /// <summary>Stands for the caption while it moves back.</summary>
    [Wired] protected Image m_Image = null!;
    [Wired] protected Node m_ClickLockImage = null!;

    Vector3 m_DropdownDefultPosition;
    float m_DropdownMoveYPosition = dropdownMaxYPosition;

    /// <summary>While something else is under way, a tap does nothing.</summary>
    public Func<bool>? MayOpen { get; set; }
    /// <summary>The list is open or on its way.</summary>
    public bool IsOpenBannerList => m_Dropdown.IsOpen || m_ClickLockImage.Active;

    protected abstract IEnumerable<TBanner> Choices { get; }
    protected abstract TBanner? Current { get; }
    protected abstract Sprite? PictureOf(TBanner banner);
    protected abstract int CountOf(TBanner banner);
    /// <summary>The player has chosen it; it may be the present one.</summary>
    protected abstract void Take(TBanner banner);
    protected virtual void OnListChanged(bool isOpen) { }
    protected virtual void ShowRow(Node row, TBanner banner) => row.Get<PravostDropDownData>()!.SetCount(CountOf(banner));

    protected override void Awake()
    {
        m_DropdownDefultPosition = m_Dropdown.Node.LocalPosition;
        m_Dropdown.OnPointerClickEvent = _ => DropDownOnClick();
        // "Back" does it, which also comes when nothing is selected.
        m_Dropdown.OnCancelEvent = static () => { };
    }

    protected override void OnDestroy() => SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Cancel);

    /// <summary>Closed, with its word.</summary>
    protected void OnCompleteCancelMove()
    {
        m_Select.Active = true;
        m_ClickLockImage.Active = m_Image.Node.Active = false;
        ShowCount();
    }

    public void ShowCount() => m_NewCtrl.Set(Current is { } current ? CountOf(current) : 0);

    protected void SetDropDown()
    {
        var choices = Choices.ToList();
        m_Dropdown.Options = choices.ConvertAll(banner => new DropdownOption { Picture = PictureOf(banner) });
        m_Dropdown.Value = Math.Max(choices.FindIndex(banner => ReferenceEquals(banner, Current)), 0);
        m_Dropdown.ShowValue();
        m_DropdownMoveYPosition = Math.Min(m_DropdownDefultPosition.Y + choices.Count * BannerHeight, dropdownMaxYPosition);
    }

    /// <summary>It moves up to make room for the list below itself.</summary>
    void DropDownOnClick()
    {
        if (IsOpenBannerList || MayOpen?.Invoke() == false)
            return;
        OnListChanged(true);
        // The window may have another size by now.
        m_DropdownDefultPosition = m_Dropdown.Node.LocalPosition;
        m_ClickLockImage.Active = true;
        m_Select.Active = false;
        m_NewCtrl.Node.Active = false;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_OK);
        SA.m_AndroidBackKeyCtrl.PushBackKeyCallback(Cancel);
        Tweens.Move(m_Dropdown.Node, m_DropdownDefultPosition with { Y = m_DropdownMoveYPosition }, MoveTime, ended: OnCompleteMove);
    }

    void OnCompleteMove()
    {
        m_ClickLockImage.Active = false;
        m_Dropdown.Show();
        foreach (var (row, banner) in m_Dropdown.GetItems().Where(static row => row.Active).Zip(Choices))
        {
            ShowRow(row, banner);
            row.Get<Toggle>()!.ValueChanged += _ => Choose(banner);
        }
        m_Dropdown.GetBlockerObject()!.Get<Button>()!.Clicked = Cancel;
    }

    void Choose(TBanner banner)
    {
        var isSame = ReferenceEquals(banner, Current);
        DropDownOnClose();
        SA.m_SoundManagerCtrl.PlayCommonSE(isSame ? COMMON_SE_CANCEL : COMMON_SE_OK);
        Take(banner);
    }

    void Cancel()
    {
        if (m_ClickLockImage.Active)
            return;
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_CANCEL);
        DropDownOnClose();
    }

    void DropDownOnClose()
    {
        OnListChanged(false);
        SA.m_AndroidBackKeyCtrl.RemoveBackKeyCallback(Cancel);
        m_ClickLockImage.Active = true;
        m_Dropdown.Hide();
        m_Image.Sprite = (Current is { } current ? PictureOf(current) : null) ?? m_NonSprite;
        m_Image.Node.Active = true;
        Tweens.Move(m_Dropdown.Node, m_DropdownDefultPosition, MoveTime, ended: OnCompleteCancelMove);
    }
}
