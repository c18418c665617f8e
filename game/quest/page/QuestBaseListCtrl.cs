namespace Tomoshibi;

/// <summary>A list that slides in and out: its frame by a state machine, the rows that are seen one after another.</summary>
public class QuestBaseListCtrl : Component, ISlidingList
{
    public virtual void OpenRq() { }
    public virtual void RightOpenRq() { }
    public virtual void CloseRq(bool moveTab) { }
    public virtual void RightCloseRq() { }
    public bool IsOpen() => Node.Active;
    public bool IsClose() => !IsOpen();
    public bool IsRightClose() => !IsOpen();
    /// <summary>Seconds since the list began to move; told each frame until it rests.</summary>
    public void SetTime(float time) => _ = Node;
    public bool IsCompleteSlide() => Node.Active;
    protected virtual void SetSlideContents() { }
}
