using System.Globalization;

namespace Tomoshibi;

/// <summary>Short ready-made words for everybody in the room. A scene makes one panel and shows in its own way what is heard.</summary>
public sealed partial class RadioChatCtrl : BaseUI
{
    public enum MODE { COOP, PVP, PVP2 }

    const int COMMON_SE_TALK = 8;

    static readonly Dictionary<MODE, List<string>> m_MessageDic = [];
    static RadioChatCtrl? m_RadioChatCtrl;
    /// <summary>Counts the panels that were asked for, so that one that comes too late isn't shown.</summary>
    static int asked;

    [Wired] ButtonCtrl m_OpenCloseButton = null!;
    [Wired] Node m_RightArrowObject = null!, m_LeftArrowObject = null!;
    [Wired] string m_NormalAnimatorController = "", m_IphoneXAnimatorController = "";
    [Wired] ButtonCtrl[] m_ChatButtons = [];
    MODE m_Mode;

    /// <summary>The words lie over whatever is at the foot of the screen.</summary>
    public static bool IsSpread => m_RadioChatCtrl != null && m_RadioChatCtrl.Node.ActiveInScene && m_RadioChatCtrl.IsOpen();

    /// <summary>Before a room is known there is nothing wrong with the words of a fight.</summary>
    public static MODE GetModeFromEventType(string eventType) => eventType switch
    {
        OutGameConst.EVENT_TYPE_PVP => MODE.PVP,
        OutGameConst.EVENT_TYPE_PVP2 => MODE.PVP2,
        _ => MODE.COOP,
    };

    /// <param name="sendMessageCallback">Hears the number of whoever speaks, and what he says.</param>
    public static void Create(Node parent, Action<int, string> sendMessageCallback, string eventType)
    {
        Destroy();
        var count = int.TryParse(text_mast_Proxy.Get_string("COOP_RADIOCHAT_TEXT_MAX"), CultureInfo.InvariantCulture, out var max) ? max : 0;
        foreach (var (mode, prefix) in ((MODE, string)[])[(MODE.COOP, "COOP"), (MODE.PVP, "OSD"), (MODE.PVP2, "OSD2")])
            m_MessageDic[mode] = [.. Enumerable.Range(1, count)
                .Select(number => text_mast_Proxy.Get_string(string.Create(CultureInfo.InvariantCulture, $"{prefix}_RADIOCHAT_TEXT_{number}")))];
        var (own, wanted) = (asked, GetModeFromEventType(eventType));
        ResourceUtil.LoadUIPrefab("CommonUI/RadioChatPrefab", template =>
        {
            if (own != asked || template == null || parent == null)
                return;
            m_RadioChatCtrl = Node.Copy(template, parent).Get<RadioChatCtrl>()!;
            m_RadioChatCtrl.Initialize(wanted);
        });
        SA.m_PhotonNetworkCtrl.SetRadioChatCallback((sender, number) =>
            sendMessageCallback(sender,
                m_MessageDic.GetValueOrDefault(m_RadioChatCtrl != null ? m_RadioChatCtrl.m_Mode : wanted)?.ElementAtOrDefault(number) ?? ""));
    }

    protected override void Awake()
    {
        base.Awake();
        m_Animator!.Machine = SVO.IsIphoneX() ? m_IphoneXAnimatorController : m_NormalAnimatorController;
    }

    public void Initialize(MODE mode)
    {
        Setting(mode);
        UpdateAllowObjectVisible(true);
        m_OpenCloseButton.SetOnPointerClickCallback(OnClickOpenCloseButton);
        foreach (var (number, button) in m_ChatButtons.Index())
            button.SetOnPointerClickCallback(() => OnClickMessageButton(number), m_MessageDic[m_Mode].ElementAtOrDefault(number) ?? "");
    }

    public static void Setting(MODE mode)
    {
        if (m_RadioChatCtrl == null)
            return;
        m_RadioChatCtrl.m_Mode = mode;
        foreach (var (button, text) in m_RadioChatCtrl.m_ChatButtons.Zip(m_MessageDic[mode]))
            button.SetTitle(text);
        // A race has things of its own that lie over it.
        if (mode != MODE.COOP)
            m_RadioChatCtrl.Node.SiblingIndex = 0;
    }

    public void OnClickMessageButton(int number)
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TALK);
        SA.m_PhotonNetworkCtrl.SendRadioChatMessage(number);
        if (IsOpen())
            CloseRq(null);
    }

    public void OnClickOpenCloseButton()
    {
        SA.m_SoundManagerCtrl.PlayCommonSE(COMMON_SE_TALK);
        if (IsOpen())
            CloseRq(null);
        else if (IsClose())
            OpenRq(null);
    }

    public static void ForceCloseRadioChat()
    {
        if (m_RadioChatCtrl != null)
            m_RadioChatCtrl.CloseRq(null);
    }

    protected override void OnEnable() => UpdateAllowObjectVisible(true);

    public void OpenEndCallback() => UpdateAllowObjectVisible(false);
    public void CloseEndCallback() => UpdateAllowObjectVisible(true);

    /// <summary>The arrow shows where a tap moves the panel.</summary>
    public void UpdateAllowObjectVisible(bool isRightVisible) => (m_RightArrowObject.Active, m_LeftArrowObject.Active) = (isRightVisible, !isRightVisible);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        if (m_RadioChatCtrl == this)
            Destroy();
    }

    public static void Destroy()
    {
        asked++;
        if (m_MessageDic.Count == 0)
            return;
        m_MessageDic.Clear();
        if (SA.m_PhotonNetworkCtrl != null)
            SA.m_PhotonNetworkCtrl.DestroyRadioChatCallback();
        var panel = m_RadioChatCtrl;
        m_RadioChatCtrl = null;
        if (panel != null)
            Destroy(panel.Node);
    }
}
