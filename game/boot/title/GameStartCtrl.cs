/*
 * Shows the person on the title, fades the logo and writes version and player id. Init chooses
 * whose picture to show and prepares the logo's colour, so it has to run before LoadCharaImage and
 * before the animation's callbacks have an effect. LoadCharaImage then loads that person in two
 * stages and falls back to the default picture. The logo's fades are started by the callbacks
 * through Fade and moved on by Update.
 */
using System.Globalization;

namespace Tomoshibi;

/// <summary>The title's picture: a person, the logo that lights up, the version and the player's id.</summary>
public sealed class GameStartCtrl : Component
{
    /// <summary>
    /// The version stands at the top when alone and moves 30 units down when the id takes that
    /// place.
    /// </summary>
    static readonly Vector2 TEXT_POSITION_TOP = new(10f, -10f);
    static readonly Vector2 TEXT_POSITION_BOTTOM = new(10f, -40f);
    static readonly Vector2 m_CanvasDefultSize = new(Window.CanvasWidth, Window.CanvasHeight);
    static readonly Vector2 centre = new(0.5f), bottom = new(0.5f, 0f);
    const float m_DefultZoom = 0.8f;
    const float LogoFadeTime = 1f;

    [Wired] Sprite? m_SpriteDefaultChara;
    [Wired] Image m_ImageChara = null!;
    [Wired] Text m_TextVersion = null!;
    [Wired] Text m_UserId = null!;
    [Wired] Node m_TitleLogo = null!;
    /// <summary>What moves in the default picture.</summary>
    [Wired] Node m_DefaultChara = null!;

    Animator m_Animator = null!;
    /// <summary>
    /// Null before Init and after OnDestroy; Update and Fade do nothing then.
    /// </summary>
    BattleEventObjectColor? m_BattleEventObjectColor;
    Action? m_CallbackPlayLogoVoice;
    /// <summary>
    /// Empty stands for the default picture. It is also emptied when the chosen person's image
    /// can't be loaded.
    /// </summary>
    string m_LoadCharaId = "";
    float m_FadeTime;
    bool m_IsLogoFade;

    protected override void Awake() => m_Animator = Get<Animator>()!;

    protected override void Update()
    {
        if (m_BattleEventObjectColor is null || !m_IsLogoFade)
            return;
        m_FadeTime += Clock.UnscaledDelta;
        // The colour gets the frame's time before the end is checked, so the last part isn't lost:
        // at 0.98 seconds a frame of 0.05 is still passed on, then the time is set to 1 and the
        // fade stops.
        m_BattleEventObjectColor.UpdateManual(Clock.UnscaledDelta);
        if (m_FadeTime < LogoFadeTime)
            return;
        m_FadeTime = LogoFadeTime;
        m_IsLogoFade = false;
    }

    protected override void OnDestroy()
    {
        m_ImageChara.Sprite = m_SpriteDefaultChara = null;
        m_BattleEventObjectColor = null;
    }

    public void Init(Action callbackPlayLogoVoice)
    {
        m_CallbackPlayLogoVoice = callbackPlayLogoVoice;
        UpdateUserIdAndVersion();
        m_LoadCharaId = ChooseChara();
        m_BattleEventObjectColor = new();
        m_BattleEventObjectColor.Init(m_TitleLogo);
    }

    public void UpdateUserIdAndVersion()
    {
        m_TextVersion.Node.AnchoredPosition = m_UserId.Node.AnchoredPosition = TEXT_POSITION_TOP;
        m_TextVersion.Value = MessageDialog.Text("TITLE_APP_VERSION_FORMAT", SVO.APP_VERSION);
        m_UserId.Value = "";
        // A stored 123456789 is filled up to 000123456789 and shown as 000,123,456,789. Text that
        // is no number, such as an empty one, leaves the id blank and the version at the top.
        if (FormatUserId(PlayerPrefsEx.GetString(OutGameConst.keySaveUserId, "")) is not { } id)
            return;
        m_UserId.Value = MessageDialog.Text("TITLE_USER_ID_FORMAT", id);
        m_TextVersion.Node.AnchoredPosition = TEXT_POSITION_BOTTOM;
    }

    /// <summary>Twelve digits in groups of three; null when the text is no number.</summary>
    public static string? FormatUserId(string stored) =>
        long.TryParse(stored, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id)
            ? id.ToString("D12", CultureInfo.InvariantCulture).Insert(3, ",").Insert(7, ",").Insert(11, ",")
            : null;

    /// <summary>The person of a running title event, else somebody of the player's whose voice is here. Empty for the default picture.</summary>
    static string ChooseChara()
    {
        var now = TimeUtil.GetNowDateTimeForSv();
        // The first running event in the list decides, with both its start and its end included.
        // If it names no person, later events aren't looked at and the choice falls to the
        // player's own characters.
        foreach (var shown in SVO.common_defines.title_event_list)
            if (Local(shown.start_time) <= now && Local(shown.end_time) >= now)
            {
                if (!shown.chara_id.IsNullOrNullStringOrEmpty())
                    return shown.chara_id;
                break;
            }

        var ids = CharaProxy.LoadUserCharacterCostumeIds();
        // Plain character ids serve only when the player has no costume ids.
        if (ids.Count == 0)
            ids = CharaProxy.LoadUserCharaIds();
        var speaking = ids.Where(SA.m_Adx2Manager.IsExistOutgameVoice).ToList();
        return speaking.Count == 0 ? "" : speaking[Dice.Range(0, speaking.Count)];

        // Event times are stored as Unix time and brought into the game's zone, to be compared
        // with the server's present time.
        static DateTime Local(long unixTime) => TimeZoneInfo.ConvertTimeFromUtc(TimeUtil.UnixTimeToDateTime(unixTime), Clock.Zone);
    }

    /// <summary>Reports whether a person's own picture is shown; the default picture reports nothing when nobody was chosen.</summary>
    public void LoadCharaImage(Action<bool> callback)
    {
        // Hidden while loading, so IsLoadedChara stays false until some picture is ready.
        m_ImageChara.Node.Active = false;
        if (m_LoadCharaId.Length == 0)
        {
            ShowDefault();
            return;
        }

        ResourceUtil.LoadCharaBustupImageDirectly(m_LoadCharaId, texture =>
        {
            // The answer may come after the title has gone; then nothing is shown and the callback
            // isn't called.
            if (this == null)
                return;
            if (texture is null)
            {
                // Forgets the person, so that GetLoadedCharaId doesn't name somebody who isn't in
                // the picture.
                m_LoadCharaId = "";
                ShowDefault();
                callback(false);
                return;
            }

            // The first image is kept as a reserve: without an illustration it is shown as a
            // still, otherwise the person is placed in the moving default picture. Both count as
            // the person's own picture and report true.
            ResourceUtil.LoadIllustrationDirectly(m_LoadCharaId, person =>
            {
                if (this == null)
                    return;
                if (person is null)
                {
                    ShowStill(texture);
                }
                else
                {
                    m_DefaultChara.Get<TitlePersonCtrl>()!.Invite(person);
                    ShowDefault();
                }
                callback(true);
            });
        });
    }

    void ShowStill(Texture texture)
    {
        // A window narrower than the canvas enlarges the person, a wider one never shrinks them.
        // With half the canvas's aspect ratio the zoom is 0.8 / 0.5 = 1.6 and the height below
        // 720; with twice the ratio, 0.4 is raised to 0.8 and the height is 360.
        var zoom = Math.Max(m_DefultZoom * (m_CanvasDefultSize.X / m_CanvasDefultSize.Y) / (Window.Size.X / Window.Size.Y), m_DefultZoom);
        m_DefaultChara.Active = false;
        m_ImageChara.Sprite = new(texture, pivot: Vector2.Zero);
        m_ImageChara.Node.AnchorMin = m_ImageChara.Node.AnchorMax = bottom;
        m_ImageChara.Node.AnchoredPosition = new(90f, zoom * 450f);
        m_ImageChara.Node.LocalScale = new(zoom, zoom, 1f);
        m_ImageChara.SetNativeSize();
        m_ImageChara.Node.Active = true;
    }

    /// <summary>
    /// Restores sprite, size and position only; anchors, scale and visibility are left to
    /// ShowDefault.
    /// </summary>
    public void SetDefaultCharaImage()
    {
        m_ImageChara.Node.AnchoredPosition = Vector2.Zero;
        m_ImageChara.Sprite = m_SpriteDefaultChara;
        m_ImageChara.SetNativeSize();
    }

    void ShowDefault()
    {
        SetDefaultCharaImage();
        // Anchors and scale must be put back because ShowStill may have moved them to the bottom
        // edge.
        m_ImageChara.Node.AnchorMin = m_ImageChara.Node.AnchorMax = centre;
        m_ImageChara.Node.AnchoredPosition = Vector2.Zero;
        m_ImageChara.Node.LocalScale = Vector3.One;
        m_DefaultChara.Active = m_ImageChara.Node.Active = true;
    }

    public string GetLoadedCharaId() => m_LoadCharaId;
    /// <summary>
    /// Also true for the default picture; whether a person was chosen shows in GetLoadedCharaId.
    /// </summary>
    public bool IsLoadedChara() => m_ImageChara.Node.Active;

    public void OpenRq()
    {
        if (IsClose())
            m_Animator.SetTrigger("Open");
    }

    public void CloseRq()
    {
        if (IsOpen())
            m_Animator.SetTrigger("Close");
    }

    public bool IsOpen() => m_Animator.RestsIn("OpenLoop");
    public bool IsClose() => m_Animator.RestsIn("CloseLoop");

    // Called by the machine of the title.

    public void OnCallbackShowTitleLogo()
    {
        // Before Init there is no voice to play, and the logo's start is left out with it.
        if (m_CallbackPlayLogoVoice is null)
            return;
        m_CallbackPlayLogoVoice();
        m_TitleLogo.GetInChildren<Animator>()!.Play("eff_logo_start");
        OnCallbackFadeInLogo();
    }

    public void OnCallbackFadeInLogo() => Fade(() => m_BattleEventObjectColor!.ColorToUpdate(Color.White, LogoFadeTime, 1f), true);
    public void OnCallbackFadeInSet() => Fade(() => m_BattleEventObjectColor!.Set(Color.White.WithAlpha(0f)), false);
    public void OnCallbackFadeOutSet() => Fade(() => m_BattleEventObjectColor!.Set(Color.White), false);
    public void OnCallbackFadeOutLogo() => Fade(() => m_BattleEventObjectColor!.ColorToUpdate(Color.White.WithAlpha(0f), 0f, 1f), true);

    /// <summary>
    /// Checks the colour object first, which is why the changes passed in can use it without a
    /// check. A running change is carried on by Update for up to LogoFadeTime; a plain Set takes
    /// effect at once and also ends a fade still under way.
    /// </summary>
    void Fade(Action change, bool isRunning)
    {
        if (m_BattleEventObjectColor is null)
            return;
        change();
        m_IsLogoFade = isRunning;
        m_FadeTime = 0f;
    }
}
