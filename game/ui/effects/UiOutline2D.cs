namespace Tomoshibi;

/// <summary>
/// An outline made of copies of the graphic under itself: 13 times the mesh at radius 2, 49 times at 4. Stands after a gradient on the same object,
/// which else would colour the outline too.
/// </summary>
public sealed class UiOutline2D : MeshEffect
{
    [Wired(Optional = true)] Color color = Color.FromBytes(255, 0, 0);
    [Wired(Optional = true)] float radius = 4f;
    /// <summary>Fades the outline faster than the groups around it fade the graphic, so that it doesn't shine through.</summary>
    [Wired(Optional = true)] bool rewriteAlpha = true;
    CanvasGroup[] m_CanvasGroup = [];

    public Color Color
    {
        get => color;
        set
        {
            if (color == value)
                return;
            color = value;
            Changed();
        }
    }

    /// <summary>Shows when the graphic next changes.</summary>
    public void SetRadius(float a_radius) => radius = a_radius;

    public static float Lerp(float r, float pS, float pE) => pS + (pE - pS) * r * r;

    protected override void Start() => FindGroups();

    /// <summary>What leaves a page that has faded is seen again.</summary>
    protected override void OnParentChanged()
    {
        FindGroups();
        OnCanvasGroupChanged();
    }

    protected override void OnCanvasGroupChanged()
    {
        if (!rewriteAlpha)
            return;
        var alpha = 1f;
        foreach (var group in m_CanvasGroup)
        {
            alpha = group.IgnoresParentGroups ? group.Alpha : alpha * group.Alpha;
            if (group.IgnoresParentGroups)
                break;
        }
        Color = color.WithAlpha((int)Lerp(alpha, 0f, 255f) / 255f);
    }

    protected override void Modify(QuadMesh mesh)
    {
        var own = mesh.Vertices.Count;
        ModifyMesh(mesh.Vertices);
        OutlineCopies.Join(mesh, own / 4);
    }

    public void ModifyMesh(List<Vertex> verts) => OutlineCopies.Add(verts, radius, (_, own) => color.WithAlpha(ColorBytes.Multiply(color.A, own.A)));

    void FindGroups() => m_CanvasGroup = this.GroupsAround();
}
