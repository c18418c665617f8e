namespace Tomoshibi;

/// <summary>A list that frames in and out while its rows follow at their own pace.</summary>
public interface ISlidingList
{
    void SetTime(float time);
    bool IsCompleteSlide();
    bool IsOpen();
    bool IsClose();
}
