/*
 * Shows one reusable puff of dust. OpenRq only sets a flag, and Update starts the flight once the
 * animator rests in CloseLoop, so a request made in mid-flight waits for its end.
 */
namespace Tomoshibi;

/// <summary>A little cloud of dust that flies up once and is gone.</summary>
public sealed class DustingPowderCtrl : Component
{
    Animator m_Animator = null!;
    bool m_OpenRq;

    public bool IsClose() => m_Animator.RestsIn("CloseLoop");
    public void Init() => m_Animator = Get<Animator>()!;
    public void SetPosition(Vector2 position) => Node.AnchoredPosition = position;
    public void OpenRq() => m_OpenRq = true;

    public void Open()
    {
        Node.Active = true;
        m_Animator.SetTrigger("Open");
    }

    protected override void Update()
    {
        if (!m_OpenRq || !IsClose())
            return;
        Open();
        m_OpenRq = false;
    }
}
