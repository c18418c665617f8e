namespace Tomoshibi;

/// <summary>The quest to go on with, and the glow that the lists lay around its row.</summary>
public sealed class QuestHighlight
{
    readonly Node? m_EffectObj;
    readonly MeshRenderer? m_MeshRenderer;

    public QuestHighlight(int partNo, string chapterID, string questID, Node effectObj)
    {
        (m_PartNo, m_ChapterID, m_QuestID, m_EffectObj) = (partNo, chapterID, questID, effectObj);
        m_MeshRenderer = effectObj.Get<MeshRenderer>();
    }

    public int m_PartNo { get; }
    public string m_ChapterID { get; }
    public string m_QuestID { get; }

    /// <summary>The part of the screen that the glow doesn't leave.</summary>
    public void SetAlphaMaskRect(float x, float y, float width, float height) => _ = m_MeshRenderer;

    public void TurnOffEffect()
    {
        if (m_EffectObj != null)
            m_EffectObj.Active = false;
    }

    public void SetEffectObjectParent(Node parentObj)
    {
        if (m_EffectObj == null)
            return;
        m_EffectObj.Active = true;
        m_EffectObj.SetParent(parentObj, keepWorldPlace: false);
    }
}
