/*
 * Runs the bar that menu scenes share and lets each scene adapt it. Awake publishes it in
 * SA.m_HeaderCtrl; a scene then calls Init, sets its title and callbacks, and asks for movement
 * with OpenRq or CloseRq. These requests wait in the PanelSwitch, which Update serves every frame,
 * calling Open or Close once the animator rests in the opposite state. A scene may borrow the bar
 * with SetParent, and ResetParent brings it back to the common canvas with its usual button
 * actions.
 */
namespace Tomoshibi;

/// <summary>The bar at the upper edge of every menu scene: who plays, what is owned, and the ways to the menu, back and to the shop.</summary>
public sealed partial class HeaderCtrl : Component
{
    [Wired] Animator m_Animator = null!;
    [Wired] Node m_UiObject = null!;
    [Wired] Node m_CommonObject = null!;
    /// <summary>The bar that it stands on.</summary>
    [Wired] Node m_CommonPlate = null!;
    /// <summary>The scene's title and the way back.</summary>
    [Wired] Node m_SQObject = null!;
    [Wired] ButtonCtrl m_MenuButton = null!;
    [Wired] ButtonCtrl m_ReturnButton = null!;
    [Wired] ButtonCtrl m_AddGoldCoinButton = null!;
    [Wired] Text m_TitleName = null!;
    [Wired] Text m_UserName = null!;
    [Wired] Text m_GoldCoin = null!;
    [Wired] Text m_SilverCoin = null!;
    [Wired] Text m_CopperCoin = null!;
    [Wired] Text m_ActPoint = null!;
    [Wired] RectMaskGaugeCtrl m_ActPointGauge = null!;
    [Wired] RectMaskGaugeCtrl m_ActPointOverGauge = null!;
    [Wired] Text m_ActPointRecoverTime = null!;
    [Wired] Text m_PlayerLvText = null!;
    [Wired] RectMaskGaugeCtrl m_PlayerLvExpGage = null!;

    PanelSwitch m_Switch = null!;

    protected override void Awake()
    {
        // OpenRq, CloseRq, IsOpen and IsClose go through this switch, so they need Awake to have
        // run. It gets no back action and therefore leaves the back key alone.
        m_Switch = new PanelSwitch(m_Animator);
        SA.m_HeaderCtrl = this;
    }

    protected override void Update()
    {
        m_Switch.Serve(Open, Close);
        // The recovery time is refreshed only while the bar rests open, not while it moves.
        if (IsOpen())
            UpdateActRecoverTime();
    }

    /// <summary>Every menu scene begins with this.</summary>
    public void Init(bool isActiveSQObject, bool isActiveGoldButton)
    {
        Enabled = true;
        m_Animator.Enabled = true;
        m_SQObject.Active = isActiveSQObject;
        BindMenuButton();
        m_AddGoldCoinButton.Node.Active = isActiveGoldButton;
        // Replaces what an earlier scene set through SetCallbackAddGoidCoinButton, so a scene with
        // its own action must set it after Init.
        m_AddGoldCoinButton.SetOnPointerClickCallback(OnAddGoldCoinButtonCallback);
        UpdateParameter();
        // At 30 of 50 the recovery time shows; at 50 of 50 or above it is hidden. Without a
        // quest_key its visibility stays as it was.
        if (SVO.user_data.quest_key is { } stamina)
            m_ActPointRecoverTime.Node.Active = stamina.curr < stamina.max;
    }

    public void OpenRq() => m_Switch.OpenRq();
    public void CloseRq() => m_Switch.CloseRq();
    public bool IsOpen() => m_Switch.IsOpen;
    public bool IsClose() => m_Switch.IsClose;

    /// <summary>
    /// The switch calls this when a kept request is due; a direct call doesn't wait for the bar to
    /// rest closed.
    /// </summary>
    public void Open()
    {
        m_UiObject.Active = true;
        m_Animator.SetTrigger("Open");
        UpdateParameter();
    }

    public void Close() => m_Animator.SetTrigger("Close");

    public void SetTitleName(string TitleName, bool isLongWidth = false) => m_TitleName.Value = TitleName;
    public void SetCallbackMenuButton(Action? callback) => m_MenuButton.SetOnPointerClickCallback(callback);
    public void SetCallbackReturnButton(Action? callback) => m_ReturnButton.SetOnPointerClickCallback(callback);
    public void SetCallbackAddGoidCoinButton(Action? callback) => m_AddGoldCoinButton.SetOnPointerClickCallback(callback);

    /// <summary>Puts the bar among the elements of a scene, until the next change of scenes.</summary>
    public void SetParent(Node parent)
    {
        Node.SetParent(parent, keepWorldPlace: false);
        // Offsets, position and scale count from the parent, so they are reset after the change,
        // not before.
        UpdateChangedParent();
    }

    public void UpdateChangedParent()
    {
        (Node.OffsetMin, Node.OffsetMax) = (Vector2.Zero, Vector2.Zero);
        Node.AnchoredPosition = Vector2.Zero;
        Node.LocalScale = Vector3.One;
    }

    /// <summary>
    /// Buttons work again and lose the actions a scene gave them. The return button is left with
    /// none, so the next scene must set its own.
    /// </summary>
    public void ResetParent()
    {
        SetParent(SA.m_CommonCanvasCtrl.GetHeaderParent());
        foreach (var button in new[] { m_MenuButton, m_ReturnButton, m_AddGoldCoinButton })
            button.SetInteractive(true);
        BindMenuButton();
        m_AddGoldCoinButton.SetOnPointerClickCallback(OnAddGoldCoinButtonCallback);
        m_ReturnButton.SetOnPointerClickCallback(null);
    }

    public void SetInteractiveHeaderButtons(bool enable)
    {
        m_MenuButton.SetInteractiveExceptColor(enable);
        m_ReturnButton.SetInteractiveExceptColor(enable);
        m_AddGoldCoinButton.SetInteractiveExceptColor(enable);
    }

    public void SetInteractiveHeaderButtonsWithColorChange(bool enable)
    {
        m_MenuButton.SetInteractive(enable);
        m_ReturnButton.SetInteractive(enable);
        m_AddGoldCoinButton.SetInteractiveNoChangeColor(enable);
    }

    public void SetDepthUI(int depth) { }
    public void SetActiveUiObject(bool isActive) => m_UiObject.Active = isActive;
    public void SetActiveSQObject(bool isActive) => m_SQObject.Active = isActive;
    public void SetActiveCommonObject(bool isActive) => m_CommonPlate.Active = m_CommonObject.Active = isActive;
    public void SetActiveMenuButton(bool isActive) => m_MenuButton.Node.Active = isActive;
    public Vector3 GetMenuButtonPosition() => m_MenuButton.Node.Position;
    public Node GetObjectWithMenuButton() => m_MenuButton.Node;

    /// <summary>The shop opens over the present scene.</summary>
    public void OnAddGoldCoinButtonCallback()
    {
        if (SVO.common_defines.is_obt_progress)
        {
            SA.m_CommonDialogCtrl.OpenShopOBTError(null);
            return;
        }
        // The mask goes up before the load begins, so that a second tap can't ask for the shop
        // again meanwhile. Nothing in this method lowers it.
        SA.m_CommonCanvasCtrl.SetActiveTouchMask(true);
        SA.m_SQManager.LoadAsyncAdditive(SQ.SHOP_DIALOG, null);
        SA.m_SoundManagerCtrl.PlayCommonSE(SoundManagerCtrl.COMMON_SE_DECIDE);
        SA.m_HadoopLogManager.Add("HEADER_CLICK_COIN");
    }

    void BindMenuButton()
    {
        // Without a common menu the button keeps the action it had; Init and ResetParent both try
        // again.
        if (SA.m_CommonMenuCtrl != null)
            m_MenuButton.SetOnPointerClickCallback(SA.m_CommonMenuCtrl.OpenRq);
    }
}
