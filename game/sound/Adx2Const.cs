/*
 * Gathers the names and formats from which the installer and the manager of sounds build their
 * paths, and answers simple questions about paths and keys. It keeps no state; the local folder is
 * worked out anew at each call.
 */
namespace Tomoshibi;

/// <summary>Names of the sheets of sounds, of their files and of the folder that downloaded ones lie in.</summary>
public static class Adx2Const
{
    /// <summary>
    /// Adx2Manager passes these numbers to the sound engine for volumes: BGM is 0, SE 1 and VOICE
    /// 2. Reordering them would move volumes to another category.
    /// </summary>
    public enum CATEGORY { BGM, SE, VOICE, MAX }

    public const string EXTERNAL_SOUND_FOLDER_NAME = "ExternalSounds";
    public const string EXTERNAL_SOUND_LIST_NAME = "external_sound.list";
    public const string EXTERNAL_SOUND_VERSION_FILE_NAME = "external_sound_version.hash";
    public const string EXTERNAL_SOUND_LIST_SEPARATOR = ",";
    public const string ADX2_DEFAULT_REMOTE_URL_FORMAT = "{0}/{1}/";
    public const string OUTGAME_VOICE_ACB_FORMAT = "Outgame/outgame_voice_{0}.acb";
    public const string OUTGAME_VOICE_AWB_FORMAT = "Outgame/outgame_voice_{0}.awb";
    public const string BATTLE_VOICE_ACB_FORMAT = "Battle/battle_voice_{0}.acb";
    public const string STREAMING_ASSET_COMMON_SE_ACB_PATH = "Tutorial/ExternalSounds/external_se_common.acb";
    public const string STREAMING_ASSET_BATTLE_VOICE_ACB_FORMAT = "Tutorial/ExternalSounds/Battle/battle_voice_{0}.acb";
    public const string CHARASONG_KEY_FORMAT = "charasong_{0}";
    /// <summary>
    /// With "12" and ".acb" this gives "CharaSong/charasong_12.acb".
    /// </summary>
    public const string CHARASONG_FILENAME_FORMAT = "CharaSong/" + CHARASONG_KEY_FORMAT + "{1}";
    public const string OUTGAME_CHARASONG_PREFIX = "pb_bgm01";
    public const string BATTLE_CHARASONG_PREFIX = "bgm101";
    public const string EXTENSION_ACB = ".acb";
    public const string EXTENSION_AWB = ".awb";
    public const string ADV_SOUND_FOLDER_NAME = "Adv";

    /// <summary>
    /// Matched anywhere in a path and by case: "Outgame/outgame_voice_7.acb" waits,
    /// "Battle/battle_voice_7.acb" doesn't.
    /// </summary>
    public static readonly string[] EXCEPT_FIRST_DOWNLOAD_DIRECTORIES = [ADV_SOUND_FOLDER_NAME, "Outgame"];

    public static string GetLocalInstallPath() => Path.Combine(Files.DataFolder, EXTERNAL_SOUND_FOLDER_NAME).Replace('\\', '/');

    /// <summary>Whether a sound waits until somebody needs it.</summary>
    public static bool IsExceptDownLoadDirectory(string path) => EXCEPT_FIRST_DOWNLOAD_DIRECTORIES.Any(path.Contains);

    /// <summary>
    /// Compares just the start of the key, so whatever follows the prefix makes no difference.
    /// </summary>
    public static bool IsCharaSongBGMKey(string key) =>
        key.StartsWith(OUTGAME_CHARASONG_PREFIX, StringComparison.Ordinal) || key.StartsWith(BATTLE_CHARASONG_PREFIX, StringComparison.Ordinal);
}
