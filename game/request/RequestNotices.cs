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

    public static void Remove(int slot_no) => LocalPushManager.Remove(IdOf(slot_no));

    static string IdOf(int slot_no) => string.Format(CultureInfo.InvariantCulture, LocalPushManager.ID_REQUEST_SLOT_FORMAT, slot_no);
}
