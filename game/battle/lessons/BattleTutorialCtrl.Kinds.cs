namespace Tomoshibi;

public sealed partial class BattleTutorialCtrl
{
    /// <summary>When a lesson begins: while the party comes in, with the fight, or with the last of those who were there for it.</summary>
    public enum TutorialTiming { NONE, ENRTY_PLAYER, START_WAVE, END_TUTORIAL_POP }

    public enum TutorialId
    {
        TUTORIAL_1_0_1A = 1011,
        TUTORIAL_1_0_1B = 1012,
        TUTORIAL_1_0_2 = 1022,
        TUTORIAL_1_0_3 = 1032,
        TUTORIAL_1_0_4 = 1042,
        TUTORIAL_1_0_5 = 1052,
        TUTORIAL_1_1_1 = 1111,
        TUTORIAL_1_1_2 = 1121,
        TUTORIAL_1_1_5 = 1152,
        TUTORIAL_1_2_1A = 1211,
        TUTORIAL_1_2_1B = 1212,
        TUTORIAL_1_2_2 = 1222,
        TUTORIAL_1_2_3 = 1232,
        TUTORIAL_1_2_4 = 1242,
        TUTORIAL_1_3_1A = 1311,
        TUTORIAL_1_3_1B = 1312,
        TUTORIAL_1_4_1 = 1412,
        TUTORIAL_1_4_1B = 9412,
        TUTORIAL_3_1_1 = 3112,
    }

    public enum TapIconType { NORMAL, FOR_CHANGE, FOR_SPECIAL_SKILL }
}
