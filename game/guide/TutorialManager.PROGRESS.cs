/*
 * Gives two progress scales their numbers; both end at 99, well above step 7 at home.
 */
namespace Tomoshibi;

public sealed partial class TutorialManager
{
    public enum PROGRESS { START = 0, FINISHED = 99 }

    /// <summary>The steps at home.</summary>
    public enum PROGRESS_MYPAGE { NONE = 0, REWARD = 1, BATTLE = 2, DAILY_MISSION = 3, GACHA = 4, CHARACTER = 5, ACCESSORY = 6, REQUEST = 7, FINISHED = 99 }
}
