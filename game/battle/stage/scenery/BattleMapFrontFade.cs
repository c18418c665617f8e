/*
 * Fades a foreground picture by two things at once. Update casts from the camera to the player and
 * moves the alpha towards m_FadeOutAlpha while the collider is in between, and back to full when
 * it is not. The player's depth in the move area then blends between this picture and
 * m_CrossFadeTarget. Both take their colour from the field, and their materials are fetched on
 * first use and kept.
 */
namespace Tomoshibi;

/// <summary>
/// Something in the foreground: it lets the player be seen who stands behind it,
/// and gives way to another picture of itself as he walks deeper into the place.
/// </summary>
public sealed class BattleMapFrontFade : Component
{
    public enum MODE { IN, OUT }

    [Wired(Optional = true)] Renderer? m_CrossFadeTarget;
    [Wired(Optional = true)] float m_FadeTime = 0.2f, m_FadeOutAlpha = 0.2f;
    Collider m_Collider = null!;
    Material? m_Material, m_MaterialCrossFadeTarget;
    Color m_CurrentColor = new(0f, 0f, 0f, 0f);
    MODE m_Mode;
    float m_ModeTime;

    public Renderer? CrossFadeTarget => m_CrossFadeTarget;
    /// <summary>Asked for before it has started, by whoever turns the field grey.</summary>
    public Material? Material => m_Material ??= OwnMaterialOf(Get<Renderer>());
    public Material? MaterialCrossFadeTarget => m_MaterialCrossFadeTarget ??= OwnMaterialOf(m_CrossFadeTarget);
    public Color CurrentColor => m_CurrentColor;

    protected override void Start() => m_Collider = Get<Collider>()!;

    static Material? OwnMaterialOf(Renderer? picture)
    {
        if (picture == null)
            return null;
        var own = picture.OwnMaterial;
        CheckShader(own);
        return own;
    }

    /// <summary>
    /// Only a material with the old front fade shader is changed, and only if the battle has a
    /// newer one ready.
    /// </summary>
    public static void CheckShader(Material material)
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle != null && battle.ShaderManager != null && material.Shader == battle.ShaderManager.FrontFadeShaderOld
            && battle.ShaderManager.FrontFadeShader is { } current)
            material.Shader = current;
    }

    protected override void Update()
    {
        var battle = SQ_BattleCtrl.Instance;
        if (battle == null || battle.Map == null || battle.Map.FieldParam == null || battle.Player == null)
            return;
        var player = battle.Player.Node.Position;
        var area = battle.Map.MoveArea;
        // 1 near the front and 0 near the back, with a margin of one unit at both ends: in an area
        // from 0 with height 10, Z 1 gives 1, Z 5 gives 0.5 and Z 9 gives 0.
        var front = Math.Clamp(1f - (player.Z - area.Y - 1f) / (area.Height - 2f), 0f, 1f);

        var eye = battle.BattleCamera.TargetCamera.Node.Position;
        // A hit farther away than the player lies behind him and hides nothing.
        m_Mode = m_Collider.Hit(eye, player - eye) is { } hit && hit <= Vector3.Distance(eye, player) ? MODE.OUT : MODE.IN;
        // Runs up and down between 0 and m_FadeTime, so a change of mode halfway goes on from the
        // present alpha without a jump.
        m_ModeTime = Math.Clamp(m_ModeTime + (m_Mode == MODE.OUT ? -battle.GameDeltTime : battle.GameDeltTime), 0f, m_FadeTime);
        // With the default values a time of 0.1 gives 0.2 + 0.1 * 0.8 / 0.2 = 0.6. The first case
        // also keeps a fade time of 0 from being divided by.
        var alpha = m_ModeTime >= m_FadeTime ? 1f : m_FadeOutAlpha + m_ModeTime * (1f - m_FadeOutAlpha) / m_FadeTime;

        var field = battle.Map.FieldParam.ColorObj!.Current;
        // Each picture is full over its own half, and both are full at 0.5, so no gap shows: at
        // front 0.25 this one has half its alpha and the other all of it.
        m_CurrentColor = field.WithAlpha(alpha * Math.Min(2f * front, 1f));
        if (Material is { } own)
            own.Color = m_CurrentColor;
        if (MaterialCrossFadeTarget is { } other)
            other.Color = field.WithAlpha(alpha * Math.Min(2f - 2f * front, 1f));
    }
}
