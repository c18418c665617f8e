/*
 * Loads the home background and picks what of it is seen. Awake reads the saved choice between
 * depth and flat pictures, so it has to run before Init, which loads the day half, then the night
 * half, and only then sets isLoadedBackground. Flat pictures are faded and switched by the clock
 * in Update; the street in depth is switched when loading ends and when an event picture leaves.
 * LoadBackground and ReturnNormalBackground put the event picture up and take it down, and
 * isCharaEvent holds Update still in between.
 */
namespace Tomoshibi;

/// <summary>
/// The home background: a street in depth or flat pictures, both by day and by night, and one picture that covers them while somebody else greets.
/// </summary>
public sealed class MyPageBGCtrl : Component
{
    const float FADE_PER_SEC = 1f;
    const int Hiru = (int)MyPageTimespan.hiru, Yoru = (int)MyPageTimespan.yoru, CharaEvent = (int)MyPageTimespan.chara_event;

    [Wired] Image[] m_BackImage = new Image[3];
    [Wired(Optional = true)] Node? m_3DParent;

    Node? m_3DNoonBG, m_3DNightBG;
    CanvasGroup? m_CanvasGroup;
    readonly FadeSwitch fade = new(FADE_PER_SEC);
    Color m_Back02Color = Color.White;

    /// <summary>
    /// Falls back to false while an event picture loads. It turns true when both normal halves or
    /// that picture are in, or when the normal background returns.
    /// </summary>
    public bool isLoadedBackground { get; private set; }
    public bool isCharaEvent { get; private set; }
    public bool Is3DBackGround { get; private set; } = true;

    /// <summary>
    /// The first limit belongs to the day, the second already to the night. If they were 5:00 and
    /// 18:00, 5:00:00 would be noon and 18:00:00 night.
    /// </summary>
    public static bool IsNoon(DateTime time) => time.TimeOfDay >= OutGameConst.gozen1_ticks && time.TimeOfDay < OutGameConst.yoru1_ticks;
    public static bool IsNight(DateTime time) => !IsNoon(time);

    protected override void Awake()
    {
        isCharaEvent = false;
        foreach (var layer in m_BackImage)
            layer.Node.Active = false;
        // With nothing saved the value is 1, the background in depth.
        Is3DBackGround = Preferences.GetInt(OutGameConst.Background3dKey, 1) == 1;
        m_CanvasGroup = Get<CanvasGroup>();
    }

    protected override void Update()
    {
        if (isCharaEvent || Is3DBackGround)
            return;
        fade.Advance();
        if (m_CanvasGroup != null)
            m_CanvasGroup.Alpha = fade.Alpha;
        UpdateTimespan(TimeUtil.GetNowDateTimeForSv());
    }

    protected override void OnDestroy() => MemUtil.SafeDestroyImage(m_BackImage);

    public void Init(MyPageEmotePosCtrl emotePosCtrl, bool enableGyro)
    {
        if (Is3DBackGround)
            LoadDefult3DBackGround(emotePosCtrl, enableGyro);
        else
            LoadDefult2DBackGround();
    }

    /// <summary>For screens that know flat pictures only.</summary>
    public void Init2D()
    {
        // Replaces what Awake read from the preferences, so Update takes the flat path from now
        // on.
        Is3DBackGround = false;
        LoadDefult2DBackGround();
    }

    public void LoadBackground(string bg_id)
    {
        isLoadedBackground = false;
        // Set before the load begins, so Update stops fading and switching at once and not only
        // when the picture arrives.
        isCharaEvent = true;
        Load(bg_id, CharaEvent, () =>
        {
            // Both halves of the street are hidden by hand; flat pictures stay as they are beneath
            // the event picture.
            if (Is3DBackGround)
                Show3D(noon: false, night: false);
            m_BackImage[CharaEvent].Node.Active = true;
            isLoadedBackground = true;
        });
    }

    public void ReturnNormalBackground()
    {
        isLoadedBackground = true;
        isCharaEvent = false;
        m_BackImage[CharaEvent].Node.Active = false;
        if (Is3DBackGround)
            Show3DOfNow();
    }

    public void SetActive(bool enable)
    {
        if (m_3DParent != null)
            m_3DParent.Active = enable;
        Node.Active = enable;
    }

    public void OpenRq() => fade.OpenRq();
    public void CloseRq() => fade.CloseRq();
    public bool IsOpen() => fade.IsOpen;
    public bool IsClose() => fade.IsClose;

    void LoadDefult2DBackGround() =>
        Load(OutGameConst.mypageBackground_hiru, Hiru, () => Load(OutGameConst.mypageBackground_yoru, Yoru, () => isLoadedBackground = true));

    void Load(string bg_id, int layer, Action loaded) => ResourceUtil.LoadBackground(bg_id, sprite =>
    {
        // The picture can arrive after this component was destroyed. Its layers must not be
        // touched then, and no further load is started.
        if (this == null)
            return;
        m_BackImage[layer].Sprite = sprite;
        loaded();
    }, true);

    void LoadDefult3DBackGround(MyPageEmotePosCtrl emotePosCtrl, bool enableGyro) =>
        Load3D(OutGameConst.mypage3DBackground_hiru, noon =>
        {
            m_3DNoonBG = noon;
            Load3D(OutGameConst.mypage3DBackground_yoru, night =>
            {
                m_3DNightBG = night;
                isLoadedBackground = true;
                Show3DOfNow();
            }, emotePosCtrl, enableGyro);
        }, emotePosCtrl, enableGyro);

    void Load3D(string bg_id, Action<Node?> loaded, MyPageEmotePosCtrl emotePosCtrl, bool enableGyro) => ResourceUtil.Load3DBackground(bg_id, place =>
    {
        if (this == null || m_3DParent == null)
        {
            // A place that comes too late, or finds no parent, would be left in the scene with no
            // owner, so it is destroyed and the chain of loads ends.
            Destroy(place);
            return;
        }
        if (place != null)
        {
            place.SetParent(m_3DParent, keepWorldPlace: false);
            place.GetInChildren<CameraUtil3D>(withInactive: true)?.Init(emotePosCtrl, enableGyro);
        }
        // Called for a null place too, so the second load and isLoadedBackground still follow when
        // one half is missing.
        loaded(place);
    }, false);

    void Show3DOfNow()
    {
        var isNoon = IsNoon(TimeUtil.GetNowDateTimeForSv());
        Show3D(isNoon, !isNoon);
    }

    void Show3D(bool noon, bool night)
    {
        if (m_3DNoonBG != null)
            m_3DNoonBG.Active = noon;
        if (m_3DNightBG != null)
            m_3DNightBG.Active = night;
    }

    /// <summary>Night comes and goes within the first second of its hour.</summary>
    void UpdateTimespan(DateTime now)
    {
        var (day, night) = (m_BackImage[Hiru].Node, m_BackImage[Yoru].Node);
        // The share of the second that has gone by: 250 ms give 0.25, so the night picture stands
        // at 0.75 in the morning change and at 0.25 in the evening one.
        var passed = now.Millisecond / 1000f;
        if (IsSecondOf(OutGameConst.gozen1_ticks))
        {
            day.Active = night.Active = true;
            m_Back02Color.A = 1f - passed;
        }
        else if (IsSecondOf(OutGameConst.yoru1_ticks))
        {
            day.Active = night.Active = true;
            m_Back02Color.A = passed;
        }
        else
        {
            var isNight = IsNight(now);
            // A device that slept through the change of the evening has faded nothing in.
            if (isNight && !night.Active)
                m_Back02Color.A = 1f;
            (day.Active, night.Active) = (!isNight, isNight);
        }
        m_BackImage[Yoru].Color = m_Back02Color;

        // Takes only the hour from the limit and wants minute and second at zero, so the blend
        // fits limits that lie on a full hour.
        bool IsSecondOf(TimeSpan hour) => now.Hour == hour.Hours && now is { Minute: 0, Second: 0 };
    }
}
