/*
 * Shows whether a boost is there, chosen or gone, by a light and two tints. A chosen boost and a
 * missing one have the same grey background; the light, on or off, tells them apart.
 */
namespace Tomoshibi;

/// <summary>One boost of the stock.</summary>
public sealed class QuestBoostIconCtrl : Component
{
    static readonly Color USEABLE_COLOR = Color.White;
    static readonly Color SELECTED_OR_USED_COLOR = Color.FromBytes(204, 204, 204);

    [Wired] Image m_LightObject = null!, m_BgObject = null!;

    /// <param name="isSelected">The next battle takes this one.</param>
    public void SetOn(bool isSelected)
    {
        m_LightObject.Node.Active = true;
        m_LightObject.Color = m_BgObject.Color = isSelected ? SELECTED_OR_USED_COLOR : USEABLE_COLOR;
    }

    public void SetOff()
    {
        m_LightObject.Node.Active = false;
        m_BgObject.Color = SELECTED_OR_USED_COLOR;
    }
}
