/*
 * Makes the calls that register a device and open its sessions, each through a BaseProxy of its
 * own. CreateUUID and ActivateDevice both end in TakeIdentity, which checks uuid and salt, fills
 * SVO and has them stored. CreateSession reads the stored pair, sends a hash of it and takes the
 * answer through TakeSession, so an identity has to be stored before a session can be opened with
 * it.
 */
namespace Tomoshibi;

/// <summary>Registers a device, opens its sessions, and keeps what identifies it.</summary>
public static class AuthProxy
{
    public static readonly BaseProxy m_CreateUUID = new();
    public static readonly BaseProxy m_CreateSession = new();
    public static readonly BaseProxy m_UpdateGlimmetToken = new();
    public static readonly BaseProxy m_ActivateDevice = new();

    public static void CreateUUID_Call() => m_CreateUUID.Ask("CreateUUID", new()
    {
        ["os_version"] = Device.System,
        ["model"] = Device.Model,
        ["glimmet_player_token"] = SVO.glimmet_player_token,
        ["user_id"] = SVO.user_id,
        ["push_token"] = "",
        ["device_info"] = Device.Kind,
    }, TakeIdentity);

    public static void CreateSession_Call() => CreateSession_Call(null, null);

    public static void CreateSession_Call(Action? opened, Action? refused)
    {
        // The suffix is taken once and the answer's handler uses the same one, so a new salt lands
        // beside its own uuid even if SVO.server_define_type changes meanwhile.
        var server = OutGameUtility.SuffixOf(SVO.server_define_type);
        var uuid = PlayerPrefsEx.GetString("uuid" + server, "");
        // A renewed salt goes to the preferences and not to SVO.salt, so the hash has to be made
        // from here.
        var salt = PlayerPrefsEx.GetString("salt" + server, "");
        m_CreateSession.Ask("CreateSession", new()
        {
            ["uuid"] = uuid,
            ["cs"] = GetHash(uuid + salt),
            ["force_create"] = false,
            ["push_token"] = "",
            ["os_version"] = Device.System,
            ["glimmet_player_token"] = SVO.glimmet_player_token,
        }, data =>
        {
            TakeSession(data);
            // Without its salt an account can't be opened again: an answer that lacks one leaves the old.
            if (DictionaryUtil.GetString(data, "salt") is { Length: > 0 } next)
                PlayerPrefsEx.SetString("salt" + server, next);
            PlayerPrefsEx.Save();
        }, opened, refused);
    }

    public static void UpdateGlimmetToken_Call() =>
        m_UpdateGlimmetToken.Ask("UpdateGlimmetToken", new() { ["glimmet_player_token"] = SVO.glimmet_player_token }, static _ => { });

    public static void GetActivateDevice() => m_ActivateDevice.Ask("ActivateDevice", new()
    {
        ["glimmet_token"] = SVO.glimmet_player_token,
        ["device_info"] = Device.Kind,
        ["push_token"] = SVO.pushNortificationToken,
        ["model"] = Device.Model,
        ["os_version"] = Device.System,
    }, TakeIdentity);

    /// <summary>
    /// CreateSession_Call passes uuid and salt joined without a separator: "ab" and "12" are hashed
    /// as "ab12".
    /// </summary>
    public static string GetHash(string text) => AssetBundleConst.mfMakeMD5Hash(text);

    static void TakeSession(Dictionary<string, object?> data)
    {
        SVO.session = DictionaryUtil.GetString(data, "session");
        SVO.session_expire = DictionaryUtil.GetLong(data, "session_expire");
        SVO.user_id = DictionaryUtil.GetInt(data, "user_id");
    }

    static void TakeIdentity(Dictionary<string, object?> data)
    {
        // Both are checked before anything is assigned, so a refused answer leaves SVO and the
        // stored identity as they were: "a1-b2" passes, "a1_b2" throws.
        var (uuid, salt) = (DictionaryUtil.GetString(data, "uuid"), DictionaryUtil.GetString(data, "salt"));
        // What is stored here opens the account from now on.
        if (uuid.Length == 0 || salt.Length == 0 || !uuid.All(static letter => char.IsAsciiLetterOrDigit(letter) || letter == '-'))
            throw new FormatException($"\"{uuid}\" can't be a device's id");
        SVO.uuid = uuid;
        TakeSession(data);
        SVO.salt = salt;
        // SaveUUIDAndSalt is handed nothing, so uuid and salt have to be in SVO by now.
        OutGameUtility.SaveUUIDAndSalt();
    }
}
