namespace Tomoshibi;

/// <summary>The picture of a kind of request. One that comes late never takes the place of a newer one.</summary>
public sealed class RequestEmblemCtrl : Component
{
    [Wired] Image m_Image = null!;
    string shown = "";

    public void Show(string request_type_id, Action<string, Action<Texture?>?> load)
    {
        if (shown == request_type_id)
            return;
        shown = request_type_id;
        m_Image.Enabled = false;
        load(request_type_id, picture =>
        {
            if (this == null || picture is null || shown != request_type_id)
                return;
            m_Image.Sprite = new(picture);
            m_Image.Enabled = true;
        });
    }

    public void SetColor(Color colour) => m_Image.Color = colour;
}
