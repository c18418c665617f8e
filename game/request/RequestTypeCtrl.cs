namespace Tomoshibi;

/// <summary>A kind of request to choose.</summary>
public sealed class RequestTypeCtrl : Component
{
    static readonly string[] types = ["rt00001", "rt00002", "rt00003", "rt00004"];

    [Wired] ButtonCtrl m_TypeButton = null!;
    [Wired] Image m_TypeBackground = null!, m_TypeImage = null!;
    [Wired] Text m_NameText = null!, m_DescText = null!;
    [Wired] Sprite[] m_TypeBackgrounds = null!;

    /// <summary>Where a type stands in lists of pictures; -1 for one that has none.</summary>
    public static int IndexOf(string request_type_id) => Array.IndexOf(types, request_type_id);

    /// <summary>A picture that comes late never takes the place of a newer one.</summary>
    public static void ShowPicture(Image image, string request_type_id, Action<string, Action<Texture?>?> load)
    {
        image.Enabled = false;
        image.Node.Name = request_type_id;
        load(request_type_id, picture =>
        {
            if (image == null || picture is null || image.Node.Name != request_type_id)
                return;
            image.Sprite = new(picture);
            image.Enabled = true;
        });
    }

    public void Make(RequestTypeVO type, Action<string> clicked)
    {
        m_TypeButton.SetOnPointerClickCallback(() => clicked(type.request_type_id));
        m_NameText.Value = type.m_request_type_mast_VO?.request_type_name ?? "";
        m_DescText.Value = type.m_request_type_mast_VO?.request_type_desc ?? "";
        if (IndexOf(type.request_type_id) is >= 0 and var index)
            m_TypeBackground.Sprite = m_TypeBackgrounds[index];
        ShowPicture(m_TypeImage, type.request_type_id, ResourceUtil.LoadRequestTypeImageInList);
    }
}
