using static Tomoshibi.MessageDialog;

namespace Tomoshibi;

/// <summary>The platform knows nobody on this device, though a journey is noted here: only the player may say that a new one begins.</summary>
static class LostJourney
{
    /// <summary>The player decides later, or takes his journey over.</summary>
    public static bool IsPutOff { get; private set; }

    public static bool IsNoted()
    {
        OutGameUtility.LoadUUIDAndSalt();
        return !string.IsNullOrEmpty(SVO.uuid);
    }

    public static void Ask(Action begin, Action leave)
    {
        Open(CommonDialogCtrl.TYPE_SMALL, Text("LOST_JOURNEY_TITLE"), Text("LOST_JOURNEY_NOTE"),
            left: Closing("LOST_JOURNEY_LEAVE", SoundManagerCtrl.COMMON_SE_CANCEL, () =>
            {
                IsPutOff = true;
                leave();
            }),
            right: Closing("LOST_JOURNEY_BEGIN", SoundManagerCtrl.COMMON_SE_OK, () =>
            {
                OutGameUtility.DeletePlayerPrefs();
                OutGameUtility.LoadUUIDAndSalt();
                begin();
            }));
        PreferNo();
    }
}
