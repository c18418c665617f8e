namespace Tomoshibi;

public sealed partial class TutorialManager
{
    /// <summary>What can be taught. The server keeps how far each has come.</summary>
    public enum CATEGORY
    {
        NONE = 0,
        REQUEST = 1001,
        ACCESSORY = 2001,
        EXCHANGER = 3001,
        CHARAINFO = 4001,
        CHARAINFO_REVISE = 5001,
        QUEST_PAGE = 6001,
        QUEST_RESULT = 7001,
        BATTLE = 8001,
        MY_PAGE = 9001,
        BUNIRSH = 10001,
        REQUEST_WARNING = 11001,
        CHARAINFO_EVENT_EQUIP = 12001,
    }
}
