/*
 * Hands out three input fields as the raw strings of Wanted, so the reader has to parse them and
 * deal with empty ones. The panel registers in SA and starts hidden.
 */
namespace Tomoshibi;

public sealed class GachaBoxAdjustmentDebugCtrl : Component
{
    [Wired] InputField m_WeightInputField = null!, m_ResetGroupField = null!, m_PrizeInputField = null!;

    public bool IsShow => Node.Active;
    public (string Weight, string ResetGroup, string Prize) Wanted => (m_WeightInputField.Value, m_ResetGroupField.Value, m_PrizeInputField.Value);

    protected override void Awake()
    {
        SA.m_GachaBoxAdjustmentDebugCtrl = this;
        Node.Active = false;
    }

    public void OnOffToggle() => Node.Active = false;
}
