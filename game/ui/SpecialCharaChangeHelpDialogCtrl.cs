/*
 * Loads the help pages from a list of image paths in the game constants, split at commas, and
 * gives both the close button and the modal button the same callback.
 */
namespace Tomoshibi;

/// <summary>Explains in pictures what it means to have the same person twice.</summary>
public sealed class SpecialCharaChangeHelpDialogCtrl : HelpPagesCtrl
{
    [Wired] ButtonCtrl m_ModalButton = null!;
    [Wired] Node m_BackGroundRectTransform = null!;

    public void Init(Action closeButtonCallback, bool activeCloseButton)
    {
        m_CloseButton.SetOnPointerClickCallback(closeButtonCallback);
        m_ModalButton.SetOnPointerClickCallback(closeButtonCallback);
        // With the close button hidden, the modal button still runs the callback.
        m_CloseButton.Node.Active = activeCloseButton;
        Load(game_const_mast_Proxy.Get_StringArray("CHARA_SPECIAL_HELP_IMAGE_PATH", ','));
        if (SVO.IsIphoneX())
            m_BackGroundRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }
}
