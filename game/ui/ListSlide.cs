namespace Tomoshibi;

/// <summary>Feeds a sliding list with the time since it set off.</summary>
public sealed class ListSlide
{
    float m_CurrentTime;

    public void Begin() => m_CurrentTime = 0f;

    /// <summary>Asked every frame on the way in.</summary>
    public bool IsIn(ISlidingList list) => IsOver(list) && list.IsOpen();
    /// <summary>Asked every frame on the way out.</summary>
    public bool IsOut(ISlidingList list) => IsOver(list) && list.IsClose();

    bool IsOver(ISlidingList list)
    {
        m_CurrentTime += Clock.SmoothDelta;
        list.SetTime(m_CurrentTime);
        return list.IsCompleteSlide();
    }
}
