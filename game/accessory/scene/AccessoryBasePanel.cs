/*
 * Shows one accessory as an icon with its name, in a panel that opens and closes by animator
 * triggers. OpenRq and CloseRq only hand a request to the PanelSwitch; Update serves it, passing
 * Open and Close as the actions. Make replaces the icon and marks the content as being made, and
 * Update takes that mark away once the icon has loaded.
 */
namespace Tomoshibi;

/// <summary>The accessory that is being made better, with its name; what else is shown of it differs.</summary>
public abstract class AccessoryBasePanel : Component
{
    /// <summary>Beside a notch the panel is a little smaller.</summary>
    public static readonly Vector3 IPHONEX_LEFT_SIDE_SCALE = new(0.93f);

    [Wired] Node m_AccessoryRoot = null!;
    [Wired] Node m_AccessoryPrefab = null!;
    [Wired] Text m_NameText = null!;
    [Wired] protected Color m_NormalTextColor, m_GainTextColor;
    [Wired(Optional = true)] Node? m_LeftSideBlock;
    /// <summary>Who keeps the workshop looks on.</summary>
    [Wired(Optional = true)] Image? m_Keeper;
    Animator? m_Animator;
    PanelSwitch? panel;
    bool m_IsMakingContents;
    AccessoryCtrl? m_IconCtrl;

    protected AccessoryVO m_AccessoryVO = new();
    /// <summary>
    /// Creating the switch also fetches the animator, so Open and Close need Panel to have been
    /// used before; Update does so through Serve.
    /// </summary>
    PanelSwitch Panel => panel ??= new(m_Animator = Get<Animator>(), "FrameInLoop", "FrameOutLoop");

    /// <summary>The icon; a tap on it goes back to the choice of the accessory.</summary>
    public AccessoryCtrl m_AccessoryCtrl => m_IconCtrl!;
    public bool IsMakingContent() => m_IsMakingContents;
    public bool IsOpen() => Panel.IsOpen;
    /// <summary>
    /// A panel whose node is inactive counts as closed whatever the switch says, so a wait for
    /// closing can't hang on it.
    /// </summary>
    public bool IsClose() => !Node.ActiveInScene || Panel.IsClose;

    public void OpenRq()
    {
        // Comes first because Update, which serves the request, doesn't run on an inactive node.
        Node.Active = true;
        Panel.OpenRq();
    }

    public void CloseRq() => Panel.CloseRq();
    public void Open() => m_Animator!.SetTrigger("FrameIn");
    public void Close() => m_Animator!.SetTrigger("FrameOut");

    protected override void Awake()
    {
        if (m_LeftSideBlock != null && SVO.IsIphoneX())
            m_LeftSideBlock.LocalScale = IPHONEX_LEFT_SIDE_SCALE;
        if (m_Keeper == null)
            return;
        var keeper = SVO.on_view_chara;
        ResourceUtil.LoadBustupCharaImage(keeper.chara_id, keeper.costume_id, loaded =>
        {
            // The picture may arrive after the panel has been destroyed, or not at all.
            if (this != null && loaded is not null)
                m_Keeper.Sprite = new(loaded);
        });
    }

    protected override void Update()
    {
        Panel.Serve(Open, Close);
        // The && asks the icon only while one is being made; before the first Make there is no
        // icon to ask.
        m_IsMakingContents = m_IsMakingContents && !m_AccessoryCtrl.IsLoadCompleted();
    }

    protected override void OnDestroy() => AllDestroyGameObjectAndCtrl();

    public virtual void Make(AccessoryVO a_AccessoryVO)
    {
        // Otherwise the old icon would stay under the root with no reference left to destroy it
        // by.
        AllDestroyGameObjectAndCtrl();
        m_AccessoryVO = a_AccessoryVO;
        m_IconCtrl = PrefabHolder.InstantiatePrefabTo<AccessoryCtrl>(m_AccessoryPrefab, m_AccessoryRoot);
        m_IconCtrl.Make(a_AccessoryVO, true);
        m_IconCtrl.SetActiveIconFrameShadow(false);
        m_IconCtrl.DispSortRule(false, AccessoryEnvironmentVO.SORT_KIND_ACCESSORY_LEVEL);
        m_NameText.Value = a_AccessoryVO.accessory_name;
        m_IsMakingContents = true;
    }

    public void AllDestroyGameObjectAndCtrl()
    {
        if (m_IconCtrl != null)
            Destroy(m_IconCtrl.Node);
        // Lets Make and OnDestroy both call this without destroying the same icon twice.
        m_IconCtrl = null;
    }
}
