namespace Tomoshibi;

/// <summary>A short scene of its own: it opens by itself, and can close and go by itself.</summary>
public class BaseRendition : BaseUI
{
    /// <summary>Times in seconds from now; 0 leaves that step to others.</summary>
    public void Run(float a_CloseTime, float a_LostTime)
    {
        OpenRq(null);
        if (a_CloseTime != 0f)
            CallLater(() => CloseRq(null), a_CloseTime);
        if (a_LostTime != 0f)
            CallLater(() => Destroy(Node), a_LostTime);
    }
}
