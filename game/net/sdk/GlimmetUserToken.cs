/*
 * Creates a player, opens a session, switches players and creates a player from a passphrase or an
 * account on another service. Each method only packs its arguments under fixed names and passes
 * them to the inherited Request, which yields a context for the call, or to Notify, which yields
 * nothing to the caller. Several ways of creating a player exist twice: the short overload sends
 * keepOtherPlayerDevices as false, the long one lets the caller choose. Both ask the same entry
 * with the same argument names, so a change to one has to be made to the other.
 */
using static Tomoshibi.GlimmetSystemCallback;

namespace Tomoshibi;

/// <summary>The player's account on the platform.</summary>
public sealed class GlimmetUserToken : GlimmetAPIBase<GlimmetUserToken>
{
    /// <summary>
    /// Status values as numbers from 0 to 2. They are constants, so other assemblies compile the
    /// number in and have to be rebuilt when one changes.
    /// </summary>
    public static class PlayerStatus
    {
        public const int PLAYER_NOT_CREATED_STATUS = 0;
        public const int PLAYER_CREATED_STATUS = 1;
        public const int PLAYER_MIGRATED_STATUS = 2;
    }

    /// <summary>
    /// Both values are negative, so they cannot be mixed up with a PlayerStatus, which starts at 0.
    /// </summary>
    public static class PlayerAccountStatus
    {
        public const int SERVER_ACCESS_DENY = -1;
        public const int BBS_SERVER_ACCESS_DENY = -2;
    }

    public static GlimmetAPICallContext CreatePlayer(OnSuccess? onSuccess, OnError? onError) => Request("CreatePlayer", onSuccess, onError);
    public static GlimmetAPICallContext GetPlayerStatus(OnSuccess? onSuccess, OnError? onError) => Request("GetPlayerStatus", onSuccess, onError);
    public static GlimmetAPICallContext CreatePlayerSession(OnSuccess? onSuccess, OnError? onError) => Request("CreatePlayerSession", onSuccess, onError);
    public static GlimmetAPICallContext ActivateDevice(OnSuccess? onSuccess, OnError? onError) => Request("ActivateDevice", onSuccess, onError);
    /// <summary>
    /// Goes out through Notify, so the caller is not told when or whether the data was cleared.
    /// </summary>
    public static void ClearDeviceLoginData() => Notify("ClearDeviceLoginData");
    public static void SetDeviceName(string? deviceName, string? gameId) => Notify("SetDeviceName", ("deviceName", deviceName), ("gameId", gameId));
    /// <summary>
    /// GetUserToken takes a gameId too, so a token set for one game is asked for with that same id.
    /// </summary>
    public static void SetUserToken(string? userToken, string? gameId) => Notify("SetUserToken", ("userToken", userToken), ("gameId", gameId));
    public static GlimmetAPICallContext GetDeviceName(string? gameId, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetDeviceName", onSuccess, onError, ("gameId", gameId));
    public static GlimmetAPICallContext GetUserToken(string? gameId, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetUserToken", onSuccess, onError, ("gameId", gameId));
    public static GlimmetAPICallContext SwitchPlayer(int originalPlayerId, OnSuccess? onSuccess, OnError? onError) =>
        Request("SwitchPlayer", onSuccess, onError, ("originalPlayerId", originalPlayerId));
    /// <summary>
    /// Leaves out the choice about other devices and sends false for it. The long overload has the
    /// bool between passphrase and onSuccess, so the compiler tells the two apart by the number of
    /// arguments.
    /// </summary>
    public static GlimmetAPICallContext CreatePlayerFromPassphraseWithPlayerId(int originalPlayerId,
        string? passphrase, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromPassphraseWithPlayerId", onSuccess, onError,
            ("originalPlayerId", originalPlayerId), ("passphrase", passphrase), ("keepOtherPlayerDevices", false));
    /// <summary>
    /// Same request as the overload below makes with false.
    /// </summary>
    public static GlimmetAPICallContext CreatePlayerFromTwitter(OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromTwitter", onSuccess, onError, ("keepOtherPlayerDevices", false));
    public static GlimmetAPICallContext CreatePlayerFromTwitter(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromTwitter", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext CreatePlayerFromLine(OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromLine", onSuccess, onError, ("keepOtherPlayerDevices", false));
    public static GlimmetAPICallContext CreatePlayerFromLine(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromLine", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    /// <summary>
    /// Has no short overload, as with Google and Game Center, so the caller has to state
    /// keepOtherPlayerDevices.
    /// </summary>
    public static GlimmetAPICallContext CreatePlayerFromApple(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromApple", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext CreatePlayerFromFacebook(OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromFacebook", onSuccess, onError, ("keepOtherPlayerDevices", false));
    public static GlimmetAPICallContext CreatePlayerFromFacebook(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromFacebook", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    /// <summary>
    /// The token comes from the caller, unlike CreatePlayerFromFacebook, which sends none.
    /// </summary>
    public static GlimmetAPICallContext CreatePlayerFromFacebookToken(string? accessToken, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromFacebookToken", onSuccess, onError, ("accessToken", accessToken), ("keepOtherPlayerDevices", false));
    public static GlimmetAPICallContext CreatePlayerFromFacebookToken(string? accessToken,
        bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromFacebookToken", onSuccess, onError, ("accessToken", accessToken), ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext CreatePlayerFromGoogle(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromGoogle", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext CreatePlayerFromGameCenter(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromGameCenter", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    /// <summary>
    /// The choice about other devices goes along when the address is asked for, so it has to be
    /// settled before the player signs in there.
    /// </summary>
    public static GlimmetAPICallContext GetTwitterAuthenticateUrl(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetTwitterAuthenticateUrl", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext GetLineAuthenticateUrl(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetLineAuthenticateUrl", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    public static GlimmetAPICallContext GetFacebookAuthenticateUrl(bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("GetFacebookAuthenticateUrl", onSuccess, onError, ("keepOtherPlayerDevices", keepOtherPlayerDevices));
    /// <summary>
    /// Sends the same three argument names as the short overload; only the value of
    /// keepOtherPlayerDevices can differ, true or false here against a fixed false there.
    /// </summary>
    public static GlimmetAPICallContext CreatePlayerFromPassphraseWithPlayerId(int originalPlayerId,
        string? passphrase, bool keepOtherPlayerDevices, OnSuccess? onSuccess, OnError? onError) =>
        Request("CreatePlayerFromPassphraseWithPlayerId", onSuccess, onError, ("originalPlayerId", originalPlayerId),
            ("passphrase", passphrase), ("keepOtherPlayerDevices", keepOtherPlayerDevices));
}
