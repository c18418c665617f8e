/*
 * Shows a tip's number on a cell of the list and reports it on a tap. Init may be called again for
 * a reused cell; the tap reads m_TipsId, so it reports the latest tip.
 */
namespace Tomoshibi;

/// <summary>One tip of the list, by its number.</summary>
public sealed class TipsContentDebugCtrl : Component
{
    [Wired] Text m_Text = null!;
    Action<uint>? m_CallbackContent;
    uint m_TipsId;

    public void Init(uint tips_id, Action<uint> callbackContent)
    {
        (m_TipsId, m_CallbackContent) = (tips_id, callbackContent);
        m_Text.Value = $"tips_id_{tips_id}";
        Get<ButtonCtrl>()!.SetOnPointerClickCallback(OnClickContent);
    }

    void OnClickContent() => m_CallbackContent?.Invoke(m_TipsId);
}
