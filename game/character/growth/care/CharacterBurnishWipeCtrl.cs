/*
 * Moves the cloth across the screen and tells the scene when it has passed. Init builds the panel
 * switch and stores the callback, so it must come before OpenRq and the state queries.
 */
namespace Tomoshibi;

/// <summary>A cloth goes over everything.</summary>
public sealed class CharacterBurnishWipeCtrl : Component
{
    [Wired] Node m_FadeImageTransForm = null!;

    PanelSwitch panel = null!;
    Animator m_Animator = null!;
    Action? m_OnWipeCompleteCallback;

    public bool IsOpen() => panel.IsOpen;
    public bool IsClose() => panel.IsClose;

    public void Init(Action onWipeCompleteCallback)
    {
        if (SVO.IsIphoneX())
            m_FadeImageTransForm.LocalScale = CommonCanvasCtrl.IPHONEX_BG_SCALE;
        m_Animator = Get<Animator>()!;
        panel = new(m_Animator);
        m_OnWipeCompleteCallback = onWipeCompleteCallback;
    }

    public void OpenRq() => panel.OpenRq();

    /// <summary>The movement calls it when the cloth has passed.</summary>
    public void OnWipeComplete() => m_OnWipeCompleteCallback?.Invoke();

    /// <summary>
    /// Update may run before Init has made the panel, hence the null check.
    /// </summary>
    protected override void Update() => panel?.Serve(() => m_Animator.SetTrigger("Open"), static () => { });
}
