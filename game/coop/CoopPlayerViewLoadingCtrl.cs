/*
 * Shows one other member while a battle loads: name, rank, profile text and face. Init clears the
 * view, fills the texts and asks for the face; ShowFace receives it and ends in LoadComplete.
 * IsLoadComplete also turns true when the member, the person or the picture is missing, so whoever
 * waits for it is not held up.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>One of the others, while a battle in company loads.</summary>
public sealed class CoopPlayerViewLoadingCtrl : Component
{
    [Wired] Image m_CharaFaceImage = null!;
    [Wired] Image m_CharaLoadingImage = null!;
    [Wired] Text m_UserName = null!;
    [Wired] Text m_UserRankPrefix = null!;
    [Wired] Text m_UserRank = null!;
    [Wired] ScrollLoopTextCtrl m_ScrollLoopTextCtrl = null!;
    [Wired(Optional = true)] Material? m_UIHorizontalAlphaGradation;

    public bool IsLoadComplete { get; private set; }

    protected override void Start() => m_UserRankPrefix.Value = text_mast_Proxy.Get_string("COOP_PLAYER_LEVEL");

    public void Init(CoopPlayerVO? coopPlayerVO)
    {
        Clear();
        // Without a member or a person there is no face to ask for, so the view is finished at
        // once with both images hidden.
        if (coopPlayerVO?.chara is not { } chara)
        {
            Log.Error(coopPlayerVO is null
                ? "引数のCoopPlayerVOがnullです"
                : string.Create(CultureInfo.InvariantCulture, $"CoopPlayerVO内のChara情報がnullです userID:{coopPlayerVO.user_id}"));
            LoadComplete(false, false);
            return;
        }
        m_UserName.Value = coopPlayerVO.user_name;
        m_UserRank.Value = coopPlayerVO.user_rank.ToString(CultureInfo.InvariantCulture);
        m_ScrollLoopTextCtrl.Setup(coopPlayerVO.user_profile);
        // Until ShowFace is called, the loading image stands where the face will be.
        m_CharaFaceImage.Node.Active = false;
        m_CharaLoadingImage.Node.Active = true;
        if (SVO.IsIphoneX())
            m_CharaFaceImage.Material = m_UIHorizontalAlphaGradation;
        ResourceUtil.LoadCharaFaceImage(chara.chara_id, chara.costume_id, ShowFace);
    }

    public void LoadComplete(bool charaImage, bool loadingImage)
    {
        IsLoadComplete = true;
        m_CharaFaceImage.Node.Active = charaImage;
        m_CharaLoadingImage.Node.Active = loadingImage;
    }

    /// <summary>
    /// Takes back IsLoadComplete as well, so that Init can be used again for another member without
    /// the old result counting.
    /// </summary>
    public void Clear()
    {
        m_CharaFaceImage.Sprite = null;
        m_UserName.Value = m_UserRank.Value = "";
        IsLoadComplete = false;
    }

    protected override void OnDestroy()
    {
        // The material is taken off first, so SafeDestroyImage gets the image without it.
        if (m_CharaFaceImage != null)
            m_CharaFaceImage.Material = null;
        MemUtil.SafeDestroyImage(ref m_CharaFaceImage);
        MemUtil.SafeDestroyImage(ref m_CharaLoadingImage);
    }

    void ShowFace(Texture? texture)
    {
        // The picture may arrive after OnDestroy has given up the image, and then there is nothing
        // left to fill.
        if (m_CharaFaceImage == null)
            return;
        if (texture is not null)
            m_CharaFaceImage.Sprite = new(texture, new Rect(0f, 0f, texture.Width, texture.Height), new(0f, 0.5f));
        // A null texture ends the loading too, only with the face hidden.
        LoadComplete(texture is not null, false);
    }
}
