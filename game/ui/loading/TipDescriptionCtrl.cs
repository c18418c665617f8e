/*
 * Writes the title and message of one tips record into two text fields, each passed through
 * ToCorrectLine first.
 */
namespace Tomoshibi;

/// <summary>A piece of advice with its title.</summary>
public sealed class TipDescriptionCtrl : Component
{
    [Wired] Text m_TextTipTitle = null!;
    [Wired] Text m_TextTipDescription = null!;

    public void Init(loading_tips_mast_VO vo)
    {
        m_TextTipTitle.Value = vo.title.ToCorrectLine();
        m_TextTipDescription.Value = vo.message.ToCorrectLine();
    }
}
