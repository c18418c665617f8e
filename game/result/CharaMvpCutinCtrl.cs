/*
 * Fills a dialog with one character's picture and name beside a player's name, words and award.
 * SetUp writes at once what needs no loading and then asks for the picture; the callback of that
 * request adds picture and words together. Callers poll IsLoadCompleted before they show the
 * result, and the flag, once true, stays so.
 */
namespace Tomoshibi;

/// <summary>Who has done most for the others: the person, and the player with his words.</summary>
public sealed class CharaMvpCutinCtrl : StandardDialogCtrl
{
    [Wired] Image m_CharaImage = null!;
    [Wired] Text m_TextUserName = null!, m_TextUserInfo = null!;
    [Wired] AwardDisplayCtrl m_AwardDisplayCtrl = null!;
    [Wired] Node m_NewCharaEntryNameTextPrefab = null!, m_NametextParent = null!;
    [Wired] Node m_BackGroundRectTransform = null!, m_FadeRectTransform = null!;
    readonly List<Node> m_CharaNameContentList = [];
    bool m_IsLoadComplete;

    public bool IsLoadCompleted() => m_IsLoadComplete;
    public void SetIntaractive(bool isInteractive) => m_DecisionButton!.SetInteractiveExceptColor(isInteractive);

    public void SetUp(string chara_id, string costume_id, string user_profile, string user_name, string? award_id)
    {
        CommonCanvasCtrl.SetIphoneXBand(m_FadeRectTransform);
        if (SVO.IsIphoneX())
            m_BackGroundRectTransform.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        m_TextUserName.Value = user_name;
        m_TextUserInfo.Value = "";
        m_AwardDisplayCtrl.SetActive(!award_id.IsNullOrNullStringOrEmpty());
        if (!award_id.IsNullOrNullStringOrEmpty())
            m_AwardDisplayCtrl.Init(award_id!);
        RubiNameText.WriteName(chara_mast_Proxy.Get_chara_mast_VO_From_chara_id(chara_id)?.chara_rubi_name ?? "",
            m_NewCharaEntryNameTextPrefab, m_NametextParent, m_CharaNameContentList);
        // An empty costume id is replaced by the character's id, which then names the picture.
        ResourceUtil.LoadBustupCharaImage(chara_id, costume_id.IsNullOrNullStringOrEmpty() ? chara_id : costume_id, picture =>
        {
            // Set ahead of the check for a destroyed dialog, and for a null picture too, so that
            // nobody who polls waits for ever.
            m_IsLoadComplete = true;
            if (this == null)
                return;
            m_CharaImage.Sprite = picture is null ? null : new(picture);
            m_CharaImage.Enabled = picture is not null;
            m_TextUserInfo.Value = user_profile;
        });
    }

    protected override void OnDestroy()
    {
        // The sprite was created in SetUp's callback for this image alone, so it is released along
        // with the dialog.
        MemUtil.SafeReleaseSprite(m_CharaImage);
        base.OnDestroy();
    }
}
