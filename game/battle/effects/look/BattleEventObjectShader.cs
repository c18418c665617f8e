/*
 * Keeps the materials of one object in groups, each material paired by index with the shader that
 * NORMAL gives back. Init fills the groups, either from given skeletons or by searching below a
 * node. SetShader then stores the type and hands it to the groups, which change their materials
 * through BattleShaderManager. Skeletons and particles announce new materials by MaterialsMade,
 * and their group puts the stored type on those as well.
 */
namespace Tomoshibi;

/// <summary>
/// Turns everything that belongs to one object grey and back: figures, scenery, particles.
/// Whoever stands below it as an actor or an effect of his own does it himself.
/// </summary>
public sealed class BattleEventObjectShader
{
    /// <summary>Materials that change together, each with the shader it came with.</summary>
    public sealed class MaterialList(BattleEventObjectShader parent)
    {
        internal readonly BattleEventObjectShader m_Parent = parent;
        internal Renderer? m_Renderer;
        internal readonly List<Material> m_Materials = [];
        internal readonly List<Shader> m_DefaultShaders = [];

        /// <summary>
        /// The shader worn at this moment is kept as the default, so a material should be added
        /// before it turns grey. A material that is already listed is skipped, which keeps both
        /// lists equally long.
        /// </summary>
        internal void Add(Material material)
        {
            if (m_Materials.Contains(material))
                return;
            m_Materials.Add(material);
            m_DefaultShaders.Add(material.Shader);
        }

        /// <summary>A figure has made its materials anew: they take the look of the old ones.</summary>
        public void ResetMaterial(IReadOnlyList<Material> materials)
        {
            // New materials take over by index and keep the old default shader of that place. With
            // two old and three new ones, the first two are replaced and the third is added with
            // its own shader.
            for (var i = 0; i < materials.Count; i++)
                if (i < m_Materials.Count)
                    m_Materials[i] = materials[i];
                else
                    Add(materials[i]);
            if (m_Parent.ShaderType != SHADER_TYPE.NORMAL)
                SetShader(m_Parent.ShaderType);
        }

        internal void SetShader(SHADER_TYPE type)
        {
            // A renderer is asked for its present materials; a group without one uses its own
            // list. The loop ends with the shorter list, so no material goes without its default
            // shader.
            var materials = m_Renderer != null ? m_Renderer.OwnMaterials : m_Materials;
            for (var i = 0; i < materials.Count && i < m_DefaultShaders.Count; i++)
                BattleShaderManager.SetMonoShader(materials[i], m_DefaultShaders[i], type);
        }
    }

    readonly List<MaterialList> m_MaterialList = [];

    public SHADER_TYPE ShaderType { get; private set; }
    public Node? Parent { get; private set; }

    public void Init(Skeleton? skeleton, Skeleton? skeleton2 = null)
    {
        AddSpine(skeleton);
        AddSpine(skeleton2);
    }

    /// <summary>
    /// The order matters: skeletons, front fades and particles mark their nodes as taken first, so
    /// that the last pass over meshes and sprites doesn't add them again. A skeleton of another
    /// actor is marked too, although it isn't added.
    /// </summary>
    public void Init(Node parent)
    {
        Parent = parent;
        var taken = new HashSet<Node>();
        foreach (var skeleton in parent.GetAll<Skeleton>(withInactive: true))
        {
            taken.Add(skeleton.Node);
            if (CheckMyChild(skeleton.Node))
                AddSpine(skeleton);
        }
        foreach (var fade in parent.GetAll<BattleMapFrontFade>(withInactive: true))
        {
            taken.Add(fade.Node);
            if (fade.CrossFadeTarget != null)
                taken.Add(fade.CrossFadeTarget.Node);
            AddFrontFade(fade);
        }
        foreach (var particles in parent.GetAll<ParticleSystem>(withInactive: true))
        {
            taken.Add(particles.Node);
            if (CheckMyChild(particles.Node))
                AddParticle(particles);
        }
        foreach (var picture in parent.GetAll<Renderer>(withInactive: true))
            if (picture is MeshRenderer or SpriteRenderer && !taken.Contains(picture.Node) && CheckMyChild(picture.Node))
                AddMesh(picture);
    }

    public void AddSpine(Skeleton? skeleton)
    {
        if (skeleton != null)
            AddMaker(skeleton);
    }

    /// <summary>One that makes its materials anew now and then has a group of its own.</summary>
    void AddMaker(BlendRenderer renderer)
    {
        var group = new MaterialList(this) { m_Renderer = renderer };
        foreach (var material in renderer.OwnMaterials)
            group.Add(material);
        // Subscribed after the first materials are in, so that later ones find a default shader at
        // their index.
        renderer.MaterialsMade += group.ResetMaterial;
        m_MaterialList.Add(group);
    }

    public void AddFrontFade(BattleMapFrontFade? fade)
    {
        if (fade == null)
            return;
        var group = new MaterialList(this);
        foreach (var material in (Material?[])[fade.Material, fade.MaterialCrossFadeTarget])
            if (material is not null)
                group.Add(material);
        m_MaterialList.Add(group);
    }

    public void AddParticle(ParticleSystem? particles)
    {
        if (particles != null)
            AddMaker(particles);
    }

    /// <summary>Places are made of sprites and of meshes.</summary>
    public void AddMesh(Renderer? picture)
    {
        if (picture != null)
            AddMaterials(picture.OwnMaterials);
    }

    public void AddMaterials(IEnumerable<Material>? materials)
    {
        if (materials is null)
            return;
        // Takes the first group without a renderer, which may be that of a front fade. They can
        // share it because each material has its own default shader beside it.
        var group = m_MaterialList.Find(static group => group.m_Renderer == null);
        if (group is null)
            m_MaterialList.Add(group = new(this));
        foreach (var material in materials)
            group.Add(material);
    }

    /// <summary>Nobody with a look of his own stands between it and <see cref="Parent"/>.</summary>
    public bool CheckMyChild(Node child)
    {
        // The child itself is checked, Parent is not. A skeleton under Parent and a plain node
        // passes; one under Parent and an actor fails. Without a Parent the walk goes up to the
        // root.
        for (var node = child; node != null && node != Parent; node = node.Parent)
            if (node.Get<BattleCharacterBase>() != null || node.Get<BattleEffectBase>() != null)
                return false;
        return true;
    }

    public void SetShader(SHADER_TYPE type)
    {
        // Stored before the groups change, since ResetMaterial reads it when new materials come.
        ShaderType = type;
        foreach (var group in m_MaterialList)
            group.SetShader(type);
    }
}
