using System.Globalization;

namespace Tomoshibi;

/// <summary>The device tells when somebody is back, also while the game is closed.</summary>
static class RequestNotices
{
    public static void Add(int slot_no, string? name)
    {
        if (SVO.request_slots.Find(slot => slot.slot_no == slot_no) is { } slot)
            LocalPushManager.Add(IdOf(slot_no), MessageDialog.Text("LOCAL_PUSH_REQUEST_MESSAGE", name), slot.to_time);
    }

    /// <summary>By the places as the server has them: an answer may have been lost with the program, or somebody sent out on another device.</summary>
    public static void Renew()
    {
        foreach (var slot in SVO.request_slots)
            if (slot.status == RequestSlotVO.STATUS_REQUESTING)
                Add(slot.slot_no, SVO.chara_list.GetCharaVOByCharaId(slot.chara_id)?.m_chara_mast_VO?.chara_name);
            else
                Remove(slot.slot_no);
    }

    public static void Remove(int slot_no) => LocalPushManager.Remove(IdOf(slot_no));

    static string IdOf(int slot_no) => string.Format(CultureInfo.InvariantCulture, LocalPushManager.ID_REQUEST_SLOT_FORMAT, slot_no);
}
