using System.Diagnostics.CodeAnalysis;

namespace Tomoshibi;

/// <summary>
/// Lets a text flow in character by character. It also colours spans of the text and draws its outline, since both follow each character's opacity.
/// The owner sets spans and text, starts it, and polls <see cref="AnimationState"/> until <see cref="STATE_END"/>.
/// </summary>
public sealed partial class TextAlphaSendCtrl : MeshEffect
{
    public const int TEXT_VERTEX_CNT = 6;
    /// <summary>Characters that can be on their way at one time.</summary>
    public const int ANIM_TEXT_RANGE = 64;
    public const int STATE_OPEN_WAIT = 0, STATE_ANIMATE = 1, STATE_END = 2, STATE_END_LOOP = 3;

    int m_State;
    readonly List<TextColorParameter> m_ColorList = [];
    [Wired(Optional = true)] float m_PreTextAlphaBuffer = 0.2f;
    [Wired(Optional = true)] float m_FadeSec = 0.5f;
    [Wired(Optional = true)] Text? m_Text;
    [Wired(Optional = true)] Color m_OutlineColor = Color.FromBytes(255, 0, 0);
    [Wired(Optional = true)] float m_OutlineRadius = 4f;
    [Wired(Optional = true)] bool m_OutlineOn = true;
    int m_CurrentAnimTextCnt;
    /// <summary>One for each character of a longer text.</summary>
    float[] m_Alpha = new float[ANIM_TEXT_RANGE];
    CanvasGroup[] m_CanvasGroup = [];

    public int AnimationState => m_State;
    public int VisibleCharCnt => m_CurrentAnimTextCnt;
    /// <summary>The text waits to be started.</summary>
    public bool IsSetuped => m_Text != null && m_Text.Value.Length > 0 && m_State == STATE_OPEN_WAIT && Node.ActiveInScene;

    public Color Color
    {
        get => m_OutlineColor;
        set
        {
            m_OutlineColor = value;
            Changed();
        }
    }

    public void SetAlphaPower(float fadePerSec) => m_FadeSec = fadePerSec;
    public void SetPreTextAlphaBuffer(float buffer) => m_PreTextAlphaBuffer = buffer;
    public void SetColor(TextColorParameter textColor) => m_ColorList.Add(textColor);
    public static float Lerp(float r, float pS, float pE) => (pE - pS) * r * r + pS;

    public void SetText(string text)
    {
        if (FindText())
            m_Text.Value = text;
    }

    public void Initialize()
    {
        m_CurrentAnimTextCnt = 0;
        m_State = STATE_OPEN_WAIT;
        m_ColorList.Clear();
        Array.Clear(m_Alpha);
        Show(false);
    }

    public void StartSending()
    {
        m_State = STATE_ANIMATE;
        Show(true);
    }

    /// <summary>Shows everything at once.</summary>
    public void EndSending()
    {
        StartSending();
        MakeRoom();
        Array.Fill(m_Alpha, 1f);
    }

    protected override void OnEnable()
    {
        FindText();
        base.OnEnable();
    }

    protected override void Start() => FindGroups();
    protected override void OnParentChanged() => FindGroups();

    /// <summary>The copies of the outline take their character's opacity, so nothing has to be drawn anew.</summary>
    protected override void OnCanvasGroupChanged()
    {
        var alpha = 1f;
        foreach (var group in m_CanvasGroup)
            alpha *= group.Alpha;
        m_OutlineColor = m_OutlineColor.WithAlpha((int)Lerp(alpha, 0f, 255f) / 255f);
    }

    protected override void Update()
    {
        if (m_Text == null)
            return;
        switch (m_State)
        {
            case STATE_OPEN_WAIT:
                m_Text.Enabled = false;
                break;
            case STATE_ANIMATE:
                UpdateAlpha();
                if (m_CurrentAnimTextCnt >= m_Text.CharacterCount - 1)
                    m_State = STATE_END;
                Changed();
                break;
            case STATE_END:
                m_State = STATE_END_LOOP;
                FinishLast();
                break;
            case STATE_END_LOOP:
                FinishLast();
                break;
        }
    }

    /// <summary>The last character is still coming when the owner may already go on.</summary>
    void FinishLast()
    {
        if (m_CurrentAnimTextCnt >= m_Text!.CharacterCount || m_Alpha[m_CurrentAnimTextCnt] >= 1f)
            return;
        UpdateAlpha();
        Changed();
    }

    /// <summary>Each character begins when the one before it has a lead, and comes to rest at full opacity.</summary>
    void UpdateAlpha()
    {
        MakeRoom();
        var count = m_Text!.CharacterCount;
        var end = Math.Min(m_CurrentAnimTextCnt + ANIM_TEXT_RANGE, count);
        for (var i = m_CurrentAnimTextCnt; i < end; i++)
        {
            ref var alpha = ref m_Alpha[i];
            if (i > m_CurrentAnimTextCnt && alpha <= 0f && m_Alpha[i - 1] - alpha < m_PreTextAlphaBuffer)
                continue;
            alpha = Math.Min(alpha + (1.1f - alpha) * Clock.SmoothDelta / m_FadeSec, 1f);
            if (alpha >= 1f)
                m_CurrentAnimTextCnt = Math.Min(m_CurrentAnimTextCnt + 1, count - 1);
        }
    }

    void MakeRoom()
    {
        if (FindText() && m_Text.CharacterCount > m_Alpha.Length)
            Array.Resize(ref m_Alpha, m_Text.CharacterCount);
    }

    void Show(bool isShown)
    {
        if (!FindText())
            return;
        m_Text.Enabled = isShown;
        m_Text.Changed();
    }

    [MemberNotNullWhen(true, nameof(m_Text))]
    bool FindText()
    {
        if (m_Text == null)
            m_Text = Get<Text>();
        return m_Text != null;
    }

    void FindGroups() => m_CanvasGroup = this.GroupsAround();
}
