/*
 * Holds the text and number of one answer and passes a click on to whoever set the callback.
 */
namespace Tomoshibi;

/// <summary>One answer.</summary>
public sealed class AdventureSelectNode : ButtonCtrl
{
    [Wired] Text _txtName = null!;
    Action<int>? chosen;
    int _iCaseNo, m_OnPointerClickNumber;

    public int CaseNo => _iCaseNo;

    public void Init(int iSelectNo, string sSelectValue)
    {
        _iCaseNo = iSelectNo;
        _txtName.Value = sSelectValue;
    }

    public void SetOnPointerClickCallback(Action<int> callback, int iSelectNo) => (chosen, m_OnPointerClickNumber) = (callback, iSelectNo);

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!Interactive)
            return;
        // Comes before the callback, since AdventureSelectCtrl destroys this button's node while
        // handling the choice.
        OnPointerUp(pointer);
        chosen?.Invoke(m_OnPointerClickNumber);
    }
}
