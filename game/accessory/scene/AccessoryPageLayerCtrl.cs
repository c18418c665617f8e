namespace Tomoshibi;

/// <summary>What lies over what. Scaled to nothing, its object hides every screen at once and none of them forgets where it was.</summary>
public sealed class AccessoryPageLayerCtrl : Component
{
    [Wired] public Node m_BGRectTransform = null!, m_FrontBGRectTransform = null!, m_NaviRectTransform = null!,
        m_TopMenuRectTransform = null!, m_ListRectTransform = null!, m_PowerUpRectTransform = null!;
    [Wired] public Node m_LimitOverRectTransform = null!, m_SellRectTransform = null!, m_DetailRectTransform = null!,
        m_DialogRectTransform = null!, m_HeadRectTransform = null!, m_MessageRectTransform = null!;
}
