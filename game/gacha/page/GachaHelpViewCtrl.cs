/*
 * Init finds the gacha by its control id and gives its picture addresses to the base class as
 * pages. A tap outside the dialog closes it too, but only while the close button is shown.
 */
namespace Tomoshibi;

/// <summary>Explains a gacha in pictures.</summary>
public sealed class GachaHelpViewCtrl : HelpPagesCtrl
{
    [Wired] ButtonCtrl m_OuterDialogButton = null!;

    protected override string Folder => AssetBundleConst._STR_SERVERASSET_GACHA_DETAIL_DIR;

    public GachaGroupVO? CurrentGachaGroupVO { get; private set; }

    /// <summary>Without its close button from the start, all pages have to be seen.</summary>
    public void Init(string gachaControlId, bool activeCloseButton)
    {
        CurrentGachaGroupVO = SVO.m_GachaList.Find(group => group.gacha_control_id == gachaControlId);
        m_CloseButton.Node.Active = activeCloseButton;
        // The addresses stand in one string, parted by colons: "a:b" makes two pages. An unknown
        // id gives an empty list.
        Load(CurrentGachaGroupVO?.detail_image_url.Split(':') ?? []);
    }

    public void SetCloseButtonCallback(Action callback)
    {
        m_CloseButton.SetOnPointerClickCallback(callback);
        m_OuterDialogButton.SetOnPointerClickCallback(() =>
        {
            // Asked at the tap and not when the callback is set, so a close button shown later
            // opens this way as well.
            if (m_CloseButton.Node.Active)
                callback();
        });
    }

    public void Release() => Clear();
}
