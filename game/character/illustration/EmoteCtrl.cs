namespace Tomoshibi;

/// <summary>
/// Drives one layered illustration: loads it, plays the faces and gestures that the tables name, lets it speak and pushes its hair and cloth.
/// Whoever shows the person puts <see cref="GetEmoteTexture"/> on the screen, mostly through an <see cref="EmoteRenderImageCtrl"/>.
/// </summary>
public sealed partial class EmoteCtrl : Component
{
    const float FORCED_TIME_MAX = 0.5f;
    const float LOOP_ANIM_END_TIME = 3f;
    const float MouthOpenMost = 5f;
    const string TalkVariable = "face_talk";
    static readonly string[] loose = ["bust", "hair", "parts"];

    [Wired] IllustrationPlayer m_EmotePlayer = null!;
    [Wired(Optional = true)] Color m_Color = Color.White;

    string m_filename = "";
    bool m_isFileLoaded;
    Renderer? m_renderer;
    bool m_IsAnimate;
    bool m_IsTalking;
    float m_TalkMouseSize;
    float m_TalkSpan;
    float m_TalkingTime;
    bool m_IsMouseOpen;
    Vector2 m_OuterForce;
    bool m_IsForced;
    float m_ForcedTime;
    bool m_AnimationLoopRq;
    List<string> m_DiffAnimationLabels = [];
    int m_PlayDiffAnimIndex;
    float m_AnimateElapseTime;
    float m_DeafaultSpeed = 1f;
    bool m_IsSpecifiedFace;
    string m_SpecifiedFaceName = "";
    List<string>? m_SpecifiedAnimation;
    chara_anime_mast_VO m_Specfied_chara_anim_mast = new();
    bool m_CheckTrust = true;
    bool isNoChangeFace;
    /// <summary>The share of the full texture that the present placement is meant for.</summary>
    float placedFor = 1f;

    public string LastLoadedFileName => m_filename;
    public bool IsTalking => m_IsTalking;
    /// <summary>Place, turn and size of the player's object.</summary>
    public Node EmoteTransform => m_EmotePlayer.Node;

    /// <summary>Makes the driver ready for the character that is viewed now; what is loaded stays hidden until the next load.</summary>
    public void Init(bool a_InFrontUI)
    {
        Close();
        m_AnimationLoopRq = m_IsAnimate = m_isFileLoaded = false;
        m_OuterForce = Vector2.Zero;
        m_EmotePlayer.Speed = 1f;
        m_DeafaultSpeed = m_EmotePlayer.Speed;
        m_EmotePlayer.Color = m_Color;
        m_CheckTrust = true;
        m_EmotePlayer.BustScale = SVO.common_defines.apple_flag ? 0f : 1f;
        m_renderer = m_EmotePlayer;
        (m_renderer.SortingLayer, m_renderer.SortingOrder) = a_InFrontUI ? ("FrontUI", -10) : ("Default", -8);
        // A record of its own: the chosen face must not become the table's.
        m_Specfied_chara_anim_mast = new() { chara_id = SVO.on_view_chara.chara_id };
        m_EmotePlayer.RendersToTexture = true;
    }

    public void SetCheckTrust(bool checkTrust) => m_CheckTrust = checkTrust;

    public void SetStepUpdate(bool active, bool isDefaultAnimation)
    {
        m_EmotePlayer.StepUpdate = active;
        if (isDefaultAnimation)
            PlayDefaultAnimation();
    }

    /// <summary>Gives the texture the size that the player chose; the person keeps place and size in it.</summary>
    public void ChangeEmoteQuality()
    {
        var quality = (int)SVO.m_EmoteQualityState;
        m_EmotePlayer.TextureWidth = m_EmotePlayer.TextureHeight = OutGameConst.emoteQualitySizes[quality];
        m_EmotePlayer.MeshDivisionRatio = OutGameConst.emoteMeshDivisionRatio[quality];
        var share = OutGameConst.emoteQualitySizes[quality] / (float)OutGameConst.emoteQualitySizes[0];
        m_EmotePlayer.Coordinate *= share / placedFor;
        m_EmotePlayer.Scale *= share / placedFor;
        placedFor = share;
    }

    public void SetPosition(Vector2 position) => m_EmotePlayer.Coordinate = position;
    public void SetScale(float scale) => m_EmotePlayer.Scale = scale;

    public void SetColor(Color color) => m_EmotePlayer.Color = m_Color = color;

    public void Open() => m_EmotePlayer.Node.Active = true;
    public void Close() => m_EmotePlayer.Node.Active = false;

    public void ChangeSpeed(float speed) => m_EmotePlayer.Speed = speed;
    public void DefaultSpeed() => m_EmotePlayer.Speed = m_DeafaultSpeed;

    /// <summary>The texture that the person is drawn into; none before <see cref="Init"/>.</summary>
    public Texture? GetEmoteTexture() => m_renderer == null ? null : m_EmotePlayer.Picture;

    /// <summary>The texture that the person is drawn into, as long as the driver lives.</summary>
    internal Texture? Picture => m_EmotePlayer.Picture;

    public bool IsAnimEmotePlayer() => m_EmotePlayer.IsAnimating;

    protected override void Update()
    {
        if (!m_isFileLoaded)
            return;
        if (m_IsAnimate && !StepQueue())
            return;
        if (m_IsTalking)
            MoveMouth();
        if (!SVO.m_EmoteStepUpdate)
            m_EmotePlayer.Color = m_Color;
        if (m_IsForced)
            HoldForce();
    }

    protected override void OnDestroy()
    {
        if (m_EmotePlayer != null)
            m_EmotePlayer.DestroyData();
    }

    public void PlayTalkAnimation(float a_mouseSize, float a_talkSpan)
    {
        m_IsTalking = true;
        m_TalkSpan = a_talkSpan;
        m_TalkMouseSize = Math.Clamp(a_mouseSize, 0f, MouthOpenMost);
    }

    public void StopTalkAnimation()
    {
        m_EmotePlayer.SetVariable(TalkVariable, 0f);
        m_TalkMouseSize = m_TalkSpan = m_TalkingTime = 0f;
        m_IsMouseOpen = m_IsTalking = false;
    }

    void MoveMouth()
    {
        if (m_TalkingTime > m_TalkSpan)
        {
            m_EmotePlayer.SetVariable(TalkVariable, m_IsMouseOpen ? 0f : m_TalkMouseSize, m_TalkSpan, 1f);
            m_IsMouseOpen = !m_IsMouseOpen;
            m_TalkingTime = 0f;
        }
        m_TalkingTime += Clock.Delta;
    }

    /// <param name="frameCount">Seconds until the value is reached.</param>
    public void PlayerSetVariable(string label, float value, float frameCount, float easing) => m_EmotePlayer.SetVariable(label, value, frameCount, easing);

    /// <summary>One push that is let go after half a second; more pushes meanwhile are not felt. Zero lets go at once.</summary>
    public void SetOuterForce(Vector2 normalizeVec)
    {
        if (SVO.m_EmoteStepUpdate)
            return;
        m_OuterForce = normalizeVec;
        var isPush = normalizeVec != Vector2.Zero;
        if (m_IsForced && isPush)
            return;
        m_IsForced = isPush;
        SetOuterForceDirectly(m_OuterForce);
    }

    public void SetOuterForceDirectly(Vector2 vForce)
    {
        if (SVO.m_EmoteStepUpdate)
            return;
        foreach (var group in loose)
            m_EmotePlayer.SetOuterForce(group, vForce.X, vForce.Y);
    }

    void HoldForce()
    {
        if (m_ForcedTime >= FORCED_TIME_MAX)
        {
            SetOuterForce(Vector2.Zero);
            m_ForcedTime = 0f;
        }
        m_ForcedTime += Clock.FixedDelta;
    }
}
