/*
 * Gives the shared effects numbers and maps each number to a cue name, which PlayCommonSE looks up
 * and hands to PlaySE. Several names share one number, and numbers 1 and 6 as well as 5 and 10
 * lead to the same cue.
 */
namespace Tomoshibi;

public partial class SoundManagerCtrl
{
    /// <summary>
    /// Must stay equal to the length of COMMON_SE_KEY: PlayCommonSE checks its index against this
    /// number, not against the array.
    /// </summary>
    public const int COMMON_SE_MAXNUM = 16;

    public const int COMMON_SE_OK = 0, COMMON_SE_SORT_CONFIRM = 0;
    public const int COMMON_SE_CANCEL = 1;
    public const int COMMON_SE_DECIDE = 2;
    public const int COMMON_SE_ERROR = 3;
    public const int COMMON_SE_SELECT = 4, COMMON_SE_SORT_CHECKBOX = 4, COMMON_SE_SORT_RESET = 4;
    public const int COMMON_SE_OPEN = 5, COMMON_SE_SORT_DIALOG_OPEN = 5;
    public const int COMMON_SE_CLOSE = 6, COMMON_SE_SORT_DIALOG_CLOSE = 6;
    public const int COMMON_SE_LISE_SCROLL = 7;
    public const int COMMON_SE_TAB_TAP = 8;
    public const int COMMON_SE_PAGE_CHANGE = 9;
    public const int COMMON_SE_COMMON_DIALOG = 10;
    public const int COMMON_SE_RARE_GET = 11;
    public const int COMMON_SE_CHARA_TAP_FACE = 12;
    public const int COMMON_SE_CHARA_TAP_OTHER = 13;
    public const int COMMON_SE_HORIZONTAL_TAB_TAP = 14;
    public const int COMMON_SE_SELECT_COUNT = 15;

    /// <summary>Cues by the numbers above.</summary>
    public static readonly string[] COMMON_SE_KEY =
    [
        "se025", "se031", "se027", "se028", "se029", "se030", "se031", "se058",
        "se061", "se062", "se030", "se065", "se066", "se067", "se089", "se092",
    ];
}
