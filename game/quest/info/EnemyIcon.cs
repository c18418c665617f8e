/*
 * Shows one enemy as a picture with a level, and hides itself when the id is empty. Make puts up a
 * loading mark and asks for the picture; LoadCompleteCallback swaps the mark for it on arrival.
 * shownId ties the two together across the wait.
 */
namespace Tomoshibi;

/// <summary>A shade's picture and level.</summary>
public sealed class EnemyIcon : BaseClickAbleUI
{
    [Wired] Image m_Image = null!;
    [Wired] Node m_LevelPrefix = null!, m_LoadingUI = null!;
    [Wired] Text m_LevelText = null!;
    [Wired(Optional = true)] LayoutElement? m_LayoutElement;

    float m_ItemImageSize;
    string shownId = "";

    public bool m_IsLoadCompleted { get; private set; }

    public void Make(string a_EnemyId, string? a_EnemyLevel, float a_ImageSize)
    {
        // Set even for an empty id, so that a picture still on its way for the last enemy is
        // dropped when it arrives.
        shownId = a_EnemyId;
        Node.Active = a_EnemyId != "";
        if (a_EnemyId == "")
            return;
        m_ItemImageSize = a_ImageSize;
        if (m_LayoutElement != null)
            (m_LayoutElement.MinWidth, m_LayoutElement.MinHeight) = (a_ImageSize, a_ImageSize);
        m_IsLoadCompleted = m_Image.Node.Active = false;
        m_LoadingUI.Active = true;
        ResourceUtil.LoadEnemyIconImage(a_EnemyId, picture =>
        {
            if (this != null && shownId == a_EnemyId)
                LoadCompleteCallback(picture);
        });
        m_LevelText.Value = a_EnemyLevel ?? "";
        m_LevelPrefix.Active = true;
    }

    public void LoadCompleteCallback(Texture? picture)
    {
        m_IsLoadCompleted = true;
        m_LoadingUI.Active = false;
        // A missing picture still counts as completed, so a reader of the flag isn't kept waiting.
        if (picture is null)
            return;
        m_Image.Sprite = new(picture);
        m_Image.Node.SetSize(m_ItemImageSize, m_ItemImageSize);
        m_Image.Node.Active = true;
    }
}
