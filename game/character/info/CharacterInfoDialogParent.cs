/*
 * Keeps one of several dialog bodies visible in a shared frame, while a PanelSwitch handles the
 * requests to open and close it. Show runs the whole path: frame size, body, open request, then
 * the button around the dialog. Update passes Open and Close to the panel, and these only fire the
 * animator's triggers. The caller's close action waits in back until the panel asks for it.
 */
using static Tomoshibi.DialogAutoResizer;

namespace Tomoshibi;

/// <summary>
/// The one frame of all dialogs of a person's page. Who opens one sizes the frame, shows the body, fills it, pushes what "back" does and asks to open;
/// <see cref="CloseRq"/> takes that entry off again.
/// </summary>
public sealed class CharacterInfoDialogParent : BaseDialogCtrl
{
    /// <summary>
    /// The order carries meaning: a value minus 1 is the body's place in m_DialogArray, and SizeOf
    /// covers everything after None up to the last value by range. A new type needs its body at the
    /// matching place, and a new last one also needs that range extended.
    /// </summary>
    public enum DialogType
    {
        None, Profile, ReviseRevise, ReviseSheet, EquipChange, Favorite, ReviseSRRankup, Gift, FavoriteConfirm, EquipConfirm, FacialExpressionAndSpeech,
    }

    [Wired] CharaInfoProfileDialogCtrl m_CharaInfoProfileDialogCtrl = null!;
    [Wired(Optional = true)] CharacterReviseReviseDialogCtrl m_CharacterReviseReviseDialogCtrl = null!;
    [Wired(Optional = true)] CharacterReviseSheetDialogCtrl m_CharacterReviseSheetDialogCtrl = null!;
    [Wired(Optional = true)] CharacterEquipChangeDialogCtrl m_CharacterEquipChangeDialogCtrl = null!;
    [Wired] CharacterFavoriteDialogCtrl m_CharacterFavoriteDialogCtrl = null!;
    [Wired(Optional = true)] CharacterReviseRankupSRDialogCtrl m_CharacterReviseRankupSRDialogCtrl = null!;
    [Wired(Optional = true)] CharacterGiftingDialogCtrl m_CharacterGiftingDialogCtrl = null!;
    [Wired] CharacterFavoriteConfirmDialogCtrl m_CharacterFavoriteConfirmDialogCtrl = null!;
    [Wired(Optional = true)] CharacterEquipConfirmDialogCtrl m_CharacterEquipConfirmDialogCtrl = null!;
    [Wired(Optional = true)] CharacterFacialExpressionAndSpeechDialogCtrl m_CharacterFacialExpressionAndSpeechDialogCtrl = null!;
    [Wired] Node m_DialogRectTransform = null!;
    /// <summary>The bodies in the order of <see cref="DialogType"/>, without the first; what isn't there yet is empty.</summary>
    [Wired] Node?[] m_DialogArray = [];
    /// <summary>All around the dialog.</summary>
    [Wired] public ButtonCtrl m_OuterDialogButton = null!;

    Animator m_Animator = null!;
    /// <summary>
    /// Created in Awake, and used by Update and by every request, so nothing may be asked of this
    /// dialog before then.
    /// </summary>
    PanelSwitch panel = null!;
    /// <summary>Of the present body.</summary>
    Action? back;

    public CharaInfoProfileDialogCtrl charaInfoProfileDialog => m_CharaInfoProfileDialogCtrl;
    public CharacterReviseReviseDialogCtrl characterReviseReviseDialogCtrl => m_CharacterReviseReviseDialogCtrl;
    public CharacterReviseSheetDialogCtrl characterReviseSheetDialogCtrl => m_CharacterReviseSheetDialogCtrl;
    public CharacterEquipChangeDialogCtrl characterEquipChangeDialogCtrl => m_CharacterEquipChangeDialogCtrl;
    public CharacterFavoriteDialogCtrl characterFavoriteDialogCtrl => m_CharacterFavoriteDialogCtrl;
    public CharacterReviseRankupSRDialogCtrl characterReviseRankupSRDialogCtrl => m_CharacterReviseRankupSRDialogCtrl;
    public CharacterGiftingDialogCtrl characterGiftingDialogCtrl => m_CharacterGiftingDialogCtrl;
    public CharacterFavoriteConfirmDialogCtrl characterFavoriteConfirmDialogCtrl => m_CharacterFavoriteConfirmDialogCtrl;
    public CharacterEquipConfirmDialogCtrl characterEquipConfirmDialog => m_CharacterEquipConfirmDialogCtrl;
    public CharacterFacialExpressionAndSpeechDialogCtrl characterFacialExpressionAndSpeechDialogCtrl => m_CharacterFacialExpressionAndSpeechDialogCtrl;

    protected override void Awake()
    {
        if (SVO.IsIphoneX())
            m_DialogRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_DIALOG_SCALE;
        m_Animator = Get<Animator>()!;
        // The delegate looks up back when it is called, so one panel serves whichever body was
        // opened last.
        panel = new(m_Animator, back: () => back?.Invoke());
        base.Awake();
    }

    protected override void Update() => panel.Serve(Open, Close);

    /// <summary>
    /// Profile is 1 and shows the body at 0. None matches no place and hides them all.
    /// </summary>
    public void EnabledDialog(DialogType type)
    {
        foreach (var (i, body) in m_DialogArray.Index())
            if (body != null)
                body.Active = (int)type == i + 1;
    }

    public void SetDialogScale(DialogType type)
    {
        // None has no size and leaves the frame as it was.
        if (SizeOf(type) is { } size)
            m_AutoResizer!.Resize(size);
    }

    /// <summary>Opens with one body, which has been filled. "Back" closes it, and so does a tap beside it.</summary>
    public void Show(DialogType type, Action close, bool isClosedOutside = true)
    {
        SetDialogScale(type);
        EnabledDialog(type);
        OpenRq(true, close);
        // Passing null takes away the action of the previous dialog, which would otherwise still
        // answer a tap outside this one.
        m_OuterDialogButton.SetOnPointerClickCallback(isClosedOutside ? close : null);
    }

    /// <param name="close">What "back" does.</param>
    public void OpenRq(bool isPlayOpenSE, Action close)
    {
        // Replaces the action of the body before; only one is remembered at a time.
        back = close;
        if (isPlayOpenSE)
            SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_OPEN);
        panel.OpenRq();
    }

    /// <summary>
    /// Only hands the request to the panel. The action in back isn't run or cleared here.
    /// </summary>
    public void CloseRq() => panel.CloseRq();

    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;

    public void Open()
    {
        // The node has to be active before the trigger is set, so that the animator can play it.
        Node.Active = true;
        m_Animator.SetTrigger("Open");
    }

    public void Close() => m_Animator.SetTrigger("Close");

    /// <summary>
    /// The arms are tried from the top. ReviseSheet is small only while its controller says so and
    /// otherwise falls through to M, so its arm must stand before the range. That check reads the
    /// optional sheet controller, which has to be wired for this type.
    /// </summary>
    ResizeType? SizeOf(DialogType type) => type switch
    {
        DialogType.Profile or DialogType.EquipChange => ResizeType.L,
        DialogType.FavoriteConfirm => ResizeType.S,
        DialogType.ReviseSheet when m_CharacterReviseSheetDialogCtrl.IsDialogSizeS => ResizeType.S,
        > DialogType.None and <= DialogType.FacialExpressionAndSpeech => ResizeType.M,
        _ => null,
    };
}
