namespace Tomoshibi;

/// <summary>How well it went, in large letters.</summary>
public sealed class RequestResultTextCtrl : Component
{
    [Wired] Image m_DegreeImage = null!;
    /// <summary>Excellent, success, failure.</summary>
    [Wired] Sprite[] m_DegreeSprites = null!;
    static readonly string[] degrees = [RequestResultVO.SUCCESS_DEGREE_EXCELLENT, RequestResultVO.SUCCESS_DEGREE_SUCCESS, RequestResultVO.SUCCESS_DEGREE_FAILURE];

    public bool m_IsOpen => Get<Animator>()!.RestsIn("OpenLoop");

    /// <summary>The word lands anew for everybody who comes back.</summary>
    public void Init(string success_degree)
    {
        m_DegreeImage.Sprite = m_DegreeSprites[Math.Max(0, Array.IndexOf(degrees, success_degree))];
        Get<Animator>()!.ResetTrigger("Complete");
        Get<Animator>()!.Play("CloseLoop");
    }

    public void OpenRq() => Get<Animator>()!.SetTrigger("Open");
    /// <summary>At once.</summary>
    public void OpenComplete() => Get<Animator>()!.SetTrigger("Complete");
}
