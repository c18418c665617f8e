namespace Tomoshibi;

/// <summary>How well it went, in large letters.</summary>
public sealed class RequestResultTextCtrl : Component
{
    /// <summary>What shines behind it.</summary>
    [Wired] Image m_BGImage = null!;
    [Wired] Color m_OnSuccessColor, m_OnFailureColor;
    [Wired] Image m_DegreeImage = null!;
    /// <summary>Excellent, success, failure.</summary>
    [Wired] Sprite[] m_DegreeSprites = null!;
    static readonly string[] degrees = [RequestResultVO.SUCCESS_DEGREE_EXCELLENT,
        RequestResultVO.SUCCESS_DEGREE_SUCCESS, RequestResultVO.SUCCESS_DEGREE_FAILURE];

    public bool m_IsOpen => Get<Animator>()!.RestsIn("OpenLoop");

    /// <summary>The word lands anew for everybody who comes back.</summary>
    public void Init(string success_degree)
    {
        m_BGImage.Color = success_degree == RequestResultVO.SUCCESS_DEGREE_FAILURE ? m_OnFailureColor : m_OnSuccessColor;
        m_DegreeImage.Sprite = m_DegreeSprites[Math.Max(0, Array.IndexOf(degrees, success_degree))];
        Get<Animator>()!.ResetTrigger("Complete");
        Get<Animator>()!.Play("CloseLoop");
    }

    public void OpenRq() => Get<Animator>()!.SetTrigger("Open");
    /// <summary>At once.</summary>
    public void OpenComplete() => Get<Animator>()!.SetTrigger("Complete");
}
