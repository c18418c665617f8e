/*
 * Fills the profile dialog from the master row of SVO.on_view_chara. Init comes first: it hides
 * both pictures and has the phonetic resizer call UpdateNamePosition whenever the font changes.
 * UpdateInfomation then writes the texts and requests the two pictures, which Show reveals one by
 * one as they arrive. OnDestroy releases both sprites.
 */
namespace Tomoshibi;

/// <summary>Who the viewed person is, in words and pictures.</summary>
public sealed class CharaInfoProfileDialogCtrl : BaseDialogCtrl
{
    [Wired] public ButtonCtrl m_CloseButton = null!, m_VoiceButton = null!;
    [Wired] Text m_CharaKanaNameText = null!, m_CharaKanjiNameText = null!;
    /// <summary>How much higher the smallest name stands.</summary>
    [Wired(Optional = true)] float m_CharaNameScalingOffsetY;
    [Wired] CharaPhoneticResizer m_CharaPhoneticResizer = null!;
    [Wired] Text m_CVTitle = null!, m_CVText = null!;
    /// <summary>Hidden with what stands around it when nobody is named.</summary>
    [Wired] Text m_IllustratorText = null!;
    [Wired] Text m_IllustratorTitle = null!, m_Description = null!;
    [Wired] Image m_CharaImage = null!, m_CharaSerifImage = null!;

    /// <summary>
    /// The name's height before any shift, taken the first time it is placed. Later shifts start
    /// from it, so repeated calls don't add up.
    /// </summary>
    float? nameY;

    /// <summary>
    /// The nodes' visibility doubles as the loading state: Init hides both and Show reveals each
    /// with its picture. A picture that comes back null leaves its node hidden, and this stays
    /// false.
    /// </summary>
    public bool m_IsLoadCompleted => m_CharaImage.Node.Active && m_CharaSerifImage.Node.Active;

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(m_CharaImage);
        MemUtil.SafeReleaseSprite(m_CharaSerifImage);
    }

    public void Init()
    {
        m_CharaImage.Node.Active = m_CharaSerifImage.Node.Active = false;
        m_IllustratorText.Node.Parent!.Active = OutGameUtility.IsDisplayCharaInfo(m_IllustratorText.Value);
        m_CharaPhoneticResizer.SetOnResizeFontCallback(UpdateNamePosition);
    }

    public void UpdateInfomation()
    {
        // Without a master row the dialog keeps what it showed before.
        if (SVO.on_view_chara.m_chara_mast_VO is not { } row)
            return;
        m_CharaKanaNameText.Value = row.chara_kana;
        m_CharaKanaNameText.Node.Active = OutGameUtility.IsDisplayCharaInfo(row.chara_kana);
        m_CharaKanjiNameText.Value = row.chara_name;
        m_CharaPhoneticResizer.UpdatePosition();
        m_CVTitle.Value = text_mast_Proxy.Get_string("CHARACTER_INFO_PROFILE_CV");
        m_IllustratorTitle.Value = text_mast_Proxy.Get_string("CHARACTER_INFO_PROFILE_ILLUSTRATOR");
        m_CVText.Value = row.cv;
        m_IllustratorText.Value = row.illustrator;
        m_IllustratorText.Node.Parent!.Active = OutGameUtility.IsDisplayCharaInfo(row.illustrator);
        m_Description.Value = row.chara_desc.ToCorrectLine();
        UpdateNamePosition();
        ResourceUtil.LoadCharaProfileImage(row.chara_id, picture => Show(m_CharaImage, picture, row.chara_id));
        ResourceUtil.LoadCharaProfileSerifImage(row.chara_id, picture => Show(m_CharaSerifImage, picture, row.chara_id));
    }

    /// <summary>A name that had to shrink stands higher, so that it keeps its distance to the reading.</summary>
    void UpdateNamePosition()
    {
        var place = m_CharaKanjiNameText.Node;
        nameY ??= place.LocalPosition.Y;
        var (least, most) = (m_CharaKanjiNameText.BestFitMin, m_CharaKanjiNameText.BestFitMax);
        // 0 at the largest font size, 1 at the smallest. With sizes from 20 to 40, a name at 25
        // gives (40 - 25) / 20 = 0.75 of the offset. Equal limits would divide by zero, so they
        // count as not shrunk.
        var shrunk = most > least ? Math.Clamp((most - m_CharaKanjiNameText.Size) / (float)(most - least), 0f, 1f) : 0f;
        place.SetLocalPositionY(nameY.Value + shrunk * m_CharaNameScalingOffsetY);
    }

    /// <summary>Somebody else may be viewed by now.</summary>
    static void Show(Image image, Texture? picture, string charaId)
    {
        if (image == null || picture is null || SVO.on_view_chara.chara_id != charaId)
            return;
        image.Sprite = new(picture, pivot: Vector2.Zero);
        image.Node.Active = true;
    }
}
