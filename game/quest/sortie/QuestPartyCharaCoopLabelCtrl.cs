/*
 * Labels a member of a room with a sprite for his place and one for his readiness. SetActive sets
 * both when it shows the label; the readiness can also be changed alone later.
 */
namespace Tomoshibi;

/// <summary>Which player of a room somebody belongs to, and how ready he is.</summary>
public sealed class QuestPartyCharaCoopLabelCtrl : Component
{
    [Wired] Image m_PlayerTypeImage = null!, m_PlayerStatusImage = null!;
    /// <summary>One for each place.</summary>
    [Wired] Sprite[] m_TypeLabelList = [];
    [Wired] Sprite m_WaitLabel = null!, m_ReadyLabel = null!, m_OrganazingLabel = null!;
    readonly BaseDebug m_BaseDebug = new();

    public void SetActive(bool enable, int index, int phase)
    {
        Node.Active = enable;
        // When hiding, index and phase aren't looked at, so any values will do.
        if (!enable)
            return;
        SetPlayerType(index);
        SetPlayerStatus(phase);
    }

    public void SetPlayerType(int index)
    {
        // A place without a sprite is logged, and the previous sprite stays.
        if (index < 0 || index >= m_TypeLabelList.Length)
            m_BaseDebug.LogError($"indexが異常値です index:{index}");
        else
            Show(m_PlayerTypeImage, m_TypeLabelList[index]);
    }

    /// <summary>
    /// Any phase but the two named here shows the waiting label.
    /// </summary>
    public void SetPlayerStatus(int phase) => Show(m_PlayerStatusImage, phase switch
    {
        CoopPlayerVO.PHASE_MATCHING_READY => m_ReadyLabel,
        CoopPlayerVO.PHASE_MATCHING_ORGANAZING => m_OrganazingLabel,
        _ => m_WaitLabel,
    });

    static void Show(Image image, Sprite face)
    {
        image.Sprite = face;
        // Must follow the sprite, whose size it takes.
        image.SetNativeSize();
    }
}
