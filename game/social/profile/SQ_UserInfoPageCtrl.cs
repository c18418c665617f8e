namespace Tomoshibi;

/// <summary>The travel notebook: the player's own, or somebody else's on top of the page that opened it.</summary>
public sealed partial class SQ_UserInfoPageCtrl : Component
{
    readonly SceneModes<MODE> m_Mode = new(MODE.ERROR_DIALOG_LOOP);
    Action<bool>? m_OnBackKeyCallback;
    bool m_IsStateChanged;

    public static SQ_UserInfoPageCtrl? Instance { get; private set; }

    protected override void Awake() => Instance = this;
    protected override void OnDestroy() => Instance = null;

    public void ModeChange(MODE mode) => m_Mode.Change(mode);

    /// <summary>For the scene below: told when the player leaves, and whether he followed or blocked somebody here. The page unloads itself.</summary>
    public void SetBackKeyCallback(Action<bool>? callback) => m_OnBackKeyCallback = callback;

    protected override void Update()
    {
        if (m_Mode.Now == MODE.BACK_KEY_INIT)
            m_OnBackKeyCallback?.Invoke(m_IsStateChanged);
    }
}
