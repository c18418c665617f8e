/*
 * Holds the scenery of a stage and changes its colour, shader and speed as one. Init gathers the
 * renderers, skeletons and particles once, and colours and speeds reach only what it found. Colour
 * requests go to m_ColorObj, which gets SetColor as its target and is moved on by UpdateManual.
 * The lasting default colour lies in the map's DefaultColorStack, so SetDefault and ResetDefault
 * change the stack first and then fade to whatever is current there.
 */
namespace Tomoshibi;

/// <summary>The place of a stage, behind and under everybody. Its colour rests on what the actors wish last.</summary>
public class BattleFieldParam : Component
{
    const float EventShift = 3f;

    [Wired(Optional = true)] protected Rect m_MoveArea = new(0f, 0f, 16f, 8f);
    [Wired(Optional = true)] protected Vector3[] m_StartPos = [];
    /// <summary>Each shows while the place has its level.</summary>
    [Wired(Optional = true)] protected Node[] m_ChangeParts = [];
    BattleEventObjectColor? m_ColorObj;
    readonly List<Material> m_ColorMaterials = [];
    List<SpriteRenderer> m_Pictures = [];
    BattleEventObjectShader? m_ShaderObj;
    List<Skeleton> m_Spines = [];
    List<ParticleSystem> m_Particle = [];
    float m_TimeScale = 1f;

    public Rect MoveArea => m_MoveArea;
    public Node[] ChangeParts => m_ChangeParts;
    public BattleEventObjectColor? ColorObj => m_ColorObj;
    public BattleEventObjectShader? ShaderObj => m_ShaderObj;
    public float TimeScale => m_TimeScale;

    static BattleMap Map => SQ_BattleCtrl.Instance!.Map;

    public virtual void Init()
    {
        m_Spines = Node.GetAll<Skeleton>();
        foreach (var mesh in Node.GetAll<MeshRenderer>())
            foreach (var material in mesh.OwnMaterials)
                if (!m_ColorMaterials.Contains(material))
                    m_ColorMaterials.Add(material);
        m_Pictures = Node.GetAll<SpriteRenderer>();
        // They take this colour by themselves.
        foreach (var fade in Node.GetAll<BattleMapFrontFade>())
            m_Pictures.RemoveAll(picture => picture.Node == fade.Node || picture == fade.CrossFadeTarget);
        m_Particle = Node.GetAll<ParticleSystem>();
        m_ColorObj = new();
        m_ColorObj.Init(SetColor);
        // A time of 0 takes on the current default without a visible fade.
        m_ColorObj.ColorToUpdate(Map.DefaultColorStack.Current, 0f, 1f);
    }

    /// <summary>Fades run on in slow motion and while the battle stands still.</summary>
    public void UpdateManual() => m_ColorObj?.UpdateManual(SQ_BattleCtrl.Instance!.GameDeltTimeNoScale);

    public void SetColor(Color val)
    {
        foreach (var material in m_ColorMaterials)
            material.Color = val;
        foreach (var picture in m_Pictures)
            picture.Color = val;
    }

    /// <summary>
    /// Before Init there is no colour object, and the request is dropped.
    /// </summary>
    public void Fade(Color col, float time) => m_ColorObj?.ColorToUpdate(col, time, 1f);
    public void FadeDefault(float time) => Fade(Map.DefaultColorStack.Current, time);

    public void SetDefault(BattleCharacterBase owner, Func<Color>? func, Color color, float time)
    {
        Map.DefaultColorStack.Add(owner, func, color);
        FadeDefault(time);
    }

    public void ResetDefault(BattleCharacterBase owner, float time)
    {
        Map.DefaultColorStack.Remove(owner);
        FadeDefault(time);
    }

    public void SetShader(SHADER_TYPE shaderType)
    {
        // Made on first use, so a place whose shader is never changed has no shader object.
        if (m_ShaderObj is null)
            (m_ShaderObj = new()).Init(Node);
        m_ShaderObj.SetShader(shaderType);
    }

    public void SetTimeScale(float timeScale)
    {
        // A negative scale becomes 0: -0.5 stops the animation instead of being handed on.
        // Skeletons and particles that have gone since Init are passed over.
        m_TimeScale = Math.Max(timeScale, 0f);
        foreach (var spine in m_Spines)
            if (spine != null)
                spine.Speed = m_TimeScale;
        foreach (var particles in m_Particle)
            if (particles != null)
                particles.Speed = m_TimeScale;
    }

    /// <summary>
    /// Positions given by the current stage win over those of the place. They are looked up on each
    /// call, so the answer can change with the stage.
    /// </summary>
    public Vector3[] GetStartPos() =>
        Map.BattleStageParam != null && Map.BattleStageParam.Get<BattleStageStartPosParam>() is { } stage ? stage.StartPos : m_StartPos;

    /// <summary>The ground gives way to the side.</summary>
    public virtual void RunEvent(BattleEffectData? data)
    {
        // Each event moves the place another 3 units towards negative X, so two events make 6. The
        // stage node is set to the same position, which keeps what hangs below it in line with the
        // scenery.
        Node.Position -= Vector3.UnitX * EventShift;
        if (Map.BattleStageParam != null)
            Map.BattleStageParam.Node.Position = Node.Position;
    }
}
