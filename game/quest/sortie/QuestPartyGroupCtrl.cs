namespace Tomoshibi;

/// <summary>The party as it stands before it leaves: who goes, who helps, and what the quest asks for.</summary>
public sealed class QuestPartyGroupCtrl : Component
{
    public const int DISP_MODE_SINGLE = 0;
    public const int DISP_MODE_MULTI = 1;
    public const int DISP_MODE_DISNONE = 2;

    public enum SLIDE_POINT { CENTER, RIGHT, LEFT }

    public enum SLIDE_MODE { NONE, LEFT_OUT, RIGHT_OUT, LEFT_IN, RIGHT_IN }

    [Wired(Optional = true)] public ButtonCtrl m_ArrowLeftButton = null!;
    [Wired(Optional = true)] public ButtonCtrl m_ArrowRightButton = null!;
    [Wired(Optional = true)] public FlickInputCtrl m_FlickInputCtrl = null!;
    [Wired(Optional = true)] public ButtonCtrl m_SortieButton = null!;

    public void Make(PartyVO a_PartyVO, HelperVO? a_HelperVO, string a_EventType, QuestVO a_QuestVO, bool isAllClear, bool isBringingRandomHelper,
        Action<int>? callbackCharaSelect, Action? callbackHelperSelect, Action<int>? callbackOnChangeSkillArea) { }

    public void Make(CoopPartyVO a_CoopPartyVO, QuestVO a_QuestVO, Action<int>? callbackCharaSelect, bool isForceSortieCountDownRunning, string eventType) { }
    public void Set(QuestVO questVO, QuestListVO? questListVO, Action<string, QuestVO>? callbackInfoButton) { }
    public void SetDispMode(int mode) => Node.Active = mode != DISP_MODE_DISNONE;
    public void OpenRq() { }
    public void CloseRq() { }
    public bool IsOpen() => true;
    public bool IsClose() => true;
    public void SetArrow(bool isActive) { }
    public void SetSlide(PartyVO a_PartyVO, HelperVO? a_HelperVO, SLIDE_MODE mode) { }
    public void SetPartyRootPosition(Vector3 position) { }
    public bool IsLoaded() => true;
    public bool IsUseExpBooster() => false;
    public void SetCallbackBuyBoost(Action? callback) { }
    public void SetInteractiveButtonsWithColorChange(bool enable) { }
    public bool IsVisibleExclamationMarkOnSortieButton() => false;
    public void SetOnCharaSelectButtonClickCallback(Action<int>? callback) { }
    public bool UpdateCoopPartyUI(bool isForceSortieCountDownRunning) => false;
    public void ResetCoopParam() { }
    public void SetForcedSortieTimeTextActive() { }
    public void SetForcedSortieTime(int seconds) { }
    public void PlayBalloonPopup(string text, int index, bool isSelf) { }
}
