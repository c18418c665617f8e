/*
 * Places the button for the turned layouts by negating X or Y of its upright place, once base.Init
 * has run.
 */
namespace Tomoshibi;

/// <summary>Leads back to the person's page.</summary>
public sealed class CharacterViewReturnButtonCtrl : CharacterViewUIAnimationBase
{
    public override void Init()
    {
        base.Init();
        m_RightVerticalPosition = m_HorizontalPosition with { X = -m_HorizontalPosition.X };
        m_LeftVerticalPosition = m_HorizontalPosition with { Y = -m_HorizontalPosition.Y };
    }
}
