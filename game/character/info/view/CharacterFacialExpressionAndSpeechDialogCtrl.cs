namespace Tomoshibi;

/// <summary>How the viewed person looks and speaks, of the ways that trust has opened.</summary>
public sealed class CharacterFacialExpressionAndSpeechDialogCtrl : BaseDialogCtrl
{
    public int GetTrustState { get; private set; }

    public void Init(Action confirmButtonCallback, Action closingButtonCallback, Action<int> trustStateSettingButtonCallback, Action ResetButtonCallback, int userTrustState) => GetTrustState = userTrustState;

    public void ChangeOfFacialExpressionIconAndIntimacyButton(int trustState) => GetTrustState = trustState;

    public void ResetAllButtonCallbackProcessing()
    {
    }
}
