/*
 * Dresses the stage of an event's draw. SetFieldTexture puts four textures on the stage's
 * materials, and SetModelTexture then lays those materials on the seven models through
 * GachaField.Cover. Awake must have run before that, because it swaps the wired materials for the
 * copies that are to be changed.
 */
using static Tomoshibi.GachaField;

namespace Tomoshibi;

/// <summary>The stage on which an event's draw plays.</summary>
public sealed class GachaEventField : Component
{
    [Wired] Material m_Bg_1_Mat = null!, m_Bg_6_Mat = null!, m_Texture_01_Mat = null!, m_Tourou_Texture_Mat = null!;
    [Wired] MeshRenderer m_Bg_Sort_Model = null!, m_Eda_Model = null!, m_Ground_Petal_Model = null!, m_Light_Model = null!,
        m_PolySurface_Model = null!, m_Sakura_MeshPart0_Model = null!, m_Sakura_MeshPart1_Model = null!;

    /// <summary>
    /// Without these copies, a new texture would show on whatever else uses the wired materials.
    /// </summary>
    protected override void Awake() =>
        (m_Bg_1_Mat, m_Bg_6_Mat, m_Texture_01_Mat, m_Tourou_Texture_Mat) = (new(m_Bg_1_Mat), new(m_Bg_6_Mat), new(m_Texture_01_Mat), new(m_Tourou_Texture_Mat));

    public void SetFieldTexture(Texture? bg1, Texture? bg6, Texture? texture_01, Texture? tourou_texture)
    {
        m_Bg_1_Mat.MainTexture = bg1;
        m_Bg_6_Mat.MainTexture = bg6;
        m_Texture_01_Mat.MainTexture = texture_01;
        m_Tourou_Texture_Mat.MainTexture = tourou_texture;
        SetModelTexture();
    }

    void SetModelTexture()
    {
        Cover(m_Bg_Sort_Model, m_Bg_1_Mat);
        Cover(m_Eda_Model, m_Texture_01_Mat);
        Cover(m_Ground_Petal_Model, m_Bg_6_Mat);
        Cover(m_Light_Model, m_Tourou_Texture_Mat);
        // These three share one material with m_Eda_Model, so texture_01 changes four models
        // together.
        foreach (var model in (MeshRenderer[])[m_PolySurface_Model, m_Sakura_MeshPart0_Model, m_Sakura_MeshPart1_Model])
            Cover(model, m_Texture_01_Mat);
    }
}
