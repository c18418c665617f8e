/*
 * Hands a stored string to a stored callback when clicked, while PressedImageButton handles the
 * holding, the look and the check whether clicks count.
 */
namespace Tomoshibi;

/// <summary>A button that tells its owner a text.</summary>
public sealed class AdventureScrButtonCtrl : PressedImageButton
{
    [Wired] Image m_Image = null!;
    Action<string>? m_OnPointerClickCallback;
    string m_OnPointerClickString = "";
    Color m_OrgColor;

    private protected override Image Shown => m_Image;
    private protected override Color OwnColor => m_OrgColor;

    /// <summary>
    /// Taken before any press can darken the picture, since letting go paints this colour back.
    /// </summary>
    protected override void Awake() => m_OrgColor = m_Image.Color;
    protected override void OnDestroy() => m_Image.Sprite = null;

    public void SetOnPointerClickCallback(Action<string>? callback, string data) => (m_OnPointerClickCallback, m_OnPointerClickString) = (callback, data);
    public void SetImageSprite(Sprite? newSpt) => m_Image.Sprite = newSpt;

    /// <summary>
    /// Without a callback a click changes only the look.
    /// </summary>
    private protected override void Run() => m_OnPointerClickCallback?.Invoke(m_OnPointerClickString);
}
