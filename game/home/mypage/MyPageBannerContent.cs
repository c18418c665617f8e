/*
 * Shows one banner and reports a tap on it. Init copies the parameters and the picture, so the
 * carousel can fill the same item with another banner later. OnPointerDown starts a clock that
 * Update runs until OnPointerUp. OnPointerClick weighs that time and the sideways travel and hands
 * this object to the callback, which can read the banner through the getters.
 */
namespace Tomoshibi;

/// <summary>The picture of one banner. A short tap opens it; a swipe belongs to the carousel.</summary>
public sealed class MyPageBannerContent : Component, IPointerDown, IPointerUp, IPointerClick
{
    static readonly Color grey = new(0.5f, 0.5f, 0.5f);

    [Wired] Image m_Icon = null!;
    /// <summary>
    /// The least length of a press, in the unit of Clock.Delta; the default of 0 sets no lower
    /// limit.
    /// </summary>
    [Wired(Optional = true)] float m_PressTimeMin;
    /// <summary>A finger that travels further sideways, in canvas units, swipes.</summary>
    [Wired(Optional = true)] float m_PointerMoveMinX = 10f;

    float m_PressTime;
    bool m_Pressed;
    bool m_IsInteractive = true;
    Action<MyPageBannerContent>? m_OnClickCallback;
    string m_Id = "", m_MoveType = "", m_Url = "", m_QuestChapterID = "", m_QuestChapterType = "", m_GachaControlId = "";
    int m_No, m_Difficulty;

    public string GetID() => m_Id;
    public int GetNo() => m_No;
    public string GetMoveType() => m_MoveType;
    public string GetUrl() => m_Url;
    public string GetChapterID() => m_QuestChapterID;
    public string GetChapterType() => m_QuestChapterType;
    public int GetDifficulty() => m_Difficulty;
    public string GetGachaControlId() => m_GachaControlId;

    public void Init(MyPageBannerContentParam a_Param, Sprite? sprite)
    {
        (m_Id, m_No, m_MoveType, m_Url) = (a_Param.m_Id, a_Param.m_No, a_Param.m_MoveType, a_Param.m_Url);
        (m_QuestChapterID, m_QuestChapterType, m_Difficulty, m_GachaControlId) =
            (a_Param.m_QuestChapterID, a_Param.m_QuestChapterType, a_Param.m_Difficulty, a_Param.m_GachaControlId);
        m_Icon.Sprite = sprite;
        // Without a picture the icon is hidden rather than drawn empty.
        m_Icon.Node.Active = sprite is not null;
    }

    public void SetOnClickCallback(Action<MyPageBannerContent>? callback) => m_OnClickCallback = callback;

    public void SetInteractive(bool enabled)
    {
        m_IsInteractive = enabled;
        m_Icon.Color = enabled ? Color.White : grey;
    }

    public void OnPointerDown(PointerEvent pointer)
    {
        if (!m_IsInteractive)
            return;
        m_PressTime = 0f;
        m_Pressed = true;
    }

    /// <summary>
    /// Stops the clock but keeps the time, which OnPointerClick may still need.
    /// </summary>
    public void OnPointerUp(PointerEvent pointer) => m_Pressed = false;

    /// <summary>A release alone is no tap: the carousel causes one when it takes a drag over.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        // Travel counts the same to the left and to the right, and the limit itself still passes:
        // with a limit of 10, a travel of -10 is a tap and one of 11 is not.
        if (m_IsInteractive && m_PressTime >= m_PressTimeMin && MathF.Abs(pointer.Travel.X) <= m_PointerMoveMinX)
            m_OnClickCallback?.Invoke(this);
    }

    protected override void Update()
    {
        if (m_Pressed)
            m_PressTime += Clock.Delta;
    }

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_Icon);
}
