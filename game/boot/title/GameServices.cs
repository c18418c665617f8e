namespace Tomoshibi;

/// <summary>
/// The game services of a desktop: the device's own player, whose achievements are kept beside the other preferences.
/// Signing in asks nobody.
/// </summary>
public static class GameServices
{
    const string Unlocked = "GameServicesUnlocked";

    static bool isActive;

    /// <summary>False refuses every sign-in, as a player can on a phone.</summary>
    public static bool IsAllowed { get; set; } = true;
    public static bool IsSignedIn { get; private set; }
    public static IReadOnlyList<string> Achievements => StoredIds.Load(Unlocked);

    public static void Activate() => isActive = true;

    public static void SignIn(Action<bool> finished) => finished(IsSignedIn = isActive && IsAllowed);

    public static void Unlock(string achievementId, Action<bool> finished)
    {
        if (IsSignedIn && !Achievements.Contains(achievementId))
            StoredIds.Save(Unlocked, [.. Achievements, achievementId]);
        finished(IsSignedIn);
    }

    public static void ShowAchievements() => MessageDialog.Open(CommonDialogCtrl.TYPE_SMALL, MessageDialog.Text("GAME_SERVICES_TITLE"),
        MessageDialog.Text("GAME_SERVICES_MESSAGE", Achievements.Count),
        center: MessageDialog.Closing("TEXT_CLOSE", SoundManagerCtrl.COMMON_SE_CLOSE), isOpenedByUser: true);
}
