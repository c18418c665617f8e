namespace Tomoshibi;

/// <summary>
/// Two colours across each quad. The first one is the upper edge of a vertical gradient; of a horizontal one it is the left edge of characters,
/// but the right edge of pictures, whose corners run another way round.
/// </summary>
public sealed class UiGradation2D : MeshEffect
{
    [Wired(Optional = true)] Color m_ColorLeft = Color.FromBytes(255, 0, 0);
    [Wired(Optional = true)] Color m_ColorRight = Color.FromBytes(0, 0, 255);
    [Wired(Optional = true)] bool m_MulColorLeft, m_MulColorRight;
    [Wired(Optional = true)] bool m_IsHorizontal = true;
    bool m_Vertex12 = true;
    bool m_Reverse, m_HasImage, m_HasText;

    public Color ColorLeft { get => m_ColorLeft; set => Set(ref m_ColorLeft, value); }
    public Color ColorRight { get => m_ColorRight; set => Set(ref m_ColorRight, value); }

    /// <summary>Shows when the graphic next changes.</summary>
    public bool IsHorizontal
    {
        set
        {
            m_IsHorizontal = value;
            ChooseCorners();
        }
    }

    public static Color MulColor(Color a, Color b) => ColorBytes.Multiply(a, b);
    public Color GetColorLeft(Color baseColor) => m_MulColorLeft ? MulColor(baseColor, m_ColorLeft) : m_ColorLeft;
    public Color GetColorRight(Color baseColor) => m_MulColorRight ? MulColor(baseColor, m_ColorRight) : m_ColorRight;

    protected override void Awake()
    {
        m_HasImage = Get<Image>() != null;
        m_HasText = Get<Text>() != null;
        ChooseCorners();
    }

    protected override void Modify(QuadMesh mesh)
    {
        var corners = mesh.Corners;
        for (var i = 0; i < corners.Length; i++)
        {
            var isSelected = m_Vertex12 ? i % 4 is 2 or 3 : i % 4 is 1 or 2;
            ref var corner = ref corners[i];
            corner.Color = isSelected != m_Reverse ? GetColorLeft(corner.Color) : GetColorRight(corner.Color);
        }
    }

    void ChooseCorners()
    {
        if (m_HasImage)
            (m_Reverse, m_Vertex12) = (false, m_IsHorizontal);
        else if (m_HasText)
            (m_Reverse, m_Vertex12) = (true, !m_IsHorizontal);
    }

    void Set(ref Color field, Color value)
    {
        if (field == value)
            return;
        field = value;
        Changed();
    }
}
