namespace Tomoshibi;

/// <summary>A kind of request to choose.</summary>
public sealed class RequestTypeCtrl : Component
{
    /// <summary>In the order of the lists of pictures.</summary>
    enum REQUESTTYPE { rt00001, rt00002, rt00003, rt00004 }

    [Wired] ButtonCtrl m_TypeButton = null!;
    [Wired] Image m_TypeBackground = null!;
    [Wired] RequestEmblemCtrl m_TypeImage = null!;
    [Wired] Text m_NameText = null!, m_DescText = null!;
    [Wired] Sprite[] m_TypeBackgrounds = null!;

    Action<string>? m_OnTypeClickCallback;

    public string m_TypeId { get; set; } = "";

    /// <summary>Where a type stands in lists of pictures; -1 for one that has none.</summary>
    public static int IndexOf(string request_type_id) => Array.IndexOf(Enum.GetNames<REQUESTTYPE>(), request_type_id);

    public void SetOnTypeClickCallback(Action<string>? clicked) => m_OnTypeClickCallback = clicked;

    public void Make(RequestTypeVO type)
    {
        m_TypeId = type.request_type_id;
        m_TypeButton.SetOnPointerClickCallback(() => m_OnTypeClickCallback?.Invoke(m_TypeId));
        m_NameText.Value = type.m_request_type_mast_VO?.request_type_name ?? "";
        m_DescText.Value = type.m_request_type_mast_VO?.request_type_desc ?? "";
        if (IndexOf(type.request_type_id) is >= 0 and var index)
            m_TypeBackground.Sprite = m_TypeBackgrounds[index];
        m_TypeImage.Show(type.request_type_id, ResourceUtil.LoadRequestTypeImageInList);
    }
}
