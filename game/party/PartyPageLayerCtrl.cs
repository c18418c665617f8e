namespace Tomoshibi;

/// <summary>The layers of the scene of parties, from the head to the dialogs.</summary>
public sealed class PartyPageLayerCtrl : Component
{
    [Wired] public Node m_HeadRectTransform = null!, m_CharaGroupRectTransform = null!, m_CharListRectTransform = null!,
        m_PartyRectTransform = null!, m_MenuRectTransform = null!, m_UnderMenuRectTransform = null!, m_DialogRectTransform = null!;
}
