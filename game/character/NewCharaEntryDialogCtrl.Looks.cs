/*
 * Dresses the entry dialog: background, rarity and entry type marks, the person's picture, and the
 * timed fade of backdrop and particles. SetRarety and SetEntryType write to the same background
 * and panels, so the rarity has to come first and an awakening then overrides it. A fade is set up
 * by SetBGFade and carried on by repeated calls of ChangeBGFadeColor, which share the elapsed time
 * and the start and target colours.
 */
namespace Tomoshibi;

public sealed partial class NewCharaEntryDialogCtrl
{
    static readonly Color BG_BLACK_COLOR = Color.FromBytes(0, 0, 0, 200), BG_CLEAR_COLOR = Color.FromBytes(0, 0, 0, 0);
    static readonly Color PARTICLE_DISABLE_COLOR = Color.FromBytes(255, 255, 255, 0);
    static readonly Color RARITY_BASE_SR_COLOR = Color.FromBytes(166, 165, 165, 178), RARITY_BASE_UR_COLOR = Color.FromBytes(196, 152, 78, 178);
    const float m_ChangeColorTime = 0.45f;
    /// <summary>The narrowest screen that the background fills.</summary>
    const float BackgroundAspect = 1024f / 576f;

    [Wired] Image m_CharaImage = null!;
    [Wired] Node m_SRUI = null!;
    [Wired] Node m_URUI = null!;
    [Wired] Node m_AwakeUI = null!;
    [Wired] ParticleSystem[] m_Particles = [];
    [Wired] Node m_SlashImageTransform = null!;
    /// <summary>For anybody, SR and UR.</summary>
    [Wired] Sprite[] m_BGSprites = [];
    [Wired] Sprite m_AwakeBgSprite = null!;
    [Wired] Image m_Fade = null!;
    [Wired] Image m_BG = null!;
    [Wired] Image[] m_EntryTypeImages = [];
    [Wired] Sprite[] m_EntryTypeSprites = [];
    [Wired] Image m_RarityIcon = null!;
    [Wired] Image m_RarityBase = null!;
    [Wired] Sprite[] m_RarityIconSprites = [];
    [Wired] Node m_NewCharaEntryNameTextPrefab = null!;
    [Wired] Node m_NametextParent = null!;
    readonly List<Node> m_CharaNameContentList = [];
    Action? m_OnFinishAnim;
    bool m_BGFadeRq;
    float m_ElapsedTime;
    Color m_StartBGColor, m_TargetBGColor, m_StartParticleColor = PARTICLE_DISABLE_COLOR, m_TargetParticleColor = Color.White;

    public override void AllDestroyGameObjectAndCtrl()
    {
        ClearPictures();
        SA.m_SoundManagerCtrl.UnloadByCategory(Adx2Const.CATEGORY.VOICE);
    }

    void SetRarety(int rarity)
    {
        // Rarities other than SR and UR fall to NON. The result indexes both sprite arrays, so
        // their order must follow Rarity.
        var rank = rarity switch { (int)RarityType.SR => Rarity.SR, (int)RarityType.UR => Rarity.UR, _ => Rarity.NON };
        m_BG.Sprite = m_BGSprites[(int)rank];
        m_SRUI.Active = rank == Rarity.SR;
        m_URUI.Active = rank == Rarity.UR;
        m_AwakeUI.Active = false;
        m_RarityIcon.Sprite = m_RarityIconSprites[(int)rank];
        m_RarityBase.Color = rank switch { Rarity.SR => RARITY_BASE_SR_COLOR, Rarity.UR => RARITY_BASE_UR_COLOR, _ => Color.White };
    }

    void SetEntryType(EntryType type)
    {
        if (type == EntryType.AWAKE)
        {
            m_BG.Sprite = m_AwakeBgSprite;
            m_SRUI.Active = m_URUI.Active = false;
            m_AwakeUI.Active = true;
        }
        foreach (var label in m_EntryTypeImages)
            label.Sprite = m_EntryTypeSprites[type == EntryType.AWAKE ? 1 : 0];
    }

    void ShowPicture(Texture? picture)
    {
        m_CharaImage.Enabled = picture is not null;
        if (picture is not null)
            m_CharaImage.Sprite = OutGameUtility.GetSpriteFromTexture(picture);
    }

    void ClearPictures()
    {
        // The images let go of their sprites before the collection, which could not free what they
        // still hold.
        m_CharaImage.Sprite = m_BG.Sprite = null;
        m_CharaImage.Enabled = false;
        MemUtil.CollectAsset();
    }

    /// <summary>The background stays whole where the screen is narrower than it.</summary>
    void FitBackground()
    {
        // Negative when the screen is too narrow: 1024 by 768 needs a width of about 1365, so
        // roughly -341 is missing.
        var missing = Window.Width - Window.Height * BackgroundAspect;
        if (missing < 0f)
        {
            // Half the lack goes to each side, here about 171 outwards, which keeps the picture
            // centred. Offsets are set, not added to, so a second call changes nothing.
            m_BG.Node.OffsetMin = m_BG.Node.OffsetMin with { X = missing / 2f };
            m_BG.Node.OffsetMax = m_BG.Node.OffsetMax with { X = -missing / 2f };
        }
        if (SVO.IsIphoneX())
            m_BG.Node.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
    }

    void SetBGFade(bool isFadeIn)
    {
        m_StartBGColor = m_Fade.Color;
        m_TargetBGColor = isFadeIn ? BG_BLACK_COLOR : BG_CLEAR_COLOR;
        m_ElapsedTime = 0f;
        // Drops the callback of an earlier fade; a new one must be assigned after this call.
        m_OnFinishAnim = null;
        m_BGFadeRq = true;
    }

    void ChangeBGFadeColor()
    {
        m_ElapsedTime += Clock.Delta;
        // Capped at 1 so that a long frame ends exactly on the target; 0.225 seconds give one
        // half.
        var part = Math.Min(m_ElapsedTime / m_ChangeColorTime, 1f);
        m_Fade.Color = Color.Lerp(m_StartBGColor, m_TargetBGColor, part);
        ColorParticles(Color.Lerp(m_StartParticleColor, m_TargetParticleColor, part));
        if (part < 1f)
            return;
        // Cleared before the callback, which may itself request the next fade.
        m_BGFadeRq = false;
        m_OnFinishAnim?.Invoke();
    }

    /// <summary>
    /// The first system's colour serves as the start for all, since ColorParticles paints them
    /// alike; the array must not be empty.
    /// </summary>
    void FadeParticlesTo(Color target) => (m_StartParticleColor, m_TargetParticleColor) = (m_Particles[0].Color, target);

    void ColorParticles(Color color)
    {
        foreach (var particles in m_Particles)
            particles.Color = color;
    }
}
