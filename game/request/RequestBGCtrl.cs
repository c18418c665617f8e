/*
 * Loads a background by name and keeps the image off until it arrives; asking for the current name
 * again does nothing.
 */
namespace Tomoshibi;

/// <summary>The place behind the requests of a kind.</summary>
public sealed class RequestBGCtrl : BaseUI
{
    public const string BG_TYPE_LIST = "type_list";

    [Wired] Image m_RequestBGImage = null!;
    string m_FileName = "";

    public void LoadBGImage(string name)
    {
        if (name == m_FileName)
            return;
        m_FileName = name;
        m_RequestBGImage.Enabled = false;
        ResourceUtil.LoadRequestBGImage(name, picture =>
        {
            // Drops late answers: if A and then B are requested, A arriving last does not cover B.
            if (this == null || picture is null || name != m_FileName)
                return;
            m_RequestBGImage.Sprite = new(picture);
            m_RequestBGImage.Enabled = true;
        });
    }
}
