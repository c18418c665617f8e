using System.Globalization;

namespace Tomoshibi;

/// <summary>The device tells when somebody is back, also while the game is closed.</summary>
static class RequestNotices
{
    /// <summary>By the places as the server has them: an answer may have been lost with the program, or somebody sent out on another device.</summary>
    public static void Renew()
    {
        foreach (var slot in SVO.request_slots)
        {
            var id = string.Format(CultureInfo.InvariantCulture, LocalPushManager.ID_REQUEST_SLOT_FORMAT, slot.slot_no);
            var name = SVO.chara_list.GetCharaVOByCharaId(slot.chara_id)?.m_chara_mast_VO?.chara_name;
            if (slot.status == RequestSlotVO.STATUS_REQUESTING)
                LocalPushManager.Add(id, MessageDialog.Text("LOCAL_PUSH_REQUEST_MESSAGE", name), slot.to_time);
            else
                LocalPushManager.Remove(id);
        }
    }
}
