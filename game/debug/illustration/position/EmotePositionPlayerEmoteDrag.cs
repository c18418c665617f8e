namespace Tomoshibi;

/// <summary>Draws the person whose panel is open. What lies before it takes its own touches.</summary>
public sealed class EmotePositionPlayerEmoteDrag : Component, IPointerDown, IDrag
{
    [Wired] IllustrationPlayer m_Emote = null!;
    [Wired] Node m_EmoteImagePrefab = null!, m_ImagePosPanel = null!, m_PlayerPosPanel = null!;
    Vector2 m_OffsetPlayer, m_OffsetImage;

    public void OnPointerDown(PointerEvent pointer)
    {
        var place = m_EmoteImagePrefab.LocalPosition;
        m_OffsetPlayer = m_Emote.Coordinate - OnCanvas(pointer);
        m_OffsetImage = new Vector2(place.X, place.Y) - OnCanvas(pointer);
    }

    public void OnDrag(PointerEvent pointer)
    {
        if (m_PlayerPosPanel.Active)
            m_Emote.Coordinate = OnCanvas(pointer) + m_OffsetPlayer;
        if (m_ImagePosPanel.Active)
            m_EmoteImagePrefab.LocalPosition = new(OnCanvas(pointer) + m_OffsetImage, 0f);
    }

    /// <summary>The person stays below the finger in every window.</summary>
    static Vector2 OnCanvas(PointerEvent pointer) => pointer.Position * Window.CanvasHeight / Window.Size.Y;
}
