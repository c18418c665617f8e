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

    /// <summary>The glow around a row ends where the list does, if it is a mesh; elements are cut by the list's own mask.</summary>
    public void SetAlphaMaskRect(SlidingList list)
    {
        if (m_MeshRenderer != null && list.PlaceOnScreen is { } place)
            m_MeshRenderer.OwnMaterial.Set("_Rect", new Vector4(0f, place.Y, Window.Width, place.W));
    }

    public void TurnOffEffect()
    {
        if (m_EffectObj != null)
            m_EffectObj.Active = false;
    }

    /// <summary>It lies on the row's plate and under its words.</summary>
    public void SetEffectObjectParent(Node parentObj)
    {
        if (m_EffectObj == null)
            return;
        m_EffectObj.Active = true;
        m_EffectObj.SetParent(parentObj, keepWorldPlace: false);
        m_EffectObj.MoveToBack();
    }

    /// <summary>Called for each row that a list fills: the glow goes with what it marks, not with the row. Returns the row that has it now.</summary>
    public Node? SetHighlightedContent(Node row, bool isMarked, Node? marked)
    {
        if (ReferenceEquals(row, marked))
            TurnOffEffect();
        if (!isMarked)
            return marked;
        SetEffectObjectParent(row);
        return row;
    }
}
