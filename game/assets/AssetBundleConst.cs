/*
 * Fixes the names by which the content pipeline finds its data: address templates for the server,
 * parts of list file names and folders on the device. Address fills a template with server,
 * version and platform, and GetAssetZipBaseUrl goes through it. AssetBundleManager joins the list
 * folder, the marker from GetStrAssetUpdateType and a list name into the path of a stored list.
 * Two tests sort bundle paths by how they begin, both through BeginsWithAny. The methods keep no
 * state; server address and version are read anew at each call.
 */
using System.Security.Cryptography;
using System.Text;

namespace Tomoshibi;

/// <summary>Names that the whole content pipeline shares: addresses on the content server, list files, folders on the device.</summary>
public static partial class AssetBundleConst
{
    /// <summary>Which of its copies on the device a list is.</summary>
    public enum enUpdateType
    {
        /// <summary>Matches the bundles on the device.</summary>
        NOW,
        /// <summary>As last fetched from the server.</summary>
        NEW,
        /// <summary>Came with a pack and still has to be merged.</summary>
        TEMP,
        /// <summary>
        /// Stands for no copy of a list but, as the last member, equals the number of kinds, 3. A
        /// new kind belongs before it.
        /// </summary>
        _MAX,
    }

    /// <summary>Address of the content server, without a slash at its end.</summary>
    public static string _URL_S3BASE_PATH => ServerSettings.ContentAddress;

    /// <summary>Of each: server, content version, platform.</summary>
    public const string _STR_S3_ASSETLIST_BASEPATH = "{0}/{1}/ArcList/{2}";
    /// <summary>
    /// Address fills the three places in the order server, version, platform: server S and version
    /// v7 give S/v7/Archive/Android. The slashes are part of the template, which is why the base
    /// address must end without one.
    /// </summary>
    public const string _STR_S3_ASSETBUNDLE_BASEPATH = "{0}/{1}/Archive/{2}";
    public const string _STR_S3_ASSETZIPLIST_PATH = "{0}/{1}/Zip/{2}";
    public const string _STR_PLATFORM_AND = "Android";

    /// <summary>
    /// Path.ChangeExtension puts this on a list name, replacing whatever follows the last dot in
    /// it.
    /// </summary>
    public const string _STR_EXT_JSON = ".json";
    /// <summary>Lines of a bundle that comes with the program and those that it borrows from.</summary>
    public const string BORROWINGS = "borrowings.txt";
    /// <summary>
    /// GetAssetFileNameList removes this from a bundle's name to get the folder of its assets, when
    /// the bundle holds more than one.
    /// </summary>
    public const string _STR_EXT_ASSETBUNDLE = ".bytes";
    public const string _STR_EXT_ZIP = ".zip";
    public const string _STR_ZIP_INFO_LIST_JSON = "ziplist.json";
    public const string _STR_ZIP_INFO_ASSET_LIST_JSON = "zipAssetlist.json";
    public const string _STR_ZIP_INFO_FILENAME_KEY = "fileName";
    public const string _STR_ZIP_INFO_FILEHASH_KEY = "hash";
    public const string _STR_ZIP_INFO_FILESIZE_KEY = "fileSize";
    public const string _STR_ZIP_RESOURCE_FILE_NAME_SUB = "SubExternalResources";
    public const string _STR_ZIP_SOUND_FILE_NAME = "ExternalSounds";
    public const string _STR_BASEASSETZIPLIST_NAME = "BaseAssetZipList.json";
    public const string _STR_BASEASSETUNZIPLIST_NAME = "BaseAssetUnZipList.json";
    /// <summary>
    /// Has no extension, for GetSaveAssetBundleListJsonPath adds it. That method takes this name
    /// when it is given an empty one, so the list of folders in use is stored as
    /// Archive/jsons/_NOW_BaseAssetList.json.
    /// </summary>
    public const string _STR_BASEASSETLIST_NAME = "BaseAssetList";
    /// <summary>
    /// A key in PlayerPrefsEx rather than a file; setting it to 0 forgets how far the packs were
    /// downloaded.
    /// </summary>
    public const string _STR_BASEASSETZIPSTATUS = "BaseAssetZipStatus";
    /// <summary>
    /// Not interchangeable with the lower-case beginning in AssetBundleManager: asset names are cut
    /// there by an ordinal comparison, which this spelling would not match.
    /// </summary>
    public const string _STR_ORG_ASSETBUNDLE_PATH = "Assets/ExternalResources/";
    public const string _STR_MOVIE_FILE_NAME = "velmarin_OP_1280x720.usm";

    /// <summary>Seconds without progress after which a transfer is given up.</summary>
    public const float TIMEOUT_SEC = 30f;

    public const string _STR_ASSETBUNDLE_DIR = "Archive";
    /// <summary>
    /// Lies inside the bundle folder, so a full reset deletes the stored lists together with the
    /// bundles they describe.
    /// </summary>
    public const string _STR_ASSETBUNDLE_JSON_DIR = "Archive/jsons";
    public const string _STR_SOUNDDATA_DIR = "ExternalSounds";
    public const string _STR_MOVIE_DIR = "Movies";
    /// <summary>
    /// The folders that follow lie below this one, so its single entry in ContentFolders covers
    /// them. A content folder placed elsewhere needs an entry of its own, or a full reset leaves it
    /// behind.
    /// </summary>
    public const string _STR_SERVERASSET_DIR = "Server_Asset";
    public const string _STR_SERVERASSET_LOADING_COMIC_IMAGE_DIR = "Server_Asset/Loading/ComicImage";
    public const string _STR_SERVERASSET_GACHA_BANNER_DIR = "Server_Asset/Gacha/Banner";
    public const string _STR_SERVERASSET_GACHA_TOP_DIR = "Server_Asset/Gacha/Top";
    public const string _STR_SERVERASSET_GACHA_DETAIL_DIR = "Server_Asset/Gacha/Detail";
    public const string _STR_SERVERASSET_MISSION_BANNER_DIR = "Server_Asset/Mission/Banner";
    public const string _STR_SERVERASSET_CHAPTER_EVENT_DIR = "Server_Asset/Event/Chapter";
    public const string _STR_SERVERASSET_BG_EVENT_DIR = "Server_Asset/Event/Bg";
    public const string _STR_SERVERASSET_HELP_EVENT_DIR = "Server_Asset/Event/Help";
    public const string _STR_SERVERASSET_BOSS_EVENT_DIR = "Server_Asset/Event/Boss";
    public const string _STR_SERVERASSET_NORMAL_QUEST_PART_BUTTON_DIR = "Server_Asset/Event/NormalQuestPartButton";

    /// <summary>All that a full reset of the content deletes.</summary>
    public static readonly List<string> ContentFolders = [_STR_ASSETBUNDLE_DIR, _STR_SOUNDDATA_DIR, _STR_MOVIE_DIR, _STR_SERVERASSET_DIR];

    /// <summary>
    /// The markers stand before the list name and keep the copies of one list apart in the same
    /// folder, so they must differ. Changing one makes lists already stored under it impossible to
    /// find.
    /// </summary>
    public const string _STR_ASSETUPDATE_TYPE_NOW = "_NOW_";
    public const string _STR_ASSETUPDATE_TYPE_NEW = "_NEW_";
    public const string _STR_ASSETUPDATE_TYPE_TEMP = "_TEMP_";

    public static readonly char _CHAR_PATH_SEPARATOR = '/';
    public static readonly char _CHAR_URL_SEPARATOR = '/';

    /// <summary>Folders that a full download leaves out, except for what is on the device already.</summary>
    public static readonly string[] ASSET_SUB_LIST = ["bg/", "character/", "costume/", "battle_map/", "battle_enemy/", "battle_field/", "battle_effect/"];

    /// <summary>Bundles of those folders that belong to the main packs: the lists of the other packs say nothing about them.</summary>
    public static readonly string[] EXCEPT_ASSET_LIST_FROM_SUB =
    [
        "bg/bg_black", "bg/bg010100", "bg/bg010102", "bg/bg010202", "bg/bg010400", "bg/bg010401", "bg/bg011200", "bg/bg020100", "bg/bg020101", "bg/bg020102",
        "bg/bg100003",
        "character/c00010", "character/c00120", "character/c00570", "character/c00690", "character/c00970", "character/c01000", "character/c01630",
        "character/c02350", "battle_enemy/o00010", "battle_enemy/o00111", "battle_enemy/o00310", "battle_enemy/o02011", "battle_enemy/o07010",
        "battle_enemy/o07120", "battle_enemy/o91046", "battle_field/field00200", "battle_field/field00201", "battle_field/field00600",
        "battle_field/field00601", "battle_field/field00602", "battle_field/field02000", "battle_effect/appeargel", "battle_effect/vodovevozicharge",
        "battle_effect/vodovevozicrash2", "battle_effect/blowhit_red", "battle_effect/breakcutin1", "battle_effect/breakcutin2", "battle_effect/buffatkup",
        "battle_effect/charge", "battle_effect/continue", "battle_effect/criticalhit", "battle_effect/cutin", "battle_effect/cutinbossappear",
        "battle_effect/dashline", "battle_effect/dashsmoke", "battle_effect/defenseappear", "battle_effect/drop", "battle_effect/ef_un_ur_drk_aoe_0005_corvane",
        "battle_effect/effectarea", "battle_effect/effectareacircle", "battle_effect/effectareacircledark", "battle_effect/focus_line",
        "battle_effect/fruitbom", "battle_effect/grabguide", "battle_effect/guardbreak", "battle_effect/devorometeor", "battle_effect/devorometeorground",
        "battle_effect/devoropuncheffect", "battle_effect/devoropunchknockback", "battle_effect/devoropunchshockwave", "battle_effect/devorospeareffect",
        "battle_effect/devorothunderbullet", "battle_effect/devorothundereffect", "battle_effect/malvasoexplode", "battle_effect/mr50300570bullet",
        "battle_effect/mr50300570effect", "battle_effect/mr50301630bullet", "battle_effect/mr50301630effect", "battle_effect/roundcall",
        "battle_effect/sandcloud", "battle_effect/slashhit_red", "battle_effect/smokeparticle1", "battle_effect/smokeparticle2", "battle_effect/smokeparticle3",
        "battle_effect/spe00010effect", "battle_effect/spe00160effect", "battle_effect/spe00570bullet", "battle_effect/spe00570charge1",
        "battle_effect/spe00570charge2", "battle_effect/spe00570explode", "battle_effect/spe01630effect", "battle_effect/spineguard",
        "battle_effect/spineskilleffect_activate", "battle_effect/spineslashhit_red", "battle_effect/yinyangbulletar",
    ];

    public static string GetPlatformName() => _STR_PLATFORM_AND;
    /// <summary>
    /// Gives an empty text instead of null while no version is set; an address built then has
    /// nothing between two slashes, as in S//Zip/Android.
    /// </summary>
    public static string GetServerAssetVersionName() => SVO.fileListName ?? "";
    /// <summary>
    /// Ends without a slash. The version is part of the result, so an address that was kept does
    /// not follow a later change of version.
    /// </summary>
    public static string GetAssetZipBaseUrl() => Address(_STR_S3_ASSETZIPLIST_PATH, GetServerAssetVersionName());

    /// <summary>A folder of the content server.</summary>
    internal static string Address(string format, string version) =>
        string.Format(global::System.Globalization.CultureInfo.InvariantCulture, format, _URL_S3BASE_PATH, version, _STR_PLATFORM_AND);

    /// <summary>
    /// NEW has no arm of its own and is reached through the default, as is _MAX. A further kind
    /// without an arm would therefore share its files with NEW and overwrite them.
    /// </summary>
    public static string GetStrAssetUpdateType(enUpdateType eUpdateType) => eUpdateType switch
    {
        enUpdateType.NOW => _STR_ASSETUPDATE_TYPE_NOW,
        enUpdateType.TEMP => _STR_ASSETUPDATE_TYPE_TEMP,
        _ => _STR_ASSETUPDATE_TYPE_NEW,
    };

    /// <summary>
    /// Null stays null, and the attribute lets KeyOf go on without a check when its path is not
    /// null. Just the separator of the running system is replaced: a backslash becomes a slash on
    /// Windows, but stays on Android, where the separator is a slash already.
    /// </summary>
    [return: global::System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(path))]
    public static string? ChangePathSeparator(string? path) => path?.Replace(Path.DirectorySeparatorChar, _CHAR_PATH_SEPARATOR);

    /// <summary>
    /// Hashes the UTF-8 bytes of the text and gives 32 lower-case hex digits, so a hash in capitals
    /// must be compared without regard to case.
    /// </summary>
    public static string mfMakeMD5Hash(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));

    /// <summary>Of a folder with the slash behind it.</summary>
    public static bool IsSubList(string path) => BeginsWithAny(path, ASSET_SUB_LIST);
    /// <summary>
    /// Entries are beginnings, not whole names: "bg/bg010100" also matches "bg/bg010100.bytes", and
    /// "battle_effect/cutin" matches "battle_effect/cutinbossappear". A short new entry may
    /// therefore take in more bundles than the one meant.
    /// </summary>
    public static bool IsExceptListFromSub(string path) => BeginsWithAny(path, EXCEPT_ASSET_LIST_FROM_SUB);

    /// <summary>The records of a JSON array; anything else is an error.</summary>
    public static List<Dictionary<string, object?>?> GetAssetListHashTable(string json) =>
        JSONUtil.Parse(json) is List<object?> records
            ? records.ConvertAll(static record => record is null or Dictionary<string, object?>
                ? (Dictionary<string, object?>?)record
                : throw new FormatException("the list holds something else than records"))
            : throw new FormatException("the text is no list of records");

    /// <summary>
    /// Compares ordinally, so case and separators count: "bg/bg010100" begins with "bg/", while
    /// "BG/bg010100", "bg\bg010100" and a bare "bg" do not. Paths must come in lower case, with
    /// forward slashes and relative to the content folder. An empty path matches nothing in the two
    /// lists.
    /// </summary>
    static bool BeginsWithAny(string path, string[] beginnings) => Array.Exists(beginnings, beginning => path.StartsWith(beginning, StringComparison.Ordinal));
}
