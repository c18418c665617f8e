namespace Tomoshibi;

/// <summary>A card with somebody's illustration. Whom the player does not have yet is a shadow, and only what is painted can be touched.</summary>
public sealed class CharacterListContentCtrl : BaseUI
{
    /// <summary>The guide travels along from the start and is nobody's own.</summary>
    const string Guide = "c00001";
    const float MiddleOfPicture = 0.5f;

    [Wired] Image m_Image = null!;
    [Wired] Node m_OnSalvageIcon = null!;
    Texture? m_Texture;
    string m_CharaId = "";
    bool m_IsClickable;

    /// <summary>Before the others: its answer counts at once.</summary>
    public bool IsFront { get; set; }

    public void Init(string charaId, Sprite sprite)
    {
        m_CharaId = charaId;
        m_Texture = sprite.Texture;
        m_Image.Sprite = sprite;
        m_Image.SetNativeSize();
        var owned = charaId == Guide ? null : CharaVO.SerchFrom_chara_id(charaId);
        m_Image.Color = owned is null ? Color.Black : Color.White;
        m_OnSalvageIcon.Active = owned?.is_salvage == true;
        m_IsClickable = owned is { is_salvage: false };
        var face = chara_image_position_mast_Proxy.Get_chara_image_position_mast_VO_From_chara_id(charaId)?.face_position_pacentage is [var x, ..] ? x
            : MiddleOfPicture;
        m_Image.Node.AnchoredPosition = m_Image.Node.AnchoredPosition with { X = -m_Image.Node.Size.X * face };
    }

    public Node GetTransform() => Node;

    /// <summary>Who was touched there; empty for nobody.</summary>
    public string OnClick(PointerEvent pointer) =>
        m_IsClickable && m_Texture is { } texture && PartyCharaRootCtrl.GetAreaInputEnable(pointer, m_Image, texture) ? m_CharaId : "";

    public override void Open()
    {
        m_Image.Node.Active = true;
        base.Open();
    }

    public override void Close()
    {
        base.Close();
        m_Image.Node.Active = false;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        MemUtil.SafeReleaseSprite(m_Image);
        m_Texture = null;
    }
}
