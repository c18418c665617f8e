namespace Tomoshibi;

/// <summary>The page of everything that the player has. Nobody opens it yet.</summary>
public sealed class SQ_ItemBoxCtrl : Component
{
    public enum MODE { NONE, QUEST_KEY_SUCCESS_INIT = 26 }

    /// <summary>The page is busy, and its icons don't answer.</summary>
    public bool m_ClickLock { get; set; }

    public void ModeChange(MODE mode) { }
}
