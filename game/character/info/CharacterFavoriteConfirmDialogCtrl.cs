/*
 * Shows one person's icon with a fixed title and text, which Awake writes once. Setup can be
 * called again for somebody else, because the icon controller is kept by reference and handed back
 * to FavoriteIcon; OnDestroy gives it up.
 */
namespace Tomoshibi;

/// <summary>Says that the viewed person is the favourite already.</summary>
public sealed class CharacterFavoriteConfirmDialogCtrl : BaseDialogCtrl
{
    [Wired] Text m_DialogTitle = null!, m_Description = null!;
    [Wired] ButtonCtrl m_CloseButtonCtrl = null!;
    [Wired] Node m_IconParent = null!;

    cItemIconController? m_CharaPoolIconCtrl;

    protected override void Awake()
    {
        base.Awake();
        m_DialogTitle.Value = text_mast_Proxy.Get_string("CHARACTER_INFO_DIALOG_FAVORITE_DIALOG_TITLE");
        m_Description.Value = text_mast_Proxy.Get_string("CHARACTER_INFO_FAVORITE_DIALOG_INSETABLE");
    }

    protected override void OnDestroy() => FavoriteIcon.IconDestroy(ref m_CharaPoolIconCtrl);

    public void Setup(string charaId) => FavoriteIcon.SetCharaIcon(ref m_CharaPoolIconCtrl, m_IconParent, CharaVO.SerchFrom_chara_id(charaId));

    /// <summary>
    /// The close action comes from the caller; this dialog doesn't close itself.
    /// </summary>
    public void SetButtonCallback(Action close) => m_CloseButtonCtrl.SetOnPointerClickCallback(close, text_mast_Proxy.Get_string("TEXT_CLOSE"));
}
