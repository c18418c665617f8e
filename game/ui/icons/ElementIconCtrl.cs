/*
 * Picks the sprite by the element's number and then takes the normal and dimmed colours; a number
 * outside the array gives no sprite.
 */
namespace Tomoshibi;

/// <summary>The element of a person.</summary>
public sealed class ElementIconCtrl : DimmingIconCtrl
{
    [Wired] Sprite?[] m_ElementSprites = new Sprite?[(int)Element.COUNT];

    public void Init(Element a_Element)
    {
        m_Image.Sprite = m_ElementSprites.ElementAtOrDefault((int)a_Element);
        // Gives SetSize a node to work on when none is wired.
        if (m_RectTransform == null)
            m_RectTransform = Node;
        SetColors();
    }

    protected override void OnDestroy()
    {
        MemUtil.SafeReleaseSprite(m_ElementSprites);
        base.OnDestroy();
    }
}
