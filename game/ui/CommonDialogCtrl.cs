namespace Tomoshibi;

public partial class CommonDialogCtrl : Component
{
    protected override void Awake() => SA.m_CommonDialogCtrl = this;

    public const int TYPE_SMALL = 1;
    public const int TYPE_MIDDLE = 2;
    public const int TYPE_LARGE = 3;
    public const int TYPE_ERROR = 11;
    public const int BUTTON_TYPE_BLUE = 0;
    public const int BUTTON_TYPE_WHITE = 1;
    public const int BUTTON_TYPE_RED = 2;
    public const int BUTTON_TYPE_NONE = 3;

    public void OpenRq(int a_Type, string a_Title, string a_Message, bool a_L_Active, string a_L_Label, Action? a_L_Callback, bool a_C_Active, string a_C_Label, Action? a_C_Callback,
        bool a_R_Active, string a_R_Label, Action? a_R_Callback, bool isOpenedByUser, bool needsPlayOpenSE, AnimatorClock updateMode = AnimatorClock.Normal, Node? addUI = null) { }
    public void CloseRq() { }
    public bool IsOpen() => false;
    public bool IsClose() => true;
    public bool IsOpenRq() => false;
    public void EnableMessageRichText(bool enable) { }
    public void SetLeftButtonImage(int spriteType) { }
}
