namespace Tomoshibi;

/// <summary>The soft brush under the finger. Of its requests the latest counts.</summary>
public sealed class DustingItemCtrl : Component
{
    enum Request { None, Open, Loop, Close }

    Animator m_Animator = null!;
    Request request;

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");

    public void Init() => m_Animator = Get<Animator>()!;
    public void SetPosition(Vector2 position) => Node.AnchoredPosition = position;
    public void OpenRq() => request = Request.Open;
    /// <summary>Doesn't wait until the brush is away.</summary>
    public void OpenLoopRq() => request = Request.Loop;
    public void CloseRq() => request = Request.Close;

    public void Open()
    {
        request = Request.None;
        m_Animator.SetTrigger("Open");
    }

    public void OpenLoop() => m_Animator.SetTrigger("OpenLoop");

    /// <summary>A touch that came while the brush was still on its way must not bring it back.</summary>
    public void Close()
    {
        m_Animator.ResetTrigger("Open");
        m_Animator.SetTrigger("Close");
    }

    protected override void Update()
    {
        if ((request == Request.Open && IsClose()) || (request == Request.Loop && !IsOpen()))
            Open();
        else if (request == Request.Close && IsOpen())
        {
            Close();
            request = Request.None;
        }
    }
}
