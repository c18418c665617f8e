/*
 * Does nothing on either request, runs no callback, and answers false to both state questions.
 */
namespace Tomoshibi;

public class CanvasGroupTweenAlpha : Component
{
    public void OpenRq(Action? callbackFinished) { }
    public void CloseRq(Action? callbackFinished) { }
    public bool IsOpen() => false;
    public bool IsClose() => false;
}
