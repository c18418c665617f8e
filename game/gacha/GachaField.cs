/*
 * Dresses the stage of a draw with coins. Awake makes the stage's own materials, SetFieldTexture
 * gives them their textures and picks the leaves, and SetModelTexture lays them on the models.
 * Cover does the replacing and also serves GachaEventField.
 */
namespace Tomoshibi;

/// <summary>The stage on which a draw with coins plays.</summary>
public sealed class GachaField : Component
{
    [Wired] Material m_Background_Mat = null!, m_Eda_Mat = null!, m_Mt_Ground_Petal_Mat = null!,
        m_Mt_Light_Mat = null!, m_Mt_SAKURA_Mat = null!, m_Leaf_Mat = null!, m_Shadow_Mat = null!;
    [Wired] MeshRenderer m_Bg_Sort_Model = null!, m_Ground_Petal_Model = null!, m_Light_Model = null!, m_PolySurface_Model = null!;
    [Wired(Optional = true)] Node? m_TreeModelParent;

    /// <summary>The stage colours its own copies.</summary>
    protected override void Awake() => (m_Background_Mat, m_Eda_Mat, m_Mt_Ground_Petal_Mat, m_Mt_Light_Mat, m_Mt_SAKURA_Mat, m_Leaf_Mat, m_Shadow_Mat) =
        (new(m_Background_Mat), new(m_Eda_Mat), new(m_Mt_Ground_Petal_Mat), new(m_Mt_Light_Mat), new(m_Mt_SAKURA_Mat), new(m_Leaf_Mat), new(m_Shadow_Mat));

    public void SetFieldTexture(RenditionFieldType fieldType, Texture? background,
        Texture? eda, Texture? mt_Ground_Petal, Texture? mt_Light, Texture? mt_SAKURA)
    {
        m_Background_Mat.MainTexture = background;
        m_Eda_Mat.MainTexture = eda;
        m_Mt_Ground_Petal_Mat.MainTexture = mt_Ground_Petal;
        m_Mt_Light_Mat.MainTexture = mt_Light;
        m_Shadow_Mat.MainTexture = mt_SAKURA;
        // GOLD puts the sakura material on the trees, and any other field type the leaf material.
        SetModelTexture(fieldType == RenditionFieldType.GOLD ? m_Mt_SAKURA_Mat : m_Leaf_Mat);
    }

    void SetModelTexture(Material leaf)
    {
        Cover(m_Bg_Sort_Model, m_Background_Mat);
        Cover(m_Ground_Petal_Model, m_Mt_Ground_Petal_Mat);
        Cover(m_Light_Model, m_Mt_Light_Mat);
        Cover(m_PolySurface_Model, m_Shadow_Mat);
        // The trees are an optional wire; without them the rest of the stage is already covered by
        // now.
        if (m_TreeModelParent == null)
            return;
        // Order matters here: m_Eda_Mat goes to a tree's slot 0 and the leaves to slot 1.
        foreach (var tree in m_TreeModelParent.GetAll<MeshRenderer>())
            Cover(tree, m_Eda_Mat, leaf);
    }

    /// <summary>Replaces the first materials of a model.</summary>
    internal static void Cover(MeshRenderer model, params Material[] materials)
    {
        // Removes no more than the model has, since RemoveRange throws past the end. Two new
        // materials on a model with three replace the first two and keep the third; on a model
        // with one, the list grows to two.
        model.Materials.RemoveRange(0, Math.Min(materials.Length, model.Materials.Count));
        model.Materials.InsertRange(0, materials);
    }
}
