/*
 * Shows an event's ticket count, its caution text and the ticket's icon above the quests. Init
 * fills all three, the icon when its load calls back; UpdateCount alone refreshes the count from
 * SVO.user_data.
 */
namespace Tomoshibi;

/// <summary>The tickets that an event's quests use up.</summary>
public sealed class QuestListEventHeaderCtrl : Component
{
    [Wired] float m_HeaderUIHeight;
    [Wired] Text m_TicketCautionText = null!, m_TicketCntText = null!;
    [Wired] Image m_TicketImage = null!;

    public void Init()
    {
        m_TicketCautionText.Value = text_mast_Proxy.Get_string("QUEST_CHARANGE_TICKET_RECOVER_CAUTION");
        UpdateCount();
        ResourceUtil.LoadItemIconSprite(OutGameConst.ITEM_NAME_EVENT_TICKET, sprite =>
        {
            // The callback can come after the image is gone, and then there is nothing left to
            // fill.
            if (m_TicketImage == null)
                return;
            m_TicketImage.Sprite = sprite;
            // Enabled after the sprite is set, so the image isn't switched on here while still
            // empty.
            m_TicketImage.Enabled = true;
        }, "", true);
    }

    public void UpdateCount() => m_TicketCntText.Value = text_mast_Proxy.Format("QUEST_CHALLENGE_EVENT_HEADER_ITEM_CNT",
        SVO.user_data.challenge_ticket, SVO.user_data.max_challenge_ticket);

    public void SetActive(bool active) => Node.Active = active;
    public void SetParent(Node parent) => Node.SetParent(parent, keepWorldPlace: false);
    public float GetUIHeight() => m_HeaderUIHeight;

    protected override void OnDestroy() => MemUtil.SafeReleaseSprite(m_TicketImage);
}
