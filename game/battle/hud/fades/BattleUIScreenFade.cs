/*
 * Tints the screen with a gradient between a left and a right colour, each changed over time by
 * its own colour object. UpdateManual advances both objects, which were given SetColorLeft and
 * SetColorRight to call; each setter joins its new colour with the present one of the other side.
 * Both end in SetColor, which also decides whether the image needs to be drawn at all.
 */
namespace Tomoshibi;

/// <summary>Lays a colour over the picture, from one side to the other.</summary>
public sealed class BattleUIScreenFade : Component
{
    const int Additive = (int)BLEND.ADD;

    [Wired] UiGradation2D m_Image = null!;
    /// <summary>In the order of the ways to blend.</summary>
    [Wired(Optional = true)] Material[] m_BlendMaterials = [];

    Image m_MaterialImage = null!;
    readonly BattleEventObjectColor m_ColorObjLeft = new(), m_ColorObjRight = new();

    public bool IsDefaultColor => m_ColorObjLeft.Current == Color.Black && m_ColorObjRight.Current == Color.Black;

    protected override void Awake()
    {
        // Fetched first, because the setters handed over below lead to ShowIfSeen, which reads its
        // material.
        m_MaterialImage = m_Image.Get<Image>()!;
        m_ColorObjLeft.Init(SetColorLeft, m_Image.ColorLeft);
        m_ColorObjRight.Init(SetColorRight, m_Image.ColorRight);
        ShowIfSeen();
    }

    public void UpdateManual(float deltTime)
    {
        m_ColorObjLeft.UpdateManual(deltTime);
        m_ColorObjRight.UpdateManual(deltTime);
    }

    public void ColorToUpdate(Color colorLeft, Color colorRight, float time)
    {
        m_ColorObjLeft.ColorToUpdate(colorLeft, time, 1f);
        m_ColorObjRight.ColorToUpdate(colorRight, time, 1f);
    }

    public void SetColorLeft(Color val) => SetColor(val, m_Image.ColorRight);
    public void SetColorRight(Color val) => SetColor(m_Image.ColorLeft, val);

    public void SetColor(Color colorLeft, Color colorRight)
    {
        (m_Image.ColorLeft, m_Image.ColorRight) = (colorLeft, colorRight);
        ShowIfSeen();
    }

    /// <summary>
    /// A way to blend without an entry in the list gives a null material.
    /// </summary>
    public void Blend(BLEND type) => m_MaterialImage.Material = m_BlendMaterials.ElementAtOrDefault((int)type);
    public void Reset() => ColorToUpdate(Color.Clear, Color.Clear, 0f);

    /// <summary>Black added to a picture changes nothing.</summary>
    void ShowIfSeen()
    {
        var (left, right) = (m_Image.ColorLeft, m_Image.ColorRight);
        var isBlack = left.R + left.G + left.B + right.R + right.G + right.B == 0f;
        // Hidden when both sides are fully transparent, or when both are black and the additive
        // material is in use. The length is checked because the list is optional and may be too
        // short.
        m_Image.Node.Active = (left.A > 0f || right.A > 0f)
            && !(isBlack && m_BlendMaterials.Length > Additive && m_MaterialImage.Material == m_BlendMaterials[Additive]);
    }
}
